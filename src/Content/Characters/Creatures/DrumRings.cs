using Quendal.Abilities;

namespace Quendal.Content;

/// <summary>How far a drummer is heard: a ring runs outwards at each stroke, and stays at the feet of those who are faster now.</summary>
internal sealed class DrumRings : Component
{
    /// <summary>Seconds in which it runs to its end, and the share of it that is always seen.</summary>
    private const float Running = 0.45f, Edge = 0.35f;

    private const int Most = 8;

    /// <summary>Neither gold nor red nor turquoise: those are the hero's ring, warnings and his signs.</summary>
    private static readonly Color Violet = "#c9a6ff";

    private readonly GroundArc _edge = Ring(0.05f, Edge), _wave = Ring(0.12f, 1);
    private readonly GroundMark[] _feet =
        [.. Enumerable.Range(0, Most).Select(_ => new GroundMark { Shape = EffectShape.Ring, Color = Violet, Radius = 0.7f, Add = 0.5f })];

    private readonly SoundSource _voice = FighterParts.Source();
    private Drummer _drummer = null!;
    private float _struckAt = float.NegativeInfinity;

    public static SceneObject On(Drummer drummer)
    {
        var look = new DrumRings { _drummer = drummer };
        drummer.OnBeat += look.Beat;
        return new SceneObject
        {
            Components = { drummer, look, look._edge, look._wave, look._voice },
            Children = { look._feet.Select(ring => new SceneObject { Name = "Hastened", Active = false, Components = { StepsBack.With(ring) } }).ToArray() },
        };
    }

    protected override void EachFrame()
    {
        var share = (Clock.Time - _struckAt) / Running;
        _edge.Enabled = _drummer.IsUp;
        _wave.Enabled = _drummer.IsUp && share < 1;
        _wave.Radius = Drummer.Radius * Math.Clamp(share, 0.1f, 1);
        for (var i = 0; i < Most; i++)
        {
            var one = _drummer.Hastened.ElementAtOrDefault(i).OrNull();
            _feet[i].Object.Active = one is { IsAlive: true };
            if (one is not null)
                _feet[i].Object.Position = one.Object.Position;
        }
    }

    private static GroundArc Ring(float width, float strength) =>
        new() { Radius = Drummer.Radius, Width = width, Progress = 1, Color = Violet.Fade(strength), Back = Color.Clear };

    private void Beat()
    {
        _struckAt = Clock.Time;
        _voice.PlayOnce(Sounds.RoleDrum);
    }
}
