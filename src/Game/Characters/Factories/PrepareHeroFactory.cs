using System.Collections;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Characters;

/// <summary>Comes after the steps that make the run's service and the models of equipment.</summary>
internal sealed class PrepareHeroFactory : BaseWorkflowComponent
{
    internal required List<Template> _templates;
    internal required SceneObjectList _bodies;

    public override IEnumerator IE_Execute()
    {
        var scene = Workflow.DIContainer;
        scene.Set(new HeroFactory(this, _templates, _bodies, scene.Get<AdventureService>()!, scene.Get<ItemGraphicsFactory>()!));
        yield break;
    }
}
