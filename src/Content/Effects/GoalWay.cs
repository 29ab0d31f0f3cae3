using Quendal.Abilities;
using Quendal.Characters;

namespace Quendal.Content;

/// <summary>Arrows lead the hero to where he is to be as something strikes all round it.</summary>
internal sealed class GoalWay : Component
{
    /// <summary>So many metres before the hero they begin.</summary>
    private const float Ahead = 0.6f;

    internal required CircleAreaTarget _goal;
    internal required ArrowRow _way;
    internal required Color _color;

    /// <param name="radius">Of the place: they end at its edge.</param>
    public static void Lead(ArrowRow way, PlayerCharacter? hero, Vector3 goal, float radius, Color color)
    {
        var here = hero?.Object.Position ?? goal;

        // he may have run behind a trap since it was shown
        if (!Ground.NextCorner(here, goal, out var corner, isSafe: true))
            corner = goal;
        var ahead = Turn.Unit((corner - here) with { Y = 0 });
        (way.From, way.To) = (here + ahead * Ahead, corner - ahead * Math.Max(0, radius - Vector3.Distance(corner, goal)));
        way.Color = Vector3.Dot(way.To - way.From, ahead) <= 0 ? Color.Clear : color;
    }

    protected override void EachFrameLate() => Lead(_way, World.First<PlayerCharacter>(), Object.Position, _goal.Range, _color);
}
