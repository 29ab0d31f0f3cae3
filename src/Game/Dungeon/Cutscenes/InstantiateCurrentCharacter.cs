using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.Dungeon;

/// <summary>Instantiates the chosen hero for a cutscene, in his current skin and what he wears over it, and starts the cutscene once he is loaded.</summary>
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
        if (Workflow.Instance.DIContainer.Get<EquipService>() is { } worn)
            model.Get<Wardrobe>()?.Wear(Outfit.Of(worn.Slots.GetValueOrDefault));
        model.AttachTo(_parent);
        model.SetLayerBelow(_layer);
        _director.Play();
    }
}
