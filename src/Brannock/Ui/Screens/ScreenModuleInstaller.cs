/*
 * Registers what the screens of a scene need: five signals, the factory, the database, the focus,
 * the controller factories and the manager, each resolved only on demand.
 */
using Autofac;
using Brannock.App;

namespace Brannock.Ui;

/// <summary>The screens of a scene: their signals, their stack, and where they come from.</summary>
public sealed class ScreenModuleInstaller(Func<Node> screensCanvas, IUIScreenDatabase? database = null) : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.DeclareSignal<OnScreenBeforeShowSignal>();
        builder.DeclareSignal<OnScreenAfterShowSignal>();
        builder.DeclareSignal<OnScreenRefreshedSignal>();
        builder.DeclareSignal<OnScreenBeforeHideSignal>();
        builder.DeclareSignal<OnScreenAfterHideSignal>();
        builder.Register(c => new ScreenFactory(c.Resolve<IResources>(), screensCanvas)).SingleInstance();
        // A database that was passed in wins; otherwise the authored settings are read once, at
        // the first request.
        builder.Register(_ => database ?? AuthoredSettings.Read<UIScreenDatabase>()).As<IUIScreenDatabase>().SingleInstance();
        // The focus belongs to the loop, so the container must not dispose of it with its own
        // scope.
        builder.Register(_ => Loop.Current.Use<Focus>()).ExternallyOwned();
        builder.RegisterType<GenericScreenController.Factory>().SingleInstance();
        builder.RegisterType<InformationScreenController.Factory>().SingleInstance();
        builder.RegisterType<RewardScreenController.Factory>().SingleInstance();
        builder.RegisterType<ScreenManager>().AsSelf().AsImplementedInterfaces().SingleInstance();
    }
}
