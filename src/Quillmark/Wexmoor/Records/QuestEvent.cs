namespace Quillmark.Services.Wexmoor;

public abstract class QuestEvent(string eventName, string? questName, string? chainName, int chainStepNumber, int chainTotalSteps)
    : WexmoorEvent(eventName)
{
    protected override void AddEventData(RecordTable table)
    {
        table["name"] = FormatString(questName);
        table["chainName"] = FormatString(chainName);
        table["chainStepNumber"] = chainStepNumber;
        table["chainTotalSteps"] = chainTotalSteps;
    }
}

public sealed class QuestBeginEvent(string? questName, string? chainName, int chainStepNumber, int chainTotalSteps)
    : QuestEvent("questBegin", questName, chainName, chainStepNumber, chainTotalSteps);

public sealed class QuestEndEvent(string? questName, string? chainName, int chainStepNumber, int chainTotalSteps, bool success)
    : QuestEvent(success ? "questEnd" : "questFail", questName, chainName, chainStepNumber, chainTotalSteps);
