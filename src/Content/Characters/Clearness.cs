using Quendal.Abilities;

namespace Quendal.Content;

/// <summary>How clear a sign over a creature is: it fades while something else must be seen there.</summary>
internal sealed class Clearness
{
    /// <summary>What is left of it then, and how fast it fades, a second.</summary>
    private const float Faint = 0.15f, Fading = 9;

    private float _share = 1;

    /// <summary>To be asked in each frame.</summary>
    public Color At(Vector3 place)
    {
        var aim = Warnings.NeedRoom(place) ? Faint : 1;
        _share = Math.Clamp(aim, _share - Fading * Clock.Delta, _share + Fading * Clock.Delta);
        return Color.White.Fade(_share);
    }
}
