using System.Collections;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Characters;

/// <summary>
/// A dazed creature stands, drops its blow and begins no other. The stars over its head tell that this is the time to strike it: the first charged shot that is
/// loosed under them takes a good part of its health, and they burst. A boss whose great blow misses gets a star from the hero who has dodged it, and all with
/// the second miss in a row; once he strikes, he is steady again. All others can be led into a mistake of their own: they see smaller stars, and every blow
/// hurts them more meanwhile. A charged shot that strikes one of those while it announces a blow breaks that off: it is thrown back a step and staggers,
/// without stars. So does the hero's blade to a common one, but not to its next blow.
/// </summary>
internal sealed class DazeModule : BaseModule, IMovementBlocker, IHitableModuleAddon
{
    public const float Seconds = 3.2f;

    /// <summary>Seconds for which anybody but a boss sees stars.</summary>
    public const float ShortSeconds = 1.6f;

    /// <summary>Seconds of stars for whoever has run into a wall: a charged shot that is begun when he sees them still strikes him under them.</summary>
    public const float LongSeconds = 2.4f;

    /// <summary>Seconds for which whoever has lost his blow to a charged shot staggers: long enough to see it, too short to charge another one.</summary>
    public const float StaggerSeconds = 0.7f;

    /// <summary>Seconds after which a boss goes on whose stars a shot has burst, except on Easy: to wait for nothing is dull.</summary>
    public const float Breath = 0.8f;

    /// <summary>How many times as much a blow does meanwhile to whoever is no boss.</summary>
    public const float Harm = 1.6f;

    /// <summary>Seconds by which the first boss who sees stars does so longer: somebody reads what they are good for.</summary>
    private const float Lesson = 2.5f;

    /// <summary>Seconds after its stars in which nothing that happens to it dazes it again: only its own mistakes do.</summary>
    private const float Wary = 5;

    /// <summary>Seconds in which a boss who has been run over gets no other stars for that: between the carts of his room he would do nothing else.</summary>
    private const float Forewarned = 14;

    /// <summary>Seconds for which no other shot breaks a blow of an elite, and no blade one of a common creature: it must get to strike.</summary>
    private const float Firm = 4;

    /// <summary>Metres by which a charged shot throws back whoever it stops, and the seconds of that. An elite goes half as far.</summary>
    private const float StepBack = 1.1f, StepTime = 0.16f;

    /// <summary>Seconds after which a shot comes too late for a blow that was lost as it was let go, or for what has left a hand.</summary>
    private const float Moment = 0.5f;

    /// <summary>The share of its health that such a shot takes beside what it does anyway: half of one of the ten parts of a boss's bar.</summary>
    private const float Reward = 0.05f;

    /// <summary>
    /// The share of his health that it takes from a boss to run into what is too hard for him, the seconds by which he sees stars longer for that, and how many
    /// times the reward counts then: nothing else hurts him as much.
    /// </summary>
    private const float Crash = 0.12f, Longer = 1.5f, Times = 3;

    /// <summary>The share that it takes to be run over.</summary>
    private const float Collision = 0.08f;

    /// <summary>
    /// The share that a boss who has become another loses easily while he sees stars, whatever strikes him then: nobody is to win what is left of the fight by
    /// them alone.
    /// </summary>
    private const float MostAtOnce = 0.15f;

    /// <summary>How many times the reward counts for whoever has found the way through his light.</summary>
    private const float TimesForWay = 2;

    /// <summary>Seconds in which what strikes him with the shot that has broken his light, as its flames do, leaves him his stars.</summary>
    private const float OneShot = 0.2f;

    /// <summary>Seconds from letting go of the button until the shot flies.</summary>
    private const float Draw = 0.2f;

    /// <summary>
    /// Whoever begins to charge a shot within that share of a boss's stars lets it go under them: they wait for him, for so many seconds at most.
    /// </summary>
    private const float InTime = 0.67f, LongestWait = 1.4f;

    /// <summary>Whoever lets them go out so many times in a row has forgotten what they are for, and is told again.</summary>
    private const int Forgotten = 3;

    /// <summary>The effects that show them, and the one that comes before them.</summary>
    private const int Stars = 4, FirstStar = 5, SmallStars = 6;

    /// <summary>Where the name of a boss begins, as a share of the window's height: behind it nobody would see them.</summary>
    private const float Highest = 0.78f;

    [Inject] internal VFXFactory? _vfxFactory;
    [Inject] internal HintService? _hints;

