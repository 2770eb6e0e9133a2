/*
 * Shows one save as a clickable card. Setup fills in the texts and takes the callback; a click
 * only passes the card to that callback, and the owner answers with Select or Unselect, so the
 * rule that one card is marked lies with the owner. Setup may be repeated to refresh the card, and
 * after Release clicks have no effect until the next Setup.
 */
using System.Globalization;
using Brannock.App;
using Brannock.Content;

namespace Brannock.Accounts;

/// <summary>One save as a card: where it lies, its chapter, its balances and its age.</summary>
public sealed class SelectableSavedGameItem : Component
{
    /// <summary>
    /// At least four digits and no decimals: 42 reads 0042, 12345 stays as it is.
    /// </summary>
    private const string CURRENCY_AMOUNT_FORMAT = "0000";
    private const float TIME = 0.1f, LARGE = 1.1f, SMALL = 0.9f;

    private Button m_button = null!;
    private Label m_titleLabel = null!;
    private Label m_dateLabel = null!;
    private Label m_episodeLabel = null!;
    private Label m_softCurrencyAmountLabel = null!;
    private Label m_hardCurrencyAmountLabel = null!;
    private Label m_buttonLabel = null!;
    private Node m_checkmark = null!;

    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private ServerTime m_serverTime = null!;

    private Action<SelectableSavedGameItem>? m_onClickCallback;

    public bool IsLocalStorage { get; private set; }

    public void Setup(SavedGameData savedGame, bool isLocalStorage, Action<SelectableSavedGameItem> onClickCallback)
    {
        (IsLocalStorage, m_onClickCallback) = (isLocalStorage, onClickCallback);
        m_titleLabel.Text = m_i18N.Get(isLocalStorage ? "screen.saved_game_item.local" : "screen.saved_game_item.cloud");
        m_episodeLabel.Text = $"{m_i18N.Get("word.episode")} {savedGame.CurrentStage:00}";
        m_softCurrencyAmountLabel.Text = savedGame.SoftCurrencyAmount.ToString(CURRENCY_AMOUNT_FORMAT, CultureInfo.InvariantCulture);
        m_hardCurrencyAmountLabel.Text = savedGame.HardCurrencyAmount.ToString(CURRENCY_AMOUNT_FORMAT, CultureInfo.InvariantCulture);
        // The smallest date stands for a town never saved, which gets no age instead of one of
        // some two thousand years.
        m_dateLabel.Text = savedGame.LastPlayed == DateTime.MinValue ? "" : Age(savedGame.LastPlayed);
    }

    public void Select(bool doTween = false) => Mark(true, doTween);

    public void Unselect(bool doTween = false) => Mark(false, doTween);

    public void Release() => m_onClickCallback = null;

    protected override void Awake() => m_button.AddListener(() => m_onClickCallback?.Invoke(this));

    private string Age(DateTime lastSave)
    {
        // Never less than a second: a save made 300 ms ago, or one dated ahead of the server's
        // time, counts as 1000 ms.
        var milliseconds = Math.Max(1000, (m_serverTime.CurrentServerTime - lastSave).TotalMilliseconds);
        return m_i18N.Get("screen.saved_game_item.last_played_format", milliseconds.ToDisplayableDateTimeRelevantParts(2));
    }

    private void Mark(bool isSelected, bool doTween)
    {
        // Without the tween the size stays as it is, so both cards keep full size until the first
        // choice; then one goes to 1.1 and the other to 0.9.
        if (doTween) Tween.Scale(Node, isSelected ? LARGE : SMALL, TIME);
        m_buttonLabel.Text = m_i18N.Get(isSelected ? "word.selected" : "button.tap_to_choose");
        m_checkmark.SetActive(isSelected);
    }
}
