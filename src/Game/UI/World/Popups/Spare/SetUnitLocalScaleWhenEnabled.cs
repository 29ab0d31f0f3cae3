namespace Quendal.UI;

/// <summary>Resets a node's scale to 1 each time this is switched on, in case an animation was cut short.</summary>
internal sealed class SetUnitLocalScaleWhenEnabled : Component
{
    internal required Node _transform;

    protected override void WhenActive() => _transform.LocalScale = Vector3.One;
}
