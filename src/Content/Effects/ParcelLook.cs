using Quendal.Abilities;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// A lit bomb over whoever has it, with the seconds that are left. As long as that is the hero an arc leads from it to the nearest creature, which stands in a
/// ring: it wants to be there. Round a creature a fuse burns away, as far off as it will strike the others. It is no red: there is no place to leave.
/// </summary>
internal sealed class ParcelLook : Component
{
    /// <summary>How large it is.</summary>
    private const float Size = 1.4f;

    /// <summary>The pieces of the fuse.</summary>
    private const int Joints = 48;

    /// <summary>How high the arc rises, how high over the creature's feet it ends, and the size of the arrow there, in metres.</summary>
    private const float Rise = 0.9f, OverHead = 2.5f, Arrow = 0.4f;

    /// <summary>The radius of the light in which the hero stands who has it.</summary>
    private const float Own = 1.1f;

    private static readonly Color Hot = "#ffb02a", Ash = "#141a2eb0", Marked = Hud.Golden;

    private readonly SceneObject _thing = new()
    {
        Name = "Thing",
        Components =
        {
            new Model(PropModels.LitBomb) { CastsShadow = false, Material = new Material { Outline = "#ffb02ad0" } },
            new Spin { Speed = new Vector3(0, 120, 0) },
        },
    };

    private readonly SceneObject _seconds = new() { Name = "Seconds" };
    private readonly WorldLabel _count = new() { Font = Fonts.Damage(72, "#ffb02a"), Height = 1.1f };
    private readonly SceneObject _end = Fire(1.2f);
    private readonly GroundMark _ash = new() { Shape = EffectShape.Ring, Order = 2, Color = Ash, EndsAtWalls = true };
    private readonly GroundMark _glow = new() { Shape = EffectShape.Disc, Order = 1, Add = 0.35f, EndsAtWalls = true };
    private readonly Polyline _fuse = new() { Width = 0.22f, IsCurve = true, Contour = Ash, Color = Hot };
    private readonly Polyline _arrow = new() { Width = 0.24f, IsCurve = true, Contour = Ash, Color = Marked };
    private readonly SceneObject _target = new()
    {
        Name = "Target",
        Components = { new GroundMark { Shape = EffectShape.Ring, Color = Marked, Order = 4, Add = 0.5f, Radius = 0.85f } },
    };

    private readonly SceneObject _ring;
    private readonly SceneObject _burst = new()
    {
        Name = "Burst",
        Components = { Bursts.Blast("#ff8a2a", 2), Bursts.Wave("#ffd08a", 2.9f), Bursts.Flash("#fff0d0", 3, 0.2f) },
    };

    private readonly SceneObject _cheer = new()
    {
        Name = "Cheer",
        Components = { Bursts.Stars("#ffe08a", 26), Bursts.Wave("#ffe08a", 4.5f), Bursts.Shafts("#ffe08a", 0.5f) },
    };

    private readonly SoundSource _hiss = new() { InScene = true, Clip = Sounds.ParcelFuse }, _voice = new() { InScene = true };

    private Parcel _parcel = null!;

    private ParcelLook() => _ring = new SceneObject { Name = "Ring", Components = { _ash, _glow } };

    public static SceneObject Build()
    {
        var (look, parcel) = (new ParcelLook(), new Parcel());
        look._parcel = parcel;
        (parcel.PassedOn, parcel.Ended) = (look.PassOn, look.End);
        var spark = Fire(1);
        spark.LocalPosition = new Vector3(0, 0.62f, 0);
        look._thing.Children.Add(spark);
        look._seconds.Components.Add(look._count);
        return new SceneObject
        {
            Components = { parcel, look, look._hiss, look._voice, look._fuse, look._arrow },
            Children = { look._thing, look._seconds, look._end, look._ring, look._burst, look._cheer, look._target },
        };
    }

    protected override void WhenActive()
    {
        (_burst.Active, _cheer.Active) = (false, false);
        _hiss.Stop();
        Paint();
    }

    protected override void EachFrameLate() => Paint();

