namespace Quendal.Core;

/// <summary>
/// A component of which one instance is in use at a time. It is found in the open scenes, or made when nothing of its type was ever destroyed;
/// after that only a new component brings an instance back, so place what every scene needs in every scene.
/// </summary>
internal abstract class SceneSingleton<T> : Component where T : SceneSingleton<T>, new()
{
    private static T? _instance;
    private static bool _quitting;

    static SceneSingleton() => Statics.OnReset(() => (_instance, _quitting) = (null, false));

    /// <summary>Null while the scene that held it is taken down: whoever may run then asks <see cref="IsCreated"/> first.</summary>
    public static T Instance
    {
        get
        {
            if (!IsCreated && !_quitting)
                _instance = World.First<T>() ?? World.Add(new SceneObject { Name = typeof(T).Name }).Add<T>();
            return _instance!;
        }
    }

    public static bool IsCreated => _instance.Exists();

    /// <summary>A second instance stays alive but unused.</summary>
    protected override void WhenCreated()
    {
        if (IsCreated)
            return;
        _quitting = false;
        _instance = Instance;
    }

    protected override void WhenDestroyed() => (_instance, _quitting) = (null, true);

    protected override void WhenQuitting() => _quitting = true;
}
