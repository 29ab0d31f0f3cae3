using System.Collections;
using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>
/// Runs out of the room through one of its sides, and in again through a door in the other, along the line on which his enemy is by then. The door and the way
/// are seen first. The last run ends in the room.
/// </summary>
internal sealed class SidingsAbility : RushingAbility
{
    /// <summary>
    /// Metres beyond the floor to which he runs, behind a door at which he is out of sight, and below the floor at which he is then; and those at least by
    /// which he stands before a door.
    /// </summary>
    private const float Outside = 3, Behind = 0.8f, Below = 8, BeforeDoor = 1.6f;

    /// <summary>So many metres from his enemy he stops to aim, where he can be shot at.</summary>
    private const float InReach = 6.5f;

    /// <summary>Seconds until he comes out of the next door, and how much faster he does so than he runs.</summary>
    private const float Unseen = 0.1f, Haste = 1.5f;

    /// <summary>Seconds after which the rails are free again: he may only have gone through a door.</summary>
    private const float Free = 0.7f;

    /// <summary>Metres from one look at the floor to the next, and how much of it there has to be.</summary>
    private const float Step = 0.4f, Shortest = 8;

    /// <summary>If he is felled in a door: seconds in which it falls, and the metres into the room that he still comes in them.</summary>
    private const float Falling = 0.35f, IntoRoom = 2;

    private static double _lastOnRails = double.NegativeInfinity;

    private readonly List<BaseVFXController> _doors = [];
    private Vector3 _from, _to;
    private bool _isAway, _hasMet;

    static SidingsAbility() => Statics.OnReset(() => _lastOnRails = double.NegativeInfinity);

    /// <summary>He is on his way, and no cart sets out.</summary>
    public static bool AreRailsTaken => Clock.TotalTime - _lastOnRails < Free;

    public float Speed { get; set; }

    /// <summary>How often he runs.</summary>
    public int Rushes { get; set; }

    /// <summary>The effect that shows a door.</summary>
    public int VFX { get; set; }

    public override bool CanCast() => _enemyModule?.Enemy is { } enemy && Row(enemy.Object.Position) is not null;

    /// <summary>For so many seconds no cart sets out: he is about to.</summary>
    public static void TakeRails(float seconds) => _lastOnRails = Clock.TotalTime + seconds;

    public override void StopCasting()
    {
        base.StopCasting();
        UnmarkWay();
        if (_isAway && Caster is Character { IsAlive: false })
            ShowEnd();
        else
            Land();
        _doors.Clear();
    }

    protected override IEnumerator IE_Cast(Action callback)
    {
        _animator?.SetCasting(true);
        (Vector3 Left, Vector3 Right)? row = null;
        for (var rush = 0; rush < Rushes; rush++)
        {
            yield return IE_AwaitEndOfMercy();
            if (_enemyModule?.Enemy is not { } enemy)
                break;

            // first he leaves by the nearer side, and then comes from the one that is farther from his enemy
            var (here, guest, isFirst) = (Caster.Object.Position, enemy.Object.Position, rush == 0);
            row = Row(isFirst ? here : guest) ?? Row(guest) ?? row; // he comes back also if his enemy has gone where it is narrow
            if (row is not var (left, right))
                break;
            var comesFromLeft = (isFirst ? here : guest).X > (left.X + right.X) / 2;
            (_from, _to) = comesFromLeft ? (left, right) : (right, left);
            if (isFirst)
                _from = here;
            DamageDirection = Turn.Unit((_to - _from) with { Y = 0 });
            Leave();
            if (!isFirst)
                yield return IE_Appear(Math.Max(BeforeDoor, Vector3.Distance(_from, guest) - InReach));
            if (rush == Rushes - 1)
                _to = Vector3.Lerp(_from, _to, 0.75f);
            else
                Open(_to, -DamageDirection);
            _movementModule?.LookDirection(DamageDirection);
            yield return IE_Announce(TargetDuration, () => ShowLine(Caster.Object.Position));
            yield return IE_Run(rush < Rushes - 1 ? Outside : 0);
            UnmarkWay();
        }

        Land();
        _animator?.SetCasting(false);
        yield return IE_Rest(RestDuration);
        Finish(callback);
    }

