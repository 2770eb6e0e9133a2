/*
 * Registers the HUD layout and the parts found in it. The layout is created under the HUD root
 * when MenuBottomHUD is first resolved; the boost button and the notifications helper are looked
 * up from that same menu, so asking for either creates the layout too.
 */
using Autofac;
using Brannock.App;
using Brannock.Offers;
using Brannock.Ui;
using Brannock.World;

namespace Brannock.Hud;

/// <summary>What always stands over the town. The screens know its menu, so it is made before they start.</summary>
public sealed class TabbedMenuInstaller : Module
{
    private const string LAYOUT = "screens/hud";

    protected override void Load(ContainerBuilder builder)
    {
        // SingleInstance keeps the layout from being built twice, and ExternallyOwned leaves its
        // disposal to others than the container.
        builder.Register(static c => c.Resolve<GameRoots>().Hud.AddChild(c.Resolve<IResources>().CreateLayout(LAYOUT))
                .GetInChildren<MenuBottomHUD>(withInactive: true)!)
            .AsSelf().As<IHomeMenu>().SingleInstance().ExternallyOwned();
        builder.Register(static c => c.Resolve<MenuBottomHUD>().Node.GetInChildren<BoostButtonView>(withInactive: true)!)
            .SingleInstance().ExternallyOwned();
        builder.Register(static c => c.Resolve<MenuBottomHUD>().Node.GetInParents<BottomNotificationsHelper>()!)
            .SingleInstance().ExternallyOwned();
        builder.RegisterModule<NotificationArrowInstaller>();
        builder.DeclareSignal<OnScenaryChangeSignal>();
        builder.DeclareSignal<OnApplicationPauseSignal>();
    }
}
