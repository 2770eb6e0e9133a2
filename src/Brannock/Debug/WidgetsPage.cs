/*
 * Wires up the sample widgets of a layout, which it finds by node name, so that each can be tried
 * out. Clicks answer with a floating text through Say, flip a toggle or move the progress bar.
 */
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
        var (buy, dear) = (Node.Need<MultiColorButton>("BuyButton"), Node.Need<MultiColorButton>("DearButton"));
        buy.SetListener(() => Say("Bought!"));
        // A disabled button with a callback still answers the click, unlike ClosedButton, which
        // gets none.
        dear.SetDisabled(() => Say("Not enough Coins yet."));
        Node.Need<MultiColorButton>("ClosedButton").SetDisabled();
        foreach (var toggle in Node.GetAllInChildren<ToggleButton>()) toggle.AddOnClickListener(toggle.Toggle);
        var balloon = Node.Need<UIGenericButton>("BalloonButton");
        balloon.SetIcon(m_resources.FindSprite("Sprites/UI/Icons/icon_trade"), new(18), Color.White);
        balloon.SetOnClickCallback(() => Say("A trade?"));
        var bar = Node.Need<UIProgressBar>("Progress");
        bar.Setup(0, MOST, 2);
        Node.Need<Button>("MoreButton").AddListener(() =>
        {
            // The bar starts at 2, so clicks lead to 5, then 8, then the end; the next one starts
            // again at 0.
            if (bar.Value >= MOST) bar.SetValue(0);
            else bar.AddValue(3);
            bar.SetText(bar.Value.ToString(CultureInfo.CurrentCulture));
        });
    }

    private void Say(string text) => m_floatingText.Create(new FloatingData(text));
}
