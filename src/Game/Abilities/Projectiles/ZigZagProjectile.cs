namespace Quendal.Abilities;

/// <summary>Sways from side to side, ever wider and ever slower, while it flies as fast ahead as a straight shot.</summary>
internal sealed class ZigZagProjectile : BaseProjectile
{
    private const float FirstMagnitude = 0.01f;

    private const float Growth = 1;

    internal float _parallelOffsetMagnitudeIncreaseOverTime = Growth;

    private float _parallelOffsetTimer, _parallelOffsetMagnitude, _parallelOffsetLast;

    /// <summary>The places that one will pass between those two, if all frames take as long as the present one.</summary>
    public static void Foresee(List<Vector3> way, Vector3 from, Vector3 to, float speed)
    {
        const float apart = 0.3f;
        var (ahead, length) = (Turn.Unit(to - from), Vector3.Distance(from, to));
        var (right, step) = (new Vector3(ahead.Z, 0, -ahead.X), speed * Math.Max(Clock.Delta, 0.001f));
        var (timer, magnitude) = (0f, FirstMagnitude);
        way.Clear();
        way.Add(from);
        for (var far = step; far < length; far += step)
        {
            timer += step / magnitude;
            magnitude += Growth * step / speed;
            if (far >= way.Count * apart)
                way.Add(from + ahead * far + right * (MathF.Sin(timer) * magnitude));
        }
    }

    public override void Release(float speed)
    {
        base.Release(speed);
        (_parallelOffsetTimer, _parallelOffsetMagnitude, _parallelOffsetLast) = (0, FirstMagnitude, 0);
    }

    public override Vector3 PlaceIn(float seconds)
    {
        // it sways slower as it sways wider: what it does halfway stands for the whole
        var growth = _parallelOffsetMagnitudeIncreaseOverTime * seconds;
        var timer = _parallelOffsetTimer + _speed * seconds / (_parallelOffsetMagnitude + growth / 2);
        var offset = MathF.Sin(timer) * (_parallelOffsetMagnitude + growth);
        return base.PlaceIn(seconds) + Object.Right * (offset - _parallelOffsetLast);
    }

    protected override void HandleMovement(float step)
    {
        _parallelOffsetTimer += _speed * step / _parallelOffsetMagnitude;
        _parallelOffsetMagnitude += _parallelOffsetMagnitudeIncreaseOverTime * step;
        var offset = MathF.Sin(_parallelOffsetTimer) * _parallelOffsetMagnitude;
        Object.Position += Object.Forward * (_speed * step) + Object.Right * (offset - _parallelOffsetLast);
        _parallelOffsetLast = offset;
    }
}
