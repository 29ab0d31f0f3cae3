using System.Collections;

namespace Quendal.Abilities;

/// <summary>
/// The wings of a gate that hangs on its caster: rows of blows, from him outwards, which turn round him step by step. A single wing swings past the enemy and
/// has a gap to step through; several turn all the way round like a turnstile, and he walks along between two of them.
/// </summary>
internal sealed class WingsAbility : CircleAbility
{
    /// <summary>Metres from the caster's middle to the first blow of a wing.</summary>
    private const float Hinge = 1.6f;

    /// <summary>The share of its steps after which a gate turns back, and the seconds for which it stands before.</summary>
    private const float Out = 0.6f, Pause = 0.5f;

    private float _sense = 1, _stride, _halfStep;
    private int _abreast;

    public int Wings { get; set; } = 1;

    /// <summary>Blows in a wing, more of them if the enemy is farther away, and the metres from one to the next at most: one of them means the enemy.</summary>
    public int Abreast { get; set; }

    public float Stride { get; set; }

    /// <summary>How many of them are missing beside the enemy.</summary>
    public int Gap { get; set; }

    public int Steps { get; set; }

    /// <summary>Seconds from one step to the next, and the degrees of each.</summary>
    public float Interval { get; set; }

    public float Turning { get; set; }

    /// <summary>Whoever has let it pass meets it again. It makes its caster giddy, whomever it has struck.</summary>
    public bool TurnsBack { get; set; }

    protected override IEnumerator IE_Cast(Action callback)
    {
        if (_enemyModule?.Enemy is not { } enemy)
        {
            Finish(callback);
            yield break;
        }

        var toEnemy = (enemy.Object.Position - Caster.Object.Position) with { Y = 0 };
        var start = -Turning * (Wings == 1 ? Steps / 2 : MathF.Round(180f / Wings / Turning));
        var away = Math.Max(0, toEnemy.Length() - Hinge);
        _stride = away > Stride ? away / MathF.Ceiling(away / Stride) : Stride;
        _abreast = Math.Max(Abreast, (int)MathF.Ceiling(away / _stride) + Gap + 1);
        var gap = ChooseGap(away / _stride);
        _halfStep = MathF.Tan(float.DegreesToRadians(Turning / 2));
        _sense = -_sense;
        _movementModule?.Stay();
        _movementModule?.LookDirection(Turn.Unit(toEnemy));
        _animator?.SetCasting(true);
        var last = TurnsBack ? (int)(Out * Steps) : Steps;
        for (var step = 0; step < Steps; step++)
        {
            for (var wing = 0; wing < Wings; wing++)
                Swing(Turn.Unit(toEnemy), _sense * (start + (last - Math.Abs(last - step)) * Turning) + wing * 360f / Wings, gap);
            yield return After.Seconds(step == Steps - 1 ? TargetDuration + Blow : (step == last ? Interval + Pause : Interval) / Tempo);
        }

        _animator?.SetCasting(false);
        yield return IE_Rest(RestDuration, slips: TurnsBack);
        Finish(callback);
    }

    private void Swing(Vector3 ahead, float degrees, int gap)
    {
        var way = Vector3.Transform(ahead, Turn.ByYaw(degrees));
        for (var i = 0; i < _abreast; i++)
        {
            var away = Hinge + i * _stride;
            if ((i < gap || i >= gap + Gap) && Ground.Nearest(Caster.Object.Position + way * away, Range / 2, out var place))
                Announce(place, Math.Max(Range, away * _halfStep), TargetDuration);
        }
    }

    /// <summary>Whoever stands still is struck: the gap is a step farther out or nearer.</summary>
    /// <param name="his">The blow that means him.</param>
    private int ChooseGap(float his)
    {
        var (nearer, farther) = ((int)MathF.Floor(his) - Gap, (int)MathF.Ceiling(his) + 1);
        return Math.Clamp(nearer >= 0 && (_sense > 0 || farther + Gap > _abreast) ? nearer : farther, 0, _abreast - Gap);
    }
}
