namespace Quendal.Content;

/// <summary>What a player sees in a fight, small, for the help that explains it.</summary>
internal static class HelpPictures
{
    public const float Side = 92;

    private static readonly Color Red = "#ff3b30", Gold = "#ffcf4a";

    /// <summary>The floor that is about to be struck, half filled.</summary>
    public static Node Danger() => Picture(Disc(Red.Fade(0.28f), 78), Disc(Red.Fade(0.6f), 46), Circle(Red, 78, 5));

    /// <summary>The three lights beside the charged shot.</summary>
    public static Node Sparks() => Picture(
        Hud.SparkLight().At(Anchor.Center, -22, -14), Hud.SparkLight().At(Anchor.Center, 0, 20), Hud.SparkLight().At(Anchor.Center, 22, -14));

    /// <summary>A shot that the blade can meet.</summary>
    public static Node Shot() => Picture(Kit.Icon(Icons.Shot, 48).At(Anchor.Center), Circle(Color.White, 80, 4));

    /// <summary>Somebody who winds up.</summary>
    public static Node Opening() => Picture(Kit.Icon(Icons.Claws, 46).At(Anchor.Center), Circle(Gold, 82, 6));

    /// <summary>What runs away from the feet of whoever stays.</summary>
    public static Node Away() => Picture(
        Kit.Icon(Icons.Boots, 40).At(Anchor.Center), Arrow(1, 0, 0), Arrow(0, 1, 1), Arrow(-1, 0, 2), Arrow(0, -1, 3));

    /// <summary>An ability that the hero uses by himself, as it stands over the charged shot.</summary>
    public static Node Ability() => Picture(
        Disc(Tones.Edge.Fade(0.8f), 84),
        Kit.Icon(Icons.Wind, 54).At(Anchor.Center),
        Hud.ByItself().At(Anchor.Bottom, 0, -4));

    /// <summary>Health of which falls have broken a part.</summary>
    public static Node Cracked(float width)
    {
        var health = Kit.HealthBar(width, 0.6f);
        Kit.CrackedEnd(health).SetNow(0.3f);
        return health;
    }

    private static Node Picture(params ReadOnlySpan<Node> parts) => Kit.Box(parts.ToArray()).Sized(Side, Side);

    private static Node Disc(Tone tone, float side) => Kit.Paint(Kit.Layer(Shapes.Disc, tone)).Sized(side, side).At(Anchor.Center);

    private static Node Circle(Color color, float side, float width) =>
        Kit.Paint(Kit.Layer(Shapes.Frame(side / 2, width), color)).Sized(side, side).At(Anchor.Center);

    private static Node Arrow(float right, float up, int quarters)
    {
        const float away = 34;
        var arrow = Kit.Icon(Icons.Next, 26).At(Anchor.Center, away * right, away * up);
        arrow.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, quarters * MathF.PI / 2);
        return arrow;
    }
}
