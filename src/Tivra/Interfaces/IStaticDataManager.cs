namespace Tivra;

public interface IStaticDataManager : IService
{
    bool HasData<T>(string id) where T : class, IStaticData;
    T? GetData<T>(string id) where T : class, IStaticData;
    T[] GetData<T>(Predicate<T> predicate) where T : class, IStaticData;
    /// <summary>In the order of <paramref name="ids"/>; unknown ids are left out.</summary>
    T[] GetDataForIds<T>(string[] ids) where T : class, IStaticData;
    T[] GetAllData<T>() where T : class, IStaticData;
    void AddData<T>(T data) where T : class, IStaticData;
    void AddDataCollection<T>(T[] data) where T : class, IStaticData;
}
