using System.Collections;
using Quendal.Characters;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>
/// Strikes a circle that everybody sees first: the one around the caster, or one that he leaps into, above the floor or below it. Some do not outlive it.
/// </summary>
internal sealed class LeapAbility : CircleAbility
{
    /// <summary>Seconds from one leap to the next of the same kind of creature: who has got out of the way of one sees the other.</summary>
    private const float Breath = 0.8f, OnEasy = 1.1f, OnHard = 0.6f;

    /// <summary>A boss comes down this far before his enemy, or where there is room, and at most this far from where he meant to.</summary>
    private const float Before = 0.8f, Tolerance = 1.5f;

    /// <summary>Others come down beside him, so that he is seen, or nearer if he would be less than so many metres within their circle.</summary>
    private const float Beside = 1.1f, Within = 0.3f;

    /// <summary>Seconds from one mark of his way to the next.</summary>
    private const float Trail = 0.07f;

    /// <summary>Seconds for which he is seen between two leaps.</summary>
    private const float Between = 0.45f;

    /// <summary>On Easy, whoever was kept off shows for so many seconds more where he will come down.</summary>
    private const float Easier = 0.35f;

    /// <summary>So many seconds ahead of whoever backs away he comes down: behind him he would be too late.</summary>
    private const float Ahead = 0.25f;

    /// <summary>What is seen of a floor that slides.</summary>
    private const int SlideVFX = 9;

    private static (int Kind, double Time) _last;

    private PatienceModule? _patience;
    private FloorLightModule? _floor;
    private Routine? _slide;
    private Vector3 _home;
    private float _begun;
    private bool _isInAir;
    private int _casts;

    static LeapAbility() => Statics.OnReset(() => _last = default);

    /// <summary>The longest leap; 0 for whoever stays where he is.</summary>
    public float Distance { get; set; }

    /// <summary>The highest point of the leap in metres; negative for whoever goes through the ground.</summary>
    public float Height { get; set; }

    /// <summary>Seconds that the leap takes.</summary>
    public float Duration { get; set; }

    /// <summary>The effect that shows his way on the floor; 0 for none.</summary>
    public int VFX { get; set; }

    /// <summary>
    /// How often he leaps before he rests, each time to where his enemy is by then. If he comes to what lies there for that (<see cref="FloorLight"/>), also on
    /// his way below it, it has stopped him.
    /// </summary>
    public int Leaps { get; set; } = 1;

    /// <summary>He comes down as a bar: so many circles side by side, across his way.</summary>
    public int Abreast { get; set; } = 1;

    /// <summary>Only at somebody who has stood still for so many seconds.</summary>
    public float IfStands { get; set; }

    /// <summary>
    /// Only once he has been kept off for so many seconds. He comes down where his enemy walks to, so that backing away is no answer, and sees stars if that
    /// fails: another way is one.
    /// </summary>
    public float IfKeptOff { get; set; }

    /// <summary>
    /// Metres by which the whole floor slides in a second to where he comes up, which is then the place at which he has appeared. 0 for those who leave it be.
    /// Whoever is not always at home does so every second time.
    /// </summary>
    public float Slide { get; set; }

    /// <summary>Whether the blow is the caster's end. An elite outlives it, and then sees stars.</summary>
    public bool Bursts { get; set; }

    /// <summary>Two never come down on one place: whoever steps out of the first circle must not stand in a second.</summary>
    public override bool HasToWait => Distance > 0 && _enemyModule?.Enemy is { } enemy
        && (IsSoonAfterAnother || _areas?.IsAnnounced<LeapAbility>(enemy.Object.Position, 2 * Range) == true);

    private bool IsSoonAfterAnother => Caster is EnemyCharacter { Boss: false } creature && _last.Kind == creature.ID
        && Clock.TotalTime - _last.Time < Caster.Controller.GetModule<CreatureAbilitiesModule>()?.Difficulty switch
        {
            GameDifficulty.Easy => OnEasy,
            GameDifficulty.Medium => Breath,
            _ => OnHard,
        };

