using Quendal.Abilities;

namespace Quendal.Content;

/// <summary>How clear a sign over a creature is: it goes while something else must be seen there. Many faint ones would be a haze.</summary>
internal sealed class Clearness
{
    /// <summary>How fast it fades, a second.</summary>
    private const float Fading = 9;

    private float _share = 1;

    /// <summary>To be asked in each frame.</summary>
    public Color At(Vector3 place)
    {
        var aim = Warnings.NeedRoom(place) ? 0 : 1;
        _share = Math.Clamp(aim, _share - Fading * Clock.Delta, _share + Fading * Clock.Delta);
        return Color.White.Fade(_share);
    }
}
