/*
 * Takes a place among the loading steps without asking or checking anything, since
 * PrivacyPolicyTermsOfServiceScreen opens the loading scene only after consent.
 */
using System.Collections;
using Brannock.App;

namespace Brannock.Startup;

/// <summary>Shows that the terms were accepted, where a start lists it among its steps.</summary>
public sealed class PrivacyPolicyTermsOfServiceLoadingOperation : LoadingOperation
{
    public override float Progress => 1;
    public override string DisplayMessage => m_i18N.Get("screen.privacy_policy_terms_services.display_message");
    public override string FailTitle => Text("loading_operation.privacy_policy_failed.title", "Accepting terms failed");
    public override string FailDescription => Text("loading_operation.privacy_policy_failed.description", "Accepting terms failed");
    public override bool HasTimeout => false;

    public override IEnumerator Load(LoadingArguments args)
    {
        // Gives control back once before the step succeeds, so that it doesn't begin and end in
        // one go.
        yield return null;
        Succeed();
    }
}
