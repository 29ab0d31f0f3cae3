using Quendal.Core;

namespace Quendal.Content;

/// <summary>The heroes' faces in each of their skins, by the portrait numbers of the heroes' sheet.</summary>
internal static class HeroFaces
{
    public static readonly SpriteStorage All = Faces(104);

    /// <summary>For the cards of the roster.</summary>
    public static readonly SpriteStorage Large = Faces(230);

    private static SpriteStorage Faces(float side) => new()
    {
        MissingObject = Face(HeroModels.Ranger, side),
        [3101] = Face(HeroModels.Lamplighter, side),
        [3102] = Face(HeroModels.LamplighterInWhite, side),
        [3103] = Face(HeroModels.LamplighterInSoot, side),
        [3201] = Face(HeroModels.Delver, side),
        [3202] = Face(HeroModels.DelverInMoss, side),
        [3203] = Face(HeroModels.DelverInStars, side),
        [3301] = Face(HeroModels.Bellringer, side, 1.32f, 1),
        [3302] = Face(HeroModels.BellringerInIvory, side, 1.32f, 1),
        [3303] = Face(HeroModels.BellringerInRust, side, 1.32f, 1),
    };

    private static Sprite Face(Figure hero, float side, float height = 1.22f, float size = 0.86f) =>
        new Portrait(hero) { Centre = new Vector3(0, height, 0), Size = size, Yaw = 20 }.ToSprite($"{hero.Name}'s face", side);
}
