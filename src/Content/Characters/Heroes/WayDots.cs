using Quendal.Characters;

namespace Quendal.Content;

/// <summary>A few dots on the floor, from the hero to the place from which he could strike somebody. They lie below whatever warns him.</summary>
internal sealed class WayDots : Component
{
    /// <summary>Metres from dot to dot, and so many at most: farther on he sees them again.</summary>
    private const float Apart = 0.55f;
    private const int Most = 9, MostTurns = 12;

    /// <summary>Metres around the hero without any.</summary>
    private const float Clear = 0.9f;

    private static readonly Color Pale = "#fff2c8d0";

    private readonly GroundMark[] _dots =
        [.. Enumerable.Range(0, Most).Select(_ => new GroundMark { Shape = EffectShape.Disc, Color = Pale, Radius = 0.13f, Order = -1 })];

    private readonly GroundMark _end = new() { Shape = EffectShape.Ring, Color = Pale, Radius = 0.32f, Order = -1 };

    public static SceneObject Make()
    {
        var dots = new WayDots();
        return new SceneObject
        {
            Name = "Way",
            Active = false,
            Components = { dots },
            Children = { dots._dots.Append(dots._end).Select(mark => new SceneObject { Name = "Dot", Components = { mark } }).ToArray() },
        };
    }

    /// <summary>Round whatever lies between, and round traps, to where his shots get through.</summary>
    public void Lead(Vector3 from, Vector3 to, float reach, LineOfSight sight)
    {
        var (at, corner, left, turns, count, arrives) = (from, from, Clear, 0, 0, false);
        while (turns < MostTurns && count < Most && !arrives)
        {
            var way = (corner - at) with { Y = 0 };
            if (way.Length() <= left)
            {
                // from corner to corner: a step across one would lead into the trap behind it
                (at, left) = (corner, left - way.Length());
                turns++;
                if (!Ground.NextCorner(at, to, out corner, isSafe: true))
                    break;
                continue;
            }

            at += Turn.Unit(way) * left;
            left = Apart;
            _dots[count++].Object.Position = at;
            arrives = Vector3.Distance(at, to) <= reach && !sight.IsOutOfReachFrom(at, to);
        }

        // the last one is where he has to go, if they come so far
        _end.Object.Active = arrives;
        _end.Object.Position = at;
        for (var i = 0; i < Most; i++)
            _dots[i].Object.Active = i < count;
    }
}
