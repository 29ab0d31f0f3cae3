using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// What to do about a boss's newest deed, or his room's, is said as its first mark lights up: until then he cries out and nobody reads, and a moment before it
/// would be forgotten again. Once the deed is over it is not said any more. What his light hangs on comes first. Whoever gets nowhere is told what opens him.
/// </summary>
internal sealed class BossWords : BaseModule
{
    /// <summary>Why hardly anything hurts him now.</summary>
    private const string HoldsOn = "combat/holds_on";

    /// <summary>A mark that has grown farther is no longer new.</summary>
    private const float Fresh = 0.15f;

    /// <summary>Seconds for which it stays true from one look to the next.</summary>
    private const float Moment = 0.3f;

    /// <summary>Whoever needs so many seconds for less than one of the ten parts of his bar gets nowhere.</summary>
    private const float Patience = 20, Part = 0.1f;

    private AttributesModule? _life;
    private CreatureAbilitiesModule? _abilities;
    private FloorLightModule? _lights;
    private string? _words;
    private bool _isOfRoom, _isUnderWay;
    private float _health = 1, _lostAt = float.PositiveInfinity;
    private TurningPointModule? _turningPoint;

    private string Title => Controller.GetModule<HPBarModule>()!.Title;

    public override void Initialize()
    {
        base.Initialize();
        _abilities = Controller.GetModule<CreatureAbilitiesModule>();
        (_lights, _turningPoint) = (Controller.GetModule<FloorLightModule>(), Controller.GetModule<TurningPointModule>());
        Listen(_turningPoint, EndTask, (it, h) => it.OnFaded += h, (it, h) => it.OnFaded -= h);
        if (_abilities is not { KeepsBack: true })
            return;
        _life = Controller.GetModule<AttributesModule>();
        Listen(Rouse, h => CreatureAbilitiesModule.OnRoused += h, h => CreatureAbilitiesModule.OnRoused -= h);
        Listen(TellNews, h => CreatureAbilitiesModule.OnNews += h, h => CreatureAbilitiesModule.OnNews -= h);
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        _lostAt = Clock.Time;
    }

    protected override void EachFrame()
    {
        Advise();
        if (_turningPoint is { HasWay: true } && _lights is not { Light: not null, Places.Count: 0 })
        {
            RunScreens.Get<CaptionController>()?.Tell(_turningPoint.Way, CaptionWeight.Danger);
            return;
        }

        if (BossStarsModule.IsHerosTurn)
            RunScreens.Get<CaptionController>()?.TakeBack(HoldsOn, isDone: false);
        else if (_abilities is { HoldsOn: true })
            RunScreens.Get<CaptionController>()?.Tell(HoldsOn, CaptionWeight.Boss, holds: Moment);
        if (_words is null || !_isUnderWay && !IsMarked())
            return;

        // what waits to be read is still true by then, or is not said
        _isUnderWay = _isOfRoom ? IsMarked() : _abilities!.IsCasting;
        if (_isUnderWay)
            BossEntrance.Warn(Title, _words, Moment);
        else
            Change(null);
    }

    private void Advise()
    {
        if (_life is not { IsAlive: true, Hits.Progress: var health })
            return;
        if (health <= _health - Part)
            (_health, _lostAt) = (health, Clock.Time);
        else if (Clock.Time > _lostAt + Patience && !BossStarsModule.IsHerosTurn)
            BossEntrance.Warn(Title, "weakness", Moment);
    }

    /// <summary>What was said until now would come back later, with something else.</summary>
    private void Change(string? words)
    {
        if (_words is not null && !_isOfRoom)
            RunScreens.Get<CaptionController>()?.TakeBack(BossEntrance.WordsOf(Title, _words));
        (_words, _isUnderWay) = (words, false);
    }

    private void EndTask()
    {
        if (Controller.GetModule<BossStarsModule>() is { SeesStars: true } || _life is { IsAlive: false })
            RunScreens.Get<CaptionController>()?.TakeBack(_turningPoint!.Way);
        else
            RunScreens.Get<CaptionController>()?.Repeat(_turningPoint!.Way);
    }

    private void Rouse(CreatureAbilitiesModule boss)
    {
        if (boss != _abilities)
            return;
        Change($"roused_{boss.TimesRoused}");
        _isOfRoom = World.All<BossTrapModule>().Exists(trap => trap._isNews && trap._stage == boss.TimesRoused);
    }

    private void TellNews(CreatureAbilitiesModule boss)
    {
        if (boss != _abilities)
            return;
        Change(BossEntrance.News);
        _isOfRoom = false;
    }

    private bool IsMarked() => _isOfRoom
        ? TrapMark.Shown.Exists(static mark => mark.Object.GetAbove<ModulesController>()?.GetModule<BossTrapModule>() is { _isNews: true })
        : _abilities!.IsCasting && Controller.GetModule<HomeModule>() is not { IsReturning: true }
            && BaseTarget.Shown.Exists(mark => mark is { IsShowed: true, Progress: < Fresh } && mark.Striker == _abilities.Caster);
}
