/*
 * Starts the offerwall as one step of loading and reports success as soon as the manager's Init
 * returns, without waiting for a connection.
 */
using System.Collections;
using Brannock.App;

namespace Brannock.Offers;

/// <summary>Never fails: the manager goes on trying by itself.</summary>
public sealed class OfferwallLoadingOperation : LoadingOperation
{
    [Inject] private IOfferwallManager m_offerwallManager = null!;

    public override string DisplayMessage => Text("loading_operation.offerwall", "Loading offerwall service");
    public override string FailTitle => Text("loading_operation.offerwall_failed.title", "Failed to load offerwall service");

    public override string FailDescription => Text("loading_operation.offerwall_failed.description",
        "There was an error loading the Offerwall service. Please try again. If the error persists, contact the support.");

    public override IEnumerator Load(LoadingArguments args)
    {
        m_offerwallManager.Init();
        // Init only begins connecting and leaves retries to the manager, so a slow or absent wall
        // does not hold up loading.
        Succeed();
        yield break;
    }
}
