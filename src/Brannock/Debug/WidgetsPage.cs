using System.Globalization;
using Brannock.Ui;

namespace Brannock.Debug;

/// <summary>The small parts of the interface in each of their states.</summary>
public sealed class WidgetsPage : Component
{
    private const int MOST = 10;

    [Inject] private IResources m_resources = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;

    protected override void Awake()
    {
        var (buy, dear) = (Find<MultiColorButton>("BuyButton"), Find<MultiColorButton>("DearButton"));
        buy.SetListener(() => Say("Bought!"));
        dear.SetDisabled(() => Say("Not enough Coins yet."));
        Find<MultiColorButton>("ClosedButton").SetDisabled();
        foreach (var toggle in Node.GetAllInChildren<ToggleButton>()) toggle.AddOnClickListener(toggle.Toggle);
        var balloon = Find<UIGenericButton>("BalloonButton");
        balloon.SetIcon(m_resources.FindSprite("Sprites/UI/Icons/icon_trade"), new(18), Color.White);
        balloon.SetOnClickCallback(() => Say("A trade?"));
        var bar = Find<UIProgressBar>("Progress");
        bar.Setup(0, MOST, 2);
        Find<Button>("MoreButton").AddListener(() =>
        {
            if (bar.Value >= MOST) bar.SetValue(0);
            else bar.AddValue(3);
            bar.SetText(bar.Value.ToString(CultureInfo.CurrentCulture));
        });
    }

    private void Say(string text) => m_floatingText.Create(new FloatingData(text, isWorldPosition: false, speed: 1));

    private T Find<T>(string name) where T : class => Node.Find(name)!.Need<T>();
}
