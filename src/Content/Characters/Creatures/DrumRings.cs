using Quendal.Abilities;

namespace Quendal.Content;

/// <summary>Who spurs whom on: at each stroke a short wave runs out from the drummer, and lights up at the feet of those who are faster now.</summary>
internal sealed class DrumRings : Component
{
    /// <summary>Seconds in which it runs to its end, and how far that is in metres.</summary>
    private const float Running = 0.5f, Radius = 2.2f;

    /// <summary>How large the rings at their feet are as he strikes, and just before he does so again.</summary>
    private const float Lit = 0.85f, Calm = 0.55f;

    private const int Most = 8;

    /// <summary>Neither gold nor red nor turquoise: those are the hero's ring, warnings and his signs.</summary>
    private static readonly Color Violet = "#c9a6ff";

    private readonly GroundArc _wave = new() { Width = 0.12f, Progress = 1, Back = Color.Clear };
    private readonly GroundMark[] _feet =
        [.. Enumerable.Range(0, Most).Select(_ => new GroundMark { Shape = EffectShape.Ring, Color = Violet, Radius = Lit, Add = 0.5f })];

    private readonly SoundSource _voice = FighterParts.Source();
    private Drummer _drummer = null!;
    private float _struckAt = float.NegativeInfinity;

    public static SceneObject On(Drummer drummer)
    {
        var look = new DrumRings { _drummer = drummer };
        drummer.OnBeat += look.Beat;
        return new SceneObject
        {
            Components = { drummer, look, look._wave, look._voice },
            Children =
            {
                drummer._emblem!,
                look._feet.Select(ring => new SceneObject { Name = "Hastened", Active = false, Components = { StepsBack.With(ring) } }).ToArray(),
            },
        };
    }

    protected override void EachFrame()
    {
        var since = Clock.Time - _struckAt;
        var share = since / Running;
        _wave.Enabled = _drummer.IsUp && share < 1;
        (_wave.Radius, _wave.Color) = (Radius * Math.Clamp(share, 0.1f, 1), Violet.Fade(1 - Math.Clamp(share, 0, 1)));
        for (var i = 0; i < Most; i++)
        {
            var one = _drummer.Hastened.ElementAtOrDefault(i).OrNull();
            _feet[i].Object.Active = one is { IsAlive: true };
            if (one is not null)
                (_feet[i].Object.Position, _feet[i].Radius) = (one.Object.Position, float.Lerp(Lit, Calm, Math.Min(since / Drummer.Beat, 1)));
        }
    }

    private void Beat()
    {
        _struckAt = Clock.Time;
        _voice.PlayOnce(Sounds.RoleDrum);
    }
}
