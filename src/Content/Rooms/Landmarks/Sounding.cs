using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>A bell or strings that stand still until the hero runs by: then they sound, and swing for a moment.</summary>
internal sealed class Sounding : Component
{
    /// <summary>Metres from its foot within which it hears him, and those by which he has to leave before it sounds again.</summary>
    private const float Reach = 4.5f, Away = 1.5f;

    /// <summary>Seconds in which it comes to rest, and how much of its swing is left with each second.</summary>
    private const float Length = 3, Left = 0.25f;

    private SoundController _voice = null!;
    private SceneObject? _hero;
    private float _start = -Length;
    private bool _isNear;

    /// <summary>Degrees by which it swings.</summary>
    public required float Swing { get; init; }

    /// <summary>How often it swings in a second.</summary>
    public required float Rate { get; init; }

    /// <param name="part">What swings, about its own origin.</param>
    /// <param name="at">Where that hangs, from the foot of what bears it.</param>
    public static SceneObject Build(Figure part, Vector3 at, SoundClip clip, float swing, float rate)
    {
        var voice = RoomSounds.Only(clip);
        return new SceneObject
        {
            Position = at,
            Rotation = Turn.ByYaw(180),
            Components = { new Sounding { Swing = swing, Rate = rate, _voice = voice }, voice, voice._audioSource },
            Children = { new SceneObject { Components = { new Model(part) } } },
        };
    }

    protected override void EachFrame()
    {
        _hero ??= World.First<PlayerCharacter>()?.Object;
        if (_hero is null)
            return;
        var away = ((_hero.Position - Object.Position) with { Y = 0 }).Length();
        if (away < Reach && !_isNear)
        {
            _start = Clock.Time;
            _voice.Play(0);
        }

        _isNear = away < (_isNear ? Reach + Away : Reach);
        if (Clock.Time - _start is var gone && gone < Length)
            Object.Children[0].LocalRotation = Quaternion.CreateFromAxisAngle(
                Vector3.UnitZ, float.DegreesToRadians(Swing) * MathF.Pow(Left, gone) * (1 - gone / Length) * MathF.Sin(gone * Rate * MathF.Tau));
    }
}
