using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>
/// What is told in whole sentences during a fight: one at a time, the weightiest first, each long enough to be read, and once in a run. Whoever has read one
/// twice, or has done twice what it asks for, never reads it again: by then the signs say it. What warns of a danger stays for as long as there is one. A
/// fight teaches one thing, and nothing while something is going to strike the hero: what he could not read he reads after it, and so how something works.
/// </summary>
internal sealed class CaptionController : BaseController
{
    /// <summary>Seconds to find it, those to read a letter, and those between two sentences.</summary>
    private const float Glance = 1.2f, PerLetter = 0.05f, Pause = 0.6f;

    /// <summary>So often anything is told, whatever the difficulty, and whoever the hero.</summary>
    public const int Lessons = 2;

    /// <summary>Whoever has seen it for so many seconds is not told again in this run, even if something weightier took its place.</summary>
    private const float Noticed = 0.6f;

    /// <summary>Seconds after a fight in which it is told what has waited for its end.</summary>
    private const float Afterwards = 15;

    /// <summary>Seconds for which a hint waits for its turn.</summary>
    private const float HintHolds = 4;

    /// <summary>What a boss's stars are good for.</summary>
    private const string Stars = "hints/stars";

    /// <summary>What tells the hero to charge a shot. Before somebody who makes him sorry for it, it would mislead him.</summary>
    private static readonly string[] AdviceToCharge = ["hints/sparks", "combat/stand_and_charge"];

    /// <summary>What is no longer true is not told after the fight either.</summary>
    private const float Never = -1;

    private readonly List<Caption> _said = [];
    private float _since, _until, _quietUntil;
    private bool _seesStars, _hasTaught;

    [Inject] internal PlayerCharacter? _hero;
    [Inject] internal MapEnemiesModule? _enemies;
    [Inject] internal HintService? _hints;
    [Inject] internal MapDataModule? _map;

    /// <summary>What is read now.</summary>
    public Caption? Now { get; private set; }

    /// <summary>To be said again for as long as it is true.</summary>
    /// <param name="about">Gets a mark while it is read.</param>
    /// <param name="holds">Seconds for which it waits for its turn if nobody says it again.</param>
    public void Tell(string key, CaptionWeight weight, Character? about = null, float holds = 0.5f)
    {
        var caption = Find(key);
        if (caption is null)
            _said.Add(caption = new(key, weight) { IsKnown = GuaranteedRandom.WasNoted(key) || GuaranteedRandom.TimesTaught(key) >= Lessons });
        caption.HoldsUntil = Math.Max(caption.HoldsUntil, Clock.Time + holds);
        if (caption != Now)
            caption.About = about;
    }

    /// <summary>He has done it, or it is no longer true.</summary>
    /// <param name="isDone">Otherwise he is told another time if he could not read it.</param>
    public void TakeBack(string key, bool isDone = true)
    {
        Find(key)?.HoldsUntil = Never;
        if (Now?.Key == key)
            End(isDone);
    }

    /// <summary>He has not done it in time, so he is told anew.</summary>
    public void Repeat(string key)
    {
        TakeBack(key);
        _said.RemoveAll(caption => caption.Key == key);
        GuaranteedRandom.Unteach(key);
    }

    /// <summary>He knows it, or has had the time to read it.</summary>
    public bool HasRead(string key) => (Now?.Key == key && Clock.Time >= _until) || Find(key) is { IsKnown: true };

    /// <summary>Whether nothing is being read, nor kept back.</summary>
    public bool IsFree => Now is null && Clock.Time >= _quietUntil;

    /// <summary>Something else is to be read first, whatever it is that waits.</summary>
    public void KeepQuiet(float seconds) => _quietUntil = Math.Max(_quietUntil, Clock.Time + seconds);

    /// <summary>Something else is read now, and only what is urgent may come beside it. A sentence that is there already goes in its own time.</summary>
    public void HoldBack(float seconds) => _until = Now is null ? Math.Max(_until, Clock.Time + seconds) : _until;

    private bool IsFight => _enemies is { RemainingEnemyCount: > 0 };

    /// <summary>What was told of a fight is over as the last of them falls, and not when the doors open.</summary>
    protected override void Initialize()
    {
        Listen(BeginRoom, h => MapEventsModule.OnRoomPrepared += h, h => MapEventsModule.OnRoomPrepared -= h);
        Listen(EndFight, h => MapEnemiesModule.OnLastFell += h, h => MapEnemiesModule.OnLastFell -= h);
        Listen(EndFight, h => MapEventsModule.OnRoomCleared += h, h => MapEventsModule.OnRoomCleared -= h);
        Listen<Action<HintData, Character?, bool>>(Explain, h => _hints?.OnSay += h, h => _hints?.OnSay -= h);
        Listen<Action<string>>(Unsay, h => _hints?.OnSkip += h, h => _hints?.OnSkip -= h);
    }

