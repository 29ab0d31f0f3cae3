using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>
/// What is told in whole sentences during a fight: one at a time, the weightiest first, each long enough to be read and once in a run. What has been read in
/// a few runs comes rarely.
/// </summary>
internal sealed class CaptionController : BaseController
{
    /// <summary>Seconds to find it, those to read a letter, and those between two sentences.</summary>
    private const float Glance = 1.2f, PerLetter = 0.05f, Pause = 0.6f;

    /// <summary>In so many runs it is told, and after them in one of so many.</summary>
    private const int Lessons = 3, Rarely = 8;

    private readonly List<Caption> _said = [];
    private float _since, _until;

    [Inject] internal PlayerCharacter? _hero;

    /// <summary>What is read now.</summary>
    public Caption? Now { get; private set; }

    /// <summary>To be said again for as long as it is true.</summary>
    /// <param name="about">Gets a mark while it is read.</param>
    /// <param name="holds">Seconds for which it waits for its turn if nobody says it again.</param>
    public void Tell(string key, CaptionWeight weight, Character? about = null, float holds = 0.5f)
    {
        var caption = Find(key);
        if (caption is null)
        {
            var isOld = GuaranteedRandom.TimesTaught(key) >= Lessons && GuaranteedRandom.NextTurn(key, Rarely) < Rarely - 1;
            _said.Add(caption = new(key, weight) { IsKnown = isOld || GuaranteedRandom.WasNoted(key) });
        }

        caption.HoldsUntil = Math.Max(caption.HoldsUntil, Clock.Time + holds);
        if (caption != Now)
            caption.About = about;
    }

    /// <summary>It is no longer true.</summary>
    public void TakeBack(string key)
    {
        Find(key)?.HoldsUntil = 0;
        if (Now?.Key == key)
            End();
    }

    /// <summary>Something else is to be read first.</summary>
    public void KeepQuiet(float seconds) => _until = Clock.Time + seconds;

    protected override void EachFrame()
    {
        var isDown = _hero is { IsAlive: false };
        if (Clock.Time >= _until || isDown)
            End();
        if (isDown || FindNext() is not { } next || (Clock.Time < _until && (next.Weight < CaptionWeight.Boss || next.Weight <= Now?.Weight)))
            return;
        var interrupted = Now;
        End();
        (Now, _since, _until) = (next, Clock.Time, Clock.Time + Glance + PerLetter * Localization.Get(next.Key).Length);
        interrupted?.HoldsUntil = _until + 2 * Pause;
    }

    private Caption? Find(string key)
    {
        foreach (var caption in _said)
            if (caption.Key == key)
                return caption;
        return null;
    }

    private Caption? FindNext()
    {
        Caption? next = null;
        foreach (var caption in _said)
            if (caption != Now && caption.Holds && !(caption.Weight <= next?.Weight))
                next = caption;
        return next;
    }

    /// <summary>Whoever had no time to read it is told another time.</summary>
    private void End()
    {
        if (Now is not { } read)
            return;
        if (Clock.Time - _since > (_until - _since) / 2)
        {
            read.IsKnown = true;
            GuaranteedRandom.Teach(read.Key);
        }

        (Now, _until) = (null, Clock.Time + Pause);
    }
}
