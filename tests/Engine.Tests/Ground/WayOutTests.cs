/*
 * Times a hero leaving a spot twice per direction, once alone and once ringed by bodies, and
 * compares the two. Both runs use the same room, start and steering, so the bodies are the only
 * difference. Where a wall bars the way, both runs reach the time limit and still agree.
 */
namespace Engine.Tests;

/// <summary>Bodies never hold the hero: a way that the floor leaves open he takes as fast among them as alone.</summary>
public class WayOutTests
{
    private const float Pace = 6, Far = 2.5f, Frame = 0.02f;

    [Theory]
    [InlineData(0, false)]
    [InlineData(0, true)]
    [InlineData(7.5f, false)]
    [InlineData(7.5f, true)]
    public void Whoever_is_surrounded_walks_out_on_any_side_that_has_floor(float corner, bool byMouse)
    {
        for (var turn = 0f; turn < 360; turn += 22.5f)
        {
            var way = Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(turn));
            var (alone, among) = (SecondsToLeave(corner, way, byMouse, isAlone: true), SecondsToLeave(corner, way, byMouse, isAlone: false));
            Assert.True(among < alone + 0.11f, $"{turn} degrees: {among:N2} s, and alone {alone:N2} s");
        }
    }

    /// <returns>At most two: then there is a wall.</returns>
    private static float SecondsToLeave(float corner, Vector3 way, bool byMouse, bool isAlone)
    {
        // The host is disposed on return, so the second run does not meet the walkers of the
        // first.
        using var host = new TestHost();
        Room.Closed(16, 16);
        var start = new Vector3(corner, 0, corner);
        Ground.Rebuild();
        var hero = Room.Walker(start, Pace);
        (hero.GivesWay, hero.Acceleration) = (false, Pace * Pace);
        // Up to eight bodies stand 0.9 away, 45 degrees apart; a spot without floor nearby gets
        // none.
        if (!isAlone)
            for (var turn = 0; turn < 360; turn += 45)
                if (Ground.Nearest(start + 0.9f * Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(turn)), 3, out var beside))
                    Room.Walker(beside).Radius = 0.5f;

        host.Step(2);
        // Timing starts after two settling steps, from wherever the hero then stands.
        var (from, seconds) = (hero.Object.Position, 0f);
        // The mouse goal is set one unit ahead again before each step, so he does not arrive;
        // steering asks for 6 * 0.02 = 0.12 units a frame.
        for (; seconds < 2 && Vector3.Distance(hero.Object.Position, from) < Far; seconds += Frame, host.Step())
            if (byMouse)
                hero.Destination = hero.Object.Position + way;
            else
                hero.Steer(way * Pace * Frame);
        return seconds;
    }
}
