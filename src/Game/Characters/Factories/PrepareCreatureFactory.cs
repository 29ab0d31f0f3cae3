using System.Collections;
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

internal sealed class PrepareCreatureFactory : BaseWorkflowComponent
{
    /// <summary>In order: for walkers, for flyers, and for creatures with identifiers from a million on.</summary>
    internal required List<Template> _templates;

    internal required SceneObjectList _bodies;

    /// <summary>The chest that a boss leaves.</summary>
    internal Template? _bossChestEffect;

    internal List<Template<EliteDeed>> _eliteDeeds = [];
    internal List<Template<WaveRole>> _roles = [];

    public override IEnumerator IE_Execute()
    {
        Workflow.DIContainer.Set(new CreatureFactory(this, _templates, _bodies, _bossChestEffect, _eliteDeeds, _roles));
        yield break;
    }
}
