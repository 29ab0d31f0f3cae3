namespace Quendal.Abilities;

/// <summary>Flies out and returns; a bounce makes it return at once.</summary>
internal sealed class BoomerangProjectile : ReturningProjectile
{
    private bool _returnAfterBounce;

    protected override bool FliesOut => !_returnAfterBounce && base.FliesOut;

    public override void Release(float speed)
    {
        _returnAfterBounce = false;
        base.Release(speed);
    }

    protected override void Bounce(Collider surface)
    {
        _returnAfterBounce = true;
        _bounces++;
    }
}
