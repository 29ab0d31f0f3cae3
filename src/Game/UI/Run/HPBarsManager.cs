using Quendal.Core;

namespace Quendal.UI;

// unfinished
/// <summary>Hands out the bars above characters, and owns the two fixed ones.</summary>
internal sealed class HPBarsManager : BaseController
{
    internal required Node _barsParent;
    internal required HPBarController _bossBarController, _minionBarController;
    internal required HPBarView _bossBarView, _minionBarView;

    public HPBarController BossHpBarController => _bossBarController;

    public HPBarView BossHpBarView => _bossBarView;

    public HPBarController MinionHpBarController => _minionBarController;

    public HPBarView MinionHpBarView => _minionBarView;

    /// <summary>The bar follows the anchor.</summary>
    public HPBarController? InstantiateHPBar(Template template, SceneObject anchor) => null;

    public void DestroyHPBar(HPBarController? bar) { }
}
