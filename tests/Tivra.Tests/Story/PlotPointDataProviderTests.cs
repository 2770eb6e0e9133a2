/*
 * Checks how story records are stored and looked up, and how conditions survive reading and
 * copying. Records are kept by the interface they were added under and by id, so a lookup through
 * another interface finds nothing, even if the class implements it. The last test finds the
 * condition classes by reflection, so a new one is covered without being listed.
 */
using Tivra.PlotPoint;

namespace Tivra.Tests.Story;

public class PlotPointDataProviderTests
{
    private readonly PlotPointDataProvider _provider = new(new EventManager(new EventPools()));

    [Fact]
    public void ARecordIsFoundUnderItsOwnInterfaceAndTheLaterOneWins()
    {
        var (early, late) = (new PlotPointSequenceData("a"), new PlotPointSequenceData("a"));
        _provider.AddData<IPlotPointSequenceData>(early);
        _provider.AddData<IPlotPointSequenceData>(late);

        Assert.Same(late, Assert.Single(_provider.GetAllData<IPlotPointSequenceData>()));
        // Asking for an id twice gives the record twice; the result follows the request.
        Assert.Equal([late, late], _provider.GetData<IPlotPointSequenceData>(["a", "a"]));
        Assert.Empty(_provider.GetAllData<IPlotPointData>());
        // An empty request succeeds even for a type without records, while the same type with an
        // id throws.
        Assert.Empty(_provider.GetData<IPlotPointData>([]));
    }

    [Fact]
    public void WhatIsMissingIsNamed()
    {
        _provider.AddData<IPlotPointSequenceData>(new PlotPointSequenceData("a"));
        Assert.Equal("IPlotPointSequenceData with ID b could not be found", Fault(() => _provider.GetData<IPlotPointSequenceData>("b")));
        Assert.Equal("IPlotPointSequenceData with ID b could not be found", Fault(() => _provider.GetData<IPlotPointSequenceData>(["a", "b"])));
        Assert.Equal("IPlotPointData with ID a could not be found", Fault(() => _provider.GetData<IPlotPointData>("a")));
        Assert.Equal("No Plot Point Data of type IPlotPointData could be found", Fault(() => _provider.GetData<IPlotPointData>(["a"])));
    }

    private static string Fault(Action look) => Assert.Throws<PlotPointDataNotFoundException>(look).Message;

    [Fact]
    public void EveryKindOfConditionIsReadAndCopiedWithItsFields()
    {
        const string text = """{"_id":"moment","_generatorId":"a","_goalId":"b","_milestoneId":"c","_currencyId":"d","_count":3}""";
        // Takes direct subclasses only; a class derived from one of these would not be found.
        var kinds = typeof(PlotPointManager).Assembly.GetTypes()
            .Where(type => type.BaseType == typeof(BasePlotPointActivationConditionData));
        // Has to be raised or lowered when a condition class is added or removed.
        Assert.Equal(12, kinds.Count());
        foreach (var kind in kinds)
        {
            var read = StoredJson.Read(text, kind);
            // Passing the record to its own class calls the copy constructor, and a field which
            // that forgets shows up as a difference in the JSON.
            Assert.Equal(StoredJson.Write(read), StoredJson.Write(Activator.CreateInstance(kind, read)!));
        }
    }
}
