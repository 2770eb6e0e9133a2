/*
 * Keeps one figure at the harbour in step with what its character wears. Start subscribes to
 * costume changes and calls SetSprite, which finds the worn card through the saved character,
 * decides between outfit, silhouette and nothing, and builds a still picture or a moving figure.
 * CurrencyObtainedEventManager queues another SetSprite when a card is found, ahead of
 * PlayUnlockAnimation, which uses the result. A click explains a figure that isn't obtained and
 * then runs the inherited action.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

public enum SilhouetteType { Character, Prop, Car }

/// <summary>One of the family at the harbour: a silhouette until the card is found, then in what he or she wears.</summary>
public sealed partial class EpicCharacterView : CharacterHandler
{
    private const string SILHOUETTE_LOCKED_CHARACTER = "bmap_generic_character";
    private const string SILHOUETTE_LOCKED_PROP = "bmap_generic_prop", SILHOUETTE_LOCKED_CAR = "bmap_generic_car";
    private const string EPIC_1 = "character_barnaby_e1", EPIC_2 = "character_odette_e2", EPIC_3 = "character_tilly_e3";
    private const float DEPTH_PER_HEIGHT = 0.01f;

    private Picture m_avatar = null!;
    private SilhouetteType m_silhouetteType = SilhouetteType.Character;
    private string m_characterId = "";
    private string m_rewardCharacterLockedFloatingTextKey = "floating_text.reward_character_locked";

    [Inject] private IContent m_content = null!;
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private IStaticDataManager m_staticDataManager = null!;
    [Inject] private ILoaderService m_loaderService = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;
    [Inject] private IResources m_resources = null!;

    /// <summary>An event's own characters have its id in front.</summary>
    public string CharacterId => m_content.IsMainGame() ? m_characterId : $"{m_content.contentData.id}_{m_characterId}";
    public Picture SpriteRenderer => m_avatar;

    /// <summary>
    /// The "or" belongs to the pattern, so the event condition holds for all three ids. In an event
    /// "fair", CharacterId would be "fair_character_tilly_e3"; without character data for that,
    /// ShownId is plain "character_tilly_e3".
    /// </summary>
    private bool IsAlwaysUnlocked => !m_content.IsMainGame() && m_characterId is EPIC_1 or EPIC_2 or EPIC_3;
    /// <summary>In an event without a family of its own, that of the main game comes to visit.</summary>
    private string ShownId => IsAlwaysUnlocked && !m_staticDataManager.HasData<ICharacterData>(CharacterId) ? m_characterId : CharacterId;

    public static string GetSilhouetteResourceByType(SilhouetteType type) => type switch
    {
        SilhouetteType.Character => SILHOUETTE_LOCKED_CHARACTER,
        SilhouetteType.Prop => SILHOUETTE_LOCKED_PROP,
        SilhouetteType.Car => SILHOUETTE_LOCKED_CAR,
        _ => "",
    };

    /// <summary>
    /// Empty for a card whose data is of another type or has no resource, which SetSprite takes as
    /// nothing to show.
    /// </summary>
    public string GetCurrencyResourceById(string cardId) =>
        (m_staticDataManager.GetData<ICurrencyData>(cardId) as CorvaneUpgradeableCurrencyData)?.resource ?? "";

    /// <summary>Chooses the look anew. An outfit with a template moves; one without is a still picture.</summary>
    public void SetSprite()
    {
        UpgradeableCurrency = FindWornCard();
        var isUnlocked = UpgradeableCurrency is { } card && (card.obtained || IsAlwaysUnlocked);
        var resource = isUnlocked ? GetCurrencyResourceById(UpgradeableCurrency!.staticDataId) : "";
        // An unlocked card without a resource counts as not obtained too, so it gets the
        // silhouette and the locked text.
        IsObtained = resource.Length > 0;
        // In an event the resource stays empty instead. The figure then has no picture, and
        // PlayUnlockAnimation completes at once.
        if (!IsObtained && m_content.IsMainGame()) resource = GetSilhouetteResourceByType(m_silhouetteType);

        // The moving figure of the last look is a child of the avatar. It goes first, or two
        // outfits would stand in the same place.
        m_avatar.Node.DestroyChildren();
        m_avatar.Sprite = resource.Length > 0 ? m_assetService.GetUnlockedAvatar(resource) : null;
        ObjectTemplate? template = IsObtained ? m_assetService.GetUnlockedAvatarPrefab(resource) : null;
        // The sprite stays set beside a moving figure, but the picture is switched off so that
        // only one of them is seen.
        m_avatar.Enabled = template is null;
        m_figure = template is null ? null : m_avatar.Node.AddChild(m_resources.CreateLayout(template.Layout)).Get<Figure>();
    }

    public override void OnPointerClick(PointerEvent e) => OnCharacterClicked();

    public void OnCharacterClicked()
    {
        ShowFloatingText();
        CharacterInterationAction();
    }

    /// <summary>Explains a silhouette; a figure that is there needs no words.</summary>
    public void ShowFloatingText()
    {
        if (!IsObtained) m_floatingText.Create(new FloatingData(m_i18N.Get(m_rewardCharacterLockedFloatingTextKey)));
    }

    protected override void Start()
    {
        UntilDestroyed(m_eventManager.Listen<CharacterCostumeChangedEvent>(OnCostumeChanged));
        SetCanOpenUpgradeableScreen(isBMAP: true);
        // Added once, from the height at the start: a Y of 50 adds 0.5. A figure moved later keeps
        // its depth.
        Node.Depth += DEPTH_PER_HEIGHT * Node.WorldPosition.Y;
        SetSprite();
    }

    /// <summary>
    /// Null when there is no character data, or no saved data of the expected type; SetSprite then
    /// treats the figure as locked. HasData is asked first, so that LoadEntity is called only for a
    /// known id.
    /// </summary>
    private IUpgradeableCurrency? FindWornCard()
    {
        if (!m_staticDataManager.HasData<ICharacterData>(ShownId)) return null;
        var saved = m_loaderService.LoadEntity<ICharacter, ICharacterData>(ShownId)?.characterSavedData as CorvaneCharacterSavedData;
        return saved is null ? null : m_currencyManager.GetCurrency<IUpgradeableCurrency>(saved.costume);
    }

    private void OnCostumeChanged(CharacterCostumeChangedEvent changed)
    {
        // Compared with ShownId and not CharacterId, since a visitor from the main game goes by
        // the id without the event's prefix.
        if (changed.character.characterData.id == ShownId) SetSprite();
    }
}
