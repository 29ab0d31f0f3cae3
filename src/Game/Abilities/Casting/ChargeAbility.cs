using System.Collections;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Abilities;

/// <summary>Rushes at the enemy and strikes everybody on the way. The way is shown first, and afterwards the caster gets his breath back.</summary>
internal sealed class ChargeAbility : RushingAbility
{
    /// <summary>Nobody makes his rounds for a shorter way.</summary>
    private const float ShortestRound = 3;

    /// <summary>Metres by which he overshoots the enemy whom he means on his rounds.</summary>
    private const float Beyond = 2;

    /// <summary>Seconds that the shortest rush takes: who is struck has to see it.</summary>
    private const float Quickest = 0.1f;

    /// <summary>Seconds from one creature's rush to the next: of a pack that rushes at once nobody could get out of the way.</summary>
    private const float Apart = 0.9f;

    /// <summary>
    /// Seconds in which others join a row that begins to rush, and metres from the first to the last of them. Whoever is caught between two feels one.
    /// </summary>
    private const float Joining = 0.3f, RowLength = 6, Mercy = 0.6f;

    /// <summary>Metres from one part of the track to the next, seconds until one strikes, and the share of the blow that it deals.</summary>
    private const float TrackStride = 1.1f, Kindles = 0.5f, TrackDamage = 0.3f;

    /// <summary>Seconds for which whoever is thrown back flies.</summary>
    private const float Thrown = 0.25f;

    [Inject] internal AOEFactory? _areas;

    private static double _lastRush, _rowStarted, _rowStruck;
    private static Vector3 _rowWay, _rowPlace;

    private ChargeModule? _chargeModule;
    private ReactionModule? _reaction;
    private HeroRush? _heroRush;
    private Vector3 _tracked;
    private float _sparedUntil;
    private Vector3 _home, _goal;
    private bool _hasRunUp;

    static ChargeAbility() => Statics.OnReset(() => (_lastRush, _rowStarted, _rowStruck) = (double.NegativeInfinity, double.NegativeInfinity, 0));

    public float Distance { get; set; }
    public float Duration { get; set; }

    /// <summary>How often he rushes before he rests, each time to where the enemy is by then.</summary>
    public int Rushes { get; set; } = 1;

    /// <summary>
    /// He begins with a rush past the enemy, to one of the places where creatures appear. Then he means him, wherever he is, and the last one leads to where
    /// bosses appear.
    /// </summary>
    public bool MakesRounds { get; set; }

    /// <summary>Every second rush leads back to where he has come from, on the same way.</summary>
    public bool Returns { get; set; }

    /// <summary>What stays behind him on his way, and strikes whoever comes there too soon: an area effect, or 0 for nothing.</summary>
    public int Track { get; set; }

    /// <summary>Metres by which he throws back whom he strikes. He does so only to whoever stands within his reach. 0 for those who run past.</summary>
    public float Push { get; set; }

    /// <summary>He does not rush alone: those who stand beside him come along, the same way.</summary>
    public bool InRow { get; set; }

    public override bool HasToWait => Caster is EnemyCharacter { Boss: false } && !GoesAlong && Clock.TotalTime - _lastRush < Apart;

    public override bool GoesAlong =>
        InRow && Clock.TotalTime - _rowStarted < Joining && Vector3.DistanceSquared(Caster.Object.Position, _rowPlace) < RowLength * RowLength;

    /// <summary>On his rounds he ends where his lane has pointed, and that is beside his enemy already.</summary>
    protected override bool ThrowsCaster => !MakesRounds;

    /// <summary>The hero is not kept by a rest: his cast always takes its time, or he would rush again at once.</summary>
    private bool HasRunUpAgainstSomething => RestDuration > 0 && _chargeModule is { IsRushing: false };

    public override void Initialize()
    {
        base.Initialize();
        _chargeModule = Caster.Controller.GetModule<ChargeModule>();
        _reaction = Caster.Controller.GetModule<ReactionModule>();
        _heroRush = Caster is PlayerCharacter hero ? new HeroRush(hero) : null;
    }

