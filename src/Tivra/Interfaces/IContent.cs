namespace Tivra;

/// <summary>A map or a mode of play: stages in order, and collectors of its own.</summary>
public interface IContent : IEntityController
{
    IContentData contentData { get; }
    IContentSavedData contentSavedData { get; }
    /// <summary>Null before the first stage has begun, and from the end of one until the next begins.</summary>
    IStage? currentStage { get; }

    /// <summary>The current stage or, between two, the one that has ended. That one has no generators and no goals left.</summary>
    IStage latestStage { get; }

    ICollectorEntity[] collectorEntities { get; }
    string? nextStageId { get; }
    string? currentStageId { get; }
    int currentStageIndex { get; }
    void Initialize();
    void BeginStage(IStage stage);
    void EndStage();
    void BeginAscension();
    void EndAscension(double ascensionScore);
    void AdvanceStage();
}

public interface IContentData : IEntityData, ISavedDataProvider
{
    CurrencyAmount[] startingCurrencyAmounts { get; }
    string[] collectorEntityIds { get; }
}

public interface IContentSavedData : ISavedData
{
    bool hasStarted { get; set; }
    string? currentStageId { get; set; }
}
