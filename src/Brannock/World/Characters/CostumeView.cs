/*
 * Draws one outfit of a character and handles the tap on it. Create makes the view without data;
 * SetData stores the pair of character and card and calls Refresh, which draws a found outfit with
 * its name, or a missing one with a lock and the reason. A tap reads the same pair again, so it
 * acts on the card's state at that moment: a missing outfit gives a floating hint, a found one is
 * put on unless it is worn already.
 */
using Brannock.Cards;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Store;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

public sealed record CostumeViewData(ICharacter Character, IUpgradeableCurrency UpgradeableCurrency);

/// <summary>One outfit in a neighbour's list of them. A tap puts it on.</summary>
public sealed class CostumeView : Component
{
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private AscensionShelf m_shelf = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private NotificationManager m_notificationManager = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;

    private Button m_selectButton = null!;
    private Picture m_background = null!;
    private Picture m_avatar = null!;
    private Label m_text = null!;
    private Node m_newBadge = null!;
    private Picture m_mark = null!;
    private Node m_lock = null!;

    public CostumeViewData? CostumeViewData { get; private set; }
    public IUpgradeableCurrency? Costume => CostumeViewData?.UpgradeableCurrency;

    public void SetData(CostumeViewData data)
    {
        CostumeViewData = data;
        Refresh();
    }

    /// <summary>
    /// Reads the card afresh on each call, so it has to be called again when the card or the worn
    /// costume has changed; Select itself doesn't redraw. Before SetData it does nothing.
    /// </summary>
    public void Refresh()
    {
        if (CostumeViewData is not { UpgradeableCurrency: var card } data) return;
        m_background.Sprite = m_assetService.GetItemContainerBackground(card.obtained ? "default" : "locked");
        m_avatar.Sprite = m_assetService.GetCurrencyIcon(card.currencyData);
        m_avatar.Node.SetActive(card.obtained);
        m_lock.SetActive(!card.obtained);
        if (card.obtained) SetSelectButton(unselected: data.Character.GetWornCostume() != card.staticDataId);
        else m_text.Text = WhyMissing(card);
        m_newBadge.SetActive(card.obtained && m_notificationManager.HasNewNotification(card.staticDataId));
        m_mark.Node.SetActive(card.obtained);
        m_mark.Sprite = m_assetService.GetCostumeIcon(card.CanUpgrade() ? "upgrade" : "default");
    }

    /// <summary>Shows the outfit's name, or that it is worn.</summary>
    public void SetSelectButton(bool unselected) =>
        m_text.Text = unselected ? m_i18N.GetCurrencyName(Costume!.currencyData) : m_i18N.Get("button.selected");

    protected override void Awake() => m_selectButton.AddListener(Select);

    private string WhyMissing(IUpgradeableCurrency card)
    {
        if (card.available) return m_i18N.Get("screen.costume_not_found");
        var stage = (card.currencyData as CorvaneUpgradeableCurrencyData)?.GetAvailableAtStage();
        // A null stage, from data of another type, compares as false with 0 and so ends at the
        // blocked text, as a negative one does.
        return stage >= 0 ? m_i18N.Get("unlock_on_episode", $"{stage}") : m_i18N.Get("screen.costume_blocked");
    }

    private string WhereToFind(IUpgradeableCurrency card)
    {
        // An unavailable card isn't looked up and takes -1, the same way as one that FindStage has
        // no stage for. With currentStageIndex 2, a find at stage 4 names episode 5, while one at
        // stage 2 uses the not-found text.
        var stage = card.available ? m_shelf.FindStage(card) : -1;
        return stage < 0 ? m_i18N.Get("floating_text.costume_locked")
            : stage == m_content.currentStageIndex ? m_i18N.Get("floating_text.costume_not_found")
            : m_i18N.Get("unlock_on_episode", $"{stage + 1}");
    }

    private void Select()
    {
        if (CostumeViewData is not { UpgradeableCurrency: var card, Character: var character }) return;
        if (!card.obtained)
            m_floatingText.Create(new FloatingData(WhereToFind(card)));
        else if (character.GetWornCostume() != card.staticDataId) character.Wear(card, m_eventManager);
    }

    public sealed class Factory(AssetService assetService, Instantiator instantiator)
    {
        public CostumeView Create(Node parent)
        {
            // The template must exist, as its Layout is read without a check. The caller still has
            // to call SetData on the result.
            ObjectTemplate? template = assetService.GetCostumeView();
            return instantiator.CreateLayout<CostumeView>(template!.Layout, parent);
        }
    }
}
