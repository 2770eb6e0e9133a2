/*
 * Draws a business from its card and entity, and turns state changes into colour and motion. Init
 * must come first: it stores both, draws the art and, inside a town panel, listens to the entity.
 * UpdateRenderer swaps the art when the card's level leads to another layout, then applies the
 * state again. Art with a MovingPicture animates itself; other art gets scale punches on its
 * container. Each state update first stops the running pulse, so beats never overlap.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Currencies;
using Tivra;

namespace Brannock.World;

/// <summary>
/// Shows a business as it looks at the level of its card, on its place in the town or inside a screen. It moves while the
/// business works, and is grey until it is bought.
/// </summary>
public sealed class GeneratorView : Component
{
    /// <summary>Seconds by which the first beat comes before the payout.</summary>
    private const double PULSE_LEAD = 0.2;
    private static readonly Vector2 s_punch = new(0.1f);

    private Node m_rendererContainer = null!;
    private float m_collectAnimDuration = 1;
    private int m_collectAnimVibrato = 6;
    private float m_collectAnimElasticity = 4;

    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private IResources m_resources = null!;

    /// <summary>
    /// Layout of the art now shown; comparing with it avoids rebuilding the same art.
    /// </summary>
    private string m_rendererViewName = "";
    private GeneratorPanel? m_generatorPanel;
    private IGeneratorEntity? m_entity;
    private IUpgradeableCurrency? m_upgradeableCurrency;
    private MovingPicture? m_movingPicture;
    /// <summary>
    /// The delay before the first beat in AutoCollect. With 5300 ms remaining it is 5.3 - 0.2 = 5.1
    /// seconds.
    /// </summary>
    private Routine? m_pulseStart;
    private IDisposable? m_stateListener;
    private List<Picture> m_renderers = [];

    public IReadOnlyList<Picture> Renderers => m_renderers;

    /// <param name="generator">None for a business of another stage.</param>
    public void Init(IGeneratorEntity? generator, IUpgradeableCurrency card)
    {
        // A second Init would otherwise leave the view reacting to the former entity too.
        m_stateListener?.Dispose();
        (m_entity, m_upgradeableCurrency, m_generatorPanel) = (generator, card, Node.GetInParents<GeneratorPanel>());
        UpdateRenderer(checkState: true);
        if (m_generatorPanel is null || generator is null) return;
        m_stateListener = m_eventManager.Listen<GeneratorStateChangedEvent>(OnGeneratorStateChangedEvent, generator);
    }

    /// <param name="checkState">Shows the state again, also when the look stays the same.</param>
    public void UpdateRenderer(bool checkState)
    {
        var card = m_upgradeableCurrency!;
        // Without an entity the business counts as producing, so moving art runs inside a screen.
        var state = m_entity?.generatorStateType ?? GeneratorStateType.Produce;
        ObjectTemplate? template =
            m_assetService.GetGeneratorRendererPrefabByLevel(((CorvaneUpgradeableCurrencyData)card.currencyData).resource, card.level);
        if (template is null) return;
        if (template.Layout != m_rendererViewName)
        {
            m_rendererViewName = template.Layout;
            ShowRenderer(m_resources.CreateLayout(template.Layout));
        }
        else if (!checkState) return;
        // Passing the same state twice makes this a plain redraw, which never looks like a
        // collection.
        UpdateGeneratorState(state, state);
    }

    protected override void OnDestroy()
    {
        m_pulseStart?.Stop();
        m_stateListener?.Dispose();
    }

    private void OnGeneratorStateChangedEvent(GeneratorStateChangedEvent gameEvent) =>
        UpdateGeneratorState(gameEvent.previousState, gameEvent.currentState);

    private void ShowRenderer(Node art)
    {
        // The container outlives the art, so its tweens must end before new art moves in.
        StopPulse();
        m_rendererContainer.DestroyChildren();
        m_rendererContainer.AddChild(art, 0);
        // Includes inactive pictures, so parts that appear later already have the right tint and
        // greyness.
        m_renderers = art.GetAllInChildren<Picture>(withInactive: true);
        m_movingPicture = art.GetInChildren<MovingPicture>();
        if (m_generatorPanel is null) return;
        // Art is drawn for the left half, so on the right half it is mirrored with a scale of -1.
        Node.Scale = new(m_generatorPanel.FlipX ? 1 : -1, 1);
        foreach (var picture in m_renderers) picture.Color = m_generatorPanel.Light;
    }

    private void UpdateGeneratorState(GeneratorStateType previous, GeneratorStateType current)
    {
        // With neither panel nor entity there is no state to trust for the greyness, so ownership
        // of the card decides.
        var isShownElsewhere = m_generatorPanel is null && m_entity is null;
        CheckUnlockedStatus(isShownElsewhere ? !m_upgradeableCurrency!.obtained : current == GeneratorStateType.WaitToBuy);
        // Only this exact step counts as a collection; going from WaitToCollect to AutoCollect
        // plays no collect animation.
        var isCollected = (previous, current) == (GeneratorStateType.WaitToCollect, GeneratorStateType.Produce);
        StopPulse();
        if (m_movingPicture is not null)
        {
            m_movingPicture.Producing = current is GeneratorStateType.Produce or GeneratorStateType.AutoCollect;
            if (isCollected) m_movingPicture.Collect();
        }
        else if (isCollected) Punch();
        else if (current == GeneratorStateType.AutoCollect)
            m_pulseStart = Coroutiner.WaitForSeconds(StartPulse, (float)(Math.Floor(m_entity!.GetRemainingDuration()) / 1000 - PULSE_LEAD));
    }

    private void CheckUnlockedStatus(bool isWaitingToBuy)
    {
        // Runs on every state update, so the neighbours appear as soon as the business is no
        // longer for sale.
        if (!isWaitingToBuy) m_generatorPanel?.ActiveActors();
        foreach (var picture in m_renderers) picture.Look = isWaitingToBuy ? Look.Grey : Look.Normal;
    }

    private Tween MakePunch() =>
        Tween.PunchScale(m_rendererContainer, s_punch, m_collectAnimDuration, m_collectAnimVibrato, m_collectAnimElasticity);

    private void Punch() => MakePunch().OnComplete(() => m_rendererContainer.Scale = Vector2.One);

    /// <summary>For art without parts that move: a beat with every payout or so, until the state or the art changes.</summary>
    private void StartPulse()
    {
        StopPulse();
        // The sequence is tied to the container so that StopPulse can find and kill it. The wait
        // is one second longer than the punch: 2 after 1 at the initial duration.
        Tween.Sequence().Append(MakePunch()).Wait(m_collectAnimDuration + 1).For(m_rendererContainer).Loop();
    }

    private void StopPulse()
    {
        // Cancels a first beat still pending, which would otherwise start the loop after the state
        // has moved on.
        m_pulseStart?.Stop();
        Loop.Use<Tweens>().Kill(m_rendererContainer, complete: true);
        // Gives the next punch a scale of one to start from, wherever the last one was cut off.
        m_rendererContainer.Scale = Vector2.One;
    }
}
