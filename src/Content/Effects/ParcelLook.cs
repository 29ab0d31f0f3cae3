using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// A lit bomb over the hero with the seconds that are left, and a fuse that burns away around him, as far off as it will strike. It is no red: there is no
/// place to leave. The sign of the bomb hangs over whoever would take it now: he has a ring at his feet, and the floor within the fuse glows. While nobody
/// would, it hangs over the nearest creature, to whom an arrow on the fuse leads.
/// </summary>
internal sealed class ParcelLook : Component
{
    /// <summary>So many are marked at once; no more creatures stand in a room.</summary>
    private const int MostTargets = 8;

    /// <summary>How large it is over the hero, and how far above the top of its target a sign hangs, in metres: an elite bears one of its own.</summary>
    private const float Size = 1.4f, Above = 0.5f, AboveElite = 1.7f;

    /// <summary>The pieces of the fuse.</summary>
    private const int Joints = 48;

    /// <summary>The width of the arrow, in metres.</summary>
    private const float Arrow = 0.85f;

    private static readonly Color Hot = "#ffb02a", Ash = "#141a2eb0", Marked = "#ffe45a";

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
    private readonly SceneObject[] _targets = [.. Enumerable.Range(0, MostTargets).Select(_ => Target())];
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
        parcel.Ended = look.End;
        var spark = Fire(1);
        spark.LocalPosition = new Vector3(0, 0.62f, 0);
        look._thing.Children.Add(spark);
        look._seconds.Components.Add(look._count);
        return new SceneObject
        {
            Components = { parcel, look, look._hiss, look._voice, look._fuse, look._arrow },
            Children = { look._thing, look._seconds, look._end, look._ring, look._burst, look._cheer, look._targets },
        };
    }

    protected override void WhenActive()
    {
        (_burst.Active, _cheer.Active) = (false, false);
        _hiss.Stop();
        Paint();
    }

    protected override void EachFrameLate() => Paint();

    private void End()
    {
        _hiss.Stop();
        var (isReturned, floor) = (_parcel.Targets.Count > 0, _parcel.Carrier!.Object.Position);
        _burst.Position = floor + Vector3.UnitY * 0.7f;
        _cheer.Position = floor;
        (_burst.Active, _cheer.Active) = (true, isReturned);
        _voice.PlayOnce(Sounds.Explosion);
        if (isReturned)
            _voice.PlayOnce(Sounds.ParcelReturned);
        if (CameraShake.IsCreated)
            CameraShake.Instance.Shake(isReturned ? 1.6f : 1);
    }

    private void Paint()
    {
        var (isOn, carrier, hurry) = (_parcel.Since < 0, _parcel.Carrier, _parcel.Progress * _parcel.Progress);
        _thing.Active = isOn;
        _thing.LocalScale = new Vector3(Size + (0.08f + 0.2f * hurry) * MathF.Sin(Clock.Time * (8 + 30 * hurry)));
        _ring.Active = _end.Active = _seconds.Active = _fuse.On = isOn && carrier is not null;
        _arrow.On = _fuse.On && _parcel is { Targets.Count: 0, Nearest: not null };
        for (var i = 0; i < MostTargets; i++)
            _targets[i].Active = _fuse.On && i < _parcel.Targets.Count || _arrow.On && i == 0;
        if (!_fuse.On)
            return;
        if (!_hiss.IsPlaying)
            _hiss.Play();
        var feet = carrier!.Object.Position with { Y = 0 };
        _ring.Position = feet;
        (_ash.Radius, _glow.Radius) = (_parcel.Range, _parcel.Range);
        _glow.Color = _parcel.Targets.Count == 0 ? Color.Clear : Marked.Fade(0.1f + 0.3f * hurry * (1 + MathF.Sin(Clock.Time * (8 + 30 * hurry))) / 2);
        _seconds.Position = _thing.Position + Vector3.UnitX; // over it, it would leave the picture at the far wall
        _count.Text = $"{MathF.Ceiling(_parcel.Remaining)}";
        LayFuse(feet);
        if (_arrow.On)
        {
            Point(feet, _parcel.Nearest!.Object.Position);
            Mark(_targets[0], _parcel.Nearest!, isStruck: false);
        }

        for (var i = 0; i < Math.Min(MostTargets, _parcel.Targets.Count); i++)
            Mark(_targets[i], _parcel.Targets[i], isStruck: true);
    }

    private static void Mark(SceneObject sign, EnemyCharacter one, bool isStruck)
    {
        sign.Get<GroundMark>()!.Enabled = isStruck;
        sign.Position = one.Object.Position with { Y = 0 };
        var top = one.Controller.GetModule<EnemyGraphicsModule>()?._top?.Position.Y ?? 2;
        sign.Children[0].LocalPosition = Vector3.UnitY * (top + (one.Quality >= CreatureQuality.Elite ? AboveElite : Above));
    }

    /// <summary>It burns away clockwise, from the far side of the hero on.</summary>
    private void LayFuse(Vector3 feet)
    {
        Span<Vector3> points = stackalloc Vector3[Joints + 1];
        for (var i = 0; i <= Joints; i++)
            points[i] = feet + Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(360 * float.Lerp(_parcel.Progress, 1, (float)i / Joints))) * _parcel.Range;
        _fuse.Set(points);
        _end.Position = points[0] + Vector3.UnitY * 0.1f;
    }

    private void Point(Vector3 feet, Vector3 goal)
    {
        var ahead = Turn.Unit((goal - feet) with { Y = 0 });
        var (side, rim) = (Vector3.Transform(ahead, Turn.ByYaw(90)) * (Arrow / 2), feet + ahead * (_parcel.Range + 0.3f + 0.15f * MathF.Sin(Clock.Time * 9)));
        _arrow.Set([rim + side, rim + ahead * (Arrow / 2), rim - side]);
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

    /// <summary>A ring at somebody's feet, and a sign over him.</summary>
    private static SceneObject Target() => new()
    {
        Name = "Target",
        Components = { new GroundMark { Shape = EffectShape.Ring, Color = Marked, Order = 4, Add = 0.5f, Radius = 0.85f } },
        Children = { new SceneObject { Components = { new WorldSprite { Sprite = Icons.Bomb, Height = 0.9f } } } },
    };
}
