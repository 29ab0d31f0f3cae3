namespace Quendal.Abilities;

/// <summary>Sways from side to side, ever wider and ever slower, while it flies as fast ahead as a straight shot.</summary>
internal sealed class ZigZagProjectile : BaseProjectile
{
    private const float FirstMagnitude = 0.01f;

    internal float _parallelOffsetMagnitudeIncreaseOverTime = 1;

    private float _parallelOffsetTimer, _parallelOffsetMagnitude, _parallelOffsetLast;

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
