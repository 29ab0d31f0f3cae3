using System.Collections;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Has people speak before the gate, one at a time: soon after the player has come home, and then now and again.</summary>
internal sealed class TownTalkController : BaseController
{
    private const float FirstPause = 1.2f, ShortestPause = 14, LongestPause = 24;

    internal required Predicate<TownVoice> _isHere;

    /// <summary>Shows a line for as long as it takes to read.</summary>
    internal required Action<TownLine> _say;

    internal required Func<bool> _isSpeaking;

    /// <summary>Cuts short whoever speaks.</summary>
    internal required Action _hush;

    [Inject] internal TownTalk _talk = null!;
    [Inject] internal WindowManager _windowManager = null!;
    [Inject] internal TutorialService _tutorials = null!;
    [Inject] internal HeroService _heroes = null!;
    [Controller] internal MainMenuOnLoadedHandler _greetings = null!;

    /// <summary>False while a window or a lesson lies over the town.</summary>
    public bool IsHeard => _windowManager.FocusedWindow is null && _tutorials.CurrentPart is null;

    /// <summary>Nobody talks into a window, a lesson, the town's own greetings or somebody else's words.</summary>
    private bool CanSpeak => _greetings.LoadCycleDone && IsHeard && !_isSpeaking();

    protected override void Initialize()
    {
        Listen(Welcome, h => _heroes.OnHeroUnlocked += h, h => _heroes.OnHeroUnlocked -= h);
        Listen(_heroes.IsHeroWaiting, TellOfHero);
        Listen(_talk.HasNewBench, TellOfBench);
        Run(Talk());
    }

    protected override void Deinitialize() => StopRoutines();

    private void Welcome(Hero hero)
    {
        _hush();
        _talk.Newcomer = (TownVoice)hero.HeroID;
        SpeakSoon();
    }

    private void TellOfHero(bool isWaiting)
    {
        if (isWaiting)
            SpeakSoon();
    }

    private void TellOfBench(bool isNew)
    {
        if (!isNew)
            return;
        _hush();
        SpeakSoon();
    }

    private void SpeakSoon()
    {
        StopRoutines();
        Run(Talk());
    }

    private IEnumerator Talk()
    {
        for (var pause = FirstPause; ; pause = Dice.Looks.Float(ShortestPause, LongestPause))
        {
            yield return After.RealSeconds(pause);
            while (!CanSpeak)
                yield return After.RealSeconds(FirstPause);
            if (_talk.Next(_isHere) is { } line)
                _say(line);
        }
    }
}
