namespace Quendal.Characters;

/// <summary>Walks to where the mouse points.</summary>
internal sealed class PointAndClickMovementModule : MovementInputModule
{
    private const float FarthestClick = 100;

    internal Layers _ground;

    private bool _initialized;

    public override void Initialize()
    {
        base.Initialize();
        _initialized = true;
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        _initialized = false;
    }

    protected override void EachFrame()
    {
        if (!_initialized)
            return;
        if (Pointer.SecondaryWentDown)
            _movement?.Stay();
        else if (Pointer.IsHeld && !CanvasInput.PointerOverCanvas && Camera.Main is { } camera)
        {
            var (from, direction) = camera.RayAt(Pointer.Position);
            if (Physics.Ray(from, direction, FarthestClick, _ground, out var ground))
                _movement?.MoveTo(ground.Point);
        }
    }
}
