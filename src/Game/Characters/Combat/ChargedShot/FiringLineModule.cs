using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>
/// Where creatures expect the hero's next charged shot. They have seen one go through several of them, or he holds his line on a row of them for so long that
/// those at its end notice. A shot that is quick, or turns to them late, still finds the row as it was.
/// </summary>
internal sealed class FiringLineModule : BaseModule
{
    /// <summary>So many struck by one shot are a lesson, and it lasts for so many seconds.</summary>
    private const int Several = 2;
    private const float Lesson = 5;

    /// <summary>The degrees by which the line may turn while it lies on them.</summary>
    private const float SameWay = 12;

    /// <summary>Half the line's width in metres. Whoever is nearer to the hero than this no longer minds it.</summary>
    private const float Width = 1.1f, Near = 3;

    private const float Interval = 0.1f;

    /// <summary>Seconds for which the line must lie on them until they notice it, by difficulty.</summary>
    internal float[] _notice = [0.7f];

    [Inject] internal AdventureService? _adventureService;

    private readonly List<Character> _around = [];
    private ChargeAttackModule? _charge;
    private ChargeAimModule? _aim;
    private BaseEnemyModule? _eyes;
    private Vector3 _lesson, _held;
    private float _lessonUntil, _heldSince, _safe, _next;
    private int _struck;

    /// <summary>The way of the line that somebody there has to fear; zero if there is none.</summary>
    public Vector3 Through(Vector3 place)
    {
        var way = (place - Controller.Object.Position) with { Y = 0 };
        return Clock.Time < _lessonUntil && IsOn(way, _lesson, Near) ? _lesson
            : _held != default && Clock.Time - _heldSince > _notice.On(_adventureService?.Data?.Difficulty) && IsOn(way, _held, _safe) ? _held
            : default;
    }

    public override void Initialize()
    {
        base.Initialize();
        (_charge, _aim, _eyes) = (Controller.GetModule<ChargeAttackModule>(), Controller.GetModule<ChargeAimModule>(), Controller.GetModule<BaseEnemyModule>());
        var bow = Controller.GetModule<PlayerChargeRangedWeaponCombatModule>();
        Listen(bow, Loose, (it, h) => it.OnAttack += h, (it, h) => it.OnAttack -= h);
        Listen(bow, Strike, (it, h) => it.OnChargeHit += h, (it, h) => it.OnChargeHit -= h);
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        _lessonUntil = 0;
    }

    protected override void EachFrame()
    {
        if (_charge is not { Progress.Value: > 0 } || _aim?.Goal is not { } goal)
        {
            _held = default;
            return;
        }

        var way = Turn.Unit((goal - Controller.Object.Position) with { Y = 0 });
        if (_held == default || Turn.Angle(way, _held) > SameWay)
            (_held, _heldSince, _next) = (way, Clock.Time, 0);
        if (Clock.Time < _next)
            return;
        _next = Clock.Time + Interval;
        _safe = EndOfUnaware();
    }

    private void Loose() => _struck = 0;

    private void Strike()
    {
        if (++_struck == Several)
            (_lesson, _lessonUntil) = (Turn.Unit(Controller.Object.Forward with { Y = 0 }), Clock.Time + Lesson);
    }

    /// <summary>How far away the first of a row stands who sees the line. Infinite while there are too few for a row.</summary>
    private float EndOfUnaware()
    {
        var (first, second, third) = (float.PositiveInfinity, float.PositiveInfinity, float.PositiveInfinity);
        _eyes?.FindEnemiesInArea(_around, Controller.Object.Position, Vector3.UnitZ, ChargeAimModule.Near, 360);
        foreach (var one in _around)
            if (one.IsAlive && (one.Object.Position - Controller.Object.Position) with { Y = 0 } is var way && IsOn(way, _held, 0))
            {
                var far = way.Length();
                (first, second, third) = far < first ? (far, first, second) : far < second ? (first, far, second) : (first, second, Math.Min(far, third));
            }

        return Math.Max(third - 0.01f, Near);
    }

    private static bool IsOn(Vector3 way, Vector3 line, float from)
    {
        var along = Vector3.Dot(way, line);
        return along > 0 && way.Length() >= from && (way - line * along).Length() < Width;
    }
}
