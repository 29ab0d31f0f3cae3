using Quendal.Core;

namespace Quendal.Content;

/// <summary>Every window that a player meets within a run.</summary>
internal static class RunWindows
{
    /// <param name="town">Leads home.</param>
    /// <param name="pause">What the back action comes to when nothing is open.</param>
    public static Node[] Build(LoadScene town, out WindowView pause) =>
    [
        .. SharedWindows.Build(),
        PowerUpSelectionWindow.Build(),
        AltarWindow.Build(),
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
        HelpWindow.Build(),
        PowerUpDetailWindow.Build(),
        GainCurseWindow.Build(),
    ];
}
