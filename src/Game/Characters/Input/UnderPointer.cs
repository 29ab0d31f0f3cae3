using Quendal.Abilities;

namespace Quendal.Characters;

/// <summary>Finds what the player points at: its body as it is drawn counts, for seen from above a head lies over the floor far behind the feet.</summary>
internal static class UnderPointer
{
    /// <summary>How much of a body counts, from its middle: no hand is quite exact.</summary>
    public const float Whole = 1.25f;

    /// <param name="part">How much of its body counts, from the middle.</param>
    public static T? Creature<T>(Vector2 pointer, List<T> creatures, float part) where T : Character =>
        Find(pointer, creatures, one => one.IsAlive ? one.Controller.GetModule<EnemyGraphicsModule>()?.Body?.Get<Model>() : null, part);

    public static AltarRegion? Altar(Vector2 pointer, List<AltarRegion> altars) => Find(pointer, altars, altar => altar.Look, Whole);

    /// <summary>Of several the one that is pointed at best.</summary>
    private static T? Find<T>(Vector2 pointer, List<T> things, Func<T, Model?> look, float part) where T : Component
    {
        if (Camera.Main?.RayAt(pointer) is not { } ray)
            return null;
        var (found, least) = (default(T), part);
        foreach (var thing in things)
            if (look(thing) is { } model && OffMiddle(model, ray.From, ray.Direction) is var distance && distance < least)
                (found, least) = (thing, distance);
        return found;
    }

    /// <summary>How far from the body's middle the ray passes: 0 through it, and 1 along its skin.</summary>
    private static float OffMiddle(Model model, Vector3 from, Vector3 direction)
    {
        if (model.Figure?.Bounds is not { } bounds)
            return float.PositiveInfinity;
        var start = (model.Object.ToLocal(from) - bounds.Centre) / (bounds.Size / 2);
        var end = (model.Object.ToLocal(from + direction) - bounds.Centre) / (bounds.Size / 2);
        return Vector3.Cross(start, Turn.Unit(end - start)).Length();
    }
}
