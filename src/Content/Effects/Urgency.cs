using Quendal.Abilities;

namespace Quendal.Content;

/// <summary>
/// A thin rim while there is time, in which another one grows until the blow falls; then both light up. The one that strikes the hero next is the loudest thing
/// in the picture: whole, strong from the start, and over bodies, which its colour covers as far as its time has run out. The others stay below them until it
/// is their turn. But they count down too: whatever stood still would seem to be over.
/// </summary>
internal sealed class Urgency : Component
{
    /// <summary>How bright a mark is at first, and when its blow is at hand but does not mean the hero; the same of one that waits for another.</summary>
    private const float Faint = 0.45f, Most = 0.85f, Waiting = 0.4f, MostWaiting = 0.7f;

    /// <summary>How much of the foremost one's colour lies over bodies: all over it, and besides where its time has run out.</summary>
    private const float Veil = 0.1f, Spent = 0.22f;

    private static readonly Color Rim = "#ff4434f0", Front = "#ff8a4ac0", Hot = "#ffe0b8f0";

    internal required BaseAreaTarget _mark;
    internal required GroundMark _rim, _front;

    protected override void WhenCreated()
    {
        _rim.Strength = _mark.EdgeAt;
        _front.Strength = place => _mark.EdgeAt(place) > 0 ? 1 : 0;
        (_rim.Veil, _front.Veil) = (Veil, Spent);
    }

    protected override void EachFrameLate()
    {
        var (heat, time, prominence) = (_mark.Heat, _mark.Progress * _mark.Progress, _mark.Prominence);
        var aside = _mark.IsNext ? _mark.IsGreat ? 1 : float.Lerp(Faint, Most, time) : float.Lerp(Waiting, MostWaiting, time);
        var brightness = float.Lerp(aside, 1, prominence);
        (_rim.IsGreat, _rim.Heat) = (_mark.IsGreat, heat);
        (_rim.Prominence, _front.Prominence) = (prominence, prominence);
        (_rim.Color, _front.Color) = (Rim.Mix(Hot, heat / 3).Fade(brightness), Front.Mix(Hot, heat).Fade(brightness));
    }
}
