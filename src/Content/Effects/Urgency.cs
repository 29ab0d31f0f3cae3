using Quendal.Abilities;
using Quendal.Characters;

namespace Quendal.Content;

/// <summary>
/// A thin rim while there is time, in which another one grows until the blow falls; then both light up. A mark that means the hero is strong from the start. Of
/// several that touch, the next one is whole and the brightest. The others are mere edges, strong only where they bound the whole heap: so one sees what falls
/// first, and the way out. But they count down too: whatever stood still would seem to be over.
/// </summary>
internal sealed class Urgency : Component
{
    /// <summary>How bright a mark is at first; the same of one that waits for another, which stays below the second.</summary>
    private const float Faint = 0.45f, Waiting = 0.4f, MostWaiting = 0.7f;

    /// <summary>How much is left within others of the edge of one that waits.</summary>
    private const float Inside = 0.3f;

    /// <summary>How much of the next one lies over bodies.</summary>
    private const float Veil = 0.25f;

    private static readonly Color Rim = "#ff4434f0", Front = "#ff8a4ac0", Hot = "#ffe0b8f0";

    internal required BaseAreaTarget _mark;
    internal required GroundMark _rim, _front;

    private PlayerCharacter? _hero;

    private bool MeansHero => (_hero = _hero.OrNull() ?? World.First<PlayerCharacter>()) is { } hero && _mark.Covers(hero.Object.Position, hero.HitableRadius);

    protected override void WhenCreated()
    {
        _rim.Strength = place => !_mark.IsShared(place) ? 1 : _mark.IsNext ? 0 : Inside;
        _front.Strength = place => _mark.IsNext && _mark.IsShared(place) ? 0 : 1;
    }

    protected override void EachFrameLate()
    {
        var (heat, time, meansHero) = (_mark.Heat, _mark.Progress * _mark.Progress, MeansHero);
        var brightness = _mark.IsNext
            ? _mark.IsGreat || _mark.IsCrowded || meansHero ? 1 : float.Lerp(Faint, 1, time)
            : meansHero ? MostWaiting : float.Lerp(Waiting, MostWaiting, time);
        (_rim.IsGreat, _rim.Heat, _rim.Veil) = (_mark.IsGreat, heat, _mark.IsNext ? Veil : 0);
        (_rim.Color, _front.Color) = (Rim.Mix(Hot, heat / 3).Fade(brightness), Front.Mix(Hot, heat).Fade(brightness));
    }
}
