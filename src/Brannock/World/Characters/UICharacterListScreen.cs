/*
 * Lists the characters of the current content in three groups, with a choice of order and filter.
 * OnInit makes the entries, filters and dropdowns once. RefreshCards then updates the entries,
 * moves each to its group and offers the filters that still find somebody. While the screen is
 * shown, events only set m_isOutdated, and the next Update does the refresh. Sorting runs on each
 * show and on a choice in the dropdown; filtering runs on a choice, or when the chosen filter is
 * no longer offered.
 */
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>The postcards of all neighbours: found, not found yet, and those who move in later.</summary>
public sealed class UICharacterListScreen : UIScreen<IScreenController>, IMenuScreen
{
    private const string ITEM = "parts/CharacterItem", DROPDOWN_SELECTED_SPRITE_RESOURCE = "dropdown_background_selected";
    /// <summary>
    /// The place of "word.rarity" in s_orders, used while nothing is chosen. It has to move along
    /// if the table is reordered.
    /// </summary>
    private const int BY_RARITY = 2;

    /// <summary>
    /// The dropdown gets its options from this table, so its value is an index into it. Ranks are
    /// sorted from high to low, which is why yes is 1 and no is 0.
    /// </summary>
    private static readonly (string Key, Func<UpgradeableCharacterItem, int> Rank)[] s_orders =
    [
        ("word.new", static i => i.HasNews ? 1 : 0),
        ("word.level", static i => i.UpgradeableCurrency.level),
        ("word.rarity", static i => i.UpgradeableCurrency.rarityData.GetPriorityId()),
        ("word.upgrade_available", static i => i.CanUpgrade ? 1 : 0),
    ];

    private ScrollView m_scroll = null!;
    private Label m_foundRatio = null!;
    private Node m_foundContainer = null!;
    private Node m_notFoundTitle = null!;
    private Node m_notFoundContainer = null!;
    private Node m_lockedTitle = null!;
    private Node m_lockedContainer = null!;
    private DropDown m_orderDropdown = null!;
    private DropDown m_filterDropdown = null!;

    [Inject] private ILoaderService m_loaderService = null!;
    [Inject] private IStaticDataManager m_staticDataManager = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private Instantiator m_instantiator = null!;

    private UpgradeableCharacterItem[] m_items = [];
    /// <summary>
    /// m_filters holds every filter, made once; m_filterByOptions holds those offered now, in the
    /// order of the dropdown, whose value is an index into it.
    /// </summary>
    private (string Text, Predicate<IModifierData>? Accepts)[] m_filters = [], m_filterByOptions = [];
    /// <summary>
    /// Several events before one Update lead to a single refresh.
    /// </summary>
    private bool m_isOutdated;

    public ScrollView ScrollRect => m_scroll;

    /// <summary>The entry of the character who owns that card, whatever he or she wears; null when there is none.</summary>
    public Node? GetUpgradeableCharacterItemCard(string upgradeableId) => Array.Find(m_items, i => i.Character.Owns(upgradeableId))?.Node;

    protected override void OnInit()
    {
        m_items = [.. m_loaderService.LoadAllEntitiesOfType<ICharacter, ICharacterData>().Where(IsOfContent).Select(MakeItem)];
        m_filters = [.. MakeFilters()];
        SetUp(m_orderDropdown, "screen.character_list.order", s_orders.Select(o => m_i18N.Get(o.Key)), CallOrderOption);
        // Starts without options, as OfferFilters puts them in on the first refresh.
        SetUp(m_filterDropdown, "screen.character_list.filter", [], CallFilterOption);
    }

    protected override void OnBeforeShow()
    {
        WhileShown(m_eventManager.Listen<CharacterCostumeChangedEvent>(_ => m_isOutdated = true));
        WhileShown(m_eventManager.Listen<UpgradeNotificationsChangedEvent>(_ => m_isOutdated = true));
        WhileShown(m_eventManager.Listen<NewNotificationsChangedEvent>(_ => m_isOutdated = true));
        // The entries are brought up to date before they are sorted, since the ranks are read from
        // them.
        RefreshCards();
        CallOrderOption();
        m_scroll.VerticalPosition = 1;
    }

    protected override void OnRefresh() => RefreshCards();

    protected override void Update()
    {
        if (m_isOutdated) RefreshCards();
    }

    private void RefreshCards()
    {
        foreach (var item in m_items)
        {
            item.UpdateInformations();
            // Any outfit found counts as found, even if the one shown isn't. Among the others, the
            // availability of the card decides between not found and locked.
            var container = item.AnyCostumeObtained ? m_foundContainer
                : item.UpgradeableCurrency.available ? m_notFoundContainer
                : m_lockedContainer;
            // An entry that stays in its group isn't added again, so it keeps its place in the
            // order.
            if (item.Node.Parent != container) container.AddChild(item.Node);
        }
        m_foundRatio.Text = ScreenItems.ToRatio(m_items.Count(static i => i.AnyCostumeObtained), m_items.Length);
        UpdateDivText();
        OfferFilters();
        m_isOutdated = false;
    }