    /// <summary>It outlives the scene in which they were seen.</summary>
    private static double _herosTurnEnds;

    private CharacterAnimator? _animator;
    private AttributesModule? _attributes;
    private WeaponCombatModule[] _weapons = [];
    private BaseAbilitiesModule? _abilities;
    private EliteDeed? _deed;
    private Routine? _daze;
    private BaseVFXController? _stars;
    private float _forewarnedUntil, _starsEnd, _standsUntil, _stumblesUntil, _firmUntil, _hasLostUntil, _keepsStarsUntil, _keepsUntil;
    private bool _isBoss, _isOpen, _hasMissed;
    private int _sinceLastBurst;
    private float _height, _before, _starsBegan, _waitsUntil, _worth = 1;
    private bool _isCharging, _isInTime;

    static DazeModule() => Statics.OnReset(() => _herosTurnEnds = 0);

    /// <summary>A charged shot from under the stars strikes it, or it has run into what is too hard for it, and that takes so much health.</summary>
    public event Action<float>? OnStarsBurst;

    /// <summary>It is about to see stars as a boss does.</summary>
    public event Action? OnOpened;

    public event Action? OnStumbled;

    /// <summary>A charged shot or the hero's blade has broken off what it was about to do.</summary>
    public event Action? OnInterrupted;

    /// <summary>A boss sees stars, and his servants leave it to him: they begin nothing meanwhile.</summary>
    public static bool IsHerosTurn => Clock.TotalTime < _herosTurnEnds;

    /// <summary>Metres by which the hero shoots farther meanwhile: he stands where he has fled from the blow.</summary>
    public static float Farther => IsHerosTurn ? 4 : 0;

    public bool IsDazed => _daze is { IsRunning: true } || Clock.Time < _standsUntil;

    public bool SeesStars => _isOpen && Clock.Time < _starsEnd;

    /// <summary>The share of his health that a boss keeps back while he sees stars, also once a shot has burst them.</summary>
    public float Keeps => Clock.Time < _keepsUntil ? _before - MostAtOnce : 0;

    /// <summary>It pays for a mistake.</summary>
    public bool Stumbles => Clock.Time < _stumblesUntil;

    /// <summary>Nothing breaks off what it does now: it is in the air, or an elite that has lost a blow a short time ago.</summary>
    public bool IsFirm => !_isBoss && (!StandsOnGround || _deed is { IsFirm: true }
        || (Clock.Time < _firmUntil && Controller.Object.Get<EnemyCharacter>() is { Quality: CreatureQuality.Elite }));

    public bool CanMove => !IsDazed;

    /// <summary>A blow, a shot or an ability that it has announced is still to come.</summary>
    public bool Threatens => Raised is not null || _abilities is { Threatens: true } || _deed is { Threatens: true };

    /// <summary>The weapon that has announced a blow or a shot.</summary>
    public WeaponCombatModule? Raised
    {
        get
        {
            foreach (var weapon in _weapons)
                if (weapon.Threatens)
                    return weapon;
            return null;
        }
    }

    private bool StandsOnGround => Controller.Object.Get<GroundAgent>() is { Enabled: true };

    /// <summary>Over the head; where that is too far up in the window, or where they would hide the hero who stands behind him, before it.</summary>
    private Vector3 PlaceOfStars
    {
        get
        {
            var place = Controller.Object.Position + Vector3.UnitY * _height;
            if (Camera.Main is not { } camera)
                return place;
            var (seen, nearer) = (camera.ToView(place).Y, Turn.Unit((camera.Object.Position - place) with { Y = 0 }));
            var lower = seen - camera.ToView(place + nearer).Y;
            return lower > 0 ? place + nearer * (Math.Max(0, seen - HighestFor(camera, place, lower)) / lower) : place;
        }
    }

    /// <summary>Before anything that lessens the blow.</summary>
    public int Priority => int.MaxValue;

