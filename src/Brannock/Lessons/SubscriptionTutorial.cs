/*
 * Points the player at the VIP collector panel with a single look step. The lesson is due while
 * that panel is active in the tree, and its deed is done once a subscription is held.
 */
using Brannock.Store;
using Brannock.Story;
using Brannock.World;

namespace Brannock.Lessons;

public sealed class SubscriptionTutorialData : TutorialData<SubscriptionTutorial>;

/// <summary>Shows the members' collector once it stands at the harbour.</summary>
public sealed class SubscriptionTutorial : Tutorial
{
    private const float CAMERA_OFFSET = 3;

    [Inject] private WorldManager m_worldManager = null!;
    [Inject] private PurchaseService m_purchaseService = null!;

    private CollectorPanel? m_panel;

    public override bool ShowsOnce => true;
    public override bool IsDue => Panel is { Node.ActiveInTree: true };
    public override bool IsDeedDone => m_purchaseService.HasSubscriptionSubscribed(out _);

    /// <summary>
    /// Inactive panels are searched too. Only a hit is kept, so while the panel is missing each
    /// read searches again.
    /// </summary>
    private CollectorPanel? Panel =>
        m_panel ??= m_worldManager.Bottom?.Node.GetAllInChildren<CollectorPanel>(withInactive: true).Find(static p => p.IsVip);

    public override IEnumerable<TutorialStep> Steps() =>
    [
        TutorialStep.Look(() => Panel?.ViewButton.Node, "screen.store.sunshine_club_hint")
            with { CameraOffset = CAMERA_OFFSET, IsHandAbove = true, LetsTapThrough = true, Around = Panel?.VipPriceButton.Node },
    ];
}
