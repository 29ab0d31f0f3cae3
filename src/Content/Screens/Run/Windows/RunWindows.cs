using Quendal.Core;

namespace Quendal.Content;

/// <summary>Every window that a player meets within a run.</summary>
internal static class RunWindows
{
    /// <param name="town">Loads the town.</param>
    /// <param name="pause">The window that the back action opens when nothing is open.</param>
    public static Node[] Build(LoadScene town, out WindowView pause) =>
    [
        .. SharedWindows.Build(inTown: false),
        PowerUpSelectionWindow.Build(),
        AltarWindow.Build(),
        AltarWindow.Relic(),
        AltarWindow.Weapon(),
        BlessingWindows.Healing(),
        BlessingWindows.CleanseCurse(),
        BlessingWindows.CleanseCorruption(),
        TrainerWindow.Build(),
        RouletteWindow.Build(),
        LockWindows.Prompt(),
        LockWindows.Game(),
        DeathWindow.Build(),
        ResultWindow.Build(town),
        PauseWindow.Build(town, out pause),
        PowerUpDetailWindow.Build(),
        GainCurseWindow.Build(),
        SharedParts.Quit(out _),
    ];
}
