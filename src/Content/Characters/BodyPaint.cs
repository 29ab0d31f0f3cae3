using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>Draws an outline around a fighter and all that he holds.</summary>
internal abstract class BodyPaint : BaseModule
{
    private static readonly Color Contour = "#140a20";

    internal required SceneObject _graphicsParent;

    [Inject] internal HitEffectFactory? _effects;

    protected AttributesModule? _attributes;

    /// <summary>The body first, then what it holds.</summary>
    protected Model[] _models = [];

    public override void Initialize()
    {
        base.Initialize();
        _models = [.. _graphicsParent.GetBelow<Model>(inactiveToo: true)];
        foreach (var model in _models)
            model.Contour = Contour;
        _attributes = Controller.GetModule<AttributesModule>();
        _attributes?.OnDeath += HandleDeath;
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        _attributes?.OnDeath -= HandleDeath;
    }

    protected abstract void HandleDeath();

    /// <summary>Plays one of the <see cref="HitEffects"/> at that height above his feet. A colour tints its first particles.</summary>
    protected void Show(int effect, float height = 0, Color? colour = null) =>
        _effects?.CreateAsync(effect, Controller.Object.Position with { Y = height }, Quaternion.Identity, shown =>
        {
            if (colour is { } paint && shown.Get<Particles>() is { } first)
                first.Color = first.EndColor = paint;
        });
}
