/*
 * Asks for confirmation of a card by borrowing its node from the screen, enlarging it and growing
 * the question and both buttons around it. Setup has to come first, then Show; from there Confirm
 * hands the choice to the controller, or Cancel sends the card back. Grow and Shrink open and
 * close the gate m_isAsking, which both answers check, so one question can't be answered twice.
 */
namespace Brannock.Accounts;

/// <summary>Takes the chosen card into the middle and asks once more. Its place for the card lies exactly over the screen's.</summary>
public sealed class DeviceMigrationConfirmationPopup : Component
{
    private const float TIME = 0.2f, RETURN_TIME = 0.14f, LARGE = 1.3f;

    private Node m_questionText = null!;
    private Node m_savedDataPlaceholder = null!;
    private Button m_keepButton = null!;
    private Button m_cancelButton = null!;

    private DeviceMigrationScreenController m_screenController = null!;
    private Action m_onConfirmCallback = null!, m_onCancelCallback = null!;
    private SelectableSavedGameItem? m_selectableItem;
    /// <summary>
    /// Where the card lay on the screen, noted before it moves so that Cancel can return it there.
    /// </summary>
    private (Vector2 Position, float Angle) m_place;
    private bool m_isAsking;

    private Node Card => m_selectableItem!.Node;
    private Node[] Contents => [m_questionText, m_keepButton.Node, m_cancelButton.Node];

    public void Setup(DeviceMigrationScreenController screenController, Action onConfirmCallback, Action onCancelCallback)
    {
        (m_screenController, m_onConfirmCallback, m_onCancelCallback) = (screenController, onConfirmCallback, onCancelCallback);
        // Starts from nothing, so that Grow has something to enlarge.
        foreach (var content in Contents) content.Scale = Vector2.Zero;
        Node.SetActive(false);
    }

    public void Show(SelectableSavedGameItem selectableItem)
    {
        m_selectableItem = selectableItem;
        m_place = (Card.Position, Card.Angle);
        Node.SetActive(true);
        Card.SetParent(m_savedDataPlaceholder);
        Tween.LocalMove(Card, Vector2.Zero, TIME).With(Ease.InOutQuad);
        Tween.Rotate(Card, 0, 0.1f).After(0.9f * TIME);
        Grow();
    }

    /// <summary>Does nothing while the popup moves or the backend is asked.</summary>
    public void Cancel()
    {
        if (!m_isAsking) return;
        Shrink();
        Tween.LocalMove(Card, m_place.Position, RETURN_TIME).With(Ease.InOutQuad);
        Tween.Scale(Card, 1, RETURN_TIME).With(Ease.InOutQuad);
        // Ends last: it begins at 0.9 × 0.14 = 0.126 s and runs to 0.266 s, when the move (0.14 s)
        // and Shrink (0.2 s) are over. The callback then takes the card back to the screen's group
        // before the popup is switched off.
        Tween.Rotate(Card, m_place.Angle, RETURN_TIME).After(0.9f * RETURN_TIME).OnComplete(() =>
        {
            m_onCancelCallback();
            Node.SetActive(false);
        });
    }

    protected override void Awake()
    {
        m_keepButton.AddListener(Confirm);
        m_cancelButton.AddListener(Cancel);
    }

    private void Confirm()
    {
        if (!m_isAsking) return;
        Shrink();
        Tween.Scale(Card, 0, TIME).After(0.1f).With(Ease.InBack);
        // Keeping the cloud's card means overriding the local player, hence the negation. After a
        // failure Grow brings card and question back for another try.
        m_screenController.ResolveConflict(!m_selectableItem!.IsLocalStorage, m_onConfirmCallback, Grow);
    }

    private void Grow()
    {
        foreach (var content in Contents) Tween.Scale(content, 1, 0.3f).With(Ease.OutBack);
        Tween.Scale(Card, LARGE, TIME).With(Ease.InOutQuad);
        // Matches the 0.3 s in which the buttons grow; earlier clicks are ignored.
        Tween.Call(0.3f, () => m_isAsking = true);
    }

    private void Shrink()
    {
        m_isAsking = false;
        foreach (var content in Contents) Tween.Scale(content, 0, TIME).With(Ease.InBack);
    }
}
