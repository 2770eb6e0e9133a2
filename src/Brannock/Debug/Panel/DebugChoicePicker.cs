/*
 * Offers texts that typing narrows, and hands the picked one to the caller's callback. Open takes
 * the choices and lists them all, each change of the input filters them again, and a tap or Enter
 * ends in Choose. Buttons are reused, so a button stands for a place in m_matches and not for a
 * fixed text.
 */
namespace Brannock.Debug;

/// <summary>A list of choices over the options. Typing narrows it, and Enter takes the first that is left.</summary>
public sealed class DebugChoicePicker : Component
{
    private TextInput m_filterInput = null!;
    private ScrollView m_choiceList = null!;

    [Inject] private IResources m_resources = null!;

    private readonly List<Button> m_buttons = [];
    private string[] m_choices = [], m_matches = [];
    private string m_current = "";
    private Action<string>? m_onChosen;

    public void Open(string[] choices, string current, Action<string> onChosen)
    {
        (m_choices, m_current, m_onChosen) = (choices, current, onChosen);
        Node.SetActive(true);
        // This raises no Changed, so Open has to call Filter itself to fill the list.
        m_filterInput.SetWithoutNotice("");
        m_filterInput.Select();
        Filter("");
    }

    protected override void Awake()
    {
        m_filterInput.Changed += Filter;
        m_filterInput.Submitted += _ => Choose(0);
    }

    private void Filter(string part)
    {
        m_matches = Array.FindAll(m_choices, choice => choice.Contains(part, StringComparison.OrdinalIgnoreCase));
        while (m_buttons.Count < m_matches.Length) AddButton(m_buttons.Count);
        for (var i = 0; i < m_buttons.Count; i++)
        {
            m_buttons[i].Node.SetActive(i < m_matches.Length);
            // Spare buttons are hidden and kept: with 10 buttons and 3 matches, places 3 to 9 are
            // switched off.
            if (i >= m_matches.Length) continue;
            m_buttons[i].Node.Need<Label>("ChoiceText").Text = m_matches[i];
            m_buttons[i].Selected = m_matches[i] == m_current;
        }
        m_choiceList.VerticalPosition = 1;
    }

    private void AddButton(int place)
    {
        var button = m_choiceList.Content.AddChild(m_resources.CreateLayout("debug/Choice")).Need<Button>();
        // The listener looks its place up in m_matches when tapped, so it stays right after the
        // list is narrowed.
        button.AddListener(() => Choose(place));
        m_buttons.Add(button);
    }

    private void Choose(int place)
    {
        Node.SetActive(false);
        // Enter with no match left closes the picker without a choice.
        if (place < m_matches.Length) m_onChosen?.Invoke(m_matches[place]);
    }
}
