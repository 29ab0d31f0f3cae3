namespace Quendal.UI;

/// <summary>Gives a node its plain size back each time this is switched on, whatever a motion that was cut short has left.</summary>
internal sealed class SetUnitLocalScaleWhenEnabled : Component
{
    internal required Node _transform;

    protected override void WhenActive() => _transform.LocalScale = Vector3.One;
}
