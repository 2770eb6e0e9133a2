using Tivra.Tools.Common.Debug;

namespace Tivra.Tools.Common;

/// <summary>The shell with the currency tool alone, so that there is something to trade.</summary>
public sealed class ExtrasUI : CanvasDebugUI<CanvasDebugCurrencyTool>;
