using System.Diagnostics;
using Playing;
using Quendal.Content;
using Quendal.Dungeon;
using Quendal.Engine.Desktop;

namespace Bench;

/// <summary>
/// What the process holds after each of twelve played runs. All sounds are made as if they were heard, unless QUENDAL_SILENT is set.
/// Only true as the first bench of a run.
/// </summary>
internal sealed class Memory : Bench, IClockSource
{
    private const int Runs = 12, Dungeons = 6, FramesBetweenPictures = 90;

    private static readonly TimeSpan FrameLength = TimeSpan.FromSeconds(1 / 30.0);

    public override string Name => "memory";

    public DateTime UtcNow { get; private set; } = DateTime.UtcNow;

    public TimeZoneInfo Zone => TimeZoneInfo.Utc;

    private static bool IsInTown => Scenes.Active == GameScenes.MainMenu && ScreenFader.LoadingDone;

    public TimeSpan NextFrame()
    {
        UtcNow += FrameLength;
        return FrameLength;
    }

    public override void Run()
    {
        var folder = Directory.CreateTempSubdirectory("Quendal bench");
        Files.UserFolder = folder.FullName;
        using var game = DesktopGame.Open("Quendal", 1280, 720, GraphicsSettings.Of(0));
        if (game == null)
            return;
        (Clock.Source, Dice.Chance) = (this, null);
        Mixer.Main.SetHeard(Host.Setting("Silent") is null);
        if (Mixer.Main.IsHeard)
            SoundLibrary.MakeEffects();
        Past.StartGame();
        Until(game, () => Outing.CanBegin);
        Report("Started");
        for (var run = 0; run < Runs; run++)
        {
            var player = new Player();
            new Outing(1 + run % Dungeons).Begin();
            game.Step();
            Until(game, () => IsInTown, player);
            Report($"After run {run + 1}");
        }

        Mixer.Main.SetHeard(false);
        Scenes.End();
        Statics.Reset();
        folder.Delete(recursive: true);
    }

    private static void Until(DesktopGame game, Func<bool> happened, Player? player = null)
    {
        var (end, sound) = (Clock.RealTime + 1800, new float[64]);
        while (!happened() && Clock.RealTime < end)
        {
            player?.Turn();
            game.Step(draw: Frame.Number % FramesBetweenPictures == 0);
            Mixer.Main.Mix(sound);
        }

        game.Step();
    }

    private static void Report(string moment)
    {
        using var process = Process.GetCurrentProcess();
        var (committed, used) = (GC.GetGCMemoryInfo().TotalCommittedBytes, GC.GetTotalMemory(forceFullCollection: false));
        Print($"{moment}: resident (managed {used >> 20} of {committed >> 20} MB)", $"{process.WorkingSet64 >> 20} MB");
    }
}
