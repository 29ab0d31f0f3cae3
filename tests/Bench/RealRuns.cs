using Playing;
using Quendal.Dungeon;
using Quendal.Engine.Desktop;

namespace Bench;

/// <summary>Measures in the real game, in a window of 1280 x 720 on Low, on a folder of its own and at 30 frames a second of game time.</summary>
internal abstract class RealRuns : Bench, IClockSource
{
    private static readonly TimeSpan FrameLength = TimeSpan.FromSeconds(1 / 30.0);

    public DateTime UtcNow { get; private set; } = new(2025, 1, 15, 10, 0, 0, DateTimeKind.Utc);

    public TimeZoneInfo Zone => TimeZoneInfo.Utc;

    public sealed override void Run()
    {
        using var game = DesktopGame.Open("Bench", 1280, 720, GraphicsSettings.Low);
        if (game == null)
            return;
        var folder = Directory.CreateTempSubdirectory("Quendal bench");
        Statics.Reset();
        (Files.UserFolder, Clock.Source) = (folder.FullName, this);
        game.Connect();
        Past.StartGame();
        while (!Outing.CanBegin)
            game.Step(draw: false);

        Run(game);
        Scenes.End();
        Statics.Reset();
        folder.Delete(recursive: true);
    }

    public TimeSpan NextFrame()
    {
        UtcNow += FrameLength;
        return FrameLength;
    }

    /// <summary>The game has just started.</summary>
    protected abstract void Run(DesktopGame game);

    /// <summary>Until the curtain is open.</summary>
    protected static void Enter(DesktopGame game, Outing outing)
    {
        Dice.Rules.Seed(outing.Dungeon);
        outing.Begin();
        game.Step();
        while (!MapEventsModule.IsRoomPrepared || !ScreenFader.LoadingDone)
            game.Step();
    }
}
