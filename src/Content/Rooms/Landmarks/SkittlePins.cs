using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>Pins that still stand. They fall in a row before whoever runs into one, or shoots at them for want of anybody else.</summary>
internal sealed class SkittlePins : Component
{
    /// <summary>
    /// Metres from a pin at which the hero knocks it over, who may not get onto boards over a pit, and from their middle at which he can shoot at them.
    /// </summary>
    private const float Touch = 1.6f, Range = 9;

    /// <summary>The cosine of how far beside them he may aim.</summary>
    private const float Aim = 0.9f;

    /// <summary>Seconds in which a pin falls, and by which it does so later for each metre from the blow.</summary>
    private const float Fall = 0.35f, Later = 0.1f;

    /// <summary>Degrees by which it tips over, metres that it slides, and those from the floor to its middle when it lies.</summary>
    private const float Flat = 86, Slide = 0.35f, Thick = 0.2f;

    private readonly SoundController _voice = RoomSounds.Only(Sounds.Skittles);
    private readonly List<(SceneObject Pin, Vector3 Foot)> _pins;
    private SceneObject? _hero;
    private Vector3 _from, _way;
    private float? _hitAt;

    private SkittlePins(IEnumerable<(Figure Look, Vector3 Foot)> pins) =>
        _pins = [.. pins.Select(pin => (new SceneObject { Name = "Pin", Position = pin.Foot, Components = { new Model(pin.Look) } }, pin.Foot))];

    public static SceneObject Build(IEnumerable<(Figure Look, Vector3 Foot)> all)
    {
        var pins = new SkittlePins(all);
        return new SceneObject
        {
            Name = "Pins",
            Components = { pins, pins._voice, pins._voice._audioSource },
            Children = { pins._pins.Select(pin => pin.Pin) },
        };
    }

    /// <summary>Those at which somebody aims who shoots that way; null for none.</summary>
    public static SkittlePins? Before(Vector3 place, Vector3 ahead) => World.All<SkittlePins>().Find(pins =>
        pins._hitAt is null && (pins.Object.Position - place) with { Y = 0 } is var way && way.Length() < Range && Vector3.Dot(Turn.Unit(way), ahead) > Aim);

    public void Hit(Vector3 from, Vector3 way)
    {
        (_from, _way, _hitAt) = (from, Turn.Unit(way with { Y = 0 }), Clock.Time);
        _voice.Play(0);
    }

    protected override void EachFrame()
    {
        _hero ??= World.First<PlayerCharacter>()?.Object;
        if (_hitAt is { } start)
            Enabled = !Tip(Clock.Time - start);
        else if (_hero is not null && _pins.Exists(pin => Way(pin.Pin).Length() < Touch))
            Hit(_hero.Position, Way(_pins.MinBy(pin => Way(pin.Pin).Length()).Pin));

        Vector3 Way(SceneObject pin) => (pin.Position - _hero.Position) with { Y = 0 };
    }

    /// <returns>Whether all of them lie.</returns>
    private bool Tip(float seconds)
    {
        var axis = Vector3.Cross(Vector3.UnitY, _way);
        var areDown = true;
        foreach (var (pin, foot) in _pins)
        {
            var share = Math.Clamp((seconds - Later * Vector3.Distance(Object.Position + foot, _from)) / Fall, 0, 1);
            share *= share;
            pin.LocalPosition = foot + share * (Slide * _way + Thick * Vector3.UnitY);
            pin.LocalRotation = Quaternion.CreateFromAxisAngle(axis, float.DegreesToRadians(Flat * share));
            areDown &= share >= 1;
        }

        return areDown;
    }
}
