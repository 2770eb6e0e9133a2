using Autofac;
using Brannock.Ui;

namespace Brannock.App;

/// <summary>The services and signals of all features. Each feature brings its own module.</summary>
public sealed class GameServiceInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.DeclareSignal<OnLoadingStartedSignal>();
        builder.DeclareSignal<OnLoadingEndedSignal>();
    }
}
