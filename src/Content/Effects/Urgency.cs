using Quendal.Abilities;

namespace Quendal.Content;

/// <summary>
/// Of marks that lie on each other the next one is bright, and the others are calm until it is their turn. Just before its blow a mark flares up over bodies,
/// which its colour covers, and grows louder until it strikes. So the loudest mark in the picture is the one that strikes next, wherever the hero stands. The
/// next one that strikes him covers them from its beginning: in a heap he would not see the floor at his feet.
/// </summary>
internal sealed class Urgency : Component
{
    /// <summary>How bright a quiet mark is at first, and how much brighter as it counts down, and if the hero stands in it.</summary>
    private const float Faint = 0.92f, Counted = 0.05f, Meant = 0.03f;

    /// <summary>How much is left of one whose turn comes later.</summary>
    private const float Later = 0.3f;

    /// <summary>How much of a loud one's colour lies over bodies, and of the one that strikes the hero next.</summary>
    private const float Veil = 0.24f, Foreseen = 0.3f;

    /// <summary>So many times its density is seen of the ring that grows in a mark: dozens of them in one blow would hide its outline.</summary>
    private const float Single = 2.5f;

    /// <summary>The loud rim is of the purest red, and only what grows in it turns light: pale marks look as if they were over.</summary>
    private static readonly Color Rim = "#ff4434f0", LoudRim = "#ff1408", Front = "#ff8a4ac0", LoudFront = "#ffe8a8f8", Filling = "#ff241080";

    internal required BaseAreaTarget _mark;
    internal required GroundMark _rim, _front;

    protected override void WhenCreated()
    {
        _rim.Strength = _mark.EdgeAt;
        _front.Strength = place => _mark.EdgeAt(place) > 0 ? 1 : 0;
    }

    /// <summary>A mark that comes from the pool is not drawn once more as it was when it struck.</summary>
    protected override void WhenActive() => Paint();

    protected override void EachFrameLate() => Paint();

    private void Paint()
    {
        var loudness = _mark.Loudness;
        var quiet = Faint + Counted * _mark.Progress * _mark.Progress + (_mark.MeansHero ? Meant : 0);
        var brightness = float.Lerp(quiet * Math.Min(float.Lerp(Later, 1, _mark.Due), _mark.Presence), _mark.Presence, loudness);
        (_rim.IsGreat, _rim.Heat, _rim.Breadth) = (_mark.IsGreat, _mark.Heat, _mark.Force);
        (_rim.Prominence, _front.Prominence) = (_mark.Prominence, _mark.Prominence);
        var growing = brightness * _mark.Filling * Math.Min(Single * _mark.Density, 1);
        (_rim.Color, _front.Color) = (Rim.Mix(LoudRim, _mark.Heat).Fade(brightness), Front.Mix(LoudFront, loudness).Fade(growing));
        _rim.Density = _mark.Density * _mark.Filling;
        _rim.Veil = Math.Max(Veil * loudness * _rim.Density, _mark.IsUponHero ? Foreseen * _mark.Prominence : 0);
        _front.Filling = Filling.Fade(_mark.Filling * (1 - loudness) * _mark.Presence * _mark.Density);
    }
}
