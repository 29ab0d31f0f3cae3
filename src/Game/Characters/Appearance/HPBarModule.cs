using System.Collections;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Characters;

/// <summary>
/// Keeps the bars of a character: the one above its head, and the shared one of minions or bosses, which shows whom the hero aims at. A boss has its bar
/// from the start to its death. An elite that comes near takes a free one: what it does is to be known before its first blow. Among several elites the bar
/// stays with one until he falls or is left behind, or until the hero has aimed at another for a while: nobody reads what changes with each shot.
/// The one who leads a room has a boss's bar, and a crown on his own.
/// </summary>
internal sealed class HPBarModule : BaseModule
{
    /// <summary>Metres to an elite that is near, and how many more until it has left: its bar must not blink whenever the hero aims at others.</summary>
    private const float Near = 6, Leaving = 1.5f;

    /// <summary>Seconds for which the hero aims at another elite until it has the shared bar, and for which it stays with one that he has left.</summary>
    private const float Reading = 2;

    /// <summary>
    /// Seconds for which only the name of whoever leads is read, and those for which his rule is told: once it holds, and again when a blow takes nothing from
    /// him. In between his signs say it.
    /// </summary>
    private const float NameTime = 2, RuleTime = 5;

    [Inject] internal MapDataModule? _mapDataModule;
    [Inject] internal PlayerCharacter? _hero;
    internal Template? _hpBarTemplate;

    /// <summary>The bar of elites; null uses the common one.</summary>
    internal Template? _eliteBarTemplate;

    /// <summary>The bar of the one who leads a room.</summary>
    internal Template? _leaderBarTemplate;

    internal SceneObject? _hpBarPositionParent;

    /// <summary>Whose values each of the shared bars shows.</summary>
    private static readonly Dictionary<HPBarView, HPBarModule> SingletonBarOwners = [];

    private AttributesModule? _attributesModule;
    private ArmorModule? _armorModule;
    private HolyShieldModule? _holyShieldModule;
    private ReviveModule? _reviveModule;
    private BonusesModule? _bonusesModule;
    private DarkGraspModule? _grasp;
    private HPBarController? _mainHPBar, _singletonHPBarController;
    private HPBarView? _singletonHpBarView;
    private bool _targeted, _isPlayer, _isNear, _isNews;
    private string _rule = "";
    private float _targetedSince, _letGoAt = float.NegativeInfinity, _ruleEnds;

    static HPBarModule() => Statics.OnReset(SingletonBarOwners.Clear);

    public CreatureQuality CreatureQuality { get; set; }

    /// <summary>The key of the name on the shared bar.</summary>
    public string Title { get; set; } = "";

    /// <summary>What an elite does and others do not.</summary>
    public EliteDeed? Deed { get; set; }

    /// <summary>The key of that, or of why he falls so fast. Nothing for whoever has read it as often as any other lesson: then his sign says it.</summary>
    private string Rule
    {
        get
        {
            var rule = IsGuarded ? "" : Controller.GetModule<FinaleModule>() is { IsOpen: true } ? "combat/alone"
                : Deed is { IsToldInTime: false } deed ? deed.Words : "";
            if (rule != _rule)
            {
                (_rule, _isNews) = (rule, rule != "" && GuaranteedRandom.TimesTaught(rule) < CaptionController.Lessons);
                if (_isNews)
                    GuaranteedRandom.Teach(rule);
            }

            return _isNews ? rule : "";
        }
    }

    private bool CanShowSingletonHPBar => _singletonHpBarView is { } view
        && (view.IsShowed && SingletonBarOwners.GetValueOrDefault(view) is { } other && other != this
            ? CanTakeFrom(other)
            : _targeted || _isNear || CreatureQuality == CreatureQuality.Boss);

    private bool IsGuarded => Controller.GetModule<CrownModule>() is { IsGuarded: true };

    private bool IsElite => CreatureQuality == CreatureQuality.Elite;

    private bool OwnsSingletonHPBar =>
        _singletonHpBarView is { IsShowed: true } view && SingletonBarOwners.GetValueOrDefault(view) == this;

    private Trait?[] Traits => [_attributesModule?.Hits, _armorModule?.Hits, _holyShieldModule?.Hits];

