using System.Numerics;

namespace Quendal.Engine;

/// <summary>Where creatures have been a moment ago, and where those who take the shortest way are about to be: there it takes time to get through.</summary>
internal static class Queues
{
    /// <summary>Seconds for which a place counts as taken. If it were free at once, whoever goes round would turn back half way.</summary>
    private const float Memory = 4;

    /// <summary>Metres of their way that are taken, and from one look at it to the next.</summary>
    private const float Foresight = 5, Step = 0.7f;

    private static GroundGrid? _grid;
    private static float[] _takenUntil = [];

    static Queues() => Statics.OnReset(() => _grid = null);

    public static void Mark(GroundGrid grid, bool[] isTaken)
    {
        GetReady(grid);
        foreach (var agent in Crowd.All)
        {
            if (!agent.GivesWay)
                continue;
            var way = agent.AvoidsQueues ? default : agent.WayAhead;
            var (length, ahead) = (MathF.Min(way.Length(), Foresight), way == default ? default : Vector2.Normalize(way));
            for (var gone = 0f; gone <= length; gone += Step)
                foreach (var node in grid.Around(agent.Place + ahead * gone))
                    _takenUntil[node] = Clock.Time + Memory;
        }

        for (var node = 0; node < grid.NodeCount; node++)
            isTaken[node] = _takenUntil[node] > Clock.Time;
    }

    public static void GetReady(GroundGrid grid)
    {
        if (_grid != grid)
            (_grid, _takenUntil) = (grid, grid.Blank(_takenUntil));
    }
}
