using Quendal.Meta;

namespace Quendal.Content;

/// <summary>The hints of a run, and the tips on the curtain while one loads.</summary>
internal static class HintTable
{
    /// <summary>Seconds for which the hint about the doors is shown.</summary>
    public const float DoorsTime = 10;

    /// <summary>Seconds for which a lesson waits for whoever does not follow it.</summary>
    private const float LessonTime = 25;

    private const float LoadingTime = 4;

    /// <summary>In the order of <see cref="HintType"/>. Those without a duration wait for the player.</summary>
    public static HintStorage InRun => new(
    [
        new(Icons.Door, "hints/doors", "hints/doors_description") { Aside = "hints/leave", Duration = DoorsTime, Delay = 0.2f },
        new(Icons.Altar, "hints/altar_skulls", "hints/altar_skulls_description") { Duration = 7, Delay = 0.2f, WaitsForWindows = true },
        new(Icons.Curse, "hints/corruption", "hints/corruption_description") { Duration = 7, Delay = 0.3f },
        new(Icons.Curse, "hints/curse", "hints/curse_description") { Delay = 0.3f },
        new(Icons.Holy, "hints/cleanse", "hints/cleanse_description") { Duration = 7, Delay = 0.3f },
        new(Icons.Boots, "hints/movement", "hints/movement_description")
        {
            Keys = HintKeys.Steering,
            TextForMouse = "hints/movement_mouse",
            Aside = "hints/mouse",
            Duration = LessonTime,
        },
        new(Icons.Volley, "hints/charge", "hints/charge_description") { Keys = HintKeys.Charge, Aside = "hints/charge_aim", Duration = LessonTime },
        new(Icons.Altar, "hints/altar_corruption", "hints/altar_corruption_description") { Delay = 0.2f },
        new(Icons.Thorns, "hints/traps", "hints/traps_description") { Duration = 7 },
        new(Icons.Shield, "hints/shields", "hints/shields_description") { Aside = "hints/blade_and_shields", Duration = 10 },
        new(Icons.Star, "hints/stars", "hints/stars_description") { Keys = HintKeys.Charge, Duration = 10 },
        new(Icons.Sparkle, "hints/sparks", "hints/sparks_description") { Keys = HintKeys.Charge, Duration = 10 },
        Abilities("hints/abilities"),
        new(Icons.Star, "hints/mistakes", "hints/mistakes_description") { Duration = 6 },
        new(Icons.Sword, "hints/openings", "hints/openings_description") { Keys = HintKeys.Charge, Duration = 8 },
        Abilities("hints/abilities_delver"),
        Abilities("hints/abilities_bellringer"),
        new(Icons.Sparkle, "hints/retorts", "hints/retorts_description") { Keys = HintKeys.Abilities, Duration = 8 },
    ]);

    public static HintStorage Loading => new(
    [
        Tip(Icons.Lantern, "hints/loading_guild"),
        Tip(Icons.Curse, "hints/loading_murk"),
        Tip(Icons.Skull, "hints/loading_skulls"),
        Tip(Icons.Curse, "hints/loading_curses"),
        Tip(Icons.Perks, "hints/loading_perks", TownPlace.Perks),
        Tip(Icons.Book, "hints/loading_talents"),
        Tip(Icons.Sparkle, "hints/loading_fuse", TownPlace.Workshop),
        Tip(Icons.Hammer, "hints/loading_dismantle", TownPlace.Workshop),
        Tip(Icons.Chest, "hints/loading_magic_chest", TownPlace.MagicChest),
        Tip(Icons.CoinStacks, "hints/loading_pocketers"),
        Tip(Icons.Plate, "hints/loading_sets"),
        Tip(Icons.Broth, "hints/loading_food", TownPlace.Workshop),
        Tip(Icons.Events, "hints/loading_events", TownPlace.Events),
        Tip(Icons.Sword, "hints/loading_difficulty"),
        Tip(Icons.Sword, "hints/loading_blade"),
        Tip(Icons.Sparkle, "hints/loading_interrupt"),
    ]);

    private static HintData Abilities(string text) => new(Icons.Boots, "hints/abilities_title", text) { Keys = HintKeys.Abilities, Duration = 12 };

    private static HintData Tip(Sprite icon, string key, TownPlace? of = null) => new(icon, key, $"{key}_description") { Duration = LoadingTime, Of = of };
}
