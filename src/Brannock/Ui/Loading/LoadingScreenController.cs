using Brannock.App;

namespace Brannock.Ui;

/// <summary>What the loading screen covers: the first start and reloads, a change of stage, the way into an event.</summary>
public enum LoadingScreenStates { Initial, BetweenStages, Event }

/// <param name="LoadingOperation">The screen follows its progress.</param>
public sealed record LoadingScreenControllerData(LoadingScreenStates LoadingScreenState, ILoadingOperationGroup? LoadingOperation = null);

public sealed class LoadingScreenController(LoadingScreenControllerData data)
{
    public LoadingScreenControllerData Data { get; set; } = data;
    public ILoadingOperationGroup? LoadingOperation => Data.LoadingOperation;

    public sealed class Factory : Factory<LoadingScreenControllerData, LoadingScreenController>;
}

public sealed record OnLoadingStartedSignal;

public sealed record OnLoadingEndedSignal;
