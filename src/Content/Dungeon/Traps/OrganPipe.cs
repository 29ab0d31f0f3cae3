using Quendal.Dungeon;
using static Quendal.Content.TrapParts;

namespace Quendal.Content;

/// <summary>One note of the organ: a lane before it that lights up, and is then blown through.</summary>
internal sealed class OrganPipe
{
    /// <summary>From the pipes over the water to the middle of the hall: whoever stands in the entrance hears it only.</summary>
    private const float Reach = 8, FromMiddle = 1.5f, Width = 1.5f;

    /// <summary>How much of its lane is seen at first.</summary>
    private const float Faint = 0.6f;

    /// <summary>The box in front of a pipe in which it strikes.</summary>
    public static readonly Vector3 Size = new(Width - 0.6f, 2, Reach);

    private static readonly Color Gold = "#ffd27a";

    private readonly Polyline _lane = new() { Width = Width };
    private readonly Halo _glow = new() { Size = 1.7f };
    private readonly SceneObject _warning;

    private readonly Particles _wind = new()
    {
        PlaysAtOnce = false,
        Duration = 0.25f,
        Rate = 130,
        Most = 60,
        Radius = 0.45f,
        Shape = EffectShape.Ring,
        Direction = Vector3.UnitZ,
        Spread = 0.05f,
        Speed = (13, 17),
        Drag = 0.3f,
        Life = (0.3f, 0.42f),
        Size = (0.2f, 0.34f),
        EndSize = 2.6f,
        Color = "#fff0c0e0",
        EndColor = "#ffc46a00",
        Add = 0.7f,
        Pull = default,
    };

    /// <param name="aside">Metres from the organ's middle, to its right.</param>
    public OrganPipe(float aside)
    {
        _warning = Mark(_lane);
        _warning.Get<TrapMark>()!.IsSeenFromAfar = true;
        _warning.Children.Add(new SceneObject { Position = new Vector3(0, 3.2f, -1), Components = { _glow } });
        Lane = new SceneObject
        {
            Name = "Lane",
            Position = new Vector3(aside, 0, FromMiddle),
            Children = { _warning, new SceneObject { Position = new Vector3(0, 0.9f, 0), Components = { _wind } } },
        };
    }

    public SceneObject Lane { get; }

    /// <param name="share">Of the time until it blows.</param>
    public void Swell(float share)
    {
        _warning.Active = true;
        _lane.Set([Lane.Position, Lane.Position + Lane.Forward * Reach]);
        (_lane.Color, _glow.Color) = (Danger.Fade(float.Lerp(Faint, 1, share)), Gold.Fade(0.7f * share));
    }

    /// <param name="edge">The one that strikes in all lanes, one after the other.</param>
    public void Blow(SceneObject edge)
    {
        edge.LocalPosition = Lane.LocalPosition;
        _wind.Play();
    }

    public void Rest() => _warning.Active = false;
}
