using Brannock.Cards;
using Brannock.Content;

namespace Brannock.World;

/// <summary>A label that names the stage in which a business waits, or says that it is not in this one.</summary>
public sealed class UIGeneratorAvailableText : Component
{
    public const string NOT_IN_STAGE_KEY = "not_available_in_season";
    private const string UNLOCK_AT_STAGE_KEY = "unlock_at_season";

    private Label m_text = null!;

    [Inject] private GeneratorStages m_generatorStages = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    public void Show(string cardId) => m_text.Text = m_generatorStages.FindComingStage(cardId) is { } stageId
        ? m_i18N.Get(UNLOCK_AT_STAGE_KEY, m_i18N.Get($"stage.{stageId}.name"))
        : m_i18N.Get(NOT_IN_STAGE_KEY);

    /// <summary>On a panel in the town it speaks of that panel's business.</summary>
    protected override void Start()
    {
        if (Node.GetInParents<IGeneratorPanel>()?.UpgradeableCurrency is { } card) Show(card.staticDataId);
    }
}
