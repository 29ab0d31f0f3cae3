/*
 * Supplies two lists of hints, one for play and one for the loading curtain. InRun is matched to
 * HintType by position, so an entry added or removed in the middle shifts every later hint to the
 * wrong type; that is also why one text may fill two places. The small factories below set the
 * flags and durations, each building on a simpler one.
 */
using Quendal.Meta;

namespace Quendal.Content;

/// <summary>The hints of a run, and the tips on the curtain while one loads.</summary>
internal static class HintTable
{
    /// <summary>Seconds for which the hint about the doors is shown.</summary>
    public const float DoorsTime = 10;

    /// <summary>Seconds for which a lesson waits for whoever does not follow it.</summary>
    private const float LessonTime = 25;

    /// <summary>
    /// Seconds, given to every entry of Loading through Tip.
    /// </summary>
    private const float LoadingTime = 4;

    /// <summary>In the order of <see cref="HintType"/>. Those with a title and no duration wait for the player.</summary>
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
        Urgent(Icons.Thorns, "hints/traps"),
        Line(Icons.Shield, "hints/shields"),
        Urgent(Icons.Star, "hints/stars"),
        Line(Icons.Sparkle, "hints/sparks"),
        Later(Icons.Sparkle, "hints/abilities"),
        Line(Icons.Star, "hints/mistakes"),
        Line(Icons.Sword, "hints/openings"),
        Later(Icons.Sparkle, "hints/abilities_delver"),
        Later(Icons.Sparkle, "hints/abilities_bellringer"),
        Line(Icons.Sword, "hints/openings"), // the same ring
        Line(Icons.Curse, "hints/murk"),
    ]);

    /// <summary>
    /// A property, so each read builds a new storage with new entries; a caller that needs the same
    /// objects again must keep the result.
    /// </summary>
    public static HintStorage Loading => new(
    [
        Tip(Icons.Lantern, "hints/loading_guild"),
        Tip(Icons.Curse, "hints/loading_murk"),
        Tip(Icons.Skull, "hints/loading_skulls"),
        Tip(Icons.Curse, "hints/loading_curses"),
        Lesson(Icons.Perks, "hints/loading_perks", TownPlace.Perks),
        Tip(Icons.Book, "hints/loading_talents"),
        Tip(Icons.Sparkle, "hints/loading_fuse", TownPlace.Workshop),
        Lesson(Icons.Hammer, "hints/loading_dismantle", TownPlace.Workshop),
        Tip(Icons.Chest, "hints/loading_magic_chest", TownPlace.MagicChest),
        Tip(Icons.CoinStacks, "hints/loading_pocketers"),
        Tip(Icons.Plate, "hints/loading_sets"),
        Tip(Icons.Broth, "hints/loading_food", TownPlace.Workshop),
        Tip(Icons.Events, "hints/loading_events", TownPlace.Events),
        Lesson(Icons.Sword, "hints/loading_difficulty"),
        Lesson(Icons.Sword, "hints/loading_blade"),
        Lesson(Icons.Sparkle, "hints/loading_interrupt"),
    ]);

    /// <summary>
    /// The empty title marks a hint of one line. Duration and Delay are left at the defaults of
    /// HintData, so this is not one of the titled hints that wait for the player.
    /// </summary>
    private static HintData Line(Sprite icon, string text) => new(icon, "", text);

    /// <summary>
    /// The with expression copies the line and changes one flag, so whatever Line sets holds here
    /// too.
    /// </summary>
    private static HintData Urgent(Sprite icon, string text) => Line(icon, text) with { IsUrgent = true };

    /// <summary>
    /// Differs from Urgent only in its flag; neither sets the other's.
    /// </summary>
    private static HintData Later(Sprite icon, string text) => Line(icon, text) with { IsForLater = true };

    /// <summary>
    /// One key yields two texts: hints/loading_sets is the title and hints/loading_sets_description
    /// the body, so both must exist. Of stays null for a tip that belongs to no place in town.
    /// </summary>
    private static HintData Tip(Sprite icon, string key, TownPlace? of = null) => new(icon, key, $"{key}_description") { Duration = LoadingTime, Of = of };

    /// <summary>
    /// Built on Tip, so it keeps the loading duration and the pair of texts, and adds only the
    /// flag.
    /// </summary>
    private static HintData Lesson(Sprite icon, string key, TownPlace? of = null) => Tip(icon, key, of) with { IsFirstLesson = true };
}
