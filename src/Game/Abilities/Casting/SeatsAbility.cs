using System.Collections;
using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>The floor round the enemy is a table that is served at once, but for one free seat. Whoever finds it has to look for the next one.</summary>
internal sealed class SeatsAbility : CircleAbility
{
    /// <summary>Metres from the enemy up to which the table reaches, and within which the free seat lies; the least room that there must be on it.</summary>
    private const float Reach = 8.5f, Nearest = 2.6f, Farthest = 3.7f, Room = 0.5f;

    /// <summary>The radius of the free seat, and how far its rings and the plates of a ring lie apart, as a share of a plate's radius.</summary>
    private const float FreeSeat = 1.15f, RingToRing = 1.35f, PlateToPlate = 1.3f;

    /// <summary>So many seconds more he waits with his first blow of a fight: until then one reads what it is about.</summary>
    private const float Lesson = 0.8f;

    /// <summary>So many seconds ahead of a guest who walks the table is laid.</summary>
    private const float Ahead = 0.5f;

    private static double _laidUntil = double.NegativeInfinity;
    private bool _isKnown;

    static SeatsAbility() => Statics.OnReset(() => _laidUntil = double.NegativeInfinity);

    /// <summary>The hero has to find his seat, and to stay on it.</summary>
    public static bool IsLaid => Clock.TotalTime < _laidUntil;

    /// <summary>The area effect that shows the free seat.</summary>
    public int SeatID { get; set; }

    public int Rounds { get; set; }

    /// <summary>Seconds from one blow to the next warning, in which he walks on.</summary>
    public float Interval { get; set; }

    public override void Initialize()
    {
        base.Initialize();
        var plates = Reach / Range;
        _areas?.Prepare(AreaEffectID, (int)(MathF.PI * plates * plates / RingToRing / PlateToPlate));
    }

    protected override IEnumerator IE_Cast(Action callback)
    {
        _animator?.SetCasting(true);
        for (var round = 0; round < Rounds; round++)
        {
            yield return IE_AwaitEndOfMercy();
            if (_enemyModule?.Enemy is not { } enemy)
                break;
            var guest = Foresee(enemy, Ahead) with { Y = 0 };
            _movementModule?.Stay();
            _movementModule?.LookDirection(Turn.Unit(guest - Caster.Object.Position with { Y = 0 }));
            var warning = TargetDuration + (_isKnown ? 0 : Lesson);
            _isKnown = true;
            Lay(guest, ChooseSeat(guest), warning);
            _laidUntil = Clock.TotalTime + warning + Blow;
            yield return After.Seconds(warning + Blow);
            if (round < Rounds - 1)
                yield return IE_GoRound(Interval);
        }

        _animator?.SetCasting(false);
        yield return IE_Rest(RestDuration);
        Finish(callback);
    }

    /// <summary>
    /// Somewhere beside him, where he sees it and comes without a detour, and if possible from where he can shoot. Where there is no such place he keeps
    /// his own.
    /// </summary>
    private Vector3 ChooseSeat(Vector3 guest)
    {
        const int tries = 96;
        var reach = _enemyModule?.Enemy?.Controller.GetModule<BaseEnemyModule>()?.Reach ?? float.PositiveInfinity;
        for (var i = 0; i < tries; i++)
        {
            var way = Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(Dice.Rules.Float(0, 360)));
            var seat = guest + way * Dice.Rules.Float(Nearest, Farthest);
            var isNear = i > tries / 2 || Vector3.Distance(seat, Caster.Object.Position) < reach;
            if (isNear && !Berth.Hides(Caster.Object.Position, seat) && Ground.RoomAt(seat) > Room && Ground.RoomAt((guest + seat) / 2) > Room / 2)
                return seat;
        }

        return guest;
    }

    /// <summary>In rings round the free seat: so its rim is a clean one, with room on it for who only touches it.</summary>
    private void Lay(Vector3 guest, Vector3 seat, float warning)
    {
        Announce(SeatID, seat, FreeSeat, warning, hitter: null);
        for (var ring = FreeSeat + Rim.Touch - Rim.Width + Range; ring < Reach + Farthest; ring += RingToRing * Range)
        {
            var count = (int)MathF.Ceiling(MathF.Tau * ring / (PlateToPlate * Range));
            for (var i = 0; i < count; i++)
            {
                var plate = seat + Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(360f * i / count)) * ring;
                if (Vector3.Distance(plate, guest) < Reach && Ground.Nearest(plate, Range / 2, out _))
                    Announce(plate, Range, warning);
            }
        }
    }
}
