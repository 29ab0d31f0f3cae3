using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>
/// The player casts an ability while somebody announces what would strike the hero: a retort. It is meant for that one, breaks off what everybody announces
/// whom it strikes, does that one more harm, and is soon ready again. What goes off by itself is never one. No boss loses his blow, so none is answered.
/// </summary>
internal sealed class RetortModule : BaseModule
{
    /// <summary>The share of its time that such an ability need not wait.</summary>
    public const float Spared = 0.5f;

    /// <summary>How many times as much harm it does, and of what does none otherwise, how many times that of a plain shot.</summary>
    private const float Harm = 2, Force = 2.5f;

    /// <summary>Seconds before the blow from which on nobody could answer it who is not told yet, and from which on it is too late.</summary>
    private const float Notice = 0.45f, Margin = 0.1f;

    /// <summary>For so many seconds after that a press still counts, but nothing asks for it any more.</summary>
    private const float Grace = 0.3f;

    /// <summary>Seconds for which whoever is meant waits for it: it may have to fly.</summary>
    private const float Flight = 0.6f;

    private PlayerAbilitiesModule? _abilities;
    private BladeInputModule? _blade;
    private ChargeAttackModule? _charge;
    private PlayerRangedWeaponCombatModule? _bow;
    private EnemyCharacter? _striker, _answered;
    private float _countsUntil;
    private bool _isFeat, _isInTime;

    /// <summary>Once for each: the first one whom it has struck.</summary>
    public event Action<Character>? OnFeat;

    /// <summary>Whom it is meant for, as it is cast.</summary>
    public Character? Meant { get; private set; }

    /// <summary>Whom the player is told to answer with an ability that is ready. The blade has the word first, unless the hero charges a shot.</summary>
    public EnemyCharacter? Invited => _isInTime && (_blade is { Invited: null } || _charge is { IsAiming: true }) ? _striker : null;

    /// <summary>The first ability that does so.</summary>
    public int Slot { get; private set; }

    public override void Initialize()
    {
        base.Initialize();
        (_abilities, _blade) = (Controller.GetModule<PlayerAbilitiesModule>(), Controller.GetModule<BladeInputModule>());
        (_bow, _charge) = (Controller.GetModule<PlayerRangedWeaponCombatModule>(), Controller.GetModule<ChargeAttackModule>());
    }

    /// <summary>Whether that ability would be one now.</summary>
    public bool Suits(AbilitySlot slot) => _striker is { IsAlive: true } striker && IsFor(slot, striker);

    /// <summary>The player casts it.</summary>
    /// <returns>Null if it answers nobody.</returns>
    public RetortModule? Begin(AbilitySlot slot)
    {
        if (!Suits(slot))
            return null;
        (Meant, _answered, _isFeat) = (_striker, _striker, false);
        if (Meant!.Controller.GetModule<DazeModule>() is { IsFirm: false } daze)
            daze.Falter(Flight);
        return this;
    }

    public void Sharpen(Hit hit, IHitable target)
    {
        if (target == _answered)
            hit.MakeGreat(Harm);
    }

    public void BreakOff(IHitable target)
    {
        if (target is not EnemyCharacter struck)
            return;

        // where it stands: a step back would take it out of the way of what else belongs to it
        struck.Controller.GetModule<DazeModule>()?.Interrupt(way: default);
        if (!_isFeat)
            OnFeat?.Invoke(struck);
        _isFeat = true;
    }

    /// <summary>For what only pushes.</summary>
    public void Strike(Character target)
    {
        var damage = Force * (_bow?.UsualStrength ?? 0);
        target.GetHit(new Hit(_bow, target.HitableTransform.Position, Vector3.UnitY, damage, isCritical: true) { IsAsked = true }, out _);
        BreakOff(target);
    }

    protected override void EachFrame()
    {
        (Meant, _isInTime) = (null, false);
        var (last, least) = (_striker, float.MaxValue);
        if (Clock.Time >= _countsUntil || last is not { IsAlive: true })
            _striker = null;
        if (_abilities is not { IsInFight: true } || AskingAbility.Current is not null)
            return;
        foreach (var one in Everybody.Here)
            if (one is EnemyCharacter { IsAlive: true } striker && SecondsLeft(striker, striker == last) is > 0 and var left && left < least
                && FindFor(striker) is { } slot)
                (_striker, Slot, least, _countsUntil, _isInTime) = (striker, slot.ID, left, Clock.Time + Grace, true);
    }

    /// <summary>0 for what cannot be broken off, or would not strike him. Once it was told that does not change as he steps aside.</summary>
    private float SecondsLeft(EnemyCharacter striker, bool isTold)
    {
        var here = Controller.Object.Position;
        if (striker.Boss || striker.Controller.GetModule<DazeModule>() is not { IsFirm: false, Threatens: true } || Immunity.ToAll(striker))
            return 0;
        var left = Warnings.SecondsLeft(striker, here);
        return isTold ? left > Margin ? float.Epsilon : 0 : left > Notice && Warnings.MayReach(striker, here, BodySize.Common) ? left : 0;
    }

    private AbilitySlot? FindFor(EnemyCharacter striker)
    {
        foreach (var slot in _abilities!.Slots)
            if (IsFor(slot, striker))
                return slot;
        return null;
    }

    private bool IsFor(AbilitySlot slot, EnemyCharacter striker) => _abilities!.IsReady(slot.ID) && slot.Ability.WouldStrike(striker);
}