    /// <summary>
    /// No creature rushes into the water or the rock that lies between: it comes round first. Nor does it rush at who is so far that it would stop before him.
    /// </summary>
    public override bool CanCast() => Enemy is { } enemy && (Push == 0 || InCastDistance(enemy))
        && Vector3.DistanceSquared(Caster.Object.Position, enemy.Object.Position) >= MinDistanceForCast * MinDistanceForCast
        && (MakesRounds ? ChooseGoal(enemy, 0) is not null : Caster is not EnemyCharacter creature || creature.CanRunTo(enemy)
            && (creature.Boss || Vector3.Distance(creature.Object.Position, enemy.Object.Position) < Distance));

    public override bool ReachesSomebody() => _heroRush is null || _heroRush.Reaches(Distance + HeroRush.Lunge);

    public override bool WouldStrike(Character enemy) => _heroRush?.Reaches(enemy, Distance + HeroRush.Lunge) == true;

    public override bool SuitsTheMoment(Vector3 walk) => _heroRush is null || _heroRush.Choose(walk, Distance);

    public override bool Obeys(Vector3 walk) => _heroRush is null || _heroRush.Obey(walk, Distance + HeroRush.Lunge);

    /// <summary>The parts of the track overlap.</summary>
    public override void HandleHit(IHitable target, Hit hit)
    {
        if (Track > 0 && Clock.Time < _sparedUntil)
            return;
        _sparedUntil = Clock.Time + Mercy;
        base.HandleHit(target, hit);
    }

    public override void StopCasting()
    {
        base.StopCasting();
        HideLine();
        if (Caster is EnemyCharacter)
            _chargeModule?.Halt();
    }

    protected override IEnumerator IE_Cast(Action callback)
    {
        var goesAlong = GoesAlong;
        if (Caster is EnemyCharacter)
            _lastRush = Clock.TotalTime;
        for (var rush = 0; rush < Rushes + More; rush++)
        {
            if (rush > 0)
                yield return IE_AwaitEndOfMercy();
            if ((Retort?.Meant ?? _heroRush?.Prey ?? _enemyModule?.Enemy) is not { } enemy || ChooseGoal(enemy, rush) is not { } goal)
                break;
            var way = (goal - Caster.Object.Position) with { Y = 0 };
            _home = Caster.Object.Position;
            var distance = MakesRounds || GoesHome(rush) ? way.Length() : _heroRush?.WayTo(enemy) ?? Distance;
            var duration = Math.Max(Duration * (distance / Distance), Quickest);
            DamageDirection = goesAlong ? _rowWay : Turn.Unit(way);
            if (InRow && !goesAlong)
                (_rowStarted, _rowWay, _rowPlace) = (Clock.TotalTime, DamageDirection, Caster.Object.Position);
            _goal = _home + DamageDirection * distance;
            _movementModule?.Stay();
            if (TargetDuration > 0)
            {
                _movementModule?.LookDirection(DamageDirection);
                _reaction?.IsAiming = true;
                yield return IE_Announce(TargetDuration, () => ShowLine(distance));
                _reaction?.IsAiming = false;
            }

            _chargeModule?.Charge(DamageDirection, distance, Width, duration, Strike);
            var end = Clock.Time + duration;
            while (Clock.Time < end && !HasRunUpAgainstSomething)
            {
                ShowRest(distance, (end - Clock.Time) / duration);
                LeaveTrack();
                yield return null;
            }

            _hasRunUp = HasRunUpAgainstSomething && Clock.Time < end;
            HideLine();
        }

        // one rush past the enemy is not meant for him; who has made a whole round is giddy at its end
        if (RestDuration > 0)
            yield return IE_Rest(
                RestDuration, canMiss: !MakesRounds && Push == 0, mistake: _hasRunUp ? DazeModule.LongSeconds : 0, slips: MakesRounds && Rushes > 1);

        Finish(callback);
    }