    protected override void EachFrame()
    {
        if (_seesStars && !BossStarsModule.IsHerosTurn)
            TakeBack(Stars);
        _seesStars = BossStarsModule.IsHerosTurn;
        var isQuiet = _hero is { IsAlive: false } || Clock.Time < _quietUntil;
        if (isQuiet || (Clock.Time >= _until && Now is not { Weight: CaptionWeight.Danger, IsTrue: true }) || Misleads(Now))
            End();
        else if (IsFight && Warnings.StruckAt is not null && Now is { Weight: CaptionWeight.Advice or CaptionWeight.Somebody })
            PutOff();
        if (isQuiet || FindNext() is not { } next)
            return;
        if ((Now is not null || Clock.Time < _until) && (next.Weight < CaptionWeight.Boss || next.Weight <= Now?.Weight))
            return;
        var interrupted = Now;
        End();
        (Now, _since, _until) = (next, Clock.Time, Clock.Time + Glance + PerLetter * Localization.Get(next.Key).Length);
        interrupted?.HoldsUntil = _until + 2 * Pause;
        _hints?.Read(next.Key);
    }

    private void Explain(HintData hint, Character? about, bool isAgain)
    {
        if (isAgain)
            Repeat(hint.Text);
        Tell(hint.Text, hint.IsUrgent ? CaptionWeight.Boss : hint.IsForLater ? CaptionWeight.Aside : CaptionWeight.Advice, about, HintHolds);

        // what his buttons do comes before what a fight has shown
        if (hint.IsForLater && Find(hint.Text) is { } first && _said.Remove(first))
            _said.Insert(0, first);
    }

    private void Unsay(string line) => TakeBack(line);

    private void BeginRoom() => _hasTaught = false;

    /// <summary>After the last fight nobody learns for the next one, and the way home is shown where he would read.</summary>
    private void EndFight()
    {
        var until = _map is { CurrentRoomIsLast: true } ? Never : Clock.Time + Afterwards;
        foreach (var caption in _said)
            caption.HoldsUntil = caption is { Weight: CaptionWeight.Aside, HoldsUntil: > Never } ? until : Never;
        if (Now is { Weight: > CaptionWeight.Aside })
            End();
    }

    private Caption? Find(string key)
    {
        foreach (var caption in _said)
            if (caption.Key == key)
                return caption;
        return null;
    }

    /// <summary>
    /// Whoever is in danger is told nothing slight, not even if he knows the danger, and in a fight only what belongs to it. In the midst of a dodge nobody
    /// reads but what a boss begins just then.
    /// </summary>
    private Caption? FindNext()
    {
        Caption? next = null;
        var least = IsFight ? CaptionWeight.Advice : CaptionWeight.Aside;
        if (_said.Exists(static caption => caption is { Weight: CaptionWeight.Danger, IsTrue: true }))
            least = CaptionWeight.Somebody;
        if (IsFight && (_hasTaught || Warnings.StruckAt is not null))
            least = CaptionWeight.Boss;
        foreach (var caption in _said)
            if (caption != Now && caption.Holds && caption.Weight >= least && !(caption.Weight <= next?.Weight) && !Misleads(caption))
                next = caption;
        return next;
    }

    private static bool Misleads(Caption? caption)
    {
        if (caption is null || !AdviceToCharge.Contains(caption.Key))
            return false;
        foreach (var one in Everybody.Here)
            if (one.IsAlive && Immunity.PunishesChargedShots(one))
                return true;
        return false;
    }

    /// <summary>Whoever had no time to read it is told another time, unless he has done it by then.</summary>
    private void End(bool isDone = false)
    {
        if (Now is not { } read)
            return;
        if (isDone || Clock.Time - _since > (_until - _since) / 2)
        {
            read.IsKnown = true;
            GuaranteedRandom.Teach(read.Key);
        }
        else if (read.Weight < CaptionWeight.Boss && Clock.Time - _since > Noticed)
        {
            read.IsKnown = true;
            GuaranteedRandom.Note(read.Key);
        }

        _hasTaught |= read is { IsKnown: true, Weight: CaptionWeight.Advice or CaptionWeight.Somebody };
        (Now, _until) = (null, Clock.Time + Pause);
    }

    /// <summary>Whoever has to get out of the way reads nothing. What he has begun to read he reads after the fight, if it is still true.</summary>
    private void PutOff()
    {
        if (Now is not { } read)
            return;
        if (Clock.Time - _since > (_until - _since) / 2)
        {
            End();
            return;
        }

        (read.Weight, read.HoldsUntil, _hasTaught) = (CaptionWeight.Aside, Clock.Time, true);
        (Now, _until) = (null, Clock.Time + Pause);
    }
}
