using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Lets a thing be used, once.</summary>
internal class UsableModule : BaseModule
{
    internal required CapsuleCollider _collider;

    /// <summary>Where to stand; the thing itself without one.</summary>
    internal SceneObject? _usableTransform;

    internal bool _asyncUsing;

    private bool _isUsed;

    public Action? OnUsed { get; set; }

    /// <summary>The user goes on to other things while it is at work.</summary>
    public bool AsyncUsing => _asyncUsing;

    public SceneObject UsableTransform => _usableTransform ?? Object;

    public float UsableRadius => _collider.Radius;

    public virtual bool CanBeUsed(IUser user) => !_isUsed;

    public void Use(IUser user, Vector3 point, Vector3 normal)
    {
        _isUsed = true;
        OnUsed?.Invoke();
    }

    /// <summary>For what did not come to pass, like a lock that held.</summary>
    public void MakeUsableAgain() => _isUsed = false;
}
