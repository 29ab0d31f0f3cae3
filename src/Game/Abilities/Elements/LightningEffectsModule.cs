using System.Collections;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>Draws lightning bolts along a chain of targets, and sparks over bodies.</summary>
internal class LightningEffectsModule : BaseModule
{
    private const int BoltsAhead = 5, SparksAhead = 10;
    private const float BoltTime = 1, SparksTime = 0.5f;

    /// <summary>The bolt of chain lightning.</summary>
    internal Template<BoltPath>? _chainligtningEffect;

    /// <summary>The lightning sparks on a body.</summary>
    internal Template<BodySparks>? _bodyLighningEffect;

    private ComponentPool<BoltPath>? _chainlightningEffectsPool;
    private ComponentPool<BodySparks>? _bodyLightningEffectsPool;

    protected virtual string BoltsName => "Chainlightnings Limbo";

    protected virtual string SparksName => "BodyLightnings Limbo";

    public override void Initialize()
    {
        base.Initialize();
        _chainlightningEffectsPool = MakePool(_chainligtningEffect, BoltsName, BoltsAhead);
        _bodyLightningEffectsPool = MakePool(_bodyLighningEffect, SparksName, SparksAhead);
    }

    /// <summary>Chain lightning. A single target gets no bolt, but may get sparks.</summary>
    public void Chainglighting(List<SceneObject> targets, bool showBodyLightning)
    {
        if (showBodyLightning)
            targets.ForEach(BodyLigtning);
        if (targets.Count > 1 && _chainlightningEffectsPool is { } pool)
            Run(IE_Bolt(pool, targets));
    }

    /// <summary>Shows lightning sparks on the target's body.</summary>
    public void BodyLigtning(SceneObject target)
    {
        if (target.Exists() && _bodyLightningEffectsPool is { } pool)
            Run(IE_Sparks(pool, target));
    }

    private ComponentPool<T>? MakePool<T>(Template<T>? template, string name, int ahead) where T : Component
    {
        if (template is null)
            return null;
        var limbo = new SceneObject { Name = name, Active = false };
        limbo.AttachTo(Object, Keep.Local);
        var pool = new ComponentPool<T>(template, limbo);
        pool.Preinstantiate(ahead);
        return pool;
    }

    private IEnumerator IE_Bolt(ComponentPool<BoltPath> pool, List<SceneObject> targets)
    {
        var bolt = pool.Get(Object, targets[^1].Position);
        bolt.Set(targets);
        yield return After.Seconds(BoltTime);
        pool.Put(bolt);
    }

    /// <summary>The sparks end early when their target is destroyed.</summary>
    private static IEnumerator IE_Sparks(ComponentPool<BodySparks> pool, SceneObject target)
    {
        var sparks = pool.Get(target, target.Position, target.Rotation);
        yield return After.Seconds(SparksTime);
        if (sparks.Exists())
            pool.Put(sparks);
    }
}

/// <summary>The lightning effects in the colour of the dark grasp.</summary>
internal sealed class DarkGraspLightningEffectsModule : LightningEffectsModule
{
    protected override string BoltsName => "DarkGrasp Chainlightnings Limbo";

    protected override string SparksName => "DarkGrsasp BodyLightnings Limbo";
}
