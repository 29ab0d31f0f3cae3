/*
 * Defines the templates for loot. Each entry of All pairs a name with a function that builds the
 * object: Make serves the kinds with one fixed figure, MakeItem the inventory items with their
 * rarity lights and title. Both go through Dress, which fills in the pickup's fields and wraps it
 * in a scene object with its look and sound.
 */
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>What falls out of creatures, crates and chests.</summary>
internal static class Pickups
{
    /// <summary>The light under an item, from Common to Mythical, then Artifact and Set.</summary>
    private static readonly Color[] Rarities = ["#c8d0e0", "#6fd05a", "#4a9cff", "#b45cff", "#ff9c3a", "#ff4d62", "#ffe27a", "#3fe0c0"];

    /// <summary>The size of loot while a fight goes on, so that shots are larger.</summary>
    private const float SizeInFight = 0.55f;

    public static List<ITemplate<CollectibleMapObject>> All { get; } =
    [
        Make<CoinsMapObject>("Coins", () => PickupModels.Coin, Sounds.Coin, liesDown: -90),
        Make<GemsMapObject>("Gems", () => PickupModels.Gem, Sounds.Gem),
        Make<SkullMapObject>("Skull", () => PickupModels.SkullPick, Sounds.Skull, isSkull: true),
        Make<ExperienceMapObject>("Experience", () => PickupModels.Murk, Sounds.Gem, atOnce: true),
        Make<HealingPotionMapObject>("Potion", () => PickupModels.Potion, Sounds.Potion, atOnce: true),
        new Template<CollectibleMapObject>("Item", MakeItem),
    ];

    /// <summary>
    /// The figure comes as a function, so it is fetched when an object is built, not when the list
    /// is. The skull flag does two things: the pickup comes by itself, and it gets a face.
    /// </summary>
    private static Template<CollectibleMapObject> Make<T>(
        string name, Func<Figure> figure, SoundEffect sound, bool atOnce = false, bool isSkull = false, float liesDown = 0)
        where T : CollectibleMapObject, new() => new(name, () => Dress(
            new T { _collectImmediatelly = atOnce, _comesByItself = isSkull, _liesDown = liesDown }, figure(), sound, hasFace: isSkull));

    private static SceneObject MakeItem()
    {
        // One light for each colour, in the same order, all off at first. ToList matters: a lazy
        // query would make new lights each time it is read, and the pickup would hold others than
        // those in the tree.
        var lights = Rarities.Select(colour => new SceneObject
        {
            Active = false,
            Components = { new GroundMark { Shape = EffectShape.Glow, Color = colour, Radius = 0.8f, Add = 0.8f } },
        }).ToList();
        var title = new SceneObject { Name = "Title", Position = new Vector3(0, 0.9f, 0) };
        var item = Dress(new InventoryItemMapObject { _rarityEffects = lights, _titleTransform = title }, PickupModels.Bundle, Sounds.Item);
        item.Children.Add([title, .. lights]);
        return item;
    }

    /// <summary>Pickups spin, except those with a face, which look up at the player.</summary>
    private static SceneObject Dress(CollectibleMapObject pickup, Figure figure, SoundEffect sound, bool hasFace = false)
    {
        pickup._sizeInFight = SizeInFight;
        // Each pickup has its own material, shared with its model, so a change through _paint does
        // not touch other loot.
        pickup._paint = new Material();
        var look = new SceneObject { Name = "Look", LocalScale = new Vector3(0.85f), Components = { new Model(figure) { Material = pickup._paint } } };
        // With a face, _rotator stays unset here.
        if (hasFace)
            look.LocalRotation = Turn.ByYaw(180) * Turn.ByPitch(-40);
        else
            pickup._rotator = look;
        pickup._rotationSpeed = 140;
        pickup._returnToPoolDelay = 0.6f;
        pickup._graphicVariants = [[look]];
        pickup._soundController = RoomSounds.Only(sound, 0.7f);
        return new SceneObject { Components = { pickup, pickup._soundController, pickup._soundController._audioSource }, Children = { look } };
    }
}
