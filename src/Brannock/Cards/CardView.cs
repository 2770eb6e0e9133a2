/*
 * Draws one card, one plain currency or, through SetCardView, a thing that is neither. The factory
 * builds the layout for a size and calls SetData, which stores the CardViewData and runs Refresh;
 * Refresh picks the frame first, then the tint, the markers, the texts and the level row. The
 * stored data decides between the card's true state and a forced look, and later refreshes reuse
 * it. Parts declared nullable may be absent from a layout and are then skipped.
 */
using System.Globalization;
using Brannock.App;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Ui;
using Tivra;

namespace Brannock.Cards;

/// <summary>A card or an amount of a currency as a postcard. Its layout decides what there is room for.</summary>
public sealed class CardView : Component
{
    /// <summary>
    /// These stand in the place of a rarity when the frame is looked up, so they have to match
    /// frame names that GetFrameRarity knows.
    /// </summary>
    private const string NOT_FOUND_FRAME = "not_found", LOCKED_FRAME = "locked", EVENT_LOCKED_FRAME = "locked_event";
    private const string STAGE_KEY = "unlock_on_episode";
    /// <summary>
    /// Also taken when the currency's data is of another type and so has no stage at all.
    /// </summary>
    private const int NO_STAGE = -1;

    [Inject] private AssetService m_assetService = null!;
    [Inject] private CardPictures m_pictures = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private NotificationManager m_notificationManager = null!;

    /// <summary>
    /// Big alone can show the locked frame, and Small drops the social reward marker and asks for
    /// the small picture.
    /// </summary>
    private CardViewType m_viewType = CardViewType.Medium;
    private Picture m_frame = null!;
    private Picture m_avatar = null!;
    private Label? m_nameText = null;
    private Label m_amountText = null!;
    private Label? m_stageText = null;
    private Node? m_levelContainer = null;
    private Label? m_levelText = null;
    private CopiesBar? m_copiesBar = null;
    private Picture? m_activityIcon = null;
    private Node? m_levelUpArrow = null;
    private Node? m_newBadge = null;
    private Node? m_costumeIcon = null;
    private Node? m_socialRewardMarker = null;

    /// <summary>
    /// Set by SetBadge and kept over later refreshes; while false, Refresh leaves the badge alone.
    /// </summary>
    private bool m_hasBadge = true;

    public CardViewData? CardViewData { get; private set; }
    public ICurrency? Currency => CardViewData?.Currency;
    public IUpgradeableCurrency? UpgradeableCurrency => Currency as IUpgradeableCurrency;
    public bool IsUpgradeableCurrency => UpgradeableCurrency is not null;
    /// <summary>
    /// A plain currency counts as obtained, so it is never drawn as not found.
    /// </summary>
    public bool IsObtained => !IsUpgradeableCurrency || UpgradeableCurrency!.obtained;
    public bool IsLocked => Currency is { available: false };
    /// <summary>The bar of the copies; a small card has none.</summary>
    public Node? UiGoalProgressBar => m_copiesBar?.Node;
    public bool CanUpgrade => UpgradeableCurrency is { obtained: true } card && card.CanUpgrade();
    /// <summary>
    /// Currency is read from CardViewData, so a currency at hand means that the data is not null
    /// either.
    /// </summary>
    public bool IsToShowNewBadgeIcon => Currency is { } currency
        && (m_notificationManager.HasNewNotification(currency.staticDataId) || (CardViewData!.ShowNewBadgeWhenNotObtained && !IsObtained));

    /// <summary>
    /// The badge goes off first because Refresh sets it for character cards alone; a reused view
    /// would otherwise keep the badge of the card before. NONE leaves the colour that came with the
    /// data.
    /// </summary>
    public void SetData(CardViewData cardViewData)
    {
        CardViewData = cardViewData;
        m_newBadge?.SetActive(false);
        Refresh(CardViewColor.NONE);
    }

