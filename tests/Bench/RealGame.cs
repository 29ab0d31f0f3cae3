using Playing;
using Quendal.Content;
using Quendal.Dungeon;
using Quendal.Engine.Desktop;

namespace Bench;

/// <summary>Measures in the real game, in a window of 1280 x 720 on Low, on a folder of its own and at 30 frames a second of game time.</summary>
internal abstract class RealGame(Past past) : Bench
{
    protected const int FramesPerSecond = 30;

    protected DesktopGame Game { get; private set; } = null!;

    public sealed override void Run()
    {
        NativeHeap.Limit();
        Precompiler.Begin(GameScenes.Code).Wait();
        GameScenes.FindMembersOfModules();
        using var game = DesktopGame.Open("Bench", 1280, 720, GraphicsSettings.Low) ?? throw new InvalidOperationException(DesktopGame.NeedsDisplay);
        var folder = Directory.CreateTempSubdirectory("Quendal bench");
        Game = game;
        try
        {
            BeginAnew(folder);
            past.Save(happened => Until(happened));
            BeginAnew(folder);
            Past.StartGame();
            Until(() => Session.IsInTown);
            game.Step();
            Measure();
        }
        finally
        {
            Scenes.End();
            folder.Delete(recursive: true);
        }
    }

    /// <summary>The game has just started, and shows the town.</summary>
    protected abstract void Measure();

    /// <summary>Enters the run and waits until the curtain is open.</summary>
    protected void Enter(Outing outing)
    {
        Dice.Rules.Seed(outing.Dungeon);
        outing.Begin();
        Game.Step();
        Until(() => MapEventsModule.IsRoomPrepared && ScreenFader.LoadingDone, framesBetweenPictures: 10);
        Game.Step();
    }

    protected void Until(Func<bool> happened, int framesBetweenPictures = int.MaxValue)
    {
        for (var frame = 1; !happened(); frame++)
        {
            if (frame > FramesPerSecond * 1800)
                throw new TimeoutException($"Stuck in {Scenes.Active}");
            Game.Step(draw: frame % framesBetweenPictures == 0);
        }
    }

    /// <summary>Lets time pass without drawing.</summary>
    protected void Wait(float seconds)
    {
        for (var frame = 0; frame < seconds * FramesPerSecond; frame++)
            Game.Step(draw: false);
    }

    private void BeginAnew(DirectoryInfo folder)
    {
        Scenes.End();
        Statics.Reset();
        Files.UserFolder = folder.FullName;
        Clock.Source = new TestClock(new DateTime(2025, 1, 15, 10, 0, 0)) { Length = TimeSpan.FromSeconds(1.0 / FramesPerSecond) };
        Dice.Chance = null;
        Game.Connect();
    }
}
