using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Characters;

/// <summary>
/// A boss whose great blow misses gets a star from the hero who has dodged it, and all with the second miss in a row; once he strikes, he is steady again. They
/// tell that this is the time to strike him: the first charged shot that is loosed under them takes a good part of his health, and they burst.
/// </summary>
internal sealed class BossStarsModule : BaseModule, IHitableModuleAddon
{
    public const float Seconds = 3.2f;

    /// <summary>Seconds after which he goes on once a shot has burst them, except on Easy: to wait for nothing is dull.</summary>
    public const float Breath = 0.8f;

    /// <summary>Seconds by which the first who sees them does so longer: somebody reads what they are good for.</summary>
    private const float Lesson = 2.5f;

    /// <summary>Seconds in which whoever has been run over gets no others for that: between the carts of his room he would do nothing else.</summary>
    private const float Forewarned = 14;

    /// <summary>The share of his health that such a shot takes beside what it does anyway: half of one of the ten parts of his bar.</summary>
    private const float Reward = 0.05f;

    /// <summary>
    /// The share of his health that it takes to run into what is too hard for him, the seconds by which he sees stars longer for that, and how many times the
    /// reward counts then: nothing else hurts him as much.
    /// </summary>
    private const float Crash = 0.12f, Longer = 1.5f, Times = 3;

    /// <summary>The share that it takes to be run over.</summary>
    private const float Collision = 0.08f;

    /// <summary>
    /// The share that whoever has become another loses easily while he sees them, whatever strikes him then: nobody is to win what is left of the fight by them
    /// alone.
    /// </summary>
    private const float MostAtOnce = 0.15f;

    /// <summary>How many times the reward counts for whoever has found the way through his light.</summary>
    private const float TimesForWay = 2;

    /// <summary>Seconds in which what strikes him with the shot that has broken his light, as its flames do, leaves him his stars.</summary>
    private const float OneShot = 0.2f;

    /// <summary>Seconds from letting go of the button until the shot flies.</summary>
    private const float Draw = 0.2f;

    /// <summary>Whoever begins to charge a shot within that share of them lets it go under them: they wait for him, for so many seconds at most.</summary>
    private const float InTime = 0.67f, LongestWait = 1.4f;

    /// <summary>Whoever lets them go out so many times in a row has forgotten what they are for, and is told again.</summary>
    private const int Forgotten = 3;

    [Inject] internal VFXFactory? _vfxFactory;
    [Inject] internal HintService? _hints;

    /// <summary>It outlives the scene in which they were seen.</summary>
    private static double _herosTurnEnds;

    private AttributesModule? _attributes;
    private DazeModule? _daze;
    private StarsLook? _look;
    private float _forewarnedUntil, _began, _ends, _waitsUntil, _staysUntil, _keepsUntil, _before, _worth = 1;
    private bool _isOpen, _hasMissed, _isCharging, _isInTime;
    private int _sinceLastBurst;

    static BossStarsModule() => Statics.OnReset(() => _herosTurnEnds = 0);

    /// <summary>A charged shot from under them strikes him, or he has run into what is too hard for him, and that takes so much health.</summary>
    public event Action<float>? OnBurst;

    /// <summary>He is about to see them.</summary>
    public event Action? OnOpened;

    /// <summary>A boss sees stars, and his servants leave it to him: they begin nothing meanwhile.</summary>
    public static bool IsHerosTurn => Clock.TotalTime < _herosTurnEnds;

    /// <summary>Metres by which the hero shoots farther meanwhile: he stands where he has fled from the blow.</summary>
    public static float Farther => IsHerosTurn ? 4 : 0;

    public bool SeesStars => _isOpen && Clock.Time < _ends;

    /// <summary>The share of his health that he keeps back while he sees them, also once a shot has burst them.</summary>
    public float Keeps => Clock.Time < _keepsUntil ? _before - MostAtOnce : 0;

    /// <summary>Before anything that lessens the blow.</summary>
    public int Priority => int.MaxValue;

