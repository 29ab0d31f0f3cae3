namespace Quendal.Content;

/// <summary>Pictures of creatures, by the numbers of their bodies in the design sheets.</summary>
internal static class CreatureFaces
{
    private const float Side = 112;

    private static readonly Dictionary<int, Sprite> Known = [];

    public static Sprite? Of(int body)
    {
        if (!Known.ContainsKey(body) && FighterBodies.Creatures.Get(body, useMissingObject: true).Asset?.Sample.Get<Model>()?.Figure is { } figure)
            Known[body] = new Portrait(figure) { Yaw = 20 }.ToSprite($"{figure.Name}'s face", Side);
        return Known.GetValueOrDefault(body);
    }
}