    public override void Initialize()
    {
        base.Initialize();
        _attributesModule = Controller.GetModule<AttributesModule>();
        _armorModule = Controller.GetModule<ArmorModule>();
        _holyShieldModule = Controller.GetModule<HolyShieldModule>();
        _reviveModule = Controller.GetModule<ReviveModule>();
        _bonusesModule = Controller.GetModule<BonusesModule>();
        _grasp = Controller.GetModule<DarkGraspModule>();
        Action<float> follow = _ => Run(FollowGrasp());
        Listen(_grasp, follow, (it, h) => it.OnDrained += h, (it, h) => it.OnDrained -= h);
        var deathModule = Controller.GetModule<DeathModule>();
        _isPlayer = Controller.Object.Get<PlayerCharacter>() is not null;
        Action<Trait, TraitValueChangeEventArgs> update = (_, _) => UpdateValues(instant: !Controller.IsPlaying);
        foreach (var trait in Traits)
        {
            Listen(trait, update, (it, h) => it.OnValueChanged += h, (it, h) => it.OnValueChanged -= h);
            Listen(trait, update, (it, h) => it.OnMaxValueChanged += h, (it, h) => it.OnMaxValueChanged -= h);
        }

        if (_reviveModule is not null)
            Listen(_reviveModule, TryHideBars, (it, h) => it.OnNotRevived += h, (it, h) => it.OnNotRevived -= h);
        else
            Listen(_attributesModule, TryHideBars, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
        Listen(deathModule, TryHideBars, (it, h) => it.OnCharacterDestroyed += h, (it, h) => it.OnCharacterDestroyed -= h);
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        HideSingletonBar();
    }

    public override void Play()
    {
        base.Play();
        (_mainHPBar, _singletonHPBarController, _singletonHpBarView) = (null, null, null);
        if (RunScreens.Get<HPBarsManager>() is not { } bars)
            return;
        if (CreatureQuality is CreatureQuality.Minion or CreatureQuality.Elite)
            (_singletonHPBarController, _singletonHpBarView) = (bars.MinionHpBarController, bars.MinionHpBarView);
        else if (CreatureQuality == CreatureQuality.Boss)
            (_singletonHPBarController, _singletonHpBarView) = (bars.BossHpBarController, bars.BossHpBarView);

        var floats = _isPlayer || (CreatureQuality != CreatureQuality.Boss && _mapDataModule is not { CurrentDungeon.Survivor: true });
        if (floats && (CreatureQuality == CreatureQuality.Elite ? _eliteBarTemplate ?? _hpBarTemplate : _hpBarTemplate) is { } template)
            _mainHPBar = bars.InstantiateHPBar(template, _hpBarPositionParent ?? Controller.Object);
        Weigh(_targeted);
        if (CanShowSingletonHPBar)
            ShowSingletonBar();
        UpdateValues(instant: true);
        if (CreatureQuality is CreatureQuality.Minion or CreatureQuality.Elite)
            Run(ShowWhenNear());
    }

    public void Crown()
    {
        if (RunScreens.Get<HPBarsManager>() is not { } bars || _leaderBarTemplate is null)
            return;
        HideSingletonBar();
        bars.DestroyHPBar(_mainHPBar);
        CreatureQuality = CreatureQuality.Boss;
        (_singletonHPBarController, _singletonHpBarView) = (bars.BossHpBarController, bars.BossHpBarView);
        _mainHPBar = bars.InstantiateHPBar(_leaderBarTemplate, _hpBarPositionParent ?? Controller.Object);
        Weigh(_targeted);
        ShowSingletonBar();
        UpdateValues(instant: true);
        Listen(Controller.GetModule<CrownModule>(), TellRule, (it, h) => it.OnUnhurt += h, (it, h) => it.OnUnhurt -= h);
        Run(FollowGuard());
    }

    /// <summary>Called when the hero takes this character as his target, or lets go of it. Does nothing for the hero's own bar.</summary>
    public void Marktargeted(IHitter? hitter, bool isTargeted)
    {
        if (_isPlayer)
            return;
        Weigh(isTargeted);
        if (!isTargeted)
        {
            (_targeted, _letGoAt) = (false, Clock.Time);
            if (CreatureQuality == CreatureQuality.Minion)
                HideSingletonBar();
            return;
        }

        if (!_targeted)
            (_targeted, _targetedSince) = (true, Clock.Time);
        if (OwnsSingletonHPBar || !CanShowSingletonHPBar)
            return;
        ShowSingletonBar();
        UpdateValues(instant: true);
    }

    /// <summary>Whom the hero strikes matters most, and then the strongest.</summary>
    private void Weigh(bool isTargeted) => _mainHPBar?.Weight = _isPlayer ? 0 : isTargeted ? float.MaxValue : _attributesModule?.Hits.MaxValue ?? 0;

    /// <summary>Among elites the bar changes slowly: each is something to read. Any other takes it as soon as the hero aims at it.</summary>
    private bool CanTakeFrom(HPBarModule other) =>
        _targeted && (!IsElite || !other.IsElite || (!other._targeted && Clock.Time >= _targetedSince + Reading));

    /// <summary>What he does is told once nobody keeps blows from him any more.</summary>
    private IEnumerator FollowGuard()
    {
        var (named, told) = (Clock.Time + NameTime, "");
        while (_attributesModule is { IsAlive: true })
        {
            // whoever runs has to be caught first
            var runs = Controller.GetModule<RunawayModule>() is { GoesOn: true };
            var rule = runs ? "" : Rule;
            _mainHPBar?.Guards.Value = Controller.GetModule<CrownModule>()?.Guards.Count ?? 0;
            if (Clock.Time >= named && told != rule)
            {
                told = rule;
                TellRule();
            }

            if (OwnsSingletonHPBar)
            {
                _singletonHPBarController!.Deed.Value = Rule;
                _singletonHPBarController.TellsDeed.Value = told != "" && Clock.Time < _ruleEnds;
            }

            yield return null;
        }
    }

    private IEnumerator FollowGrasp()
    {
        do
        {
            UpdateValues(instant: false);
            yield return null;
        }
        while (_grasp is { Lent: > 0 });
        UpdateValues(instant: false);
    }

    private void TellRule() => _ruleEnds = Clock.Time + RuleTime;

    private IEnumerator ShowWhenNear()
    {
        while (_attributesModule is { IsAlive: true } && CreatureQuality != CreatureQuality.Boss)
        {
            _isNear = IsElite && _hero is { } hero
                && Vector3.Distance(hero.Object.Position, Controller.Object.Position) < (_isNear ? Near + Leaving : Near);
            if (!_isNear && !_targeted)
            {
                if (Clock.Time >= _letGoAt + Reading)
                    HideSingletonBar();
            }
            else if (!OwnsSingletonHPBar && CanShowSingletonHPBar)
            {
                ShowSingletonBar();
                UpdateValues(instant: true);
            }

            yield return null;
        }

        _isNear = false;
    }

    private void UpdateValues(bool instant)
    {
        if (_mainHPBar is { } bar)
            UpdateBarValues(bar, instant);
        if (!OwnsSingletonHPBar || _singletonHPBarController is not { } shared)
            return;
        UpdateBarValues(shared, instant);
        shared.Title.Value = Title;
        shared.Deed.Value = Rule;
        (shared.Trait.Value, shared.Sign.Value) = (Deed?.Name ?? "", IsElite ? Deed?.Picture : null);
        shared.SetBonuses(Deed is null ? _bonusesModule?.HighlightedBonuses : null); // an elite is known by what is seen of it
    }

    /// <summary>The number leaves the holy shield out.</summary>
    private void UpdateBarValues(HPBarController bar, bool instant)
    {
        if (_attributesModule is not null)
            bar.SetProgress(BarType.Heath, _attributesModule.Hits.Progress, instant);
        bar.Lent.Value = _grasp is { Lent: > 0 } grasp ? (grasp.Lent / _attributesModule!.Hits.MaxValue, grasp.LentTime) : default;
        if (_armorModule is not null)
            bar.SetProgress(BarType.Armor, _armorModule.Hits.Progress, instant);
        if (_holyShieldModule is not null)
            bar.SetProgress(BarType.HolyShield, _holyShieldModule.Hits.Progress, instant);
        bar.SetNumber((_attributesModule?.Hits.Value ?? 0) + (_armorModule?.Hits.Value ?? 0));
    }

    private void ShowSingletonBar()
    {
        var view = _singletonHpBarView!;
        SingletonBarOwners[view] = this;
        if (!view.IsShowed)
            view.Show();
    }

    /// <summary>Hides the shared bar only if it shows this character.</summary>
    private void HideSingletonBar()
    {
        if (!OwnsSingletonHPBar)
            return;
        SingletonBarOwners.Remove(_singletonHpBarView!);
        _singletonHpBarView!.Hide();
    }

    private void TryHideBars()
    {
        HideSingletonBar();
        if (_mainHPBar is not null)
            RunScreens.Get<HPBarsManager>()?.DestroyHPBar(_mainHPBar);
        _mainHPBar = null;
    }
}
