using Playing;
using Quendal.Engine.Synthesis;

namespace Bench;

/// <summary>What the process holds after twelve played runs. All sounds are made as if they were heard, unless QUENDAL_SILENT is set.</summary>
internal sealed class Memory() : RealGame(Past.Beginner)
{
    private const int Runs = 12, Dungeons = 6, FramesBetweenPictures = 150;

    /// <summary>Seconds of game time after which a run is given up. It is about twice what the longest takes.</summary>
    private const int Patience = 1200;

    public override string Name => "memory";

    private static string Managed => $"managed {GC.GetTotalMemory(forceFullCollection: false) >> 20} of {GC.GetGCMemoryInfo().TotalCommittedBytes >> 20} MB";

    protected override void Measure()
    {
        using var budget = new Budget("resident memory", 400, "MB");
        Mixer.Main.SetHeard(Host.Setting("Silent") is null);
        if (Mixer.Main.IsHeard)
            SoundLibrary.MakeEffects();
        for (var run = 0; run < Runs; run++)
        {
            Play(1 + run % Dungeons);

            // songs take real time, and the runs leave hardly any
            SongShelf.Making.Wait();
            Console.WriteLine($"{Budget.Indent}after run {run + 1}: {Environment.WorkingSet >> 20} MB, {Managed}");
        }
        budget.Add("after twelve runs", Environment.WorkingSet >> 20, Managed);
        Mixer.Main.SetHeard(false);
    }

    private void Play(int dungeon)
    {
        var (player, sound) = (new Player(), new float[2 * Synth.Rate / FramesPerSecond]);
        Enter(new Outing(dungeon));
        var end = Clock.TotalTime + Patience;
        Until(() =>
        {
            player.Turn();
            Mixer.Main.Mix(sound);
            return Session.IsInTown || Clock.TotalTime > end;
        }, FramesBetweenPictures);
        if (!Session.IsInTown)
            Console.WriteLine($"The player was stuck in dungeon {dungeon}, and went on to the next run.");
        Game.Step();
    }
}
