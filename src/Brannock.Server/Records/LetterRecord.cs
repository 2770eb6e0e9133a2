using Newtonsoft.Json;

namespace Brannock.Server.Records;

/// <summary>A message of the inbox.</summary>
public sealed class LetterRecord
{
    [JsonProperty("m_id")] public string Id { get; set; } = "";
    [JsonProperty("m_title")] public string Title { get; set; } = "";
    [JsonProperty("m_msg")] public string Msg { get; set; } = "";
    [JsonProperty("m_gifts")] public GiftRecord[] Gifts { get; set; } = [];

    /// <summary>Without a date the letter is written when the player first opens the inbox.</summary>
    [JsonProperty("m_creationDate")] public DateTime? CreationDate { get; set; }
    [JsonProperty("m_expiration")] public TimeSpan Expiration { get; set; } = TimeSpan.FromDays(7);
    [JsonProperty("m_collected")] public bool Collected { get; set; }
    [JsonProperty("m_externalLink")] public string? ExternalLink { get; set; }
    [JsonProperty("m_imageURL")] public string? ImageURL { get; set; }
    [JsonProperty("m_automaticDisplay")] public bool AutomaticDisplay { get; set; }

    /// <summary>How old a player must be to get it.</summary>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Ignore)] public TimeSpan PlayerAge { get; set; }

    /// <summary>It comes again at each multiple of that age, numbered, and takes the place of an unread one.</summary>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Ignore)] public bool Repeats { get; set; }

    /// <summary>The copy for a player of that age; null for one who is too young.</summary>
    internal LetterRecord? SentAt(DateTime now, TimeSpan age)
    {
        if (PlayerAge > TimeSpan.Zero && age < PlayerAge)
            return null;

        var letter = (LetterRecord)MemberwiseClone();
        if (Repeats && PlayerAge > TimeSpan.Zero)
            letter.Id = $"{Id}_{age.Ticks / PlayerAge.Ticks}";
        (letter.PlayerAge, letter.Repeats) = (default, false);
        letter.CreationDate ??= now;
        return letter;
    }
}

public sealed class GiftRecord
{
    [JsonProperty("m_type")] public int Type { get; set; }
    [JsonProperty("m_giftableId")] public string GiftableId { get; set; } = "";
    [JsonProperty("m_amount")] public int Amount { get; set; }
}
