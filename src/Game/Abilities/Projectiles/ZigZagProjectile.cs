namespace Quendal.Abilities;

/// <summary>Sways from side to side, ever wider and ever slower, while it flies as fast ahead as a straight shot.</summary>
internal sealed class ZigZagProjectile : BaseProjectile
{
    private const float FirstMagnitude = 0.01f;

    private const float Growth = 1;

    internal float _parallelOffsetMagnitudeIncreaseOverTime = Growth;

    private float _parallelOffsetTimer, _parallelOffsetMagnitude, _parallelOffsetLast;

    protected override bool FliesOn => true;

    /// <summary>The places that one will pass between those two.</summary>
    public static void Foresee(List<Vector3> way, Vector3 from, Vector3 to, float speed) => Foresee(way, from, to, speed, timer: 0, FirstMagnitude);

    /// <summary>Where to aim for it to pass through that place, and not round it.</summary>
    public static Vector3 AimAt(Vector3 from, Vector3 place, float speed)
    {
        var way = (place - from) with { Y = 0 };
        var (timer, magnitude, offset, length, step) = (0f, FirstMagnitude, 0f, way.Length(), speed * Clock.PhysicsStep);
        for (var far = step; far < length; far += step)
            offset = Sway(ref timer, ref magnitude, speed, Clock.PhysicsStep);
        return from + Vector3.Transform(way, Turn.ByYaw(-float.RadiansToDegrees(MathF.Atan2(offset, length))));
    }

    private static void Foresee(List<Vector3> way, Vector3 from, Vector3 to, float speed, float timer, float magnitude, float swayed = 0)
    {
        const float apart = 0.3f;
        var (ahead, length, step) = (Turn.Unit(to - from), Vector3.Distance(from, to), speed * Clock.PhysicsStep);
        var right = new Vector3(ahead.Z, 0, -ahead.X);
        way.Clear();
        way.Add(from);
        for (var far = step; far < length; far += step)
        {
            var offset = Sway(ref timer, ref magnitude, speed, Clock.PhysicsStep) - swayed;
            if (far >= way.Count * apart)
                way.Add(from + ahead * far + right * offset);
        }
    }

    /// <returns>How far to the right of its way it is after so many more seconds.</returns>
    private static float Sway(ref float timer, ref float magnitude, float speed, float seconds, float growth = Growth)
    {
        timer += speed * seconds / magnitude;
        magnitude += growth * seconds;
        return MathF.Sin(timer) * magnitude;
    }

    public override void Release(float speed)
    {
        base.Release(speed);
        (_parallelOffsetTimer, _parallelOffsetMagnitude, _parallelOffsetLast) = (0, FirstMagnitude, 0);
    }

    /// <summary>The places that it will still pass until its way ends there.</summary>
    public void Foresee(List<Vector3> way, Vector3 end) =>
        Foresee(way, Object.Position, end, _speed, _parallelOffsetTimer, _parallelOffsetMagnitude, _parallelOffsetLast);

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
        var offset = Sway(ref _parallelOffsetTimer, ref _parallelOffsetMagnitude, _speed, step, _parallelOffsetMagnitudeIncreaseOverTime);
        Object.Position += Object.Forward * (_speed * step) + Object.Right * (offset - _parallelOffsetLast);
        _parallelOffsetLast = offset;
    }
}
