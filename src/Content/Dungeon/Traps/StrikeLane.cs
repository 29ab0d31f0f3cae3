using Quendal.Dungeon;
using static Quendal.Content.TrapParts;

namespace Quendal.Content;

/// <summary>A striped lane along its object's forward that lights up, and then strikes whoever stands in it with light or breath.</summary>
internal sealed class StrikeLane
{
    /// <summary>How much of it is seen at first, and how high above the floor what strikes there flies.</summary>
    private const float Faint = 0.5f, Height = 0.8f;

    /// <summary>The trigger is this much narrower than the mark, so that it meets the hero's body only when his feet are inside.</summary>
    private const float Body = 0.6f;

    private readonly float _length;
    private readonly Color _light;
    private readonly Polyline _lane, _beam;
    private readonly BoxCollider _trigger;
    private readonly SceneObject _warning;

    public StrikeLane(float width, float length, Color light)
    {
        (_length, _light) = (length, light);
        _lane = new Polyline { Width = width, EndsAtWalls = true };
        _beam = new Polyline { Width = width, Flat = false, Add = 1, Color = light.Fade(0), EndColor = light.Fade(0) };
        _trigger = new BoxCollider
        {
            IsTrigger = true,
            Enabled = false,
            Size = new Vector3(width - Body, 2, length),
            Centre = new Vector3(0, 0.5f, length / 2),
        };
        _warning = Mark(_lane);
        _warning.Get<TrapMark>()!.IsSeenFromAfar = true;
        Object = new SceneObject { Name = "Lane", Components = { _beam }, Children = { _warning, Edge(_trigger) } };
    }

    public SceneObject Object { get; }

    /// <param name="share">Of the time until it strikes.</param>
    public void Swell(float share)
    {
        _warning.Active = true;
        _lane.Set([Object.Position, Object.Position + Object.Forward * _length]);
        _lane.Color = Danger.Fade(float.Lerp(Faint, 1, share));
    }

    public void Strike()
    {
        var start = Object.Position + Vector3.UnitY * Height;
        _beam.Set([start, start + Object.Forward * _length]);
        _trigger.Enabled = true;
    }

    /// <param name="share">Of the time in which it strikes.</param>
    public void Fade(float share) => (_beam.Color, _beam.EndColor) = (_light.Fade(1 - share), _light.Fade(0.4f * (1 - share)));

    public void Rest()
    {
        _warning.Active = _trigger.Enabled = false;
        Fade(1);
    }
}
