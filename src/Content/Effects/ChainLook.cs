using Quendal.Abilities;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// A chain of light swings from one fighter to the other. Fire runs along it towards the one it holds, and draws it tight: when it arrives, it strikes. Torn,
/// both ends fly back. The nearer it is to that, the thinner and brighter it is, and the more it trembles. Arrows lead to a ring where it tears.
/// </summary>
internal sealed class ChainLook : Component
{
    private const int Joints = 12, MostLinks = 26;

    /// <summary>Metres from one link to the next.</summary>
    private const float Apart = 0.42f;

    /// <summary>Metres above the feet of the one who throws it, and of the one it holds.</summary>
    private const float Eye = 1.35f, Waist = 0.75f;

    /// <summary>Metres by which a slack chain sags, and swings to either side; a tight one only trembles.</summary>
    private const float Sag = 0.6f, Sway = 0.3f, Tremble = 0.07f;

    /// <summary>The width of its light, how much of that and of its links goes as it is about to tear, and how much more it trembles then.</summary>
    private const float Width = 0.9f, Thinner = 0.6f, Wilder = 3;

    /// <summary>Seconds in which the ends of a torn one fly back, and in which one that has struck fades.</summary>
    private const float FliesBack = 0.3f, Fades = 0.16f;

    /// <summary>Metres from the one it holds at which the arrows begin.</summary>
    private const float Ahead = 0.8f;

    private static readonly Color Cool = "#a45cff", Burning = "#ff3a1c", Goal = Hud.Golden;

