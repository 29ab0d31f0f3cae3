using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>
/// Whoever stands and charges before a crowd dares it to come: one or two who fight hand to hand run at him at once, beside the line of his shot if they can.
/// </summary>
internal sealed class ProvocationModule : BaseModule
{
    /// <summary>Seconds for which he has stood and charged by then, and until it happens again.</summary>
    private const float Notice = 0.3f, Breath = 3;

    /// <summary>So many near him are a crowd, and so many of them send a second one.</summary>
    private const int Crowd = 2, LargeCrowd = 4;

    /// <summary>How near they are, in metres. One who is nearer than the last need not run.</summary>
    private const float Far = 9, Near = 2.5f;

    /// <summary>Degrees to either side of his line within which his shot would meet them; they seem so many metres farther off.</summary>
    private const float InLine = 20, Loath = 5;

    /// <summary>How much faster they run, by difficulty; 0 where nobody does.</summary>
    internal float[] _haste = [0];

    [Inject] internal AdventureService? _adventureService;

    private readonly List<Character> _around = [];
    private ChargeAttackModule? _charge;
    private ChargeAimModule? _aim;
    private BaseEnemyModule? _eyes;
    private float _stoodFor, _pausesUntil;

    public override void Initialize()
    {
        base.Initialize();
        (_charge, _aim) = (Controller.GetModule<ChargeAttackModule>(), Controller.GetModule<ChargeAimModule>());
        _eyes = Controller.GetModule<BaseEnemyModule>();
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        _pausesUntil = 0;
    }

    protected override void EachFrame()
    {
        _stoodFor = _charge is { IsSteady: true } ? _stoodFor + Clock.Delta : 0;
        if (_stoodFor < Notice || Clock.Time < _pausesUntil || _haste.On(_adventureService?.Data?.Difficulty) is not (> 0 and var haste))
            return;
        _pausesUntil = Clock.Time + Notice;
        _eyes?.FindEnemiesInArea(_around, Controller.Object.Position, Vector3.UnitZ, Far, 360);
        _around.RemoveAll(static one => !one.IsAlive || one.Controller.GetModule<RestModule>() is { IsResting: true });
        if (_around.Count < Crowd)
            return;
        for (var left = _around.Count < LargeCrowd ? 1 : 2; left > 0 && FindBoldest() is { } bold; left--)
        {
            _around.Remove(bold);
            bold.Controller.GetModule<HurryModule>()?.Begin(haste, isRush: true);
            _pausesUntil = Clock.Time + Breath;
        }
    }

    private Character? FindBoldest()
    {
        var (boldest, least) = (default(Character), float.MaxValue);
        foreach (var one in _around)
        {
            var way = (one.Object.Position - Controller.Object.Position) with { Y = 0 };
            var distance = way.Length() + (_aim?.Goal is { } goal && Turn.Angle(goal - Controller.Object.Position, way) < InLine ? Loath : 0);
            if (distance < least && way.Length() > Near && CanRush(one))
                (boldest, least) = (one, distance);
        }

        return boldest;
    }

    private bool CanRush(Character one) =>
        one is EnemyCharacter { Boss: false, IsTreasureGoblin: false } enemy
        && enemy.Controller.GetModule<RangedWeaponCombatModule>() is not { CanCreateProjectile: true }
        && enemy.Controller.GetModule<DazeModule>() is not { IsDazed: true } && enemy.CanRunTo(Controller.Object.Get<PlayerCharacter>()!);
}
