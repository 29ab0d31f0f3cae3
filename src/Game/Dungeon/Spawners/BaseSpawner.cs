/*
 * Spawn runs IE_Spawn as a coroutine, which waits out any delay, then creates the template at this
 * object's position and rotation.
 */
using System.Collections;

namespace Quendal.Dungeon;

/// <summary>A place in a room where something appears.</summary>
internal class BaseSpawner : Component
{
    internal bool _instantiateAsChild;

    public Template? Template { get; set; }

    /// <summary>Set when the room is built.</summary>
    public int Seed { get; set; }

    public virtual void Spawn(Action<SceneObject>? completed = null, float delay = 0) => Run(IE_Spawn(completed, delay));

    protected virtual IEnumerator IE_Spawn(Action<SceneObject>? completed, float delay)
    {
        if (delay > 0)
            yield return After.Seconds(delay);
        // Without a template, or if Create returns null, completed is not called, so callers can't
        // count on it.
        if (Template?.Create(_instantiateAsChild ? Object : null, Object.Position, Object.Rotation) is { } spawned)
            completed?.Invoke(spawned);
    }
}
