using Quendal.Characters;
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.Dungeon;

/// <summary>Instantiates the chosen hero in his current skin for a cutscene, and starts the cutscene once he is loaded.</summary>
internal sealed class InstantiateCurrentCharacter : Component
{
    internal int _layer;

    /// <summary>The model's parent. The model is made at the world's origin and keeps its world position when it is parented.</summary>
    internal required SceneObject _parent;

    internal required Timeline _director;

    /// <summary>The name of the timeline's track that moves the hero.</summary>
    internal required string _animatorBinding;

    protected override void WhenStarted()
    {
        var scene = Workflow.Instance.DIContainer;
        if (scene.Get<HeroService>()?.SelectedHero.Value?.CurrentSkin is { } skin)
            scene.Get<HeroFactory>()?.CreateRenderAsync(skin.SkinData, Begin);
    }

    private void Begin(SceneObject model)
    {
        if (model.Get<Animator>() is not { } animator || !_director.Bind(_animatorBinding, animator))
            return;
        model.AttachTo(_parent);
        model.SetLayerBelow(_layer);
        _director.Play();
    }
}
