/*
 * Builds the places where ore or wood can appear, and the templates that appear there. OrePlace
 * and WoodPlace put a spawner on the floor and hand it a table from Data, which gives a template,
 * a range of chances and a loot pack for each rarity at each difficulty. Make wires one vein: a
 * trigger around it reports the hero's coming and going to the VeinModule, and the death of its
 * attributes leads to Gather. The tables are static and shared by all places of a kind.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>Ore in the mountains, wood in the forest: to be struck by whoever has learnt it.</summary>
internal static class Veins
{
    /// <summary>
    /// The pack numbers are bases to which Data adds the rarity: three templates of a kind take 300
    /// to 302 for ore and 310 to 312 for wood.
    /// </summary>
    private const int MiningPerk = 17, LumberjackingPerk = 18, OrePack = 300, WoodPack = 310;

    /// <summary>He was a miner before he was a hero.</summary>
    private const int Delver = 2;

    /// <summary>Metres: the reach of the longest melee weapon.</summary>
    private const float NoticedWithin = 2.8f;

    /// <summary>
    /// Data picks from this by the numeric value of Rarity, so the order here must follow that
    /// enum.
    /// </summary>
    private static readonly Template[] Ores =
    [
        Make("Vein", () => PropModels.Vein, true),
        Make("Rare vein", () => PropModels.RareVein, true),
        Make("Epic vein", () => PropModels.EpicVein, true),
    ];

    private static readonly Template[] Woods =
    [
        Make("Log", () => PropModels.Log, false),
        Make("Rare log", () => PropModels.RareLog, false),
        Make("Epic log", () => PropModels.EpicLog, false),
    ];

    /// <summary>
    /// These must stay below Ores and Woods: static fields are set in the order of the text, and
    /// Data reads the arrays at once, so higher up it would find null.
    /// </summary>
    private static readonly VeinsData Ore = Data(ResourceType.Ore, Ores, OrePack), Wood = Data(ResourceType.Wood, Woods, WoodPack);

    public static SceneObject OrePlace(float x, float z) => Place(Ore, x, z);

    public static SceneObject WoodPlace(float x, float z) => Place(Wood, x, z);

    private static SceneObject Place(VeinsData veins, float x, float z) => new()
    {
        Name = "Vein place",
        Position = new Vector3(x, 0, z),
        Components = { new VeinSpawner { _veinsData = veins, _instantiateAsChild = true } },
    };

    private static VeinsData Data(ResourceType type, Template[] templates, int pack)
    {
        // One row for each difficulty, with rising chances. Row(2, 5, 15) gives epic 2 to 4, rare
        // 5 to 10 and common 15 to 30, since Vein doubles the lower bound.
        return new VeinsData { Difficulties = [Row(2, 5, 15), Row(2.75f, 6, 19), Row(3.5f, 7.5f, 22), Row(4.25f, 9, 26), Row(5, 10, 30)] };

        List<VeinData> Row(float epic, float rare, float common) => [Vein(Rarity.Epic, epic), Vein(Rarity.Rare, rare), Vein(Rarity.Common, common)];

        VeinData Vein(Rarity rarity, float chance) => new()
        {
            ResourceType = type,
            Rarity = rarity,
            Template = templates[(int)rarity],
            MinChanceToSpawn = chance,
            MaxChanceToSpawn = 2 * chance,
            LootProductPackID = pack + (int)rarity,
        };
    }

    /// <summary>
    /// The figure comes as a function, so filling the static arrays fetches no model; that waits
    /// until the template's own function runs.
    /// </summary>
    private static Template Make(string name, Func<Figure> figure, bool isOre) => new(name, () =>
    {
        var look = new SceneObject { Name = "Look", Components = { new Model(figure()), new Obstacle { Size = new Vector2(1) } } };
        var capsule = new CapsuleCollider { Radius = 0.5f, Height = 1, Centre = new Vector3(0, 0.5f, 0) };
        // It starts closed to blows. The vein holds this same module, and so can reach that
        // switch.
        var (loot, hitable) = (new LootModule(), new MapObjectHitableModule { _collider = capsule, CanNotBeHitted = true });
        var vein = new VeinModule
        {
            _lootModule = loot,
            _hitableModule = hitable,
            _perk = isOre ? MiningPerk : LumberjackingPerk,
            _knownTo = isOre ? Delver : 0,
            _profession = isOre ? BonusType.Minning : BonusType.Lumberjacking,
            _missingPerkLocKey = "ui/required_vein_perk",
            _missingPerkLocParamKey = "perk",
            _missingPerkLocParamValue = isOre ? "perks/mining" : "perks/woodcutting",
        };
        var sound = RoomSounds.Only(isOre ? Sounds.VeinBreak : Sounds.CrateBreak);
        var attributes = new AttributesModule { Hits = new Trait(1, 1) };
        // Gathering hangs on the death of these attributes, not on the blow itself.
        attributes.OnDeath += vein.Gather;

        // on the tagged object itself the trigger would count as the vein
        var around = new SceneObject
        {
            Name = "Around it",
            Components =
            {
                new SphereCollider { IsTrigger = true, Radius = NoticedWithin },
                new PlayerInTriggerModule { OnPlayerEnter = vein.Approach, OnPlayerExit = vein.StopGather },
            },
        };
        return new SceneObject
        {
            Tag = Tags.Destructible,
            Components =
            {
                new DestructibleMapObject(),
                new ModulesController(),
                attributes,
                hitable,
                vein,
                new DestroyModule { _undestroyed = look, _collider = capsule, _soundController = sound },
                loot,
                sound,
                sound._audioSource,
                capsule,
            },
            Children = { look, around },
        };
    });
}
