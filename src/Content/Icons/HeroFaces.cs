using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>The heroes' faces in each of their skins, by the portrait numbers of the heroes' sheet.</summary>
internal static class HeroFaces
{
    private const float Side = 104;

    private static readonly Dictionary<int, HeroModel> Heroes = new()
    {
        [3101] = HeroModels.Lamplighter,
        [3102] = HeroModels.LamplighterInWhite,
        [3103] = HeroModels.LamplighterInSoot,
        [3201] = HeroModels.Delver,
        [3202] = HeroModels.DelverInMoss,
        [3203] = HeroModels.DelverInStars,
        [3301] = HeroModels.Bellringer,
        [3302] = HeroModels.BellringerInIvory,
        [3303] = HeroModels.BellringerInRust,
    };

    public static readonly SpriteStorage All = Faces(Side);

    /// <summary>For the cards of the roster.</summary>
    public static readonly SpriteStorage Large = Faces(230);

    private static (int Portrait, Outfit Outfit, Sprite Face)? _last;

    /// <summary>His face below the hat that he wears, for a round frame. The last one is kept, since he rarely changes.</summary>
    public static Sprite Dressed(int portrait, Outfit outfit)
    {
        if (_last is not { } last || (last.Portrait, last.Outfit) != (portrait, outfit))
            _last = last = (portrait, outfit, Face(Heroes.GetValueOrDefault(portrait, HeroModels.Ranger).In(outfit), portrait, Side, isRound: true));
        return last.Face;
    }

    private static SpriteStorage Faces(float side)
    {
        var faces = new SpriteStorage { MissingObject = Face(HeroModels.Ranger, 0, side) };
        foreach (var (portrait, hero) in Heroes)
            faces.Add(portrait, Face(hero, portrait, side));
        faces.Initialize();
        return faces;
    }

    /// <summary>The Bellringer is taller.</summary>
    private static Sprite Face(Figure hero, int portrait, float side, bool isRound = false)
    {
        var (height, size) = portrait > 3300 ? (1.32f, 1) : (1.22f, 0.86f);
        return new Portrait(hero) { Centre = new Vector3(0, height, 0), Size = size, Yaw = 20, IsRound = isRound }.ToSprite($"{hero.Name}'s face", side);
    }
}
