/*
 * Keeps the progress of one generator: its units, whether it is automated, how many unit targets
 * it has hit and the start time inherited from the base. Each change goes through a method that
 * ends in Save, so a new mutator should do the same. A new field also has to be added to Reset and
 * Deserialize, or it survives a reset or is lost on loading.
 */
namespace Tivra;

/// <summary>A generator is bought as soon as it has a unit; the inherited flag stays unused.</summary>
public class GeneratorEntitySavedData : BaseCollectorEntitySavedData, IGeneratorEntitySavedData
{
    protected int _generatorUnit;
    protected bool _isAutomated;
    protected int _generatorUnitTargetHit;

    public GeneratorEntitySavedData() { }

    public GeneratorEntitySavedData(string savedId, IDependencyContainer container) : base(savedId, container) { }

    public override bool isPurchased => _generatorUnit > 0;
    public virtual int generatorUnit => _generatorUnit;
    public virtual bool isAutomated => _isAutomated;
    public virtual int generatorUnitTargetHit => _generatorUnitTargetHit;

    public override void Buy(int unitsToIncrease) => IncrementGeneratorUnit(unitsToIncrease);

    public virtual void IncrementGeneratorUnit(int unitsToIncrease)
    {
        _generatorUnit += unitsToIncrease;
        Save();
    }

    /// <summary>
    /// Stores the number as given, even if it is lower. That the count does not fall is ensured by
    /// RecordTargetsPassed, which compares before it calls this.
    /// </summary>
    public virtual void SetGeneratorUnitTargetHit(int targetHit)
    {
        _generatorUnitTargetHit = targetHit;
        Save();
    }

    public virtual void Automate()
    {
        _isAutomated = true;
        Save();
    }

    public override void Reset()
    {
        _isAutomated = false;
        _timeStarted = 0;
        _generatorUnit = 0;
        _generatorUnitTargetHit = 0;
        Save();
    }

    /// <summary>
    /// The values are cleared before the record is deleted, so this object, which the entity still
    /// holds, reads as a generator not yet bought.
    /// </summary>
    public virtual void Ascend()
    {
        Reset();
        Delete();
    }

    protected override bool Deserialize(out ISavedData loaded) => Read<GeneratorEntitySavedData>(out loaded, stored =>
    {
        _isAutomated = stored._isAutomated;
        _generatorUnit = stored._generatorUnit;
        _generatorUnitTargetHit = stored._generatorUnitTargetHit;
        _timeStarted = stored._timeStarted;
    });
}