    public override void Initialize()
    {
        base.Initialize();
        _animator = Controller.GetModule<CharacterAnimator>();
        _attributes = Controller.GetModule<AttributesModule>();
        _weapons = [.. Controller.Modules.OfType<WeaponCombatModule>()];
        (_abilities, _deed) = (Controller.GetModule<BaseAbilitiesModule>(), Controller.GetModule<EliteDeed>());
        _isBoss = Controller.Object.Get<EnemyCharacter>() is { Boss: true };
        Listen(_attributes, HandleDeath, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
    }

    public void Daze(float longer = 0)
    {
        var seconds = ShowStars(longer);
        WeaponCombatModule.DropAttacks(Controller);
        DropCast();
        _daze?.Stop();
        _daze = Run(IE_Daze(seconds));
    }

    /// <summary>The hero has led him into what is too hard for him.</summary>
    public void RunInto()
    {
        Daze(Longer);
        (_worth, _keepsStarsUntil) = (Times, Clock.Time + OneShot);
        Lose(Crash);
    }

    /// <summary>A trap of his room has run a boss over, or caught him.</summary>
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
        (_worth, _keepsStarsUntil) = (TimesForWay, Clock.Time + OneShot);
    }

    /// <summary>One of those has fallen among whom he has parted his light.</summary>
    public void LoseShare(float share, bool isLast)
    {
        if (isLast)
            LoseLight();
        Lose(share);
    }

    /// <summary>What was left of the blow that has made him another comes on top of what his stars are worth.</summary>
    public void LoseRest(float share)
    {
        Lose(share);
        _before = _attributes!.Hits.Progress;
    }

    private void Lose(float share)
    {
        var injury = Math.Min(_attributes!.Weather(share * _attributes.Hits.MaxValue), _attributes.Exposed);
        _attributes.Injure(injury);
        OnStarsBurst?.Invoke(injury);
    }

    /// <summary>Its stars are gone, and it can do what it likes.</summary>
    public void Wake()
    {
        _daze?.Stop();
        _animator?.SetWinded(false);
        if (SeesStars)
            _herosTurnEnds = 0;
        (_standsUntil, _stumblesUntil) = (0, 0);
        RemoveStars();
    }

    /// <summary>It stands as long and does nothing, but sees no stars.</summary>
    public void Stand(float seconds)
    {
        WeaponCombatModule.DropAttacks(Controller);
        _standsUntil = Clock.Time + seconds;
    }

    /// <summary>What it has done was a mistake. The player is praised for it only if he has led it there.</summary>
    public void Stumble(float seconds = ShortSeconds)
    {
        if (_isBoss || _attributes is not { IsAlive: true })
            return;
        SeeSmallStars(seconds);

        // the first lessons come first
        if (_hints?.HasSeen(HintType.Sparks) == true
            && World.First<PlayerCharacter>()?.Controller.GetModule<SidestepModule>()?.HasFooled(Controller.Object.Get<EnemyCharacter>()) == true)
            Tell(HintType.Mistakes);
    }

    /// <summary>A heavy blow has come down on it. That does not happen again soon.</summary>
    /// <param name="isForced">It is about more than a blow.</param>
    public void Stun(float seconds, bool isForced = false)
    {
        if (_isBoss || _attributes is not { IsAlive: true } || !isForced && Clock.Time < _stumblesUntil + Wary || !StandsOnGround)
            return;
        DropCast();
        SeeSmallStars(seconds);
    }

    private void SeeSmallStars(float seconds)
    {
        WeaponCombatModule.DropAttacks(Controller);
        _stumblesUntil = _standsUntil = Clock.Time + seconds;
        _daze?.Stop();
        _daze = Run(IE_Daze(seconds));
        Show(SmallStars);
        OnStumbled?.Invoke();
    }

    /// <summary>It is thrown back by a charge that was let go, and loses its blow. If the shot then strikes it, that is what has broken it off.</summary>
    /// <param name="within">So many seconds later at most.</param>
    public void LoseBlow(float within = Moment)
    {
        if (Threatens)
            _hasLostUntil = Clock.Time + within;
        WeaponCombatModule.DropAttacks(Controller);
    }

    /// <summary>The hero answers it in the middle of its own blow: it does not get to strike, and stands there until then.</summary>
    public void Falter(float seconds)
    {
        if (_isBoss || !StandsOnGround)
            return;
        LoseBlow(Math.Max(seconds, Moment));
        DropCast();
        _standsUntil = Math.Max(_standsUntil, Clock.Time + seconds);
    }

