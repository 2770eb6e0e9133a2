/*
 * Lays two saves out as cards, lets the player mark one and has the popup confirm it, which
 * resolves the conflict through the controller. OnBeforeShow fills the cards and stacks them in
 * the middle; OnAfterShow refreshes the device's card and slides both apart. The selection in
 * m_savedGameItemSelected decides what the popup shows and how OnResolved ends. While the popup
 * asks, it holds the selected card's node, and UnselectAll fetches it back.
 */
using Brannock.Saves;
using Brannock.Ui;

namespace Brannock.Accounts;

/// <summary>Two saves as two cards, of which the player keeps one.</summary>
public sealed class DeviceMigrationScreen : UIScreen<DeviceMigrationScreenController>
{
    private const float CARD_X = 240, TILT = 4, SLIDE_TIME = 0.14f;

    private Node m_cloudSubtitle = null!;
    private Button m_confirmButton = null!;
    private Node m_savedDataGroupPlaceholder = null!;
    private SelectableSavedGameItem m_deviceSavedGameItem = null!;
    private SelectableSavedGameItem m_cloudSavedGameItem = null!;
    private DeviceMigrationConfirmationPopup m_confirmationPopup = null!;

    [Inject] private ProgressReset m_progressReset = null!;

    private SelectableSavedGameItem? m_savedGameItemSelected;

    private SelectableSavedGameItem[] Cards => [m_deviceSavedGameItem, m_cloudSavedGameItem];

    /// <summary>
    /// The selection is set here, because the button is active only while a card is selected.
    /// </summary>
    protected override void OnInit() => m_confirmButton.AddListener(() => m_confirmationPopup.Show(m_savedGameItemSelected!));

    protected override void OnBeforeShow()
    {
        m_deviceSavedGameItem.Setup(Controller.DeviceSavedGame, isLocalStorage: true, Select);
        m_cloudSavedGameItem.Setup(Controller.CloudSavedGame, isLocalStorage: false, Select);
        m_confirmationPopup.Setup(Controller, OnResolved, UnselectAll);
        UnselectAll();
        foreach (var card in Cards) (card.Node.Position, card.Node.Angle) = (Vector2.Zero, 0);
    }

    protected override void OnAfterShow()
    {
        // A new town had nothing on the disk yet when the screen was opened
        Controller.FlushDeviceSave();
        m_deviceSavedGameItem.Setup(Controller.DeviceSavedGame, isLocalStorage: true, Select);
        Spread(m_deviceSavedGameItem.Node, -1);
        Spread(m_cloudSavedGameItem.Node, 1);
    }

    protected override void OnBeforeHide()
    {
        // A click while the screen hides then does nothing; Setup supplies the callback again at
        // the next showing.
        foreach (var card in Cards) card.Release();
    }

    protected override void OnBack()
    {
        // With the popup open, back only withdraws its question. Cancel ignores the call while the
        // backend is asked, so the screen can't be left in the middle of a decision.
        if (m_confirmationPopup.Node.ActiveSelf) m_confirmationPopup.Cancel();
        else Hide();
    }

    private static void Spread(Node card, int side)
    {
        // Side -1 puts the card at x = -240 with an angle of 4, side 1 at x = 240 with -4. The
        // tilt sets in at 0.8 × 0.14 = 0.112 s, just before the slide ends.
        Tween.LocalMove(card, new(side * CARD_X, 0), SLIDE_TIME).With(Ease.OutQuint);
        Tween.Rotate(card, -side * TILT, 0.1f).After(0.8f * SLIDE_TIME);
    }

    private void Select(SelectableSavedGameItem card)
    {
        if (card == m_savedGameItemSelected) return;
        m_savedGameItemSelected = card;
        Cards.Single(other => other != card).Unselect(doTween: true);
        card.Select(doTween: true);
        m_cloudSubtitle.SetActive(!card.IsLocalStorage);
        // Changing from one card to the other must not make the button pop up again.
        if (m_confirmButton.Node.ActiveSelf) return;
        m_confirmButton.Node.SetActive(true);
        m_confirmButton.Node.Scale = Vector2.Zero;
        Tween.Scale(m_confirmButton.Node, 1, 0.3f).With(Ease.OutBack);
    }

    /// <summary>
    /// Serves as reset before showing and as the popup's cancel callback. Positions are left alone,
    /// since after a cancel the card is already back in its place beside the other.
    /// </summary>
    private void UnselectAll()
    {
        m_savedGameItemSelected = null;
        m_confirmButton.Node.SetActive(false);
        m_cloudSubtitle.SetActive(false);
        foreach (var card in Cards)
        {
            card.Node.SetParent(m_savedDataGroupPlaceholder);
            card.Node.Scale = Vector2.One;
            card.Unselect();
        }
    }

    private void OnResolved()
    {
        // With the device's save kept, the running town is the right one and play goes on.
        // Otherwise it belongs to the save that lost, so it must not be returned to.
        if (m_savedGameItemSelected!.IsLocalStorage) HideImmediate();
        else m_progressReset.WipeAndQuit();
    }
}