    private float Aside => Math.Min(Beside, Range - Within);

    private bool IsStopped => _floor?.Stops(Caster.Object.Position) == true;

    private bool Slides => Slide > 0 && (AtHome || _casts % 2 == 0);

    protected override bool ThrowsCaster => Distance > 0;

    public override float Left => Math.Clamp(1 - (Clock.Time - _begun) / (Leaps * (TargetDuration + Duration + Between) - Between), 0, 1);

    public override void Initialize()
    {
        base.Initialize();
        _home = Caster.Object.Position;
        _patience = Caster.Controller.GetModule<PatienceModule>();
        if (IfKeptOff > 0 && Caster.Controller.GetModule<EliteModule>() is { Difficulty: GameDifficulty.Easy })
            TargetDuration += Easier;
    }

    public override bool CanCast() =>
        base.CanCast() && _enemyModule?.Enemy is { } enemy
        && (IfStands == 0 || enemy.Controller.GetModule<MovementModule>() is not { } feet || feet.StandsFor >= IfStands)
        && (IfKeptOff == 0 || _patience?.KeptOff >= IfKeptOff);

    public override void StopCasting()
    {
        base.StopCasting();
        _slide?.Stop();
        if (_isInAir)
            Land(Caster.Object.Position);
    }

    protected override IEnumerator IE_Cast(Action callback)
    {
        _casts++;
        if (Distance > 0 && Caster is EnemyCharacter creature)
            _last = (creature.ID, Clock.TotalTime);
        _begun = Clock.Time;
        _floor = Leaps > 1 ? Caster.Controller.GetModule<FloorLightModule>() : null;
        _floor?.Next();
        for (var leap = 1; leap <= Leaps; leap++)
        {
            if (leap > 1)
                yield return IE_AwaitEndOfMercy(Duration);
            yield return IE_Leap();
            if (_floor?.TryBreak(Caster.Object.Position, Range) == true)
                yield break;
            if (Height < 0 && !HasStruck && Caster is EnemyCharacter { Boss: true } boss && Snare.TryCatch(boss))
                yield break;
            if (leap < Leaps)
                yield return After.Seconds(Between);
        }

        if (Bursts)
        {
            Caster.Controller.GetModule<AttributesModule>()?.Injure(Caster.Controller.GetModule<CrownModule>()?.LossByItself ?? float.MaxValue);
            Caster.Controller.GetModule<DazeModule>()?.Stumble(DazeModule.LongSeconds);
        }

        // who steps away to the other side has fooled him too
        var isMistake = IfKeptOff > 0 || Distance > 0 && IsNarrowMiss(Caster.Object.Position, Range + Aside);
        yield return IE_Rest(Bursts ? DazeModule.LongSeconds : RestDuration, mistake: isMistake ? DazeModule.ShortSeconds : 0);
        Finish(callback);
    }

    private IEnumerator IE_Leap()
    {
        var from = Caster.Object.Position;
        var to = ChooseLanding(from);
        to = _floor?.EndOf(from, to) ?? to;
        _movementModule?.Stay();
        _movementModule?.LookDirection(Turn.Unit(to - from));
        _animator?.SetCasting(true);
        var announced = Announce(to, Range, TargetDuration + Duration);
        var aside = Vector3.Transform(Turn.Unit((to - from) with { Y = 0 }), Turn.ByYaw(90)) * (Range * Neighbour);
        for (var i = 1; i <= Abreast / 2; i++)
            foreach (var place in (ReadOnlySpan<Vector3>)[to - aside * i, to + aside * i])
                if (Ground.Nearest(place, Range / 2, out _))
                    Announce(place, Range, TargetDuration + Duration);
        if (Slides)
            _slide = Caster.Run(IE_Slide(to, TargetDuration + Duration));
        yield return IE_Announce(TargetDuration, () => Follow(announced));
        if (Duration > 0)
            yield return IE_Fly(from, to);
        _animator?.SetCasting(false);
        if (!IsStopped)
            yield return After.Seconds(Blow); // the dead do not strike
    }

