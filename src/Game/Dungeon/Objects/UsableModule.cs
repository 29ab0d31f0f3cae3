using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Lets a thing be used, once.</summary>
internal class UsableModule : BaseModule
{
    internal required CapsuleCollider _collider;

    /// <summary>What the user has to see, to use the thing; the object itself when null.</summary>
    internal SceneObject? _usableTransform;

    internal bool _asyncUsing;

    /// <summary>Whether its moment has come; always when null.</summary>
    internal Func<bool>? _isReady;

    private bool _isUsed;

    public Action? OnUsed { get; set; }

    /// <summary>Whether the user may go on to other things while this one is at work.</summary>
    public bool AsyncUsing => _asyncUsing;

    public SceneObject UsableTransform => _usableTransform ?? Object;

    public float UsableRadius => _collider.Radius;

    public virtual bool CanBeUsed(IUser user) => !_isUsed && _isReady?.Invoke() != false;

    public void Use(IUser user, Vector3 point, Vector3 normal)
    {
        _isUsed = true;
        OnUsed?.Invoke();
    }

    /// <summary>For a use that failed, like a lock that was not picked.</summary>
    public void MakeUsableAgain() => _isUsed = false;
}
