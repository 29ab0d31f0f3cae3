using System.Collections;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>
/// A song comes over the floor in bars. They lie across the way to the enemy and sound one after the other, the one before him first. To either side they are
/// long, and behind him lies the next: he steps forward, into the one that has just sounded.
/// </summary>
internal sealed class VerseAbility : StrikingAbility
{
    /// <summary>Seconds from the end of one verse to the next, whoever sings it: the enemy has time for a charged shot.</summary>
    private const float Pause = 0.9f;

    /// <summary>Seconds more for which a singer waits for each who could have sung before him.</summary>
    private const float LetsOthers = 0.3f;

    /// <summary>Metres from the singer to the nearest bar, and the least that is left of one beside a wall.</summary>
    private const float Nearest = 0.5f, Shortest = 1;

    /// <summary>What is seen and heard of a bar has so many metres to the next of its kind.</summary>
    private const float Apart = 2.2f;

    [Inject] internal AOEFactory? _areas;

    private readonly List<(Vector3 From, Vector3 To, int Mark)> _bars = [];
    private double _sangAt = double.NegativeInfinity;

    /// <summary>The marker of each bar, and what is seen to strike on it.</summary>
    public int Look { get; set; }

    public int AreaEffectID { get; set; }
    public int Bars { get; set; }

    /// <summary>Seconds from one to the next.</summary>
    public float Interval { get; set; }

    public float Length { get; set; }
    public float Width { get; set; }

    public override bool StaysAway => true;

    public override bool HasToWait => LanesAbility.FloorIsFreeFor < LetsOthers * CountBefore();

    /// <summary>Between the rims of two neighbours nobody is safe.</summary>
    private float Stride => Width - 2 * Rim.Width;

    public override bool CanCast() => _enemyModule?.Enemy is { } enemy && Reaches(enemy);

    public override void Cast(Action callback)
    {
        LanesAbility.TakeFloor(TargetDuration + (Bars - 1) * Interval + Pause);
        _sangAt = Clock.TotalTime;
        base.Cast(callback);
    }

    public override void StopCasting()
    {
        base.StopCasting();
        foreach (var (_, _, mark) in _bars)
            _attackAreaModule?.HideLine(mark);
        _bars.Clear();
    }

    protected override IEnumerator IE_Cast(Action callback)
    {
        if (_enemyModule?.Enemy is { } enemy)
        {
            var here = Caster.Object.Position with { Y = 0 };
            var way = (Foresee(enemy, TargetDuration) - here) with { Y = 0 };
            var (ahead, first) = (Turn.Unit(way), Math.Max(way.Length() - Stride, Nearest + Width / 2));
            _movementModule?.Stay();
            _movementModule?.LookDirection(ahead);
            _animator?.SetCasting(true);
            for (var (start, shown, sung) = (Clock.Time, 0, 0); sung < Bars;)
            {
                if (shown < Bars && Clock.Time >= start + shown * Interval)
                    Show(here + ahead * (first + shown++ * Stride), ahead);
                if (Clock.Time >= start + sung * Interval + TargetDuration)
                    Sing(_bars[sung++]);
                yield return null;
            }
        }

        _animator?.SetCasting(false);
        yield return IE_Rest(RestDuration, mistake: DazeModule.ShortSeconds);
        Finish(callback);
    }

    private int CountBefore()
    {
        var count = 0;
        foreach (var one in Everybody.Here)
            if (one.Controller.GetModule<CreatureAbilitiesModule>()?.Slots.Find(static slot => slot.Ability is VerseAbility) is { ReadyFor: >= 0 } slot
                && ((VerseAbility)slot.Ability)._sangAt < _sangAt && slot.Ability.CanCast())
                count++;
        return count;
    }

    /// <summary>It ends where the floor does, but goes on past what merely stands there.</summary>
    private void Show(Vector3 middle, Vector3 ahead)
    {
        const float step = 0.25f, thick = 0.5f;
        var side = new Vector3(ahead.Z, 0, -ahead.X);
        var (from, to, mark) = (EndOf(-side), EndOf(side), -1);
        if (Vector3.Distance(from, to) >= Shortest)
            _attackAreaModule?.ShowLine([from, to], Width, TargetDuration, shown => mark = shown, IsGreat, Look, DamageMultiplier);
        _bars.Add((from, to, mark));

        Vector3 EndOf(Vector3 way)
        {
            var far = 0f;
            while (far < Length / 2 && Ground.RoomAt(middle + way * (far + step)) > -thick)
                far += step;
            return middle + way * far;
        }
    }

    private void Sing((Vector3 From, Vector3 To, int Mark) bar)
    {
        if (bar.Mark < 0)
            return;
        _attackAreaModule?.HideLine(bar.Mark);
        var (length, way) = (Vector3.Distance(bar.From, bar.To), Turn.Unit(bar.To - bar.From));
        for (var far = length % Apart / 2; far <= length; far += Apart)
            _areas?.Show(AreaEffectID, Width / 2, bar.From + way * far);
        if (_enemyModule?.Enemy is not { } enemy || !CanHit(enemy) || Rim.DepthIn(enemy.Object.Position, bar.From, bar.To, Width) < Rim.Width)
            return;
        DamageDirection = Turn.Unit((enemy.Object.Position - Caster.Object.Position) with { Y = 0 });
        ComputeDamage(this, out var damage, out var isCritical, DamageType);
        var murk = (_rangedWeaponModule as ICorruptionSource)?.Corruption ?? 0;
        HandleHit(enemy, new Hit(this, enemy.HitableTransform.Position, -DamageDirection, damage, DamageType, isCritical, corruption: murk));
    }
}
