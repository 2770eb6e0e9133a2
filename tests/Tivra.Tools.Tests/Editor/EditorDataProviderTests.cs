/*
 * Pins down the lookup rules of the editor's data registry, which keeps loaded records and working
 * copies in two stores and assets by their kind. A single lookup prefers the working copy, while a
 * list of ids has to be met by one store alone. xUnit makes a new instance for each test, so the
 * registry starts empty every time.
 */
namespace Tivra.Tools.Tests;

public sealed class EditorDataProviderTests
{
    private readonly PlotPointEditorDataProvider _registry = new(new DummyEventManager());
    /// <summary>
    /// Both records have the id "a" but are separate objects, so Assert.Same can tell which store
    /// answered.
    /// </summary>
    private readonly IPlotPointFrameData _loaded = new PlotPointFrameData("a"), _working = new PlotPointFrameData("a");

    [Fact]
    public void A_working_copy_hides_the_loaded_record_until_it_goes()
    {
        _registry.AddData(_loaded);
        _registry.AddWorkingData(_working);
        Assert.Same(_working, _registry.GetData<IPlotPointFrameData>("a"));
        Assert.Same(_loaded, _registry.GetBaseData<IPlotPointFrameData>("a"));
        Assert.Equal([_working, _loaded], _registry.GetAllData<IPlotPointFrameData>());

        _registry.ClearWorkingData();

        Assert.Same(_loaded, _registry.GetData<IPlotPointFrameData>("a"));
        Assert.False(_registry.RemoveWorkingData(_working));
    }

    [Fact]
    public void A_list_is_not_put_together_from_both_stores()
    {
        // Each id can be found by itself, "a" as a working copy and "b" as a loaded record, yet
        // the list fails and names the id that the loaded store lacks.
        _registry.AddWorkingData(_working);
        _registry.AddData<IPlotPointFrameData>(new PlotPointFrameData("b"));

        var fault = Assert.Throws<PlotPointDataNotFoundException>(() => _registry.GetData<IPlotPointFrameData>(["a", "b"]));

        Assert.Equal("IPlotPointFrameData with ID a could not be found", fault.Message);
    }

    [Fact]
    public void A_missing_asset_is_told_from_a_missing_kind()
    {
        // An empty list of ids succeeds even while no asset of the kind is registered.
        Assert.Empty(_registry.GetAssets<IPlotPointActionDataAsset>([]));
        Assert.Equal("No Plot Point Data Asset of type IPlotPointActionDataAsset could be found", Fault());

        _registry.AddAsset<IPlotPointActionDataAsset>(new PlotPointActionDataAsset(new WaitPlotPointActionData("wait")));
        Assert.Equal("IPlotPointActionDataAsset with ID pan could not be found", Fault());

        _registry.Clear();
        Assert.Empty(_registry.GetAllAssets<IPlotPointActionDataAsset>());

        string Fault() =>
            Assert.Throws<PlotPointDataNotFoundException>(() => _registry.GetAssets<IPlotPointActionDataAsset>(["wait", "pan"])).Message;
    }
}
