/*
 * Passes use on to the UsableModule that Initialize takes from the controller; without one it
 * cannot be used, and Use does nothing.
 */
namespace Quendal.Dungeon;

/// <summary>A thing that can be used: a chest, a lever.</summary>
internal sealed class UsableMapObject : MapObject, IUsable
{
    private UsableModule? _usableModule;

    /// <summary>
    /// Falls back to the object itself while there is no module.
    /// </summary>
    public SceneObject UsableTransform => _usableModule?.UsableTransform ?? Object;

    public float UsableRadius => _usableModule?.UsableRadius ?? 0;

    public bool CanBeUsed(IUser user) => _usableModule is { } module && module.CanBeUsed(user);

    public void Use(IUser user, Vector3 point, Vector3 normal) => _usableModule?.Use(user, point, normal);

    protected override void Initialize() => _usableModule = Controller?.GetModule<UsableModule>();

    protected override void Deinitilize() { }
}
