namespace Tivra.PlotPoint;

/// <summary>The records of the story, each under exactly the interface it was added with.</summary>
public interface IPlotPointDataProvider
{
    void AddData<T>(T data) where T : class, IPlotPointData;
    void SendDataAddedEvent();
    T? GetData<T>(string id) where T : class, IPlotPointData;
    T?[] GetData<T>(string[] ids) where T : class, IPlotPointData;
    T?[] GetAllData<T>() where T : class, IPlotPointData;
    void Clear();
    void RemoveData<T>(string id) where T : class, IPlotPointData;
    void RemoveData<T>(T data) where T : class, IPlotPointData;
    void RemoveAllData<T>() where T : class, IPlotPointData;
}

/// <summary>A story refers to a record that nobody registered.</summary>
public class PlotPointDataNotFoundException(string message, Exception? innerException = null) : Exception(message, innerException);
