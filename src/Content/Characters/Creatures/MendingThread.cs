using Quendal.Abilities;

namespace Quendal.Content;

/// <summary>A thread of green light leads from a mender to the one he heals, and small lights run along it.</summary>
internal sealed class MendingThread : Component
{
    private const int Joints = 12;

    /// <summary>Metres by which it swings, and above the floor at which it arrives.</summary>
    private const float Sway = 0.1f, Chest = 0.7f;

    private static readonly Color Green = "#3dff8e", White = "#eafff0";

    private readonly Polyline _thread = Line(0.26f, Green.Fade(0.75f)), _core = Line(0.08f, White);
    private readonly Vector3[] _points = new Vector3[Joints + 1];
    private readonly SoundSource _voice = FighterParts.Source();
    private readonly SceneObject _healed = new()
    {
        Name = "Healed",
        Active = false,
        Components =
        {
            new GroundMark { Shape = EffectShape.Ring, Color = Green, Radius = 0.65f, Add = 0.5f },
            new Particles
            {
                Loop = true, Rate = 14, Radius = 0.4f, Shape = EffectShape.Spark, Color = White, EndColor = Green.Fade(0), Speed = (0.6f, 1.3f),
                Direction = Vector3.UnitY, Life = (0.4f, 0.8f), Size = (0.1f, 0.2f), Pull = default,
            },
        },
    };

    private Mender _mender = null!;
    private Halo _light = null!;
    private bool _wasThere;

    /// <param name="light">In his crook: it goes out while he heals nobody.</param>
    public static SceneObject On(Mender mender, Halo light)
    {
        var look = new MendingThread { _mender = mender, _light = light };
        mender.OnTorn += () => look._voice.PlayOnce(Sounds.LineTears);
        return new SceneObject { Components = { mender, look, look._thread, look._core, look._voice }, Children = { mender._emblem!, look._healed } };
    }

    protected override void EachFrame()
    {
        var patient = _mender.Patient.OrNull();
        _light.Enabled = _mender.IsUp;
        _thread.On = _core.On = patient is not null;
        var isThere = patient is not null && _mender.Grown >= 1;
        if (isThere && !_wasThere)
            _voice.PlayOnce(Sounds.RoleMend);
        _healed.Active = _wasThere = isThere;
        if (patient is null)
            return;
        _healed.Position = patient.Object.Position;
        var (from, to) = (_light.Object.Position, patient.Object.Position + Vector3.UnitY * Chest);
        var aside = Turn.Unit(Vector3.Cross(to - from, Vector3.UnitY));
        for (var i = 0; i <= Joints; i++)
        {
            var share = _mender.Grown * i / Joints;
            var sway = Sway * MathF.Sin(MathF.PI * share) * MathF.Sin(9 * share - 8 * Clock.Time);
            _points[i] = Vector3.Lerp(from, to, share) + aside * sway;
        }

        _thread.Set(_points);
        _core.Set(_points);
    }

    private static Polyline Line(float width, Color colour) => new() { Flat = false, On = false, Width = width, Color = colour, Add = 0.7f };
}
