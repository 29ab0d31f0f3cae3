using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>Hands out the bars that follow characters, and owns the two that stand at the screen's edge.</summary>
internal sealed class HPBarsManager : BaseController
{
    internal required Node _barsParent, _canvas;
    internal required HPBarController _bossBarController, _minionBarController;
    internal required HPBarView _bossBarView, _minionBarView;

    /// <summary>Two bars over creatures lie on each other when they are nearer than that, in units of the display.</summary>
    private static readonly Vector2 Room = new(60, 22);

    /// <summary>Half of the hero's own bar.</summary>
    private static readonly Vector2 HalfHeroBar = new(59, 10);

    /// <summary>Metres: of more ordinary creatures than one that stand so near to the hero no bar is seen.</summary>
    private const float TwoSteps = 2.2f;

    private readonly List<HPBarController> _allHPBars = [];
    private readonly List<NumberPlaces.Box> _shots = [], _inUse = [];
    private NumberSurroundings _around = null!;
    private HPBarView? _heroBar;

    [Inject] internal PlayerCharacter? _hero;

    /// <summary>Those over creatures.</summary>
    private readonly List<HPBarView> _overCreatures = [];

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
            {
                bar.Index = 0; // the hero's own lies over all others
                _overCreatures.Add(view);
            }
            else
                _heroBar = view;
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

    protected override void Initialize() => _around = new NumberSurroundings(new WorldFollower(_canvas), _hero, bars: null, numbers: null, corners: []);

    protected override void Deinitialize() => DestroyAllHPBars();

    /// <summary>In a scrum one bar is read, and not a heap of them, and none while it would hide what strikes the hero. No shot is hidden by his own.</summary>
    protected override void EachFrameLate()
    {
        _overCreatures.RemoveAll(static view => !view.Exists());
        _inUse.Clear();
        var crowd = 0;
        foreach (var bar in _overCreatures)
        {
            if (bar.IsInUse)
                _inUse.Add(new(((Node)bar.Object).Offset, Room / 2, bar.Weight));
            crowd += IsBesideHero(bar) ? 1 : 0;
        }

        var place = 0;
        foreach (var bar in _overCreatures)
            bar.IsCovered = bar.IsInUse && (IsOutweighed(place++) || (crowd > 1 && bar._unseenWhileFull && IsBesideHero(bar))
                || (bar.Anchor.Exists() && Warnings.NeedRoom(bar.Anchor.Position)));
        if (!_heroBar.Exists())
            return;
        _shots.Clear();
        _around.AddShots(_shots);
        _heroBar.IsCovered = new NumberPlaces.Box(((Node)_heroBar.Object).Offset, HalfHeroBar).TouchesAny(_shots);
    }

    private bool IsBesideHero(HPBarView bar) => _hero is { IsAlive: true, Object.Position: var hero } && bar is { IsInUse: true, Anchor: { } anchor }
        && anchor.Exists() && Vector2.DistanceSquared(new(hero.X, hero.Z), new(anchor.Position.X, anchor.Position.Z)) < TwoSteps * TwoSteps;

    /// <summary>Of equals the first one stays.</summary>
    private bool IsOutweighed(int index)
    {
        var bar = _inUse[index];
        if (bar.Weight <= 0)
            return false;
        for (var i = 0; i < _inUse.Count; i++)
            if ((i < index ? _inUse[i].Weight >= bar.Weight : _inUse[i].Weight > bar.Weight) && _inUse[i].Touches(bar))
                return true;
        return false;
    }
}
