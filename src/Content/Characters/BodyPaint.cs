using System.Collections;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>Draws an outline around a fighter and all that he holds, and a rim of light within it: no floor has that, whatever its colour.</summary>
internal abstract class BodyPaint : BaseModule
{
    public static readonly Color Contour = "#140a20";

    private static readonly Color Rim = "#fff0dc80";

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
        {
            model.Contour = Contour;
            model.Material ??= new Material { Outline = Rim };
        }

        _attributes = Controller.GetModule<AttributesModule>();
        _attributes?.OnDeath += HandleDeath;
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        _attributes?.OnDeath -= HandleDeath;
    }

    protected abstract void HandleDeath();

    /// <summary>The dead tip over backwards. The body slides forward meanwhile, to lie clear of what stands behind it.</summary>
    protected IEnumerator TipOver(float length)
    {
        const float Seconds = 0.26f;
        if (_models.FirstOrDefault()?.Object is not { } body)
            yield break;
        var (slide, stood) = (RoomToFall(length), body.LocalPosition);
        for (var share = 0f; share < 1; share += Clock.Delta / Seconds)
        {
            body.LocalPosition = stood + Vector3.UnitZ * (slide * Curve.Out.At(share));
            yield return null;
        }
    }

    /// <summary>Plays one of the <see cref="HitEffects"/> at that height above his feet, and so far before him. A colour tints its first particles.</summary>
    public void Show(int effect, float height = 0, Color? colour = null, float ahead = 0) =>
        _effects?.CreateAsync(effect, (Controller.Object.Position + Controller.Object.Forward * ahead) with { Y = height }, Quaternion.Identity, shown =>
        {
            if (colour is { } paint && shown.Get<Particles>() is { } first)
                first.Color = first.EndColor = paint;
        });

    /// <summary>How many metres the body must slide forward.</summary>
    private float RoomToFall(float length)
    {
        const float Step = 0.1f;
        var (feet, ahead) = (Controller.Object.Position, Controller.Object.Forward);
        return Math.Min(length - Free(-ahead), Free(ahead));

        float Free(Vector3 way)
        {
            var metres = 0f;
            while (metres < length && Ground.RoomAt(feet + way * (metres + Step)) > 0)
                metres += Step;
            return Math.Min(metres, length);
        }
    }
}
