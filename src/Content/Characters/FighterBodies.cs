/*
 * Lists the bodies of heroes and creatures, which FighterFactories hands to the hero factory and
 * the creature factory. Hero and Creature, from Bodies, make each entry out of a figure and
 * whatever sets it apart: nature, scale, weapon, shield, weight, or a boss's light and last
 * moments. A body's place in Items is its number in the design sheets, so the order is data: an
 * entry put in, taken out or moved gives those behind it a wrong body. MissingObject stands
 * outside Items and takes no number.
 */
using Quendal.Core;
using static Quendal.Content.Bodies;

namespace Quendal.Content;

/// <summary>All bodies, in the order of their numbers in the design sheets.</summary>
internal static class FighterBodies
{
    /// <summary>Small creatures are shown larger than they are modelled, or they would be lost on the floor.</summary>
    private const float Small = 1.3f;

    /// <summary>
    /// Three heroes with three looks each, side by side: counted from zero, the Lamplighter has 0
    /// to 2, the Delver 3 to 5, the Bellringer 6 to 8. The shot belongs to the hero and not to the
    /// look, so it is repeated: Ore for each Delver, Peal for each Bellringer, and none named for
    /// the Lamplighters. A look without its hero's shot would change how he shoots, not just how he
    /// is dressed.
    /// </summary>
    public static readonly SceneObjectList Heroes = new()
    {
        MissingObject = Hero(HeroModels.Ranger),
        Items =
        [
            Hero(HeroModels.Lamplighter), Hero(HeroModels.LamplighterInWhite), Hero(HeroModels.LamplighterInSoot),
            Hero(HeroModels.Delver, HeroShots.Ore), Hero(HeroModels.DelverInMoss, HeroShots.Ore),
            Hero(HeroModels.DelverInStars, HeroShots.Ore),
            Hero(HeroModels.Bellringer, HeroShots.Peal), Hero(HeroModels.BellringerInIvory, HeroShots.Peal),
            Hero(HeroModels.BellringerInRust, HeroShots.Peal),
        ],
    };

    /// <summary>
    /// The groups follow the numbers, not the other way round. Counted from zero, the wood has 0 to
    /// 6, the mine 7 to 15, the castle 16 to 25, the bosses 26 to 31 and the pocketers 32 to 35;
    /// the Torchbearer is of the castle but has 36, since a place among its fellows would shift the
    /// bosses. New bodies therefore go to the end. Figures and weapons are given as functions, so
    /// building the list does not read them yet. The number after the nature is the scale: a
    /// Sporeling's 0.7 * Small is 0.91.
    /// </summary>
    public static readonly SceneObjectList Creatures = new()
    {
        MissingObject = Creature(() => CreatureModels.Slime, Nature.Soft),
        Items =
        [
            // the wood
            Creature(() => CreatureModels.Thornling, Nature.Soft, Small),
            Creature(() => CreatureModels.Rootboar, Nature.Soft, 1.15f, isHeavy: true),
            Creature(() => CreatureModels.SporeJar, Nature.Stone, Small),
            Creature(() => CreatureModels.Stumpwarden, Nature.Plated, 1.15f, isHeavy: true),
            Creature(() => CreatureModels.Lampmoth, Nature.Soft, 1.1f),
            Creature(() => CreatureModels.Puffcap, Nature.Soft, Small),
            Creature(() => CreatureModels.Sporeling, Nature.Soft, 0.7f * Small),

            // the mine
            Creature(() => CreatureModels.Grit, Nature.Soft, Small),
            Creature(() => CreatureModels.Picker, Nature.Soft, Small, right: () => WeaponModels.Pick),
            Creature(() => CreatureModels.Fusekeeper, Nature.Soft, Small),
            Creature(() => CreatureModels.DoorBearer, Nature.Plated, 1.15f, shield: () => CreatureModels.BorneDoor, isHeavy: true),
            Creature(() => CreatureModels.Gloomwing, Nature.Soft, 1.1f),
            Creature(() => CreatureModels.Glint, Nature.Stone, Small),
            Creature(() => CreatureModels.PowderKeg, Nature.Wood, Small),
            Creature(() => CreatureModels.Overseer, Nature.Eye, 1.25f, isHeavy: true),
            Creature(() => CreatureModels.Drillet, Nature.Plated, Small),

            // the castle
            Creature(() => CreatureModels.DustPage, Nature.Soft, 1.1f, shield: () => CreatureModels.DishLid),
            Creature(() => CreatureModels.Footman, Nature.Soft, Small, right: () => WeaponModels.Plates),
            Creature(() => CreatureModels.Cantor, Nature.Soft, Small),
            Creature(() => CreatureModels.Halberd, Nature.Plated, 1.45f, right: () => WeaponModels.Halberd, isHeavy: true),
            Creature(() => CreatureModels.Draught, Nature.Soft),
            Creature(() => CreatureModels.Mirror, Nature.Stone, Small),
            Creature(() => CreatureModels.CourtCarp, Nature.Fish, 1.5f, isHeavy: true),
            Creature(() => CreatureModels.Snuffer, Nature.Plated, 1.4f, isHeavy: true),
            Creature(() => CreatureModels.Taper, Nature.Soft, 1.5f),
            Creature(
                () => CreatureModels.Dishwarden, Nature.Plated, 1.45f, right: () => WeaponModels.Ladle, shield: () => CreatureModels.GreatDish, isHeavy: true),

            // bosses
            Creature(() => CreatureModels.Gatepost, Nature.Boss, 2.1f, last: LastMoments.Unhinged),
            Creature(() => CreatureModels.HollowKeeper, Nature.Boss, 1.6f, light: FloorLights.Root, last: LastMoments.LampsLeave),
            Creature(() => CreatureModels.Weighbridge, Nature.Boss, 2.1f, turn: OpenTurns.WeightsOff, last: LastMoments.DialDrops),
            Creature(() => CreatureModels.MotherDrill, Nature.Boss, 2, comesFrom: -4, light: FloorLights.Ore, last: LastMoments.DrillSticks),
            Creature(() => CreatureModels.Steward, Nature.Boss, 2.5f, right: () => WeaponModels.Tray, light: FloorLights.Tables, last: LastMoments.Bow),
            Creature(
                () => CreatureModels.LastLamp, Nature.Boss, 3, comesFrom: 1.2f, light: FloorLights.Wicks, turn: OpenTurns.Tapers, last: LastMoments.GoesOut),

            // pocketers
            Creature(() => CreatureModels.Hoarder, Nature.Pocketer, 1.3f),
            Creature(() => CreatureModels.BagCarrier, Nature.Pocketer),
            Creature(() => CreatureModels.PurseRunner, Nature.Pocketer, 0.9f),
            Creature(() => CreatureModels.Pocketer, Nature.Pocketer, 0.8f),

            // and one more of the castle's
            Creature(() => CreatureModels.Torchbearer, Nature.Soft, 1.4f, right: () => WeaponModels.Torch),

            // those of the lantern wood, and of the deep workings
            Creature(() => CreatureModels.Lampfrog, Nature.Soft, Small),
            Creature(() => CreatureModels.LanternStag, Nature.Soft, 1.15f, isHeavy: true),
            Creature(() => CreatureModels.Thornbell, Nature.Soft, Small),
            Creature(() => CreatureModels.Bonewhelp, Nature.Stone, Small),

            // and of the lowest lamp
            Creature(() => CreatureModels.Lampglass, Nature.Stone, Small),
        ],
    };
}
