using System.Collections;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Characters;

/// <summary>
/// Fills while the charge button is held. Letting go of a full charge asks for a charged shot, for which the hero stands still, or begins a whirl.
/// </summary>
internal sealed class ChargeAttackModule : BaseModule, IMovementBlocker
{
    private const string Burden = "Charging";

    /// <summary>Metres a second: whoever walks more slowly stands.</summary>
    private const float Standing = 1;

    /// <summary>Whoever stands nearer than that is thrown back, for so many seconds.</summary>
    private const float Near = 2.6f, ShoveTime = 0.18f;

    /// <summary>
    /// Whose charge has waited for so many seconds, or who lets go meanwhile, is told what for, once there is time to read it within so many more.
    /// </summary>
    private const float Puzzled = 0.8f, Patient = 8;

    /// <summary>Play while the charge is full; the last two only under certain curses.</summary>
    internal Particles? _fullEffect, _corruptionEffect, _bloodEffect;

    /// <summary>How many times as long as <see cref="ChargingTime"/> it takes: a stronger shot is worth a longer wait.</summary>
    internal float _patience = 1;

    /// <summary>Seconds that a charge takes at most, however slow the weapon is. The shot is weaker by the time that is spared.</summary>
    internal float _longest = float.PositiveInfinity;

    /// <summary>The share of his pace that it takes from whoever walks while he charges.</summary>
    internal float _weight;

    /// <summary>So much of a charge may be missing when the button is let go: it fills by itself, and leaves then.</summary>
    internal float _mayMiss;

    /// <summary>
    /// How many metres a full charge that is let go throws common creatures back that stand close, and how many more for each spark: they had the time to come
    /// and to shut him in. They lose the blow that they have begun. An elite goes half as far, and strikes.
    /// </summary>
    internal float _shove, _shoveOfSpark;

    /// <summary>
    /// From that share of a charge on a plain shot leaves at least, the way he aims, if the button is let go too early; and how much harder it would be with
    /// the whole of it.
    /// </summary>
    private const float Half = 0.5f, Growth = 0.35f;

    private readonly List<Character> _near = [];

    private BonusesModule? _bonusesModule;
    private ChargeControllerModule? _chargeControllerModule;
    private BaseEnemyModule? _enemyModule;
    private ChargeAimModule? _aim;
    private RangedWeaponCombatModule? _weaponModule;
    private PlayerMeleeWeaponCombatModule? _meleeWeaponModule;
    private AttributesModule? _attributesModule;
    private SparksModule? _sparks;
    private MovementModule? _feet;
    private Routine? _charging;
    private bool _isHeld, _showsFull;
    private float? _requestTime;
    private float _waited;

    public event Action? OnCharged;

    /// <summary>Raised at every press and every release of the button.</summary>
    public event Action? OnChargingStopped;

    /// <summary>A full charge was let go by a hero who whirls in place of shooting.</summary>
    public event Action? OnWhirl;

    /// <summary>The button was let go, and no charged shot follows: with how much of a charge.</summary>
    public event Action<float>? OnReleasedInVain;

    /// <summary>A charge that was let go has thrown somebody back.</summary>
    public event Action? OnShoved;

    /// <summary>Seconds from empty to full, before bonuses.</summary>
    public float ChargingTime { get; set; } = 2;

    /// <summary>Below 1 for a weapon that would charge for too long: the share of its time that a charge gets, and of its strength.</summary>
    public float Share => Math.Min(1, _longest / (ChargingTime * _patience));

    public ObservableProperty<float> Progress { get; } = new();

    /// <summary>From that progress on the button may be let go.</summary>
    public float Enough => 1 - _mayMiss;

    public bool UseCorruptionEffect { get; set; }
    public bool UseBloodEffect { get; set; }

    /// <summary>Whether the shot that is asked for is a charged one. It is a plain one if he has let go too early.</summary>
    public bool IsFull { get; private set; }

    /// <summary>How many times as hard as usual that plain one is: the longer he has held it, the harder.</summary>
    public float Strength { get; private set; } = 1;

    /// <summary>Lapses when the weapon has not fired within the time of one attack.</summary>
    public bool IsChargeAttackRequested => _requestTime is { } time && _weaponModule is { } weapon && Clock.Time - time < weapon.AttackTime;

    /// <summary>From the press of the button until the shot has flown, or is given up.</summary>
    public bool IsAiming => _isHeld || IsChargeAttackRequested;

    public bool CanMove => !IsChargeAttackRequested;

    /// <summary>A shot is about to leave that has its own way to go, whomever he fights meanwhile.</summary>
    public bool HasOwnWay => IsChargeAttackRequested && _aim is { Goal: not null };

    /// <summary>He will whirl in place of shooting, which reaches no farther than his blade.</summary>
    public bool Whirls => _bonusesModule?.GetBonusValue(BonusType.Whirldwind) > 0;

    private bool IsNearlyFull => _mayMiss > 0 && Progress.Value < 1 && Progress.Value >= Enough;

    /// <summary>Whether he stands and charges.</summary>
    public bool IsSteady => Progress.Value > 0 && !(_feet?.Velocity.Length() >= Standing);

    /// <summary>The first half fills as he goes, the rest only while he stands: it is a choice, and a risk. Once he has let go nothing holds it up.</summary>
    public bool Waits => Progress.Value is >= Half and < 1 && !IsSteady && _chargeControllerModule is { ChargeControllerState: true };

    private bool HasGoal => _aim is { } aim ? aim.Goal is not null : _enemyModule is { Enemy: not null };