    /// <summary>On his rounds he takes the way on which he comes nearest to the enemy. Null if there is none.</summary>
    private Vector3? ChooseGoal(Character enemy, int rush)
    {
        if (GoesHome(rush))
            return _home;
        if (!MakesRounds)
            return Foresee(enemy, TargetDuration + Duration / 2);
        var (here, guest) = (Caster.Object.Position, enemy.Object.Position);
        if (rush >= 1 && rush < Rushes - 1 && Caster is EnemyCharacter creature && creature.CanRunTo(enemy))
            return guest + Turn.Unit((guest - here) with { Y = 0 }) * Beyond;
        return World.All<EnemySpawner>()
            .Where(place => place.CreatureType == CreatureType.Boss == (rush == Rushes - 1))
            .Select(place => (Vector3?)(rush == Rushes - 1 ? Past(enemy, place.Object.Position) : place.Object.Position))
            .Where(place => IsRound(place!.Value))
            .MinBy(place => Vector3.Distance(guest, place!.Value) - Vector3.Distance(here, place.Value));
    }

    /// <summary>If the enemy stands there, he ends beyond him.</summary>
    private Vector3 Past(Character enemy, Vector3 place)
    {
        const float step = 0.1f;
        return Caster is not EnemyCharacter boss || Berth.Beside(enemy, boss, place) == place ? place
            : Berth.Beside(enemy, boss, enemy.Object.Position + Turn.Unit((place - boss.Object.Position) with { Y = 0 }) * step);
    }

    private bool GoesHome(int rush) => Returns && rush % 2 == 1;

    private bool IsRound(Vector3 place)
    {
        var way = Vector3.Distance(Caster.Object.Position, place);
        return way >= ShortestRound && way <= Distance && Caster.Object.Get<GroundAgent>() is { } feet && feet.CanRunTo(place, near: 0);
    }

    /// <summary>While he rushes, the mark stays under him and before him: only where he has passed is it safe.</summary>
    private void ShowRest(float distance, float share)
    {
        if (!IsWayMarked)
            return;
        if (_chargeModule is { IsRushing: true })
            ShowLine(distance * share, Math.Min(distance * (1 - share), Width / 2));
        else
            HideLine();
    }

    /// <summary>He strikes all round himself, so also before the place where he stops.</summary>
    private void ShowLine(float ahead, float behind = 0)
    {
        var place = Caster.Object.Position;
        ReadOnlySpan<Vector3> way = [place - DamageDirection * behind, place + DamageDirection * (ahead + MarkedWidth / 2)];
        MarkWay(way);
    }

    private void HideLine()
    {
        UnmarkWay();
        _reaction?.IsAiming = false;
    }

    private void LeaveTrack()
    {
        var here = Caster.Object.Position with { Y = 0 };
        if (Track == 0 || Vector3.DistanceSquared(here, _tracked) < TrackStride * TrackStride)
            return;
        _tracked = here;
        var burning = new AOEData { EffectID = Track, Range = Width / 2, ChannellingTime = Kindles, GetDamageCoeff = () => TrackDamage * DamageMultiplier };
        _areas?.CreateAOEAsync(burning, here, Turn.Along(DamageDirection), area =>
        {
            (area.Hitter, area.Owner) = (this, Caster);
            area.ApplyAOE(burning);
        });
    }

    private void Strike(IHitable target)
    {
        if (TargetDuration > 0 && Rim.Spares(target, _home, _goal + DamageDirection * (MarkedWidth / 2), MarkedWidth))
            return;
        Meet(target);
        if (!CanHit(target) || InRow && Clock.TotalTime - _rowStruck < Mercy)
            return;
        if (InRow)
            _rowStruck = Clock.TotalTime;
        ComputeDamage(this, out var damage, out var isCritical, DamageType.Physical);
        HandleHit(target, new Hit(
            this, target.HitableTransform.Position, -DamageDirection, damage, DamageType.Physical, isCritical, canBeReflected: true));
        if (Push > 0)
            (target as Character)?.Knockback(DamageDirection, Push, Thrown);
    }
}