    /// <summary>A charged shot or the hero's blade has struck it. What is in the air comes down all the same, unless it has left its hand just now.</summary>
    /// <param name="way">Of the shot or the blow; zero leaves it where it stands.</param>
    /// <returns>Whether that has broken off what it was about to do.</returns>
    public bool Interrupt(Vector3 way, bool isByBlade = false)
    {
        if (Controller.Object.Get<EnemyCharacter>() is not { IsAlive: true, Quality: < CreatureQuality.Boss and var quality } self || !StandsOnGround
            || !(Threatens || Clock.Time < _hasLostUntil) || _deed is { IsFirm: true })
            return false;
        var isElite = quality == CreatureQuality.Elite;
        if (isByBlade && isElite || (isByBlade || isElite) && Clock.Time < _firmUntil)
            return false;
        (_hasLostUntil, _firmUntil) = (0, Clock.Time + Firm);
        WeaponCombatModule.DropAttacks(Controller);
        DropCast();
        BaseProjectile.DestroyOf(self, Moment);

        // others strike first now
        foreach (var module in Controller.Modules)
            if (module is WeaponCombatModule { IsDue: true } weapon)
                weapon.LoseTurn();
        var seconds = Math.Max(StaggerSeconds, _standsUntil - Clock.Time);
        _standsUntil = Clock.Time + seconds;
        _daze?.Stop();
        _daze = Run(IE_Daze(seconds));
        if (Controller.GetModule<KnockbackModule>() is not { IsPushed: true })
            self.Knockback(way, isElite ? StepBack / 2 : StepBack, StepTime);
        OnInterrupted?.Invoke();
        return true;
    }

    /// <summary>Something has befallen it: a trap, or the bomb of one of its own. In the air it has no ground to stumble on.</summary>
    public void Trip()
    {
        if (Clock.Time < _stumblesUntil + Wary || !StandsOnGround)
            return;
        DropCast();
        Stumble();

        // nobody falls for the same thing twice
        if (!_isBoss)
            Controller.Object.Get<GroundAgent>()?.IsWary = true;
    }

    /// <summary>A great blow of a boss has struck nobody.</summary>
    /// <returns>Seconds for which he does nothing for that.</returns>
    public float Miss()
    {
        var seconds = 0f;
        if (_hasMissed)
        {
            seconds = ShowStars();
        }
        else
        {
            Show(FirstStar);
            _hasMissed = true;
        }

        if (World.First<PlayerCharacter>() is { HitableTransform.Position: var hero })
            (_stars as StarsVFXController)?.FlyFrom(hero);
        return seconds;
    }

    /// <summary>A later blow of the series has struck: the star for the missed one goes out.</summary>
    public void Steady()
    {
        if (_hasMissed)
            RemoveStars();
    }

    /// <returns>Seconds for which he sees them: all the longer if the hero has to come into reach first.</returns>
    public float ShowStars(float longer = 0)
    {
        OnOpened?.Invoke();
        var isNews = _hints?.HasSeen(HintType.Stars) == false;
        var seconds = Seconds + longer + (isNews ? Lesson : 0) + (_isBoss ? TimeOfWay() : 0);
        Show(Stars);
        if (Clock.Time >= _keepsUntil)
            _before = _attributes!.Hits.Progress;
        (_isOpen, _starsBegan, _isCharging) = (true, Clock.Time, false);
        _starsEnd = _keepsUntil = Clock.Time + seconds;
        _waitsUntil = _starsEnd + LongestWait;
        _herosTurnEnds = Clock.TotalTime + seconds;
        Tell(HintType.Stars, isAgain: ++_sinceLastBurst == Forgotten && Workflow.Instance.DIContainer.Get<MapDataModule>() is { IsTeaching: true });
        return seconds;
    }

    /// <summary>Only of stars that the player can see.</summary>
    private void Tell(HintType hint, bool isAgain = false)
    {
        if (Camera.Main?.Shows(PlaceOfStars) == true)
            _hints?.Show(hint, ignoreIfVisited: !isAgain, Controller.Object.Get<Character>());
    }

    /// <summary>Seconds that the hero needs until his shots reach him here.</summary>
    private float TimeOfWay() => World.First<PlayerCharacter>() is { Feet.MovementSpeed: > 0 and var pace, Controller: var hero }
        && hero.GetModule<BaseEnemyModule>() is { Reach: var reach }
        ? Math.Max(0, (Vector3.Distance(hero.Object.Position, Controller.Object.Position) - reach) / pace) : 0;

