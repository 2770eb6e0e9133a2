/*
 * Declares the signals that carry analytics facts within the scope, so that senders and receivers
 * there can share them without knowing each other.
 */
using Autofac;

namespace Brannock.Analytics;

/// <summary>The signals of analytics in the town's scope.</summary>
public sealed class AnalyticsInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.DeclareSignal<OnAnalyticsSinkSignal>();
        builder.DeclareSignal<OnAnalyticsSourceSignal>();
        builder.DeclareSignal<OnBossFightAnalyticsSignal>();
        builder.DeclareSignal<OnWexmoorAnalyticsCurrencyInSignal>();
        builder.DeclareSignal<OnWexmoorAnalyticsCurrencyOutSignal>();
    }
}