    public override void Initialize()
    {
        base.Initialize();
        (_attributes, _daze) = (Controller.GetModule<AttributesModule>(), Controller.GetModule<DazeModule>());
        _look ??= new StarsLook(Controller, _vfxFactory);
        Listen(_attributes, Remove, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
    }

    /// <summary>He stands under them, and has dropped what he was about to do.</summary>
    public void Daze(float longer = 0) => _daze?.Reel(Show(longer));

    /// <summary>The hero has led him into what is too hard for him.</summary>
    public void RunInto()
    {
        Daze(Longer);
        (_worth, _staysUntil) = (Times, Clock.Time + OneShot);
        Lose(Crash);
    }

    /// <summary>A trap of his room has run him over, or caught him.</summary>
    /// <returns>False if that is not long ago: then it costs him nothing more.</returns>
    public bool RunOver()
    {
        if (Clock.Time < _forewarnedUntil)
            return false;
        _forewarnedUntil = Clock.Time + Forewarned;
        Daze();

        // it throws him off his rails
        Controller.GetModule<CreatureAbilitiesModule>()?.Slots.Find(static slot => slot is { InCastingState: true, Ability: SidingsAbility })?.StopCast();
        Lose(Collision);
        return true;
    }

    /// <summary>The hero has found the way through his light.</summary>
    public void LoseLight()
    {
        Daze();
        (_worth, _staysUntil) = (TimesForWay, Clock.Time + OneShot);
    }

    /// <summary>One of those has fallen among whom he has parted his light.</summary>
    public void LoseShare(float share, bool isLast)
    {
        if (isLast)
            LoseLight();
        Lose(share);
    }

    /// <summary>What was left of the blow that has made him another comes on top of what they are worth.</summary>
    public void LoseRest(float share)
    {
        Lose(share);
        _before = _attributes!.Hits.Progress;
    }

    /// <summary>They are gone, and he can do what he likes.</summary>
    public void Wake()
    {
        if (SeesStars)
            _herosTurnEnds = 0;
        Remove();
        _daze?.Wake();
    }

    /// <summary>A great blow has struck nobody.</summary>
    /// <returns>Seconds for which he does nothing for that.</returns>
    public float Miss()
    {
        var seconds = 0f;
        if (_hasMissed)
        {
            seconds = Show();
        }
        else
        {
            Change(StarsLook.FirstStar);
            _hasMissed = true;
        }

        if (World.First<PlayerCharacter>() is { HitableTransform.Position: var hero })
            _look?.Great?.FlyFrom(hero);
        return seconds;
    }

    /// <summary>A later blow of the series has struck: the star for the missed one goes out.</summary>
    public void Steady()
    {
        if (_hasMissed)
            Remove();
    }

    /// <returns>Seconds for which he sees them: all the longer if the hero has to come into reach first.</returns>
    public float Show(float longer = 0)
    {
        OnOpened?.Invoke();
        var isNews = _hints?.HasSeen(HintType.Stars) == false;
        var seconds = Seconds + longer + (isNews ? Lesson : 0) + TimeOfWay();
        Change(StarsLook.Stars);
        if (Clock.Time >= _keepsUntil)
            _before = _attributes!.Hits.Progress;
        (_isOpen, _began, _isCharging) = (true, Clock.Time, false);
        _ends = _keepsUntil = Clock.Time + seconds;
        _waitsUntil = _ends + LongestWait;
        _herosTurnEnds = Clock.TotalTime + seconds;
        Tell(isAgain: ++_sinceLastBurst == Forgotten && Workflow.Instance.DIContainer.Get<MapDataModule>() is { IsTeaching: true });
        return seconds;
    }

    /// <summary>From far away a shot may arrive when they are gone. Whoever whirls has no such shot: his blows do for it.</summary>
    public bool CanGetHit(Hit hit) => _isOpen && Clock.Time >= _staysUntil && hit switch
    {
        { hitter: PlayerChargeRangedWeaponCombatModule, damageSource: BaseProjectile shot } => Clock.Time - shot.Elapsed < _ends + Draw,
        { hitter: PlayerMeleeWeaponCombatModule { IsWhirling: true } } => SeesStars,
        _ => false,
    };

    public void GetHit(Hit hit, out float injury)
    {
        injury = _attributes!.Weather(_worth * Reward * _attributes.Hits.MaxValue);
        hit.isCritical = true;
        (_sinceLastBurst, _herosTurnEnds) = (0, 0);
        Remove();
        OnBurst?.Invoke(injury);
        if (Controller.GetModule<CreatureAbilitiesModule>() is { Difficulty: > GameDifficulty.Easy })
            _daze?.Shorten(Breath);
    }

    protected override void EachFrame()
    {
        if (SeesStars)
            AwaitCharge();
        if (SeesStars || _hasMissed)
            _look?.Follow();
        else
            _look?.Hide();
        if (!SeesStars)
            return;
        _look?.Great?.Left = (_ends - Clock.Time) / (_ends - _began);

        // they may have come into sight only now
        Tell();
    }

    private void AwaitCharge()
    {
        var wasCharging = _isCharging;
        _isCharging = World.First<PlayerCharacter>()?.Controller.GetModule<ChargeAttackModule>() is { IsAiming: true };
        if (_isCharging && !wasCharging)
            _isInTime = Clock.Time < float.Lerp(_began, _ends, InTime);
        if (!_isCharging || !_isInTime || Clock.Time + Draw < _ends || Clock.Time + Draw > _waitsUntil)
            return;
        _ends = _keepsUntil = Clock.Time + Draw;
        _herosTurnEnds = Clock.TotalTime + Draw;
        _daze?.StayDazed(Draw);
    }

    /// <summary>Seconds that the hero needs until his shots reach him here.</summary>
    private float TimeOfWay() => World.First<PlayerCharacter>() is { Feet.MovementSpeed: > 0 and var pace, Controller: var hero }
        && hero.GetModule<BaseEnemyModule>() is { Reach: var reach }
        ? Math.Max(0, (Vector3.Distance(hero.Object.Position, Controller.Object.Position) - reach) / pace) : 0;

    private void Lose(float share)
    {
        var injury = Math.Min(_attributes!.Weather(share * _attributes.Hits.MaxValue), _attributes.Exposed);
        _attributes.Injure(injury);
        OnBurst?.Invoke(injury);
    }

    /// <summary>Only of stars that the player can see.</summary>
    private void Tell(bool isAgain = false)
    {
        if (_look is { IsInView: true })
            _hints?.Show(HintType.Stars, ignoreIfVisited: !isAgain, Controller.Object.Get<Character>());
    }

    private void Change(int stars)
    {
        Remove();
        _look?.Show(stars);
    }

    private void Remove()
    {
        _look?.Hide();
        (_isOpen, _hasMissed, _worth) = (false, false, 1);
    }
}