    /// <summary>From far away a shot may arrive when they are gone. Whoever whirls has no such shot: his blows do for it.</summary>
    public bool CanGetHit(Hit hit) => Stumbles || _isOpen && Clock.Time >= _keepsStarsUntil && hit switch
    {
        { hitter: PlayerChargeRangedWeaponCombatModule, damageSource: BaseProjectile shot } => Clock.Time - shot.Elapsed < _starsEnd + Draw,
        { hitter: PlayerMeleeWeaponCombatModule { IsWhirling: true } } => SeesStars,
        _ => false,
    };

    public void GetHit(Hit hit, out float injury)
    {
        if (!_isBoss)
        {
            hit.MakeGreat(Harm);
            injury = 0;
            return;
        }

        injury = _attributes!.Weather(_worth * Reward * _attributes.Hits.MaxValue);
        hit.isCritical = true;
        (_sinceLastBurst, _herosTurnEnds) = (0, 0);
        RemoveStars();
        OnStarsBurst?.Invoke(injury);
        if (_daze is not { IsRunning: true } || _abilities is not CreatureAbilitiesModule { Difficulty: > GameDifficulty.Easy })
            return;
        _standsUntil = 0;
        _daze.Stop();
        _daze = Run(IE_Daze(Breath));
    }

    /// <summary>The stars follow whoever is pushed.</summary>
    protected override void EachFrame()
    {
        if (_isBoss && SeesStars)
            AwaitCharge();
        if (SeesStars || Stumbles || _hasMissed)
            _stars?.Object.Position = PlaceOfStars;
        else
            HideStars();
        if (!SeesStars)
            return;
        (_stars as StarsVFXController)?.Left = (_starsEnd - Clock.Time) / (_starsEnd - _starsBegan);

        // they may have come into sight only now
        Tell(HintType.Stars);
    }

    private void AwaitCharge()
    {
        var wasCharging = _isCharging;
        _isCharging = World.First<PlayerCharacter>()?.Controller.GetModule<ChargeAttackModule>() is { IsAiming: true };
        if (_isCharging && !wasCharging)
            _isInTime = Clock.Time < float.Lerp(_starsBegan, _starsEnd, InTime);
        if (!_isCharging || !_isInTime || Clock.Time + Draw < _starsEnd || Clock.Time + Draw > _waitsUntil)
            return;
        _starsEnd = _standsUntil = _keepsUntil = Clock.Time + Draw;
        _herosTurnEnds = Clock.TotalTime + Draw;
        if (_daze is not { IsRunning: true })
            _daze = Run(IE_Daze(0));
    }

    /// <summary>What is announced does not come any more. A leap comes down first.</summary>
    private void DropCast()
    {
        if (!StandsOnGround)
            return;
        _abilities?.StopCasting();
        _deed?.DropBlow();
    }

    private void Show(int stars)
    {
        RemoveStars();
        _height = Controller.GetModule<EnemyGraphicsModule>()?.Body?.Get<BodySize>()?.Height ?? 0;
        _vfxFactory?.CreateAsync(stars, PlaceOfStars, Quaternion.Identity, effect =>
        {
            _stars = effect;
            effect.Show();
            effect.Play();
        });
    }

    /// <summary>How far up in the window they may be seen. Behind a boss the hero keeps his room, the more the nearer he comes to their place.</summary>
    /// <param name="metre">Of the floor, as a share of the window's height.</param>
    private float HighestFor(Camera camera, Vector3 stars, float metre)
    {
        const float Aside = 2, Beside = 1.3f, Below = 1.4f;
        if (!_isBoss || World.First<PlayerCharacter>() is not { IsAlive: true, Object.Position: var hero } || hero.Z < Controller.Object.Position.Z)
            return Highest;
        var share = Math.Clamp((Aside - MathF.Abs(hero.X - stars.X)) / (Aside - Beside), 0, 1);
        return Math.Min(Highest, float.Lerp(Highest, camera.ToView(hero).Y - Below * metre, share));
    }

    private void RemoveStars()
    {
        HideStars();
        (_isOpen, _hasMissed, _worth) = (false, false, 1);
    }

    private void HideStars()
    {
        _stars?.ReturnToPool?.Invoke();
        _stars = null;
    }

    private void HandleDeath()
    {
        StopRoutines();
        RemoveStars();
    }

    /// <summary>A cast that ends meanwhile would straighten him up.</summary>
    private IEnumerator IE_Daze(float seconds)
    {
        for (var end = Clock.Time + seconds; Clock.Time < Math.Max(end, _standsUntil);)
        {
            _animator?.SetWinded(true);
            yield return null;
        }

        _animator?.SetWinded(false);
    }
}
