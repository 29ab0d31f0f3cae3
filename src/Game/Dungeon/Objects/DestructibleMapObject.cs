using Quendal.Abilities;

namespace Quendal.Dungeon;

// unfinished
/// <summary>A thing that breaks.</summary>
internal sealed class DestructibleMapObject : MapObject, IHitable
{
    static DestructibleMapObject() => Statics.OnReset(() => OnMapObjectDestroyed = null);

    public static event Action<DestructibleMapObject>? OnMapObjectDestroyed;

    public bool IgnoreLightningStrikes { get; init; }

    public SceneObject HitableTransform => Object;

    public float HitableRadius => 0;

    public bool CanBeHit(IHitter? hitter) => false;

    public bool GetHit(Hit hit, out float injury)
    {
        injury = 0;
        return false;
    }

    public void MarkTargeted(IHitter? hitter, bool isTargeted) { }
}
