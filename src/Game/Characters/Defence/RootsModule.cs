using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Characters;

/// <summary>
/// From Medium on each blow that meets the hero on the spot where one has met him before is harder than the last: its mark lay under him all the time. The
/// first costs what it always does, and a step away ends it. The numbers are larger, and whoever really stands there is told, but not again and again.
/// Once he has taken root nobody spares him any longer: all come at once, rest less, and see coming what he does by himself.
/// </summary>
internal sealed class RootsModule : BaseModule, IHitableModuleAddon
{
    /// <summary>What strikes within so many seconds is one blow to him.</summary>
    private const float Together = 0.4f;

    /// <summary>He has stopped for so many seconds: whoever is struck on his way has tried.</summary>
    private const float Stopped = 0.3f;

    /// <summary>The word comes with this blow on one spot, and so many times in a run. A boss's own line says what to do.</summary>
    private const int Telling = 3, MostTold = 2;

    /// <summary>Nor does it come before he has been there for so many seconds. It comes at the latest as he takes root.</summary>
    private const float Settled = 2;

    /// <summary>After so many seconds on one spot he has taken root.</summary>
    private const float Long = 4;

    /// <summary>The share of its strength that a plain shot or blow of his keeps then.</summary>
    private const float Foreseen = 0.25f;

    /// <summary>What each further blow adds, in shares of the first, and how many times as hard as that the hardest is.</summary>
    internal required float _more, _most;

    /// <summary>Where the word stands: apart from the numbers, which would soon cover it.</summary>
    internal required SceneObject _words;

    [Inject] internal AdventureService? _adventureService;

    private MovementModule? _feet;
    private ChargeAttackModule? _charge;
    private BaseEnemyModule? _eyes;
    private float _stayed;
    private int _blows, _timesTold;
    private bool _isTold;
    private float _lastBlow = float.MinValue;

    /// <summary>He has stayed on one spot for long, from Medium on, and is not charging a shot. Two metres away it is forgotten.</summary>
    public bool HasTakenRoot => _stayed >= Long && IsStrict && _charge is not { IsAiming: true };

    /// <summary>0 to 1: how much of that time is over.</summary>
    public float Share => IsStrict ? Math.Min(_stayed / Long, 1) : 0;

    private bool IsStrict => _adventureService?.Data?.Difficulty >= (int)GameDifficulty.Medium;

    /// <summary>Before anything that lessens the blow.</summary>
    public int Priority => int.MaxValue;

    public override void Initialize()
    {
        base.Initialize();
        _feet = Controller.GetModule<MovementModule>();
        _charge = Controller.GetModule<ChargeAttackModule>();
        _eyes = Controller.GetModule<BaseEnemyModule>();
        Listen(Controller.GetModule<HitableModule>(), Tell, (it, h) => it.OnAnyHit += h, (it, h) => it.OnAnyHit -= h);
    }

    public static bool Hold(Character? hero) => hero?.Controller.GetModule<RootsModule>() is { HasTakenRoot: true };

    /// <summary>Whatever he does by himself once he has taken root all but bosses see coming.</summary>
    public void Blunt(Hit hit, IHitable target)
    {
        if (HasTakenRoot && target is EnemyCharacter { Boss: false })
            hit.damage *= Foreseen;
    }

    /// <summary>What clings to him finds him wherever he is.</summary>
    public bool CanGetHit(Hit hit) =>
        hit.hitter is not (null or ClingingAbility) && IsStrict && _feet is not null;

    public void GetHit(Hit hit, out float injury)
    {
        injury = 0;
        if (_lastBlow < Clock.Time - _feet!.StaysFor)
            _blows = 0;
        if (Clock.Time - _lastBlow >= Together)
            (_blows, _lastBlow) = (_blows + 1, Clock.Time);
        if (_blows < 2 || _feet.StandsFor < Stopped)
            return;
        (hit.damage, hit.IsTimely) = (hit.damage * Math.Min(1 + _more * (_blows - 1), _most), true);
    }

    /// <summary>Neither a charge that he holds, nor somebody who bids him stand still, nor the time until somebody comes counts against him.</summary>
    protected override void EachFrame()
    {
        if (_charge is not { IsAiming: true } && BiddingAbility.Now is null && _eyes is { Enemy: not null })
            _stayed += Clock.Delta;
        var stays = _feet?.StaysFor ?? 0;
        _stayed = Math.Min(_stayed, stays);
        _isTold &= stays >= Settled;
        if (HasTakenRoot)
            TellToMove();
    }

    private void Tell(Hit hit)
    {
        if (hit.IsTimely && _blows >= Telling && _feet!.StaysFor >= Settled)
            TellToMove();
    }

    private void TellToMove()
    {
        if (_isTold || _timesTold == MostTold)
            return;
        _isTold = true;
        if (World.All<EnemyCharacter>().Exists(static one => one is { Boss: true, IsAlive: true }))
            return;
        _timesTold++;
        RunScreens.Get<InjuriesController>()?.ShowWord(_words, "combat/keep_moving");
    }
}
