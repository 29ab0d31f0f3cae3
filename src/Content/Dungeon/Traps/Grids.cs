using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>Floors of spike tiles, nine wide. A tile warns for the first frame in which it is on, and strikes from the second on.</summary>
internal static class Grids
{
    private const int Across = 9, Frames = 6;

    private const float FrameDuration = 0.5f;

    /// <summary>These go on and on. Each can be crossed unhurt from any of its frames, at one tile a frame.</summary>
    public static TimedStateGridDataStorage Patterns { get; } = Storage("Sweep, chequer, gates and breath.", along: 2, Frames,
        (x, y, frame) => Beat(x - frame + 3 * y) < 3,
        (x, y, frame) => Beat(3 * (x / 2 + y) + frame) < 3,
        (x, y, frame) => x % 3 == 1 && Beat(frame + 2 * (x / 3)) < 4,
        (x, y, frame) => Beat(Math.Abs(x - 4) - frame + 3 * y) < 3);

    /// <summary>
    /// Every two seconds a wave goes over a whole hall in which one fights: from its far end, from either side, or from its middle. Each leaves out every other
    /// strip, two tiles wide, and the next one comes there: so a step aside is always enough.
    /// </summary>
    public static TimedStateGridDataStorage Waves { get; } = Storage("From the far end, from the left, from the right, from the middle.", along: 7, 8,
        (x, y, frame) => IsPassing(6 - y, x, frame),
        (x, y, frame) => IsPassing(x, y, frame),
        (x, y, frame) => IsPassing(Across - 1 - x, y, frame),
        (x, y, frame) => IsPassing(Math.Abs(x - 4), y, frame));

    /// <summary>One for each block of grid tiles in the plan.</summary>
    /// <param name="patterns">The spikes of <see cref="Waves"/> hurt whoever stands there; those of all others cost points, not health.</param>
    public static IEnumerable<SceneObject> In(Plan plan, TimedStateGridDataStorage patterns) =>
        plan.Find(Signs.GridTile).Chunk(patterns.SizeX * patterns.SizeY).Select(block => Grid(block[0], patterns));

    private static SceneObject Grid(Vector2 first, TimedStateGridDataStorage patterns)
    {
        var sound = RoomSounds.Only(Sounds.TrapSpikes, 0.3f);
        var tiles = new SceneObject { Name = "Tiles" };
        var grid = new TimedStateGridController
        {
            _gridDataStorage = patterns,
            _frameDuration = FrameDuration,
            _tileTemplate = new Template<TimedStateGridTile>("Tile", () => Tile(Clash, isHarmless: patterns != Waves)),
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

    private static SceneObject Tile(Action clash, bool isHarmless)
    {
        var bed = new SpikeBed(Plan.Cell, isHarmless: isHarmless, isFloor: true);
        var strike = new Timeline { Effects = { new CallEffect { Call = bed.Warn }, new CallEffect { At = FrameDuration, Call = bed.Strike + clash } } };
        var tile = new TimedStateGridTile { Size = new Vector2(Plan.Cell), OnActivate = strike.Play, OnDeactivate = (Action)strike.Stop + bed.Rest };
        return TrapParts.Trap("Tile", Vector2.Zero, bed.Object, Traps.Blow(isHarmless), tile, strike);
    }

    private static int Beat(int step) => (step % Frames + Frames) % Frames;

    /// <param name="way">How many tiles the wave has to go until it is there.</param>
    /// <param name="across">Where the tile lies along the wave.</param>
    private static bool IsPassing(int way, int across, int frame)
    {
        const int Period = 8;
        return (frame - way + across / 2 % 2 * (Period / 2) + 2 * Period) % Period < 2;
    }

    private static TimedStateGridDataStorage Storage(string comment, int along, int frames, params Func<int, int, int, bool>[] patterns) =>
        new() { _comment = comment, SizeX = Across, SizeY = along, Data = [.. patterns.Select(isOn => Pattern(along, frames, isOn))] };

    private static TimedStateGridData Pattern(int along, int frames, Func<int, int, int, bool> isOn)
    {
        var pattern = new TimedStateGridData { SizeX = Across, SizeY = along, Frames = frames - 1 };
        pattern.ValidateGridData();
        for (var tile = 0; tile < pattern.Tiles.Length; tile++)
            for (var frame = 0; frame < frames; frame++)
                pattern.Tiles[tile].SetEnableStateInFrame(frame, isOn(tile % Across, tile / Across, frame));
        return pattern;
    }
}
