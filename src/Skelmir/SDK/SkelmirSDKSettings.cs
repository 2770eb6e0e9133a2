using Newtonsoft.Json;

namespace Skelmir.SDK;

/// <summary>Addresses of the backend's environments, without a trailing slash, of the store service and of the spreadsheets.</summary>
public sealed class SkelmirSDKSettings
{
    [JsonProperty("m_devEndPoint")] public string DevEndPoint { get; init; } = "";
    [JsonProperty("m_liveEndPoint")] public string LiveEndPoint { get; init; } = "";
    [JsonProperty("m_stagingEndPoint")] public string StagingEndPoint { get; init; } = "";
    [JsonProperty("m_storeEndPoint")] public string StoreEndPoint { get; init; } = "";
    [JsonProperty("m_storeApplicationKey")] public string StoreApplicationKey { get; init; } = "";
    [JsonProperty("m_sheetEndPoint")] public string SheetEndPoint { get; init; } = "";
    [JsonProperty("m_sheetId")] public string SheetId { get; init; } = "";
    [JsonProperty("m_snapshotSheetId")] public string SnapshotSheetId { get; init; } = "";
}
