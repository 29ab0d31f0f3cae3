/*
 * Plays four real fights frame by frame and holds two things against budgets: the longest frame as
 * a multiple of the median, and the average bytes a frame. Both passes go through Fight, which
 * enters the place, lets the scripted player act and costs each step of the game. The pass for the
 * longest frame has to come first, because only then are methods still uncompiled and things met
 * for the first time.
 */
using Playing;
using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;

namespace Bench;

/// <summary>
/// Every frame of real fights, played by the scripted player, whose hero is healed in every frame. Each is fought twice: drawn in a game that has just
/// started, first meetings included, and again for the memory that it takes once warm.
/// </summary>
internal sealed class Fights() : RealGame(Past.Beginner)
{
    /// <summary>
    /// Ends a fight whose room is not cleared within twenty seconds' worth of frames.
    /// </summary>
    private const int MostFrames = 20 * FramesPerSecond;

    private static readonly (string Name, Outing Outing)[] Places =
    [
        ("forest", new(2, GameDifficulty.Hard, Hero: 1, Room: 3)),
        ("mine", new(4, GameDifficulty.Hard, Hero: 2, Room: 6)),
        ("castle", new(6, GameDifficulty.Hard, Hero: 3, Room: 9)),
        ("a boss and his end", new(1, Room: Outing.Arena)),
    ];

    public override string Name => "fights";

    protected override void Measure()
    {
        using var longest = new Budget("the longest frame against the middle one", 3, "x");
        using var memory = new Budget("memory a frame of a fight, on average", 1024, "bytes");
        using var compiled = new Compiled();
        foreach (var (name, outing) in Places)
        {
            // The callback runs once the place is entered and throws away the methods compiled on
            // the way in, so that the Take below yields only those of the fight.
            var frames = Fight(outing, framesBetweenPictures: 1, () => compiled.Take());
            foreach (var method in compiled.Take())
                Console.WriteLine($"{Budget.Indent}compiled in mid-fight: {method}");
            // The middle is a median for each measure by itself and need not be any one frame. A
            // worst frame of 24 ms against a middle of 10 gives 2.4.
            var (middle, worst) = (Cost.Middle(frames), frames.MaxBy(frame => frame.Time));
            // The frame with the most thread time may be another than the longest by the clock.
            var own = frames.Max(frame => frame.Thread) - middle.Thread;
            longest.Add(name, worst.Time / middle.Time,
                $"{worst.Time:N1} ms in frame {frames.IndexOf(worst)} against {middle.Time:N1}; the thread works at most {own:N1} ms longer, " +
                $"and waits {frames.Max(frame => frame.Compiling):N1} ms for the compiler, {frames.Max(frame => frame.Collecting):N1} for the collector");
        }
        foreach (var (name, outing) in Places)
        {
            var frames = Fight(outing, framesBetweenPictures: 10);
            memory.Add(name, Math.Round(frames.Average(frame => frame.Bytes)), $"middle frame {Cost.Middle(frames).Bytes}, of {frames.Count}");
        }
    }

    /// <summary>Until a second after the room is cleared.</summary>
    private List<Cost> Fight(Outing outing, int framesBetweenPictures, Action? begin = null)
    {
        Enter(outing);
        begin?.Invoke();
        // The end lies out of reach until the room is cleared; the handler then sets it one second
        // ahead.
        var (player, health, end) = (new Player(), Session.Get<AttributesModule>(DIConstants.Player).Hits, double.MaxValue);
        Action stop = () => end = Clock.RealTime + 1;
        MapEventsModule.OnRoomCleared += stop;
        List<Cost> frames = [];
        while (frames.Count < MostFrames && Clock.RealTime < end)
        {
            health.Value = health.MaxValue;
            player.Turn();
            // The player's turn and the healing stay outside the cost. The count is read before
            // this frame is added, so with 10 the frames 0, 10, 20 and so on are drawn.
            frames.Add(Cost.Of(() => Game.Step(draw: frames.Count % framesBetweenPictures == 0)));
        }
        // The event is static and would otherwise keep calling the handler of a finished fight.
        MapEventsModule.OnRoomCleared -= stop;
        return frames;
    }
}