    /// <summary>He has hollowed out the ground: whoever stands there is carried along, and has to walk against it.</summary>
    private IEnumerator IE_Slide(Vector3 middle, float seconds)
    {
        const float wave = 0.45f;
        var (end, shown) = (Clock.Time + seconds, 0f);
        while (Clock.Time < end)
        {
            if (Clock.Time > shown + wave)
            {
                shown = Clock.Time;
                _vfxFactory?.CreateAsync(SlideVFX, middle, Quaternion.Identity, Play);
            }

            if (_enemyModule?.Enemy is { IsAlive: true } enemy && enemy.Object.Get<GroundAgent>() is { Enabled: true } feet)
            {
                var way = (middle - enemy.Object.Position) with { Y = 0 };
                feet.Move(Turn.Unit(way) * Math.Min(Slide * Clock.Delta, way.Length()));
            }

            yield return null;
        }
    }

    private IEnumerator IE_Fly(Vector3 from, Vector3 to)
    {
        var (start, share, marked) = (Clock.Time, 0f, 0f);
        _isInAir = true;
        Caster.Object.Get<GroundAgent>()?.Enabled = false;
        while (share < 1 && !IsStopped)
        {
            Caster.Object.Position = Vector3.Lerp(from, to, share) + Vector3.UnitY * (Height * MathF.Sin(MathF.PI * share));
            if (VFX > 0 && Clock.Time - marked > Trail)
            {
                marked = Clock.Time;
                _vfxFactory?.CreateAsync(VFX, Caster.Object.Position with { Y = 0 }, Quaternion.Identity, Play);
            }

            yield return null;
            share = (Clock.Time - start) / Duration;
        }

        Land(IsStopped ? Caster.Object.Position : to);
    }

    private Vector3 ChooseLanding(Vector3 from)
    {
        if (Slides)
            return _home;
        if (Distance <= 0 || _enemyModule?.Enemy is not { } enemy)
            return from;
        const float step = 0.3f;
        var seconds = TargetDuration + Duration;
        var way = ((IfKeptOff > 0 ? StrideModule.Foresee(enemy, seconds + Ahead) : Foresee(enemy, seconds)) - from) with { Y = 0 };
        var room = 0.85f * (Caster.Object.Get<GroundAgent>()?.Radius ?? 0);

        // neither hides the other: a small one comes down at his enemy's side, and a boss who comes from the camera's side goes on past him
        var isBoss = Caster is EnemyCharacter { Boss: true };
        if (!isBoss)
            way += Vector3.UnitX * (way.X > 0 ? -Aside : Aside);
        var before = !isBoss ? 0 : way.Z > 0 ? -Before : Before;
        var wanted = Math.Clamp(way.Length() - before, 0, Distance);

        // a little farther is better than on this side of a pond
        for (var aside = 0f; aside < Distance; aside += step)
            foreach (var far in (ReadOnlySpan<float>)[wanted - aside, wanted + aside])
                if (far > 0 && far <= Distance && Ground.Nearest(from + Turn.Unit(way) * far, Tolerance, out var ground) && Ground.RoomAt(ground) >= room)
                    return ground;
        return from;
    }

    /// <summary>Whoever leaps knows where he comes down.</summary>
    private void Follow(BaseAOE? announced)
    {
        if (Distance <= 0)
            announced?.Object.Position = Caster.Object.Position;
    }

    private void Land(Vector3 place)
    {
        _isInAir = false;
        Caster.Object.Position = place with { Y = 0 };
        Caster.Object.Get<GroundAgent>()?.Enabled = true;
    }
}
