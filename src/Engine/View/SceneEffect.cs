namespace Quendal.Engine;

/// <summary>Anything flat or glowing: particles, trails, marks on the ground. Game time, unless it says otherwise.</summary>
public abstract class SceneEffect : Component, IRegistered
{
    int IRegistered.Place { get; set; } = -1;

    internal virtual EffectPass Pass => EffectPass.Air;

    internal virtual void Move() { }

    internal abstract void Draw(EffectBatch batch);

    internal override void Joined() => Stage.Effects.Add(this);

    internal override void Left() => Stage.Effects.Remove(this);
}
