using Quendal.Core;

namespace Quendal.UI;

/// <summary>Hands out the bars that follow characters, and owns the two that stand at the screen's edge.</summary>
internal sealed class HPBarsManager : BaseController
{
    internal required Node _barsParent, _canvas;
    internal required HPBarController _bossBarController, _minionBarController;
    internal required HPBarView _bossBarView, _minionBarView;

    private readonly List<HPBarController> _allHPBars = [];

    /// <summary>The bar for bosses, whoever is targeted.</summary>
    public HPBarController BossHpBarController => _bossBarController;

    public HPBarView BossHpBarView => _bossBarView;

    /// <summary>For a targeted minion or elite.</summary>
    public HPBarController MinionHpBarController => _minionBarController;

    public HPBarView MinionHpBarView => _minionBarView;

    /// <summary>The template's root carries the bar's controller and view.</summary>
    public HPBarController InstantiateHPBar(Template template, SceneObject anchor)
    {
        var bar = template.Create(_barsParent);
        if (bar.Get<HPBarView>() is { } view)
        {
            (view.Canvas, view.Anchor) = (_canvas, anchor);
            if (view._isEnemyHPBar)
                bar.Index = 0; // the hero's own lies over all others
        }
        var controller = bar.Get<HPBarController>()!;
        _allHPBars.Add(controller);
        return controller;
    }

    /// <summary>Accepts a bar that was already destroyed with its character.</summary>
    public void DestroyHPBar(HPBarController? bar)
    {
        if (!bar.Exists())
            return;
        _allHPBars.Remove(bar);
        bar.Object.Destroy();
    }

    public void DestroyAllHPBars()
    {
        foreach (var bar in _allHPBars)
            if (bar.Exists())
                bar.Object.Destroy();
        _allHPBars.Clear();
    }

    protected override void Deinitialize() => DestroyAllHPBars();
}
