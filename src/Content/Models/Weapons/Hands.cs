namespace Quendal.Content;

/// <summary>Puts things into hands the way they are held.</summary>
internal static class Hands
{
    /// <summary>A bow is held tilted: upright it could not be seen from above.</summary>
    private static readonly Quaternion Canted = Quaternion.CreateFromYawPitchRoll(0, 0, float.DegreesToRadians(-50));

    /// <summary>The thing follows the hand; the object returned can be destroyed or switched off like any other.</summary>
    public static SceneObject Hold(this Model body, Figure thing, bool left = false)
    {
        var held = Held(thing);
        body.Mount(left ? "handL" : "handR").Children.Add(held);
        return held;
    }

    /// <summary>The thing alone, turned as a hand will hold it.</summary>
    public static SceneObject Held(Figure thing)
    {
        var held = new SceneObject { Name = thing.Name, Components = { new Model(thing) } };
        if (thing.Name.EndsWith("bow", StringComparison.OrdinalIgnoreCase))
        {
            held.LocalRotation = Canted;
            held.Get<Model>()!.CastsShadow = false; // the shadows of thin strings would look like scratches on the floor
        }
        return held;
    }
}
