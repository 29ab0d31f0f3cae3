using Quendal.Abilities;

namespace Quendal.Content;

/// <summary>The nearer the blow, the brighter its mark. So of several circles that lie on each other the next one stands out.</summary>
internal sealed class Urgency : Component
{
    /// <summary>How bright a mark is at first, and the share of its time after which it flares up.</summary>
    private const float Faint = 0.82f, Calm = 0.45f;

    /// <summary>The hero's radius.</summary>
    private const float Body = 0.4f;

    private static readonly Color Rim = "#ff4434f0", Front = "#ff8a4ac0", Hot = "#ffe0b8f0";

    internal required BaseAreaTarget _mark;
    internal required GroundMark _rim, _front;

    /// <summary>Whether the blow would meet the hero there.</summary>
    public bool Strikes(Vector3 hero) => _mark.IsShowed && _mark.Covers(hero, Body);

    protected override void EachFrameLate()
    {
        var urgency = Math.Clamp((_mark.Progress - Calm) / (1 - Calm), 0, 1);
        var brightness = float.Lerp(Faint, 1, urgency);
        _rim.IsGreat = _mark.IsGreat;
        (_rim.Color, _front.Color) = (Rim.Fade(brightness), Front.Mix(Hot, urgency).Fade(brightness));
    }
}
