namespace Tivra;

/// <summary>A map or a mode of play: stages in order, and collectors of its own.</summary>
public interface IContent : IEntityController
{
    IContentData contentData { get; }
    IContentSavedData contentSavedData { get; }
    IStage? currentStage { get; }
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
