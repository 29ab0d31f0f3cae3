using Quendal.Core;

namespace Quendal.Content;

/// <summary>The heroes' faces in each of their dresses, by the portrait numbers of the heroes' sheet.</summary>
internal static class HeroFaces
{
    public static readonly SpriteStorage All = new()
    {
        MissingObject = Face(HeroModels.Ranger),
        [3101] = Face(HeroModels.Lamplighter),
        [3102] = Face(HeroModels.LamplighterInWhite),
        [3103] = Face(HeroModels.LamplighterInSoot),
        [3201] = Face(HeroModels.Delver),
        [3202] = Face(HeroModels.DelverInMoss),
        [3203] = Face(HeroModels.DelverInStars),
        [3301] = Face(HeroModels.Bellringer, 1.32f, 1),
        [3302] = Face(HeroModels.BellringerInIvory, 1.32f, 1),
        [3303] = Face(HeroModels.BellringerInRust, 1.32f, 1),
    };

    private static Sprite Face(Figure hero, float height = 1.22f, float size = 0.86f) =>
        new Portrait(hero) { Centre = new Vector3(0, height, 0), Size = size, Yaw = 20 }.ToSprite($"{hero.Name}'s face", 104);
}
