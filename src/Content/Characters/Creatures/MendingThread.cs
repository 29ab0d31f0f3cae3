using Quendal.Abilities;

namespace Quendal.Content;

/// <summary>What leads from a mender to the one he heals: a thread of green light, or in the court a song, along whose lines notes run.</summary>
internal sealed class MendingThread : Component
{
    private const int Joints = 12;

    /// <summary>Metres by which it swings, and above the floor at which it arrives.</summary>
    private const float Sway = 0.1f, Chest = 0.7f;

    /// <summary>Metres from line to line of a song, and the share of its way that a note runs in a second.</summary>
    private const float Apart = 0.13f, Pace = 0.35f;

    private const int Notes = 5;

    /// <summary>So many rise at his sides at a time, over so many metres; how large they are, and the share of their way in a second.</summary>
    private const int Crosses = 3;

    private const float Rise = 1.3f, Size = 0.8f, Speed = 0.7f;

    private static readonly Color Green = "#3dff8e", White = "#eafff0";

    private readonly Vector3[] _points = new Vector3[Joints + 1];
    private readonly SoundSource _voice = FighterParts.Source();
    private readonly SceneObject _healed = new()
    {
        Name = "Healed",
        Active = false,
        Components =
        {
            new GroundMark { Shape = EffectShape.Ring, Color = Green, Radius = 0.65f, Add = 0.5f },
        },
        Children =
        {
            Enumerable.Range(0, Crosses).Select(static _ =>
                new SceneObject { Name = "Cross", Components = { new WorldSprite { Sprite = Icons.Plus, Nearer = 2 } } }),
        },
    };

    /// <summary>Each with the metres by which it lies beside the middle.</summary>
    private (Polyline Line, float Aside)[] _lines = [(Line(0.26f, Green.Fade(0.75f)), 0), (Line(0.08f, White), 0)];

    private SceneObject[] _notes = [];
    private SoundEffect _sound = Sounds.RoleMend;
    private Mender _mender = null!;
    private Halo _light = null!;
    private bool _wasThere;

    /// <param name="light">At his emblem: it goes out while he heals nobody.</param>
    public static SceneObject On(Mender mender, Halo light, bool isSung)
    {
        var look = new MendingThread { _mender = mender, _light = light };
        if (isSung)
        {
            look._lines = [.. Enumerable.Range(-2, 5).Select(static i => (Line(0.05f, White), i * Apart))];
            look._notes = [.. Enumerable.Range(0, Notes).Select(static _ => new SceneObject
            {
                Name = "Note", Active = false, Components = { new Model(CreatureModels.Note) { CastsShadow = false } },
            })];
            look._sound = Sounds.RoleSing;
        }

        mender.OnTorn += () => look._voice.PlayOnce(Sounds.LineTears);
        return new SceneObject
        {
            Components = { mender, look, look._lines.Select(static one => one.Line).ToArray(), look._voice },
            Children = { mender._emblem!, look._healed, look._notes },
        };
    }

    protected override void EachFrame()
    {
        var patient = _mender.Patient.OrNull();
        _light.Enabled = _mender.IsUp;
        foreach (var (line, _) in _lines)
            line.On = patient is not null;
        foreach (var note in _notes)
            note.Active = patient is not null;
        var isThere = patient is not null && _mender.Grown >= 1;
        if (isThere && !_wasThere)
            _voice.PlayOnce(_sound);
        _healed.Active = _wasThere = isThere;
        if (patient is null)
            return;
        _healed.Position = patient.Object.Position;
        LetCrossesRise();
        var (from, to) = (_light.Object.Position, patient.Object.Position + Vector3.UnitY * Chest);
        var side = Turn.Unit(Vector3.Cross(to - from, Vector3.UnitY));
        foreach (var (line, aside) in _lines)
        {
            for (var i = 0; i <= Joints; i++)
                _points[i] = At(_mender.Grown * i / Joints, aside);
            line.Set(_points);
        }

        for (var i = 0; i < _notes.Length; i++)
            (_notes[i].Position, _notes[i].Rotation) =
                (At(_mender.Grown * ((Clock.Time * Pace + (float)i / Notes) % 1), (i * 2 % Notes - 2) * Apart), Quaternion.Identity);

        Vector3 At(float share, float aside) =>
            Vector3.Lerp(from, to, share) + side * (aside + Sway * MathF.Sin(MathF.PI * share) * MathF.Sin(9 * share - 8 * Clock.Time));
    }

    /// <summary>In front of all bodies: what the thread does is seen on whom it meets.</summary>
    private void LetCrossesRise()
    {
        foreach (var (i, cross) in _healed.Children.Index())
        {
            var share = (Clock.Time * Speed + (float)i / Crosses) % 1;
            cross.LocalPosition = new Vector3(0.6f * (i - 1), 1 + Rise * share, 0);
            var sign = cross.Get<WorldSprite>()!;
            (sign.Height, sign.Color) = (Size * Math.Min(4 * share, 1), Green.Fade(Math.Min(3 * (1 - share), 1)));
        }
    }

    private static Polyline Line(float width, Color colour) => new() { Flat = false, On = false, Width = width, Color = colour, Add = 0.7f };
}
