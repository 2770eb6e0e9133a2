using Brannock.App;
using Brannock.Content;
using Tivra;

namespace Brannock.Ui;

/// <summary>A message that rises, plays its clip once and is gone.</summary>
public sealed class FloatingText : Component
{
    public sealed class Factory(GameRoots roots) : Factory<FloatingData, FloatingText>
    {
        protected override string Layout => "parts/FloatingText";

        /// <summary>A message that says the same gives way to the new one, so that two never blur each other.</summary>
        public override FloatingText Create(FloatingData data)
        {
            foreach (var shown in roots.Effects.Children.Where(n => n.Get<FloatingText>()?.m_data.SaysSame(data) == true))
            {
                shown.SetActive(false);
                shown.Destroy();
            }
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

    /// <summary>Seconds at speed 1.</summary>
    public float AnimationClipLength { get; private set; }

    protected override void Awake()
    {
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
        if (m_data.IsToExplode && m_data.CurrencyId is { } currencyId)
            Coroutiner.WaitOneFrame(() => m_explosionService.DoCurrencyExplosion(
                currencyId, m_icon.Node.Rect!.World.Center, m_data.Amount, fromWorldPosition: false));
        Node.Destroy(AnimationClipLength / m_data.Speed);
    }
}
