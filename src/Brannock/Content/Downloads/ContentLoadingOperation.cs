using Brannock.App;

namespace Brannock.Content;

/// <summary>A step that downloads. It can't work without its entries in the loading settings.</summary>
public abstract class ContentLoadingOperation : LoadingOperation
{
    protected bool HasArguments(LoadingArguments args, params ReadOnlySpan<string> keys)
    {
        foreach (var key in keys)
        {
            if (args.HasString(key)) continue;
            Fail($"The key '{key}' is not in the loading settings.");
            return false;
        }
        return true;
    }
}
