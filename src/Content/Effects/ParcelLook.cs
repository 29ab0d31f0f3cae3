using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// A burning parcel over the hero, and a ring that goes with him and fills. Neither is red: it is no place to leave. Whoever would be struck now wears the same
/// green, and the ring is bright as long as there is somebody.
/// </summary>
internal sealed class ParcelLook : Component
{
    /// <summary>So many are marked at once; no more creatures stand in a room.</summary>
    private const int MostTargets = 8;

    private static readonly Color Green = "#8dff3a", Lonely = "#4fae20";

    private readonly SceneObject _thing = new()
    {
        Name = "Thing",
        Components = { new Model(PropModels.Parcel) { CastsShadow = false }, new Spin { Speed = new Vector3(0, 120, 0) } },
    };

    private readonly SceneObject _fuse = new()
    {
        Name = "Fuse",
        LocalPosition = new Vector3(0, 0.52f, 0),
        Components =
        {
            new Halo { Color = "#b8ff5a", Size = 0.7f, Pulse = 0.25f },
            new Particles
            {
                Loop = true, Rate = 34, Radius = 0.08f, Speed = (0.5f, 1.6f), Direction = Vector3.UnitY, Spread = 0.6f, Life = (0.25f, 0.5f),
                Size = (0.14f, 0.26f), EndSize = 0.3f, Shape = EffectShape.Flame, Tilt = 20, Color = "#d8ff7a", EndColor = "#2f9a1c00", Add = 0.5f,
                Pull = new Vector3(0, 2, 0), Most = 32,
            },
        },
    };

    private readonly GroundMark _rim = new() { Shape = EffectShape.Ring, Order = 3, Add = 0.4f, EndsAtWalls = true };
    private readonly GroundMark _fill = new() { Shape = EffectShape.Disc, Order = 2, Add = 0.25f, EndsAtWalls = true };
    private readonly SceneObject[] _targets = [.. Enumerable.Range(0, MostTargets).Select(_ => Target())];
    private readonly SceneObject _ring;
    private readonly SceneObject _burst = new()
    {
        Name = "Burst",
        Components = { Bursts.Blast("#8dff3a", 1.6f), Bursts.Wave("#d8ff7a", 2.6f), Bursts.Flash("#f4ffd8", 3, 0.2f) },
    };

    private readonly SceneObject _cheer = new()
    {
        Name = "Cheer",
        Components = { Bursts.Stars("#ffe08a", 26), Bursts.Wave("#ffe08a", 4.5f), Bursts.Shafts("#d8ff7a", 0.5f) },
    };

    private readonly SoundSource _hiss = new() { InScene = true, Clip = Sounds.ParcelFuse }, _voice = new() { InScene = true };

    private Parcel _parcel = null!;

    private ParcelLook() => _ring = new SceneObject { Name = "Ring", Components = { _rim, _fill } };

    public static SceneObject Build()
    {
        var (look, parcel) = (new ParcelLook(), new Parcel());
        look._parcel = parcel;
        parcel.Ended = look.End;
        look._thing.Children.Add(look._fuse);
        return new SceneObject
        {
            Components = { parcel, look, look._hiss, look._voice },
            Children = { look._thing, look._ring, look._burst, look._cheer, look._targets },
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
        _thing.LocalScale = new Vector3(1 + (0.08f + 0.2f * hurry) * MathF.Sin(Clock.Time * (8 + 30 * hurry)));
        _ring.Active = isOn && carrier is not null;
        for (var i = 0; i < MostTargets; i++)
            _targets[i].Active = isOn && carrier is not null && i < _parcel.Targets.Count;
        if (!isOn || carrier is null)
            return;
        if (!_hiss.IsPlaying)
            _hiss.Play();
        var hasTargets = _parcel.Targets.Count > 0;
        _ring.Position = carrier.Object.Position with { Y = 0 };
        _rim.Radius = _parcel.Range;
        _rim.Color = hasTargets ? Green : Lonely;
        _fill.Radius = _parcel.Range * _parcel.Progress;
        _fill.Color = Green.Fade(hasTargets ? 0.5f : 0.28f);
        for (var i = 0; i < Math.Min(MostTargets, _parcel.Targets.Count); i++)
            _targets[i].Position = _parcel.Targets[i].Object.Position with { Y = 0 };
    }

    /// <summary>A ring at somebody's feet, and a sign over him.</summary>
    private static SceneObject Target() => new()
    {
        Name = "Target",
        Components = { new GroundMark { Shape = EffectShape.Ring, Color = Green, Order = 4, Add = 0.5f, Radius = 0.75f } },
        Children = { new SceneObject { LocalPosition = new Vector3(0, 2.5f, 0), Components = { new WorldSprite { Sprite = Icons.Target, Height = 0.62f } } } },
    };
}