    /// <summary>The ends of the floor on the line on which somebody stands.</summary>
    private static (Vector3 Left, Vector3 Right)? Row(Vector3 place)
    {
        var (left, right) = (End(-Vector3.UnitX), End(Vector3.UnitX));
        return right.X - left.X < Shortest ? null : (left, right);

        Vector3 End(Vector3 way)
        {
            var end = place with { Y = 0 };
            while (Ground.Nearest(end + way * Step, Step / 2, out _))
                end += way * Step;
            return end;
        }
    }

    private IEnumerator IE_Appear(float beforeDoor)
    {
        var (hidden, place) = (_from - DamageDirection * Outside, _from + DamageDirection * beforeDoor);
        Open(_from, DamageDirection);
        Put(hidden);
        yield return After.Seconds(Unseen);
        var seconds = (Outside + beforeDoor) / (Haste * Speed);
        for (var start = Clock.Time; Clock.Time - start < seconds;)
        {
            Put(Vector3.Lerp(hidden, place, (Clock.Time - start) / seconds));
            yield return null;
        }

        Put(place);
    }

    private IEnumerator IE_Run(float beyond)
    {
        var (start, end) = (Caster.Object.Position, _to + DamageDirection * beyond);
        var length = Vector3.Distance(start, end);
        _hasMet = false;
        for (var far = 0f; far < length; far += Speed * Clock.Delta)
        {
            var place = Vector3.Lerp(start, end, far / length);
            Put(place);
            ShowLine(place);
            if (!_hasMet && _enemyModule?.Enemy is { } enemy && IsMet(enemy))
                Strike(enemy);
            yield return null;
        }

        Put(end);
    }

    /// <summary>Nobody sees through the walls beside his doors.</summary>
    private void Put(Vector3 place)
    {
        var beyond = Math.Max(Vector3.Dot(_from - place, DamageDirection), Vector3.Dot(place - _to, DamageDirection));
        Caster.Object.Position = beyond > Behind ? place with { Y = -Below } : place;
    }

    private bool IsMet(Character enemy) =>
        Vector3.Distance(enemy.Object.Position, Caster.Object.Position) < Width / 2 + enemy.HitableRadius;

    private void Strike(Character enemy)
    {
        _hasMet = true;
        if (Rim.Spares(enemy, _from, _to, MarkedWidth))
            return;
        Meet(enemy);
        if (!CanHit(enemy))
            return;
        ComputeDamage(this, out var damage, out var isCritical, DamageType.Physical);

        // luck lets nobody be run over as if he were not there
        HandleHit(enemy, new Hit(
            this, enemy.HitableTransform.Position, -DamageDirection, damage, DamageType.Physical, isCritical, canBeDodged: false, canBeReflected: true));
    }

    private void Open(Vector3 place, Vector3 inwards) => _vfxFactory?.CreateAsync(VFX, place, Turn.Along(inwards), door =>
    {
        _doors.Add(door);
        Play(door);
    });

    /// <summary>Nobody falls out of sight, behind his own door: it falls out of the room, and he comes into it.</summary>
    private void ShowEnd()
    {
        var (place, body) = (Caster.Object.Position, Caster.Object);
        var (far, length) = (Vector3.Dot(place - _from, DamageDirection), Vector3.Distance(_from, _to));
        var inside = _from + DamageDirection * Math.Clamp(far, IntoRoom, Math.Max(IntoRoom, length - IntoRoom));
        Caster.Run(IE_Fall(share => body.Position = Vector3.Lerp(place, inside, share)));
        foreach (var door in _doors)
            if (door.Object is { Active: true, Rotation: var stood } frame)
                Caster.Run(IE_Fall(share => frame.Rotation = stood * Turn.ByPitch(-90 * share * share)));
    }

    private static IEnumerator IE_Fall(Action<float> show)
    {
        for (var start = Clock.Time; Clock.Time - start < Falling;)
        {
            yield return null;
            show(Math.Min((Clock.Time - start) / Falling, 1));
        }
    }

    private void ShowLine(Vector3 from)
    {
        _lastOnRails = Clock.TotalTime;
        MarkWay([from, _to]);
    }

    /// <summary>He goes where there is no floor.</summary>
    private void Leave()
    {
        _isAway = true;
        _movementModule?.Stay();
        Caster.Object.Get<GroundAgent>()?.Enabled = false;
    }

    private void Land()
    {
        if (!_isAway)
            return;
        _isAway = false;
        if (Ground.Nearest(Caster.Object.Position with { Y = 0 }, Outside + 1, out var ground))
            Caster.Object.Position = ground;
        Caster.Object.Get<GroundAgent>()?.Enabled = true;
    }
}
