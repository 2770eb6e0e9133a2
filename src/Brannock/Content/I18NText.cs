namespace Brannock.Content;

/// <summary>Shows a text of the table on the label beside it.</summary>
public sealed class I18NText : Component
{
    public string Key { get; set; } = "";

    [Inject] private I18NBrannock m_i18N = null!;

    public void SetKey(string key, params string[] parameters)
    {
        Key = key;
        Node.Need<Label>().Text = m_i18N.Get(key, parameters);
    }

    protected override void Awake() => SetKey(Key);
}
