using System.Collections;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>Makes a factory of one kind of effect anew for each scene. What it hands out stands below the step's own object.</summary>
internal abstract class PrepareEffectFactory<T> : BaseWorkflowComponent where T : class
{
    internal required SceneObjectStorage _templates;

    public override IEnumerator IE_Execute()
    {
        Workflow.DIContainer.Set(Create());
        yield break;
    }

    protected abstract T Create();
}

internal sealed class PrepareAOEFactory : PrepareEffectFactory<AOEFactory>
{
    protected override AOEFactory Create() => new(_templates, Object);
}

internal sealed class PrepareHitEffectFactory : PrepareEffectFactory<HitEffectFactory>
{
    protected override HitEffectFactory Create() => new(_templates, Object, madeAhead: 4);
}

internal sealed class PrepareTargetFactory : PrepareEffectFactory<TargetFactory>
{
    protected override TargetFactory Create() => new(_templates);
}

internal sealed class PrepareVFXFactory : PrepareEffectFactory<VFXFactory>
{
    protected override VFXFactory Create() => new(_templates);
}
