using Brannock.App;
using Brannock.Content;
using Tivra;

namespace Brannock.Ui;

/// <summary>A message that rises, plays its clip once and is gone; a screen that opens meanwhile ends it.</summary>
public sealed class FloatingText : Component
{
    public sealed class Factory(GameRoots roots, Lazy<ScreenManager> screenManager) : Factory<FloatingData, FloatingText>
    {
        /// <summary>Over the town it leaves the businesses free, over a screen the title.</summary>
        protected override string Layout =>
            screenManager.Value.GetLastScreen() is { IsHiding: false } ? "parts/ScreenMessage" : "parts/FloatingText";

        /// <summary>The messages that still stand give way to the new one, so that two never blur each other.</summary>
        public override FloatingText Create(FloatingData data)
        {
            RemoveAll(roots);
            return base.Create(data);
        }

        protected override FloatingText Make(Argument[] arguments) =>
            Instantiator.CreateLayout<FloatingText>(Layout, roots.Effects, arguments);
    }

    private Label m_descriptionText = null!;
    private Node m_iconContainer = null!;
    private Picture m_icon = null!;
    private Label m_amountText = null!;
    private ClipPlayer m_animator = null!;

    [Inject] private UIExplosionService m_explosionService = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private FloatingData m_data = null!;
    [Inject] private SignalBus m_signalBus = null!;

    /// <summary>The amount has yet to fly off.</summary>
    private bool m_isLoaded;

    /// <summary>Seconds at speed 1.</summary>
    public float AnimationClipLength { get; private set; }

    public static void RemoveAll(GameRoots roots)
    {
        foreach (var effect in roots.Effects.Children.ToList()) effect.Get<FloatingText>()?.Remove();
    }

    protected override void Awake()
    {
        m_isLoaded = m_data is { IsToExplode: true, CurrencyId: not null };
        UntilDestroyed(m_signalBus.Listen<OnScreenBeforeShowSignal>(Remove));
        m_descriptionText.Text = m_data.Text;
        m_descriptionText.Node.SetActive(m_data.Text.Length > 0);
        m_animator.Speed = m_data.Speed;
        m_iconContainer.SetActive(m_data.CurrencyId is not null);
        if (m_data.CurrencyId is null) return;
        m_amountText.Node.SetActive(m_data.Amount > 0);
        m_amountText.Text = m_data.Amount.ToDisplayableStringCeil();
        if (m_currencyManager.GetCurrency(m_data.CurrencyId) is { } currency)
            m_icon.Sprite = m_assetService.GetCurrencyIcon(currency.currencyData);
    }

    protected override void Start()
    {
        AnimationClipLength = m_animator.Length;
        if (m_isLoaded) Coroutiner.WaitOneFrame(Explode);
        Node.Destroy(AnimationClipLength / m_data.Speed);
    }

    private void Remove()
    {
        if (!m_isLoaded) Node.Destroy();
    }

    private void Explode()
    {
        m_isLoaded = false;
        m_explosionService.DoCurrencyExplosion(
            m_data.CurrencyId!, m_icon.Node.Rect!.World.Center, m_data.Amount, fromWorldPosition: false);
    }
}
