/*
 * Starts the advertisement service as a step of loading. Load reports success as soon as Init
 * returns, without waiting for a video to become available.
 */
using System.Collections;
using Brannock.App;
using Brannock.Store;

namespace Brannock.Offers;

public sealed class AdvertiseLoadingOperation : LoadingOperation
{
    [Inject] private IAdvertiseManager m_advertiseManager = null!;

    public override string DisplayMessage => Text("loading_operation.advertise", "Loading advertisement service");
    public override string FailTitle => Text("loading_operation.advertise_failed.title", "Failed to load ads service");

    public override string FailDescription => Text("loading_operation.advertise_failed.description",
        "There was an error loading the advertisement service. Please try again. If the error persists, contact the support.");

    public override IEnumerator Load(LoadingArguments args)
    {
        m_advertiseManager.Init();
        Succeed();
        // Makes Load an iterator: its body runs when the enumerator is first advanced, not when
        // Load is called.
        yield break;
    }
}