    private void PassOn()
    {
        _cheer.Position = _parcel.Place;
        _cheer.Active = true;
        _voice.PlayOnce(Sounds.ParcelReturned);
    }

    private void End()
    {
        _hiss.Stop();
        _burst.Position = _parcel.Place + Vector3.UnitY * 0.7f;
        _burst.Active = true;
        _voice.PlayOnce(Sounds.Explosion);
        if (CameraShake.IsCreated)
            CameraShake.Instance.Shake(_parcel.IsPassedOn ? 1.6f : 1);
    }

    private void Paint()
    {
        var (isOn, hurry) = (_parcel.Since < 0, _parcel.Progress * _parcel.Progress);
        var pulse = MathF.Sin(Clock.Time * (8 + 30 * hurry));
        _thing.Active = isOn;
        _thing.LocalScale = new Vector3(Size + (0.08f + 0.2f * hurry) * pulse);
        _seconds.Active = isOn && _parcel.Carrier is not null;
        _end.Active = isOn && _parcel.IsPassedOn;
        _ring.Active = _seconds.Active;
        _target.Active = _arrow.On = _seconds.Active && !_parcel.IsPassedOn && _parcel.Nearest.OrNull() is not null;
        _fuse.On = _end.Active || _arrow.On;
        if (!_seconds.Active)
            return;
        if (!_hiss.IsPlaying)
            _hiss.Play();
        if (_arrow.On)
            Point(_target.Position = _parcel.Nearest!.Object.Position with { Y = 0 });
        _seconds.Position = _thing.Position + Vector3.UnitX; // over it, it would leave the picture at the far wall
        _count.Text = $"{MathF.Ceiling(_parcel.Remaining)}";
        var feet = _parcel.Place with { Y = 0 };
        _ring.Position = feet;
        _ash.Radius = _glow.Radius = _parcel.IsPassedOn ? _parcel.Range : Own;
        _glow.Color = Marked.Fade((_parcel.IsPassedOn ? 0.1f : 0.5f) + 0.3f * hurry * (1 + pulse) / 2);
        if (_parcel.IsPassedOn)
            LayFuse(feet);
    }

    /// <summary>It burns away clockwise, from the far side on.</summary>
    private void LayFuse(Vector3 feet)
    {
        Span<Vector3> points = stackalloc Vector3[Joints + 1];
        for (var i = 0; i <= Joints; i++)
            points[i] = feet + Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(360 * float.Lerp(_parcel.Progress, 1, (float)i / Joints))) * _parcel.Range;
        _fuse.Set(points);
        _end.Position = points[0] + Vector3.UnitY * 0.1f;
    }

    private void Point(Vector3 goal)
    {
        var (from, to) = (_thing.Position, goal + OverHead * Vector3.UnitY);
        Span<Vector3> points = stackalloc Vector3[Joints + 1];
        for (var i = 0; i <= Joints; i++)
            points[i] = At((float)i / Joints);
        _fuse.Set(points);
        _arrow.Set([to + new Vector3(-Arrow, Arrow, 0), to, to + new Vector3(Arrow, Arrow, 0)]);

        Vector3 At(float share) => Vector3.Lerp(from, to, share) + Rise * MathF.Sin(MathF.PI * share) * Vector3.UnitY;
    }

    private static SceneObject Fire(float size) => new()
    {
        Name = "Fire",
        Components =
        {
            new Halo { Color = "#ffc05a", Size = 0.8f * size, Pulse = 0.25f },
            new Particles
            {
                Loop = true, Rate = 34, Radius = 0.08f, Speed = (0.5f, 1.6f), Direction = Vector3.UnitY, Spread = 0.6f, Life = (0.25f, 0.5f),
                Size = (0.16f * size, 0.3f * size), EndSize = 0.3f, Shape = EffectShape.Flame, Tilt = 20, Color = "#ffd86a", EndColor = "#ff4a1c00", Add = 0.5f,
                Pull = new Vector3(0, 2, 0), Most = 32,
            },
        },
    };
}