    private static readonly Quaternion OnEdge = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 2);

    private readonly Polyline _ahead = Light(), _burnt = Light();
    private readonly ArrowRow _way = new() { Color = Goal };
    private readonly SceneObject _shelter;
    private readonly Vector3[] _points = new Vector3[Joints + 1];
    private readonly SceneObject[] _links = [.. Enumerable.Range(0, MostLinks).Select(_ => Link())];
    private readonly SceneObject _cuff = Link();
    private readonly SceneObject _fire = new()
    {
        Name = "Fire",
        Components =
        {
            new Halo { Color = "#ffb04a", Size = 1.1f, Pulse = 0.2f },
            new Particles
            {
                Loop = true, Rate = 70, Radius = 0.1f, Speed = (1, 3), Life = (0.2f, 0.4f), Size = (0.1f, 0.2f), EndSize = 0.2f, Shape = EffectShape.Flame,
                Color = "#ffe8a8", EndColor = "#ff3a1c00", Add = 0.7f, Spin = 300, Most = 40,
            },
        },
    };

    private readonly SceneObject _tear = new()
    {
        Name = "Tear",
        Components = { Bursts.Stars("#ffe08a", 16), Bursts.Smash("#ff9ae0"), Bursts.Chips(10), Bursts.Flash("#fff4d8", 2.4f, 0.18f) },
    };

    private readonly SoundSource _hum = new() { InScene = true, Clip = Sounds.LineHum }, _voice = new() { InScene = true };

    private Chain _chain = null!;

    private ChainLook() => _shelter = new SceneObject
    {
        Name = "Shelter",
        Components =
        {
            _way,
            new GroundMark { Shape = EffectShape.Disc, Color = Goal.Fade(0.3f), Radius = Chain.Ring, Add = 0.3f, Order = 3, IsGoal = true },
            new GroundMark { Shape = EffectShape.Ring, Color = Goal, Radius = Chain.Ring, Add = 0.1f, Order = 4, OverBodies = true, IsGoal = true },
        },
    };

    private Vector3 From => _chain.From + Vector3.UnitY * Eye;

    private Vector3 To => _chain.To + Vector3.UnitY * Waist;

    public static SceneObject Build()
    {
        var (look, chain) = (new ChainLook(), new Chain());
        look._chain = chain;
        chain.Ended = look.End;
        return new SceneObject
        {
            Components = { chain, look, look._ahead, look._burnt, look._hum, look._voice },
            Children = { look._links, look._cuff, look._fire, look._tear, look._shelter },
        };
    }

    protected override void WhenActive()
    {
        _tear.Active = false;
        _hum.Play();
        Paint();
    }

    protected override void EachFrameLate() => Paint();

    private void End()
    {
        _hum.Stop();
        if (!_chain.IsTorn)
            return;
        _tear.Position = At(_chain.TornAt);
        _tear.Active = true;
        _voice.PlayOnce(Sounds.LineTears);
        if (CameraShake.IsCreated)
            CameraShake.Instance.Shake(0.7f);
    }

    private void Paint()
    {
        var (since, fire) = (_chain.Since, _chain.Progress);
        var left = Math.Max(0, since < 0 ? 1 : 1 - since / (_chain.IsTorn ? FliesBack : Fades));

        // of a torn one there are two halves, and nothing between them
        var (end, begin) = _chain.IsTorn ? (_chain.TornAt * left, 1 - (1 - _chain.TornAt) * left) : left > 0 ? (_chain.Reach, 1) : (0, 1);
        Draw(_burnt, 0, Math.Min(fire, end), Burning.Fade(left));
        Draw(_ahead, Math.Min(fire, end), end, Cool.Fade(left));
        Lay(end, begin, fire);
        ShowShelter();

        _fire.Active = since < 0 && fire > 0;
        _fire.Position = At(fire);
        _cuff.Active = since < 0 && _chain.Reach >= 1;
        (_cuff.Position, _cuff.Rotation, _cuff.LocalScale) = (To, Turn.ByYaw(Clock.Time * 90), new Vector3(2.6f + 0.2f * MathF.Sin(Clock.Time * 9)));
    }

    private void ShowShelter()
    {
        var place = _chain.Shelter;
        _shelter.Active = _chain.Since < 0;
        var way = Turn.Unit((place - _chain.To) with { Y = 0 });
        _shelter.Position = place;
        (_way.From, _way.To) = (_chain.To + way * Ahead, place - way * Chain.Ring);
    }

    private void Draw(Polyline line, float from, float to, Color colour)
    {
        line.On = to - from > 0.001f;
        for (var i = 0; i <= Joints; i++)
            _points[i] = At(float.Lerp(from, to, i / (float)Joints));
        line.Set(_points);
        (line.Width, line.Color) = (Width * (1 - Thinner * _chain.Strain), colour.Mix(Color.White.Fade(colour.A), _chain.Strain));
    }

    /// <summary>Link by link, each turned against the last.</summary>
    /// <param name="end">The share up to which it reaches from its thrower, and the one from which on there is a rest of it.</param>
    private void Lay(float end, float begin, float fire)
    {
        var count = Math.Clamp((int)(Vector3.Distance(From, To) / Apart), 1, MostLinks);
        for (var i = 0; i < MostLinks; i++)
        {
            var share = (i + 0.5f) / count;
            if (!(_links[i].Active = i < count && (share <= end || share >= begin)))
                continue;
            var place = At(share);
            (_links[i].Position, _links[i].Rotation) = (place, Turn.Along(At(share + 0.02f) - place) * (i % 2 == 0 ? Quaternion.Identity : OnEdge));
            _links[i].LocalScale = new Vector3(1 - Thinner * _chain.Strain);
            _links[i].Get<Model>()!.Figure = share < fire ? ShotModels.HotLink : ShotModels.Link;
        }
    }

    /// <summary>The place on the chain at a share of its length.</summary>
    private Vector3 At(float share)
    {
        var (tension, way) = (Math.Max(MathF.Sqrt(_chain.Progress), _chain.Strain), To - From);
        var (arch, side) = (MathF.Sin(MathF.PI * share), Turn.Unit(new Vector3(way.Z, 0, -way.X)));
        var tremble = Tremble * (1 + Wilder * _chain.Strain) * MathF.Sin(Clock.Time * 70 + share * 19);
        var swing = float.Lerp(Sway * MathF.Sin(Clock.Time * 7 - share * 5), tremble, tension);
        return From + way * share + arch * (side * swing - Vector3.UnitY * (Sag * (1 - tension)));
    }

    private static SceneObject Link() => new() { Name = "Link", Components = { new Model(ShotModels.Link) { CastsShadow = false } } };

    private static Polyline Light() => new() { Flat = false, Add = 0.9f, Width = Width };
}
