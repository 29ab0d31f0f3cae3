using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>Floors of spike tiles, nine wide and two deep. Every pattern can be crossed unhurt from any of its frames, at one tile a frame.</summary>
internal static class Grids
{
    private const int Across = 9, Along = 2, Frames = 6;

    private const float FrameDuration = 0.5f;

    public static TimedStateGridDataStorage Patterns { get; } = new()
    {
        _comment = "Sweep, chequer, gates and breath. A tile warns for its first frame and strikes from the second on.",
        SizeX = Across,
        SizeY = Along,
        Data =
        [
            Pattern((x, y, frame) => Beat(x - frame + 3 * y) < 3),
            Pattern((x, y, frame) => Beat(3 * (x / 2 + y) + frame) < 3),
            Pattern((x, y, frame) => x % 3 == 1 && Beat(frame + 2 * (x / 3)) < 4),
            Pattern((x, y, frame) => Beat(Math.Abs(x - 4) - frame + 3 * y) < 3),
        ],
    };

    /// <summary>One for each block of grid tiles in the plan. Their spikes cost points, not health.</summary>
    public static IEnumerable<SceneObject> In(Plan plan) => plan.Find(Signs.GridTile).Chunk(Across * Along).Select(block => Grid(block[0]));

    private static SceneObject Grid(Vector2 first)
    {
        var sound = RoomSounds.Only(Sounds.TrapSpikes, 0.3f);
        var tiles = new SceneObject { Name = "Tiles" };
        var grid = new TimedStateGridController
        {
            _gridDataStorage = Patterns,
            _frameDuration = FrameDuration,
            _tileTemplate = new Template<TimedStateGridTile>("Tile", () => Tile(Clash)),
            _tilesParent = tiles,
        };
        grid.InstantiateTiles();
        return new SceneObject
        {
            Name = "Grid",
            Position = new Vector3(first.X, 0, first.Y),
            Components = { grid },
            Children = { tiles, new SceneObject { Position = Vector3.UnitX * (Across / 2 * Plan.Cell), Components = { sound, sound._audioSource } } },
        };

        // the tiles of one frame sound as one
        void Clash()
        {
            if (!sound._audioSource.IsPlaying)
                sound.Play(0);
        }
    }

    private static SceneObject Tile(Action clash)
    {
        var bed = new SpikeBed(Plan.Cell);
        var strike = new Timeline { Effects = { new CallEffect { Call = bed.Warn }, new CallEffect { At = FrameDuration, Call = bed.Strike + clash } } };
        var tile = new TimedStateGridTile { Size = new Vector2(Plan.Cell), OnActivate = strike.Play, OnDeactivate = (Action)strike.Stop + bed.Rest };
        return TrapParts.Trap("Tile", Vector2.Zero, bed.Object, Traps.Blow(isHarmless: true), tile, strike);
    }

    private static int Beat(int step) => (step % Frames + Frames) % Frames;

    private static TimedStateGridData Pattern(Func<int, int, int, bool> isOn)
    {
        var pattern = new TimedStateGridData { SizeX = Across, SizeY = Along, Frames = Frames - 1 };
        pattern.ValidateGridData();
        for (var tile = 0; tile < pattern.Tiles.Length; tile++)
            for (var frame = 0; frame < Frames; frame++)
                pattern.Tiles[tile].SetEnableStateInFrame(frame, isOn(tile % Across, tile / Across, frame));
        return pattern;
    }
}