    /// <param name="color">Stays for later refreshes; NONE keeps what is there.</param>
    public void Refresh(CardViewColor color)
    {
        // After SetCardView there is no data, so a refresh leaves the title and picture set there
        // as they are.
        if (CardViewData is not { } data) return;
        // Written into the data object itself, so whoever else holds that object sees the new
        // colour too.
        if (color != CardViewColor.NONE) data.CardViewColor = color;
        // Locked and hidden are separate: a big card that is neither available nor obtained gets
        // the locked frame and still no portrait. A smaller one gets the not-found frame. With a
        // forced colour both are false, and the card shows its rarity frame and its portrait.
        var isLocked = m_viewType == CardViewType.Big && IsLocked && data.CardViewColor == CardViewColor.IGNORE;
        var isHidden = IsUpgradeableCurrency && !IsObtained && data.CardViewColor == CardViewColor.IGNORE;
        ShowFrame(data, isLocked, isHidden);
        if (data.CardViewColor == CardViewColor.FORCE_GRAY_SCALE) ForceGrayScaleColor(forceToCurrency: true);
        else ForceColor(forceToCurrency: true);
        // Has to follow ShowFrame, since a social reward that is a plain currency replaces the
        // frame chosen there.
        ShowMarkers(data.IsToShowCostumeIcon, data.IsFacebookReward && m_viewType != CardViewType.Small);
        m_amountText.Text = data.AmountWon;
        if (m_nameText is not null) m_nameText.Text = m_i18N.GetCurrencyName(data.Currency.currencyData);
        SetUpLevelInformation(data.ShouldShowInfo && IsUpgradeableCurrency && !isHidden);
        if (m_hasBadge && UpgradeableCurrency?.IsCharacter() == true) m_newBadge?.SetActive(IsToShowNewBadgeIcon);
    }

    /// <summary>Shows a thing that is no currency.</summary>
    public void SetCardView(string cardTitle, Sprite? cardSprite, string cardAmount)
    {
        // Clearing the data first makes IsUpgradeableCurrency false, which the calls below depend
        // on; it is also why the colour has to be forced.
        CardViewData = null;
        (m_frame.Sprite, m_avatar.Sprite, m_amountText.Text) = (m_assetService.GetDefaultCardFrame(), cardSprite, cardAmount);
        ForceColor(forceToCurrency: true);
        ShowMarkers(isCostume: false, isSocialReward: false);
        // A card that was not found may have switched the portrait off before.
        m_avatar.Node.SetActive(true);
        if (m_nameText is not null) m_nameText.Text = cardTitle;
        m_newBadge?.SetActive(false);
        SetUpLevelInformation(false);
    }

    /// <summary>Without a key the card never shows that it is new.</summary>
    public void SetBadge(string? textKey)
    {
        // The key is only tested for being empty; its text is not shown here.
        m_hasBadge = !string.IsNullOrEmpty(textKey);
        m_newBadge?.SetActive(m_hasBadge);
    }

    /// <summary>
    /// Switches the whole row, then fills it only for an upgradeable card. The activity icon is
    /// turned off at the start and comes back only after the last test, so no early return can
    /// leave an old one visible.
    /// </summary>
    public void SetUpLevelInformation(bool isShown)
    {
        m_levelContainer?.SetActive(isShown);
        m_copiesBar?.Node.SetActive(isShown);
        m_levelUpArrow?.SetActive(isShown && CanUpgrade);
        m_activityIcon?.Node.SetActive(false);
        if (!isShown || UpgradeableCurrency is not { } card) return;
        if (m_levelText is not null) m_levelText.Text = card.ToDisplayableLevel();
        m_copiesBar?.Show(card);
        // The icon stands for a bonus, so it takes an obtained character card with at least one
        // modifier.
        if (m_activityIcon is null || !IsObtained || card.modifierDataCollection.modifierDatas.Length == 0 || !card.IsCharacter()) return;
        m_activityIcon.Sprite = m_assetService.GetModifiableIcon(card);
        m_activityIcon.Node.SetActive(true);
    }

