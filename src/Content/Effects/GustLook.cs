/*
 * Shows a gust as four curved lines that sweep forward one after another, over two particle bursts
 * and a sound. Build puts the component and its lines on the root and the particles on a raised
 * child, which it also hands to the effect controller. Activation stores the start time, and each
 * late update repaints. Paint works out every arc anew from the clock and the object's current
 * position and rotation, so only the start time carries over between frames.
 */
using Quendal.Abilities;

namespace Quendal.Content;

/// <summary>A gust leaves the hero: arcs of air run ahead, each wider than the last, with streaks among them and dust from the floor.</summary>
internal sealed class GustLook : Component
{
    private const int Arcs = 4, Joints = 10;

    /// <summary>Degrees to either side, and the metres from him at which an arc begins and ends.</summary>
    private const float Aside = 42, From = 0.8f, To = 5.6f;

    /// <summary>Seconds that an arc runs, and from one to the next.</summary>
    private const float Flight = 0.3f, Apart = 0.06f;

    private const float Height = 0.7f, Width = 0.34f;

    private static readonly Color Air = "#c8f6ff", Blade = "#39c4ff";

    private readonly Polyline[] _arcs =
        [.. Enumerable.Range(0, Arcs).Select(static _ => new Polyline { Flat = false, Add = 0.5f })];

    private float _since;

    public static SceneObject Build()
    {
        var look = new GustLook();
        var air = new SceneObject
        {
            LocalPosition = new Vector3(0, Height, 0),
            Components =
            {
                new Particles
                {
                    Burst = 34, Radius = 0.4f, Direction = Vector3.UnitZ, Spread = 0.6f, Level = true, Speed = (13, 22), Drag = 3.5f, Life = (0.2f, 0.42f),
                    Size = (0.05f, 0.09f), Streak = 0.07f, Color = Air, EndColor = Blade.Fade(0), Pull = default,
                },
                new Particles
                {
                    Burst = 16, Radius = 0.5f, Direction = Vector3.UnitZ, Spread = 0.6f, Level = true, Speed = (8, 15), Drag = 4, Life = (0.4f, 0.7f),
                    Size = (0.3f, 0.5f), EndSize = 2, Shape = EffectShape.Puff, Color = "#e4f2f890", EndColor = "#e4f2f800", Add = 0.1f, Spin = 90,
                    Pull = new Vector3(0, 1, 0),
                },
            },
        };
        return new SceneObject
        {
            Components =
            {
                new SceneObjectVFXController { _sceneObject = air, _lifetime = 0.9f }, look, look._arcs,
                new SoundSource { Output = Mixer.Main.Sound, Clip = Sounds.Gust, PlaysWhenActive = true, InScene = true },
            },
            Children = { air },
        };
    }

    protected override void WhenActive()
    {
        _since = Clock.Time;
        // Sets the arcs at once, so that none keeps its state from an earlier run until the next
        // late update.
        Paint();
    }

    protected override void EachFrameLate() => Paint();

    private void Paint()
    {
        // Ten segments need eleven points. The buffer is taken once, outside the loop, since stack
        // memory is freed only on return.
        Span<Vector3> points = stackalloc Vector3[Joints + 1];
        for (var i = 0; i < Arcs; i++)
        {
            var arc = _arcs[i];
            // At 0.1 s arc 0 is at 0.33, arc 1 at 0.13, and arc 2, at -0.07, is still off. The
            // last ends at 0.48 s.
            var share = (Clock.Time - _since - i * Apart) / Flight;
            arc.On = share is >= 0 and < 1;
            if (!arc.On)
                continue;
            // Fast at first, then slowing: halfway through its time an arc is already 4.4 m out.
            var radius = float.Lerp(From, To, 1 - (1 - share) * (1 - share));
            // Joint 0 lies at -42 degrees, joint 5 straight ahead, joint 10 at 42.
            for (var joint = 0; joint <= Joints; joint++)
                points[joint] = Object.Position + Vector3.UnitY * Height
                    + Vector3.Transform(Vector3.UnitZ * radius, Object.Rotation * Turn.ByYaw(Aside * (2f * joint / Joints - 1)));
            arc.Set(points);
            arc.Width = Width * (1 - 0.5f * share);
            arc.Color = Air.Mix(Blade, share).Fade(0.9f * (1 - share * share));
        }
    }
}
