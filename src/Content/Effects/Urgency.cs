using Quendal.Abilities;

namespace Quendal.Content;

/// <summary>A thin rim while there is time; it lights up when the blow is at hand. So the next one stands out of several circles.</summary>
internal sealed class Urgency : Component
{
    /// <summary>How bright a mark is at first.</summary>
    private const float Faint = 0.45f;

    /// <summary>The hero's radius.</summary>
    private const float Body = 0.4f;

    private static readonly Color Rim = "#ff4434f0", Front = "#ff8a4ac0", Hot = "#ffe0b8f0";

    internal required BaseAreaTarget _mark;
    internal required GroundMark _rim, _front;

    /// <summary>Whether the blow would meet the hero there.</summary>
    public bool Strikes(Vector3 hero) => _mark.IsShowed && _mark.Covers(hero, Body);

    protected override void EachFrameLate()
    {
        var heat = _mark.Heat;
        var brightness = _mark.IsGreat ? 1 : float.Lerp(Faint, 1, _mark.Progress * _mark.Progress);
        (_rim.IsGreat, _rim.Heat) = (_mark.IsGreat, heat);
        (_rim.Color, _front.Color) = (Rim.Mix(Hot, heat / 3).Fade(brightness), Front.Mix(Hot, heat).Fade(brightness));
    }
}
