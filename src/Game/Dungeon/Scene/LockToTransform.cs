namespace Quendal.Dungeon;

/// <summary>Keeps something beside a target without turning with it. Destroying it destroys the target too.</summary>
internal sealed class LockToTransform : Component
{
    internal required SceneObject _target, _cachedTransform;

    protected override void WhenStarted() => _cachedTransform.AttachTo(null);

    protected override void EachFrame()
    {
        if (_target.Exists())
            _cachedTransform.Position = _target.Position;
    }

    protected override void WhenDestroyed()
    {
        if (_target.Exists())
            _target.Destroy();
    }
}