    public override void Initialize()
    {
        base.Initialize();
        _bonusesModule = Controller.GetModule<BonusesModule>();
        _chargeControllerModule = Controller.GetModule<ChargeControllerModule>();
        _enemyModule = Controller.GetModule<BaseEnemyModule>();
        _aim = Controller.GetModule<ChargeAimModule>();
        _weaponModule = Controller.GetBow();
        _meleeWeaponModule = Controller.GetModule<PlayerMeleeWeaponCombatModule>();
        _attributesModule = Controller.GetModule<AttributesModule>();
        _sparks = Controller.GetModule<SparksModule>();
        _feet = Controller.GetModule<MovementModule>();
        Listen(_meleeWeaponModule, DropForBlow, (it, h) => it.OnAttack += h, (it, h) => it.OnAttack -= h);
        Listen(_attributesModule, GiveUp, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
    }

    public void ResetCharge() => SetProgress(0);

    /// <summary>The charged shot was fired, or is no longer wanted.</summary>
    public void ChargeAttackDone() => _requestTime = null;

    protected override void EachFrame()
    {
        if (_chargeControllerModule is { } button && button.ChargeControllerState != _isHeld && !IsNearlyFull
            && !(Progress.Value >= 1 && !Whirls && _aim is { TurnsBack: true }))
            HandleButton(!_isHeld);
    }

    private void HandleButton(bool isHeld)
    {
        _isHeld = isHeld;
        _charging?.Stop();
        _bonusesModule?.RemoveMod(Burden);
        OnChargingStopped?.Invoke();
        if (isHeld)
        {
            _charging = _attributesModule is { IsAlive: false } ? null : Run(IE_Charge());
            return;
        }

        var charge = Progress.Value;
        if (charge is >= Half and < 1 && !IsSteady)
        {
            // over his head, where he looks: the sentence at the edge is read once or twice, and he is to know each time why he had no great shot
            RunScreens.Get<InjuriesController>()?.ShowWord(Controller.GetModule<InjuryModule>()?.Anchor ?? Controller.Object, "combat/fills_standing");
            TellToStand();
        }

        ResetCharge();
        if (charge >= 1 && Whirls)
        {
            _meleeWeaponModule?.ForgetInput();
            OnWhirl?.Invoke();
            return;
        }

        if (charge >= 1 && HasGoal)
        {
            // a tap that came before the charge is done with, or its blow would take the place of the shot
            _meleeWeaponModule?.ForgetInput();
            (_requestTime, IsFull) = (Clock.Time, true);
            ShoveBack();
            return;
        }

        // sleepers it would only wake
        if (charge is >= Half and < 1 && _aim is { Target: { } target } && target.Controller.GetModule<RestModule>() is not { IsResting: true }
            && _weaponModule is { IsDue: true })
            (_requestTime, IsFull, Strength) = (Clock.Time, false, 1 + Growth * charge);
        OnReleasedInVain?.Invoke(charge);
    }

    private void ShoveBack()
    {
        if (_shove <= 0)
            return;
        var (distance, isAnyone) = (_shove + _shoveOfSpark * (_sparks?.Lit.Value ?? 0), false);
        _enemyModule?.FindEnemiesInArea(_near, Controller.Object.Position, Vector3.UnitZ, Near, 360);
        foreach (var one in _near)
            if (one is EnemyCharacter { Boss: false, Quality: var quality })
            {
                var isSmall = quality < CreatureQuality.Elite;
                one.Knockback(one.Object.Position - Controller.Object.Position, isSmall ? distance : distance / 2, ShoveTime);
                if (isSmall)
                    one.Controller.GetModule<DazeModule>()?.LoseBlow();
                isAnyone = true;
            }

        if (isAnyone)
            OnShoved?.Invoke();
    }

    /// <summary>Progress is shown only once the press is longer than a tap, but it counts from the press.</summary>
    private IEnumerator IE_Charge()
    {
        var start = Clock.Time;
        var tap = _meleeWeaponModule?.InputPhaseDuration ?? 0;
        var full = ChargingTime * _patience * Share * (1 - (_bonusesModule?.GetBonusValue(BonusType.ChargingSpeed) ?? 0));
        while (Clock.Time - start < tap)
            yield return null;
        if (_weight > 0)
            _bonusesModule?.AddMod(Burden, BonusType.MovementSpeed, -_weight, adventureOnly: true);
        for (var charge = (Clock.Time - start) / full; charge < 1; charge += Waits ? 0 : Clock.Delta / full)
        {
            SetProgress(charge);
            if (Waits && (_waited += Clock.Delta) > Puzzled)
                TellToStand();
            yield return null;
        }

        SetProgress(1);
        OnCharged?.Invoke();
    }

    private void SetProgress(float progress)
    {
        Progress.Value = progress;
        if (progress >= 1 == _showsFull)
            return;
        _showsFull = !_showsFull;
        Show(_fullEffect, true);
        Show(_corruptionEffect, UseCorruptionEffect);
        Show(_bloodEffect, UseBloodEffect);
    }

    private void Show(Particles? effect, bool wanted)
    {
        if (_showsFull && wanted)
            effect?.Play();
        else
            effect?.Stop();
    }

    private static void TellToStand() =>
        RunScreens.Get<CaptionController>()?.Tell("combat/stand_and_charge", CaptionWeight.Advice, holds: Patient);

    /// <summary>The dead hold no button.</summary>
    private void GiveUp()
    {
        _charging?.Stop();
        _bonusesModule?.RemoveMod(Burden);
        DropCharge();
    }

    /// <summary>A melee blow cancels the charge, but for those of a whirl: the next one may be charged meanwhile.</summary>
    private void DropForBlow()
    {
        if (_meleeWeaponModule is { IsWhirling: false })
            DropCharge();
    }

    private void DropCharge()
    {
        ResetCharge();
        ChargeAttackDone();
    }
}