    /// <summary>Those that somebody passes in the outfit that he or she wears now.</summary>
    private void OfferFilters()
    {
        var offered = m_filters.Where(filter => Array.Exists(m_items, i => IsAccepted(i.UpgradeableCurrency, filter.Accepts))).ToArray();
        // The tuples compare by text and by delegate. This works because the delegates in
        // m_filters are made once and used again, so an unchanged offer leaves the dropdown alone.
        if (offered.SequenceEqual(m_filterByOptions)) return;
        var chosen = m_filterDropdown.Value;
        // The chosen filter is looked up by what it is, since its index may shift. If "word.all",
        // "word.this_episode", A and B were offered, B was 3; with A gone it is 2. The old options
        // must still be in place here.
        var place = chosen == DropDown.NoSelection ? chosen : Array.IndexOf(offered, m_filterByOptions[chosen]);
        m_filterByOptions = offered;
        m_filterDropdown.SetOptions(offered.Select(static f => f.Text));
        // Set without notice, because the same filter at a new index needs no new filtering. If it
        // is gone, index 0 is taken: "word.all" comes first and accepts every entry.
        m_filterDropdown.SetWithoutNotice(chosen == DropDown.NoSelection ? chosen : Math.Max(place, 0));
        // Nobody is left whom the chosen one would find
        if (place != chosen && place < 0) CallFilterOption();
    }

    private void CallOrderOption()
    {
        // The value is read here and not passed in, so the same method serves both a choice and
        // the opening of the screen.
        var rank = s_orders[m_orderDropdown.Value == DropDown.NoSelection ? BY_RARITY : m_orderDropdown.Value].Rank;
        var ordered = m_items.OrderByDescending(rank)
            .ThenByDescending(static i => i.UpgradeableCurrency.staticDataId, StringComparer.CurrentCulture);
        // Sending each entry to the end in turn leaves them in sorted order. They move only within
        // their own group, so one sort serves all three.
        foreach (var item in ordered) item.Node.SetAsLast();
    }

    private void CallFilterOption()
    {
        var accepts = m_filterByOptions[m_filterDropdown.Value].Accepts;
        foreach (var item in m_items) item.Node.SetActive(IsAccepted(item.UpgradeableCurrency, accepts));
        // The filter may have hidden the last entry of a group, or brought one back, so the titles
        // are checked again.
        UpdateDivText();
        m_scroll.VerticalPosition = 1;
    }

    private void UpdateDivText()
    {
        foreach (var (title, container) in ((Node, Node)[])[(m_notFoundTitle, m_notFoundContainer), (m_lockedTitle, m_lockedContainer)])
        {
            // ActiveSelf ignores the parents. The container may be hidden itself, and a check that
            // took this into account could never bring it back.
            var isUsed = container.Children.Any(static c => c.ActiveSelf);
            title.SetActive(isUsed);
            container.SetActive(isUsed);
        }
    }

    private bool IsOfContent(ICharacter character)
    {
        var contentId = m_staticDataManager.GetCharactersContentId(m_content);
        if (character.characterData is not CorvaneCharacterData data || data.contentId != contentId) return false;
        var card = m_staticDataManager.GetData<ICurrencyData>(data.defaultCostume) as CorvaneUpgradeableCurrencyData;
        // A default costume bound to other content keeps the character out. One that isn't bound,
        // or whose card data is missing or of another type, lets the character in.
        return card is not { isContentSpecific: true } || card.contentId == data.contentId;
    }

    private UpgradeableCharacterItem MakeItem(ICharacter character)
    {
        // The found group is only a first place; RefreshCards moves the entry to where it belongs.
        var item = m_instantiator.CreateLayout<UpgradeableCharacterItem>(ITEM, m_foundContainer);
        item.SetCharacter(character);
        return item;
    }

    /// <summary>All, whoever helps in this chapter, then by bonus and by business.</summary>
    private IEnumerable<(string Text, Predicate<IModifierData>? Accepts)> MakeFilters()
    {
        // Has to stay first, as OfferFilters falls back to index 0.
        yield return (m_i18N.Get("word.all"), null);
        // latestStage is read on every check, so the filter follows the chapter although it was
        // made in OnInit.
        yield return (m_i18N.Get("word.this_episode"),
            m => m.affectAll || m_content.latestStage.FindEntityByModifierId(m.modifiableId) is not null);
        foreach (var category in m_staticDataManager.GetAllData<IModifierCategoryData>())
            yield return (m_i18N.GetModifierName(category.id), m => m.modifierCategoryId == category.id);
        // A business is named after its card and gets no filter without one. Only modifiableId is
        // compared here, so affectAll plays no role, unlike in the filter for this chapter.
        foreach (var generator in m_staticDataManager.GetAllData<IGeneratorData>())
            if (generator.GetUpgradeableCurrencyId() is { } cardId && m_staticDataManager.GetData<ICurrencyData>(cardId) is { } card)
                yield return (m_i18N.GetCurrencyName(card), m => m.modifiableId == generator.id);
    }

    /// <param name="accepts">None accepts every entry, also one without modifiers.</param>
    private static bool IsAccepted(IUpgradeableCurrency card, Predicate<IModifierData>? accepts) =>
        accepts is null || Array.Exists(card.modifierDataCollection.modifierDatas, accepts);

    /// <summary>
    /// Meant to be called once for each dropdown, since every call adds another handler to Changed.
    /// </summary>
    private void SetUp(DropDown dropDown, string placeholderKey, IEnumerable<string> options, Action changed)
    {
        dropDown.Placeholder = m_i18N.Get(placeholderKey);
        dropDown.SetOptions(options);
        dropDown.Refresh();
        // The new value is ignored here, as the callbacks read it from the dropdown. The
        // background for a made choice appears with the first change and stays.
        dropDown.Changed += _ =>
        {
            dropDown.Node.Need<Picture>().Sprite = m_assetService.GetDropdownSprite(DROPDOWN_SELECTED_SPRITE_RESOURCE);
            changed();
        };
    }
}
