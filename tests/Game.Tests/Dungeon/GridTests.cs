/*
 * Tests the grates whose tiles switch on and off in timed frames: the controller that plays a
 * pattern, the bits that store it, and the patterns of the game. The last are searched for a way
 * across, frame by frame. Frames is the number of the last frame, so a pattern with Frames = 3 has
 * four, 0 to 3.
 */
using Quendal.Content;
using Quendal.Dungeon;

namespace Game.Tests.Dungeon;

public class GridTests
{
    [Theory]
    [InlineData(true, "on off on off on")]
    [InlineData(false, "on off on")]
    public void A_tile_tells_of_its_changes_and_a_grid_that_does_not_loop_stays_at_its_last_frame(bool loops, string expected)
    {
        using var host = new TestHost();
        var pattern = new TimedStateGridData { SizeX = 1, SizeY = 1, Frames = 3 };
        pattern.ValidateGridData();
        foreach (var frame in (int[])[0, 2, 3])
            pattern.GetTile(0, 0).SetEnableStateInFrame(frame, true);
        List<string> changes = [];
        // One tile object serves the template, which works because the grid is one by one.
        var tile = new TimedStateGridTile { OnActivate = () => changes.Add("on"), OnDeactivate = () => changes.Add("off") };
        var grid = new TimedStateGridController
        {
            _gridDataStorage = new() { SizeX = 1, SizeY = 1, Data = [pattern] },
            _frameDuration = 1,
            _looping = loops,
            _tileTemplate = new("Tile", () => new SceneObject { Components = { tile } }),
            _tilesParent = new SceneObject(),
        };
        grid.InstantiateTiles();
        World.Add(new SceneObject { Components = { grid } });

        // That is 7.5 seconds, or frames 0 to 7. Looping, 4 to 7 repeat 0 to 3: frame 4 is on like
        // 3 and tells nothing, 5 goes off and 6 on.
        host.Step(75, 0.1f);
        Assert.Equal(expected, string.Join(' ', changes));
    }

    [Fact]
    public void The_sixty_fourth_frame_has_a_bit_of_its_own_and_the_next_is_the_first_again()
    {
        var tile = new TimedStateGridTileData();
        tile.SetEnableStateInFrame(63, true);
        // Frame 64 lands on bit 0. Frame 63 needs a 64-bit shift, as with 32 bits it would share
        // the bit of 31.
        tile.SetEnableStateInFrame(64, true);
        Assert.Equal([0, 63], Enumerable.Range(0, 64).Where(tile.IsEnabledInFrame));
    }

    /// <summary>From one corner to the opposite one, as between two bridges of the grate. A tile hurts from its second frame on.</summary>
    [Fact]
    public void Every_pattern_is_crossed_unhurt_at_one_tile_a_frame()
    {
        const int MostFrames = 19;
        foreach (var pattern in Grids.Patterns.Data)
        {
            // He may arrive at any moment of the cycle, so each frame is tried as the first.
            for (var start = 0; start <= pattern.Frames; start++)
            {
                foreach (var (from, to) in ((int, int)[])[(0, pattern.SizeX - 1), (pattern.SizeX - 1, 0)])
                {
                    // Holds all tiles on which he could stand unhurt in this frame. Each round
                    // adds the neighbours, lets him enter late at the first corner, and drops what
                    // hurts now.
                    HashSet<(int X, int Y)> reached = [];
                    for (var frame = start; frame < start + MostFrames && !reached.Contains((to, 1)); frame++)
                        reached = [.. reached.SelectMany(Steps).Append((from, 0)).Where(tile => IsSafe(pattern, tile, frame))];
                    Assert.Contains((to, 1), reached);
                }
            }
        }

        static (int, int)[] Steps((int X, int Y) tile) => [tile, (tile.X - 1, tile.Y), (tile.X + 1, tile.Y), (tile.X, 1 - tile.Y)];

        // Outside the grid is not safe. Adding Frames modulo Frames + 1 gives the frame before:
        // with Frames = 3, frame 0 looks back at 3. Only a tile on in both frames hurts.
        static bool IsSafe(TimedStateGridData pattern, (int X, int Y) at, int frame) =>
            at.X >= 0 && at.X < pattern.SizeX && pattern.GetTile(at.X, at.Y) is var tile
            && !(tile.IsEnabledInFrame(frame % (pattern.Frames + 1)) && tile.IsEnabledInFrame((frame + pattern.Frames) % (pattern.Frames + 1)));
    }
}
