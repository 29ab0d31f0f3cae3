using Quendal.Abilities;

namespace Quendal.Content;

/// <summary>Something that comes out of the floor or down on it with a blow, and soon sinks away.</summary>
/// <param name="From">The height at which it starts, in metres.</param>
/// <param name="Seconds">The time that it takes to its place.</param>
/// <param name="Spins">Degrees a second.</param>
/// <param name="Stays">Seconds until it sinks: few for what is as tall as the hero, who stands there and has to see his feet.</param>
internal sealed record StrikingThing(Func<Figure> Figure, float From, float Seconds, float Spins = 0, float Stays = 0.55f)
{
    private const float Sinking = 0.3f;

    /// <summary>What falls grows on its way from this share of its size: near the camera it would hide half of the fight.</summary>
    private const float Small = 0.25f;

    /// <param name="place">The object of the blow.</param>
    public void Stand(SceneObject place, BaseAOE blow)
    {
        var body = new SceneObject { Name = "Thing", Active = false, Components = { new Model(Figure()), new Spin { Speed = new Vector3(0, Spins, 0) } } };
        var sink = new Timeline
        {
            Effects =
            {
                new MoveEffect { Target = body, At = Stays, From = Vector3.Zero, To = -2.5f * Vector3.UnitY, Length = Sinking },
                new SwitchEffect { Target = body, At = Stays + Sinking, On = false },
            },
        };
        place.Children.Add(body);
        place.Components.Add(sink);
        blow.Coming = Come;
        blow.Struck += () =>
        {
            body.LocalPosition = Vector3.Zero;
            sink.Play();
        };

        void Come(float left)
        {
            body.Active = left < Seconds;
            var ahead = Math.Clamp(left / Seconds, 0, 1);
            body.LocalScale = new Vector3(blow.Range * (From > 0 ? float.Lerp(1, Small, MathF.Sqrt(ahead)) : 1));
            body.LocalPosition = Vector3.UnitY * (From * ahead);
        }
    }
}
