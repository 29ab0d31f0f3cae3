using Playing;
using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;

namespace SoundLab;

/// <summary>
/// The real game, played by the scripted player and heard through its own mixer: the town, and in each dungeon a fight, the same room once it is quiet,
/// and the boss.
/// </summary>
internal sealed class Game(string folder)
{
    private const float Frame = 0.02f, LongestFight = 45, Pause = 8, Rest = 15;
    private const int Dungeons = 6, Room = 2;

    /// <summary>Sounds that a player has to hear whatever else happens.</summary>
    private static readonly string[] Watched = ["warn", "bow", "staff", "throw", "charged_shot", "spit", "hero_hurt"];

    private readonly TestHost _host = new();
    private readonly float[] _stereo = new float[2 * (int)(Frame * Synth.Rate)];
    private readonly Dictionary<string, (int Covered, int All)> _covered = [];

    public void Run()
    {
        SoundLibrary.MakeEffects();
        Mixer.Main.SetHeard(true);
        Past.Beginner.Save(_host);
        Past.StartGame();
        _host.Until(() => Outing.CanBegin);
        Mixer.Main.OnPlayed += WaitForSong;
        Console.WriteLine($"{"",-22}{"s",6}{"LUFS",7}{"dBTP",7}");
        Hear("town", new Player { StaysInTown = true }, Rest);
        for (var dungeon = 1; dungeon <= Dungeons; dungeon++)
        {
            var outing = new Outing(dungeon, GameDifficulty.Hard, Hero: 1 + dungeon % 3, Room);
            Enter(outing);
            Hear($"dungeon {dungeon}, fight", new Player(), LongestFight);
            ClearRoom();
            Hear($"dungeon {dungeon}, quiet", null, Rest);
            Enter(outing with { Room = Outing.Arena });
            Hear($"dungeon {dungeon}, boss", new Player(), LongestFight);
        }
        foreach (var (name, (covered, all)) in _covered)
            Console.WriteLine($"{name,-22}{all,6} times, {100.0 * covered / all:f0} of 100 covered");
        foreach (var (name, song) in SoundLibrary.Songs.Songs)
            Console.WriteLine($"{name,-22}{song.Frames / Synth.Rate,6} s until it repeats");
        Mixer.Main.SetHeard(false);
        _host.Dispose();
    }

    /// <summary>The game is played faster than songs are made.</summary>
    private static void WaitForSong(Voice voice)
    {
        if (voice.Clip is SongClip song)
            SpinWait.SpinUntil(() => song.Samples(0) is not null);
    }

    private void Enter(Outing outing)
    {
        outing.Begin();
        Step();
        while (!MapEventsModule.IsRoomPrepared || !ScreenFader.LoadingDone)
            Step();
    }

    /// <summary>And waits until everything that fell has been heard.</summary>
    private void ClearRoom()
    {
        while (!Session.Get<MapEventsModule>().IsRoomCleared)
        {
            World.All<EnemyCharacter>().ForEach(creature => creature.Controller.GetModule<AttributesModule>()!.Hits.Value = 0);
            Step();
        }
        for (var passed = 0f; passed < Pause; passed += Frame)
            Step();
    }

    private void Step()
    {
        _host.Step(1, Frame);
        Mixer.Main.Mix(_stereo);
    }

    /// <summary>Until the room is cleared, if there is somebody who fights. The hero is healed all the time.</summary>
    private void Hear(string place, Player? player, float most)
    {
        using var recording = new Recording();
        for (var passed = 0f; passed < most && (player is null || Session.Get<MapEventsModule>() is not { IsRoomCleared: true }); passed += Frame)
        {
            if (Session.Get<AttributesModule>(DIConstants.Player)?.Hits is { } health)
                health.Value = health.MaxValue;
            player?.Turn();
            Step();
            recording.Add(_stereo);
        }

        player?.LetGo();
        var (left, right, seconds) = (recording.Side(0), recording.Side(1), recording.Samples.Frames / (double)Synth.Rate);
        Console.WriteLine($"{place,-22}{seconds,6:f0}{Loudness.Of(left, right, seconds),7:f1}{Math.Max(TruePeak.Of(left), TruePeak.Of(right)),7:f1}");
        foreach (var name in Watched)
        {
            var (covered, all) = recording.Covered(name);
            if (all > 0)
                _covered[name] = (_covered.GetValueOrDefault(name).Covered + covered, _covered.GetValueOrDefault(name).All + all);
        }
        WaveFile.Write(Path.Combine(folder, place.Replace(", ", "-").Replace(' ', '-') + ".wav"), recording.Samples);
    }
}
