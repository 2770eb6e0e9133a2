using System.Collections;

namespace Brannock.App;

/// <summary>Texts by key, as they were published.</summary>
public interface ISettingsDataStorage
{
    /// <summary>Ends when the store is ready.</summary>
    IEnumerator Initialize();
    bool Has(string key);
    string GetRawData(string key);
    void SetRawData(string key, string data);
}
