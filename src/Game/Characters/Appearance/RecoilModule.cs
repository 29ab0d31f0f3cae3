using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>A blow pushes the body back a little, small bodies farther. Only the model moves; the character's position stays.</summary>
internal sealed class RecoilModule : BaseModule
{
    private const float Duration = 0.22f;

    internal required SceneObject _graphicsParent;

    /// <summary>Metres, for a body of common size.</summary>
    internal float _distance = 0.45f;

    private HitableModule? _hitable;
    private float _struck;
    private Vector3 _push;

    public override void Initialize()
    {
        base.Initialize();
        _hitable = Controller.GetModule<HitableModule>();
        Listen(_hitable, HandleHit, (it, h) => it.OnAnyHit += h, (it, h) => it.OnAnyHit -= h);
    }

    protected override void EachFrame()
    {
        if (_push == default)
            return;
        var left = Math.Max(0, 1 - (Clock.Time - _struck) / Duration);
        _graphicsParent.Position = Controller.Object.Position + _push * (left * left);
        if (left == 0)
            _push = default;
    }

    private void HandleHit(Hit hit)
    {
        if (hit.damageSource is not { } source)
            return;
        _struck = Clock.Time;
        _push = Turn.Unit(source.WayOfPush(Controller.Object.Position) with { Y = 0 }) * (_distance * BodySize.Common / _hitable!.HitableRadius);
    }
}
