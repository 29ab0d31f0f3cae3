/*
 * Keeps the state behind one place of a talent tree: its talent, whether it is locked and whether
 * it deserves a level-up mark. SetData looks the talent up and computes both flags; after that the
 * subscriptions from Initialize recompute them through RefreshBadge. A click passes the talent to
 * the detail controller and opens its window.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>One place of a talent tree; a click opens its talent.</summary>
internal sealed class TalentTreeNodeController : BaseController
{
    [Controller] internal TalentDetailController _talentDetailController = null!;
    [Inject] internal WindowManager _windowManager = null!;
    [Inject] internal HeroTalentsService _talentsService = null!;
    [Inject] internal ProductService _productService = null!;
    [Inject] internal HeroService _heroService = null!;
    [Inject] internal GearAdviser _adviser = null!;

    /// <summary>Null where the tree has a gap.</summary>
    public ObservableProperty<Talent?> Talent { get; } = new();

    /// <summary>The player can pay the next rank, and it helps with the weapons that he wears.</summary>
    public ObservableProperty<bool> ShowLevelUp { get; } = new();
    public ObservableProperty<bool> ShowLock { get; } = new();
    public Action ClickCommand => Click;

    public void SetData(int treeID, int lineID, int nodeID)
    {
        Talent.Value = _talentsService.GetTalent(treeID, lineID, nodeID);
        RefreshBadge();
    }

    protected override void Initialize()
    {
        // The upgraded talent is ignored: a node refreshes whichever talent gained a rank, not
        // just for its own.
        Listen((Talent _) => RefreshBadge(), h => _talentsService.OnTalentUpgraded += h, h => _talentsService.OnTalentUpgraded -= h);
        Listen((Hero _) => RefreshBadge(), h => _heroService.OnHeroUpgraded += h, h => _heroService.OnHeroUpgraded -= h);
        Listen(RefreshBadge, h => _adviser.OnChanged += h, h => _adviser.OnChanged -= h);
        Listen((HeroSkin _) => RefreshBadge(), h => _heroService.OnHeroSkinUnlocked += h, h => _heroService.OnHeroSkinUnlocked -= h);
        Listen(FollowPurse, h => _productService.OnProductCountChanged += h, h => _productService.OnProductCountChanged -= h);
    }

    private void FollowPurse(ProductCountChangeArgs change)
    {
        // Other products are skipped to spare needless refreshes. If CanLearn comes to depend on
        // another product, add it here, or the badge stays stale until some other event.
        if (change.ProductID is ProductID.Coins or ProductID.Gems || _productService.IsHeroCard(change.ProductID))
            RefreshBadge();
    }

    private void RefreshBadge()
    {
        // At a gap both flags keep their last values; the view hides the node then.
        if (Talent.Value is not { } talent)
            return;
        ShowLock.Value = _talentsService.IsLocked(talent);
        ShowLevelUp.Value = _talentsService.CanLearn(talent) && _adviser.IsImprovement(talent);
    }

    private void Click()
    {
        if (Talent.Value is not { } talent)
            return;
        // The talent is set first, so that the window opens with it.
        _talentDetailController.SetData(talent);
        _windowManager.OpenWithouthCloseFocussed(MainMenuWindows.TalentDetail);
    }
}