    /// <summary>
    /// Changes the size that is there now, so calls add up: 0.5 twice leaves a quarter of each
    /// side.
    /// </summary>
    public void MultiplyScale(float multiplier) => Node.Rect!.Size *= multiplier;

    /// <param name="forceToCurrency">Also when it shows no card but a plain currency.</param>
    public void ForceColor(bool forceToCurrency) => Paint(Color.White, forceToCurrency);

    /// <inheritdoc cref="ForceColor"/>
    public void ForceGrayScaleColor(bool forceToCurrency) => Paint(InGameColors.GREYED_OUT, forceToCurrency);

    /// <summary>
    /// Leaves a plain currency's colours untouched, unlike the two Force methods when they are told
    /// to include it.
    /// </summary>
    public void DefaultColor(bool isObtained) => Paint(isObtained ? Color.White : InGameColors.GREYED_OUT, forceToCurrency: false);

    /// <summary>
    /// Tints the frame and the portrait together; without force only upgradeable cards are painted.
    /// </summary>
    private void Paint(Color color, bool forceToCurrency)
    {
        if (forceToCurrency || IsUpgradeableCurrency) m_frame.Color = m_avatar.Color = color;
    }

    private void ShowMarkers(bool isCostume, bool isSocialReward)
    {
        m_costumeIcon?.SetActive(isCostume);
        m_socialRewardMarker?.SetActive(isSocialReward);
        if (isSocialReward && !IsUpgradeableCurrency) m_frame.Sprite = m_assetService.GetFacebookFrameTheme();
    }

    /// <summary>
    /// Works out the stage before the frame, as it decides between two locked looks. A locked card
    /// of stage 4 gets the ordinary locked frame and a text with 4; one with NO_STAGE gets the
    /// event frame and an empty text.
    /// </summary>
    private void ShowFrame(CardViewData data, bool isLocked, bool isHidden)
    {
        var currencyData = data.Currency.currencyData;
        var stage = (currencyData as CorvaneUpgradeableCurrencyData)?.GetAvailableAtStage() ?? NO_STAGE;
        var lockedFrame = stage == NO_STAGE ? EVENT_LOCKED_FRAME : LOCKED_FRAME;
        // The order of the cases matters: plain currency, then locked, then not found, and the
        // card's rarity last.
        m_frame.Sprite = !IsUpgradeableCurrency ? m_assetService.GetStoreFrameCurrency(currencyData)
            : m_assetService.GetFrameRarity(isLocked ? lockedFrame : isHidden ? NOT_FOUND_FRAME : currencyData.rarityId ?? "");
        if (m_stageText is not null)
            m_stageText.Text = isLocked && stage != NO_STAGE ? m_i18N.Get(STAGE_KEY, stage.ToString(CultureInfo.CurrentCulture)) : "";
        // A hidden card keeps its former sprite in the inactive node, and the next visible state
        // replaces it.
        m_avatar.Node.SetActive(!isHidden);
        if (!isHidden) m_avatar.Sprite = m_pictures.Get(data.Currency, isSmall: m_viewType == CardViewType.Small);
    }

    public sealed class Factory(AssetService assetService, Instantiator instantiator)
    {
        /// <summary>
        /// The view is filled before it is returned, so the caller gets a card that is already
        /// drawn. A size without a template throws instead of giving an empty card.
        /// </summary>
        public CardView Create(Node parent, CardViewType cardViewType, CardViewData cardViewData)
        {
            ObjectTemplate? template = assetService.GetCardView(cardViewType);
            var view = instantiator.CreateLayout<CardView>(
                template?.Layout ?? throw new InvalidOperationException($"There is no card of the size {cardViewType}"), parent);
            view.SetData(cardViewData);
            return view;
        }
    }
}
