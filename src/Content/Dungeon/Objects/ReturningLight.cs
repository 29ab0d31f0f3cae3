using System.Collections;

namespace Quendal.Content;

/// <summary>The last of all bosses has taken the light of his hall. As he falls it leaves him, and burns again from place to place up to the walls.</summary>
internal sealed class ReturningLight : Component
{
    /// <summary>Metres from one ring of flames to the next and between two flames of one, and seconds from ring to ring.</summary>
    private const float Apart = 2.4f, Between = 2.6f, Step = 0.16f;

    private const int Rings = 6;

    /// <summary>Seconds in which the light of a flame spreads, and the metres that it reaches.</summary>
    private const float Spreading = 0.7f, Reach = 2.6f;

    private static readonly Color Flame = "#ffc46a";

    private readonly List<(GroundMark Pool, float KindledAt)> _pools = [];

    public static SceneObject From(Vector3 place) =>
        new() { Name = "Returning light", Position = place with { Y = 0 }, Components = { new ReturningLight() } };

    protected override void WhenCreated() => Run(IE_Return());

    protected override void EachFrame()
    {
        foreach (var (pool, kindledAt) in _pools)
            pool.Radius = Reach * Curve.Out.At(Math.Min(1, (Clock.Time - kindledAt) / Spreading));
    }

    private IEnumerator IE_Return()
    {
        for (var ring = 1; ring <= Rings; ring++)
        {
            var count = (int)(MathF.Tau * ring * Apart / Between);
            for (var i = 0; i < count; i++)
            {
                var place = Object.Position + Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(360f * i / count + 20 * ring)) * (ring * Apart);
                if (Ground.Nearest(place, 0.3f, out var floor))
                    Kindle(floor);
            }

            yield return After.Seconds(Step);
        }
    }

    private void Kindle(Vector3 at)
    {
        var pool = new GroundMark { Shape = EffectShape.Glow, Color = Flame.Fade(0.4f), Radius = 0, Add = 1 };
        _pools.Add((pool, Clock.Time));
        Object.Children.Add(new SceneObject
        {
            Position = at - Object.Position,
            Components =
            {
                pool,
                new Particles
                {
                    Burst = 7, Radius = 0.5f, Color = Flame, EndColor = Flame.Fade(0), Direction = Vector3.UnitY, Spread = 0.3f, Speed = (0.8f, 2.4f),
                    Life = (1.2f, 2.4f), Size = (0.08f, 0.18f), Pull = default, Drag = 0.5f,
                },
            },
        });
    }
}
