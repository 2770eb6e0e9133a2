using Brannock.Content;

namespace Brannock.Accounts;

/// <summary>A scroll of numbered sections: the texts KEY.1.title, KEY.1.text, KEY.2.title and so on.</summary>
public sealed class TextPage : Component
{
    private const string SECTION = "parts/TextSection";

    private ScrollView m_scroll = null!;

    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private IResources m_resources = null!;

    /// <param name="parameters">For the placeholders of all its texts.</param>
    public void Fill(string key, params string[] parameters)
    {
        var sections = m_scroll.Content;
        for (var number = 1; m_i18N.Has($"{key}.{number}.title"); number++)
        {
            var section = sections.Children.ElementAtOrDefault(number - 1) ?? sections.AddChild(m_resources.CreateLayout(SECTION));
            section.Need<Label>("Heading").Text = m_i18N.Get($"{key}.{number}.title");
            section.Need<Label>("Paragraph").Text = m_i18N.Get($"{key}.{number}.text", parameters);
        }
        m_scroll.VerticalPosition = 1;
    }
}
