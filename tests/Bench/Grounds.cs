using Playing;
using Quendal.Characters;
using Quendal.Dungeon;

namespace Bench;

/// <summary>Every ground of each place: a drawn frame of a real fight on it, and the room changes of its dungeon.</summary>
/// <param name="wanted">Only those are measured whose name holds this, as "dungeon 5 Ground" does.</param>
internal sealed class Grounds(string wanted = "") : RealGame(Past.Beginner)
{
    private const int Turns = 8;

    private static readonly string[] All = [.. Enumerable.Range(0, 8).Select(number => $"Ground {number}"), "Landmark", "Other landmark", "Arena"];

    private static readonly (int Dungeon, string[] Pieces)[] Places =
    [
        (1, ["Barricade", "Cells"]),
        (2, [.. All, "Walk the grate"]),
        (3, [.. All, "Ground 10", "Ground 11", "Ground 12", "Ground 14", "Ground 17", "Third landmark", "Fourth landmark"]),
        (4, [.. All, "Ground 8"]),
        (5, All),
        (6, [.. All, "Ground 8"]),
        (1000, ["Vault", "Hoard"]),
        (1001, ["night_guests"]),
        (1002, ["Walk the grate", "Finale"]),
    ];

    public override string Name => "grounds";

    protected override void Measure()
    {
        using var frames = new Budget("a drawn fight against the corridor", Corridor.Most, "x");
        using var changes = new Budget("a room change", 50, "ms");
        foreach (var (dungeon, all) in Places)
        {
            var pieces = Array.FindAll(all, piece => NameOf(dungeon, piece).Contains(wanted, StringComparison.Ordinal));
            if (pieces.Length == 0)
                continue;
            Enter(new Outing(dungeon));
            var longest = Enumerable.Range(0, 6).Select(ChangeRoom).MaxBy(cost => cost.Time);
            changes.Add($"dungeon {dungeon}", longest.Time, $"longest of six, {longest.Thread:N0} ms of the thread, "
                + $"which waits {longest.Compiling:N0} ms for the compiler and {longest.Collecting:N0} for the collector");
            foreach (var piece in pieces)
            {
                Enter(new Outing(dungeon) { Piece = piece });
                Session.Get<PlayerCharacter>().Controller.GetModule<TeleportModule>()!.TeleportTo(new Vector3(0, 0, 7), 0);
                Wait(3.7f);
                Corridor.Compare(Game, frames, NameOf(dungeon, piece), Turns);
            }
        }
    }

    private static string NameOf(int dungeon, string piece) => $"dungeon {dungeon} {piece}";

    /// <summary>The same room with another seed, so that some of its pieces are placed for the first time.</summary>
    private Cost ChangeRoom(int seed)
    {
        Session.Get<AdventureService>().Data!.RoomGeneratorSeed = seed;
        var loader = Session.Get<MapController>().Controller.GetModule<LevelLoaderModule>()!;
        loader.GetAhead();
        Thread.Sleep(TimeSpan.FromSeconds(1)); // the screen gets dark meanwhile
        loader._fader!.Close(0);
        Game.Step(draw: false);
        var cost = Cost.Of(() =>
        {
            Session.Get<MapEventsModule>().InvokeDestroyLevelScene();
            Session.Get<MapRoomGeneratorModule>().Clear();
            var building = loader.Run(loader.IE_LoadCurrentRoom());
            Until(() => !building.IsRunning);

            // chests and veins are placed and the creatures prepared; the rest of it only waits
            loader.Run(loader.PostLoad()).Stop();
        });
        loader._fader.Open(0);
        Game.Step(draw: false);
        return cost;
    }
}
