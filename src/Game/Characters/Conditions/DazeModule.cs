using System.Collections;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.Characters;

/// <summary>
/// A dazed creature stands, drops its blow and begins no other. It can be led into a mistake of its own: it sees small stars then, and every blow hurts it more
/// meanwhile. A charged shot that strikes one that announces a blow breaks that off: it is thrown back a step and staggers, without stars. So does the hero's
/// blade to a common one, but not to its next blow. What dazes a boss is in <see cref="BossStarsModule"/>.
/// </summary>
internal sealed class DazeModule : BaseModule, IMovementBlocker, IHitableModuleAddon
{
    /// <summary>Seconds for which it sees stars.</summary>
    public const float ShortSeconds = 1.6f;

    /// <summary>Seconds of stars for whoever has run into a wall: a charged shot that is begun when he sees them still strikes him under them.</summary>
    public const float LongSeconds = 2.4f;

    /// <summary>Seconds for which whoever has lost his blow to a charged shot staggers: long enough to see it, too short to charge another one.</summary>
    public const float StaggerSeconds = 0.7f;

    /// <summary>How many times as much a blow does meanwhile.</summary>
    public const float Harm = 1.6f;

    /// <summary>Seconds after its stars in which nothing that happens to it dazes it again: only its own mistakes do.</summary>
    private const float Wary = 5;

    /// <summary>Seconds for which no other shot breaks a blow of an elite, and no blade one of a common creature: it must get to strike.</summary>
    private const float Firm = 4;

    /// <summary>Metres by which a charged shot throws back whoever it stops, and the seconds of that. An elite goes half as far.</summary>
    private const float StepBack = 1.1f, StepTime = 0.16f;

    /// <summary>Seconds after which a shot comes too late for a blow that was lost as it was let go, or for what has left a hand.</summary>
    private const float Moment = 0.5f;

    [Inject] internal VFXFactory? _vfxFactory;
    [Inject] internal HintService? _hints;

    private CharacterAnimator? _animator;
    private AttributesModule? _attributes;
    private WeaponCombatModule[] _weapons = [];
    private BaseAbilitiesModule? _abilities;
    private EliteDeed? _deed;
    private Routine? _daze;
    private StarsLook? _stars;
    private float _standsUntil, _stumblesUntil, _firmUntil, _hasLostUntil;
    private bool _isBoss;

    public event Action? OnStumbled;

    /// <summary>A charged shot or the hero's blade has broken off what it was about to do.</summary>
    public event Action? OnInterrupted;

    public bool IsDazed => _daze is { IsRunning: true } || Clock.Time < _standsUntil;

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
        _stars ??= new StarsLook(Controller, _vfxFactory);
        Listen(_attributes, HandleDeath, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
    }

    /// <summary>Large or small ones: whatever strikes it does more.</summary>
    public static bool SeesStars(Character one) => one.Controller.GetModule<DazeModule>() is { Stumbles: true }
        || one.Controller.GetModule<BossStarsModule>() is { SeesStars: true };

    /// <summary>It drops what it was about to do, and stands there winded.</summary>
    public void Reel(float seconds)
    {
        WeaponCombatModule.DropAttacks(Controller);
        DropCast();
        BeWinded(seconds);
    }

    /// <summary>Whoever is winded is so for so many seconds more, and no longer.</summary>
    public void Shorten(float seconds)
    {
        if (_daze is not { IsRunning: true })
            return;
        _standsUntil = 0;
        BeWinded(seconds);
    }

    /// <summary>It is winded until then at least.</summary>
    public void StayDazed(float seconds)
    {
        _standsUntil = Clock.Time + seconds;
        if (_daze is not { IsRunning: true })
            _daze = Run(IE_Daze(0));
    }

    /// <summary>It can do what it likes.</summary>
    public void Wake()
    {
        _daze?.Stop();
        _animator?.SetWinded(false);
        (_standsUntil, _stumblesUntil) = (0, 0);
        _stars?.Hide();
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
        if (_hints?.HasSeen(HintType.Sparks) == true && _stars is { IsInView: true }
            && World.First<PlayerCharacter>()?.Controller.GetModule<SidestepModule>()?.HasFooled(Controller.Object.Get<EnemyCharacter>()) == true)
            _hints.Show(HintType.Mistakes, ignoreIfVisited: true, Controller.Object.Get<Character>());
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
        BeWinded(seconds);
        _stars?.Show(StarsLook.SmallStars);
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
        BeWinded(seconds);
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

    public bool CanGetHit(Hit hit) => Stumbles;

    public void GetHit(Hit hit, out float injury)
    {
        hit.MakeGreat(Harm);
        injury = 0;
    }

    protected override void EachFrame()
    {
        if (Stumbles)
            _stars?.Follow();
        else
            _stars?.Hide();
    }

    /// <summary>What is announced does not come any more. A leap comes down first.</summary>
    private void DropCast()
    {
        if (!StandsOnGround)
            return;
        _abilities?.StopCasting();
        _deed?.DropBlow();
    }

    private void HandleDeath()
    {
        StopRoutines();
        _stars?.Hide();
    }

    private void BeWinded(float seconds)
    {
        _daze?.Stop();
        _daze = Run(IE_Daze(seconds));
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
