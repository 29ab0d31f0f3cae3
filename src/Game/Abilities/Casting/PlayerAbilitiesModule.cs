using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Abilities;

/// <summary>
/// The player has the first say. What he has left ready for some seconds goes off by itself: the hero aims while he moves and casts when he stops; what goes
/// all round him needs no aim, and goes off wherever he stands. He saves what would reach nobody, or only sleepers. Nobody tells him to, so he casts nothing
/// while a shot is charged, nor while a way is held on which something stops him. Cooldowns pass only while a room is played. Whoever presses a button
/// for the first time chooses the moment of each himself from then on, until he switches that on again in the settings.
/// </summary>
internal sealed class PlayerAbilitiesModule : BaseAbilitiesModule
{
    /// <summary>Seconds from one that needs no aim to the next: each is seen to do something.</summary>
    private const float Apart = 0.8f;

    /// <summary>Seconds for which one is the player's before it goes off by itself.</summary>
    public const float FirstSay = 4;

    /// <summary>Seconds for which a press of its button waits until one can be cast.</summary>
    private const float Bidding = 0.4f;

    /// <summary>Why a button does nothing.</summary>
    public const string NotReady = "combat/not_ready", ShotFirst = "combat/shot_first", NobodyNear = "combat/nobody_near";

    /// <summary>Said once, when the player has pressed one: they no longer go off by themselves.</summary>
    private const string TakenOver = "combat/taken_over";

    private MovementModule? _movementModule;
    private DirectionMovementInputModule? _steering;
    private ChargeAttackModule? _charge;
    private BaseEnemyModule? _eyes;
    private RetortModule? _retorts;
    private AbilitySlot? _bidden;
    private Vector3 _walk;
    private bool _inputToCast, _checkTargetVisibleState;
    private float _nextFrom, _bidUntil;

    /// <summary>The player has pressed the button of a slot that can't be cast now.</summary>
    public event Action<int>? OnRefused;

    /// <summary>The player has pressed one of the buttons, whatever comes of it.</summary>
    public event Action? OnPressed;

    /// <summary>In a room that says so he has none.</summary>
    public bool AreResting { get; private set; }

    /// <summary>False between fights, when cooldowns stand still.</summary>
    public bool IsInFight => _isValidToUpdate;

    /// <summary>Otherwise they wait for their buttons.</summary>
    public bool GoByThemselves => !AppSettings.IsCreated || AppSettings.Instance.AbilitiesAutoCast.Value;

    private bool IsWalking => _movementModule is { InMovement: true } || _steering is { Intensity: > 0 };

    public override void Initialize()
    {
        base.Initialize();
        _movementModule = Controller.GetModule<MovementModule>();
        _steering = Controller.GetModule<DirectionMovementInputModule>();
        _charge = Controller.GetModule<ChargeAttackModule>();
        (_eyes, _retorts) = (Controller.GetModule<BaseEnemyModule>(), Controller.GetModule<RetortModule>());
        Listen(HandleRoomPrepared, h => MapEventsModule.OnRoomPrepared += h, h => MapEventsModule.OnRoomPrepared -= h);
        Listen(HandleRoomCleared, h => MapEventsModule.OnRoomCleared += h, h => MapEventsModule.OnRoomCleared -= h);
    }

    protected override void EachFrame()
    {
        if (_checkTargetVisibleState)
            CheckTarget();
        base.EachFrame();
        FollowButtons();
        if (ActiveSlot is { } active)
            Aim(Slots[active]);
        if (GoByThemselves)
        {
            if (ActiveSlot is null)
                AimNext();
            CastAround();
        }

        _walk = _steering is { Intensity: > 0 } keys ? keys.Direction : _movementModule is { InMovement: true } feet ? feet.Velocity : default;
    }

    /// <summary>Whether its button does something now. The display asks even when he is gone with his room.</summary>
    public bool IsReady(int slot) => Caster.Exists() && IsReady(Slots[slot]);

    private bool IsReady(AbilitySlot slot) => Caster.IsAlive && CanCast(slot.ID) && slot.Ability.ReachesSomebody();

    private bool GoesOff(AbilitySlot slot) => slot.ReadyFor >= FirstSay && IsReady(slot);

    private void HandleRoomPrepared()
    {
        AreResting = World.First<AbilitiesRest>() is not null;
        (_inputToCast, _checkTargetVisibleState, _isValidToUpdate) = (false, true, !AreResting);
    }

    private void HandleRoomCleared() => (_isValidToUpdate, _checkTargetVisibleState) = (false, true);

    /// <summary>Shows the active ability's aim marker during fights and hides it between them.</summary>
    private void CheckTarget()
    {
        _checkTargetVisibleState = false;
        if (ActiveSlot is not { } active || Slots[active].Ability is not { } ability || ability.IsTargetShowed == _isValidToUpdate)
            return;
        if (_isValidToUpdate)
            ability.ShowTarget();
        else
            ability.HideTarget();
    }

    private void AimNext()
    {
        foreach (var slot in Slots)
            if (slot.Ability.Targetable && GoesOff(slot))
            {
                ActiveSlot = slot.ID;
                slot.Ability.ShowTarget();
                return;
            }
    }

    private void Aim(AbilitySlot slot)
    {
        var moves = IsWalking;
        if (!GoByThemselves || !GoesOff(slot))
        {
            slot.Ability.HideTarget();
            ActiveSlot = null;
        }
        else if (moves || !_inputToCast)
        {
            slot.Ability.UpdateTarget();
            _inputToCast |= moves;
        }
        else
        {
            _inputToCast = false;
            (Suits(slot) ? slot : FindSuitable(isAimed: true))?.Cast();
        }
    }

    /// <summary>The player asks for one, walking or not.</summary>
    private void FollowButtons()
    {
        var actions = InputManager.InputActions;
        for (var i = 0; i < Slots.Count && i < actions.Gameplay.Abilities.Length; i++)
            if (!actions.GUI.Enabled && actions.Gameplay.Abilities[i].PressedNow)
            {
                (_bidden, _bidUntil) = (Slots[i], Clock.Time + Bidding);
                if (!_bidden.InCastingState)
                    _bidden.Ability.Meant = FindMeant(_bidden.Ability);
                OnPressed?.Invoke();
                if (AppSettings.IsCreated && AppSettings.Instance.TakeAbilitiesOver())
                    RunScreens.Get<CaptionController>()?.Tell(TakenOver, CaptionWeight.Boss, holds: FirstSay);
                if (!Obeys(_bidden) && !(IsInFight && _bidden.GetCooldownTime() is > 0 and <= Bidding)) // or it is only late
                    Refuse(_bidden);
            }

        if (Clock.Time >= _bidUntil || !Obeys(_bidden!))
            return;
        _bidUntil = 0;
        _bidden!.Cast(isAsked: true, _retorts?.Begin(_bidden));
    }

    /// <summary>The hero's eyes leave sleepers to the player. Whoever presses means the nearest whom it strikes, if not the one he fights.</summary>
    private Character? FindMeant(BaseAbility ability)
    {
        if (_eyes is not { RoundIsActive: true } eyes || (eyes.Enemy is { } enemy && ability.WouldStrike(enemy)))
            return null;
        var (nearest, least) = (default(Character), float.MaxValue);
        foreach (var one in Everybody.Here)
            if (one is EnemyCharacter { IsAlive: true } && Vector3.Distance(one.Object.Position, Caster.Object.Position) is var away && away < least
                && !Immunity.ToAll(one) && ability.WouldStrike(one))
                (nearest, least) = (one, away);
        return nearest;
    }

    private void Refuse(AbilitySlot slot)
    {
        OnRefused?.Invoke(slot.ID);
        var why = IsCasting || slot.GetCooldownTime() > 0 ? NotReady : IsReady(slot) ? ShotFirst : NobodyNear;
        if (why == NobodyNear)
            _bidUntil = 0; // it would go off at the first who comes to the edge of its reach, and miss him
        if (AreResting || Controller.GetModule<InjuryModule>() is not { } words)
            return;
        if (why == NobodyNear && FindGuarded(slot) is { } captain)
            captain.TellCover();
        else
            RunScreens.Get<InjuriesController>()?.ShowWord(words.Anchor, why);
    }

    /// <summary>Somebody is near enough, but others keep every blow from him.</summary>
    private static CrownModule? FindGuarded(AbilitySlot slot)
    {
        foreach (var one in Everybody.Here)
            if (one.IsAlive && one.Controller.GetModule<CrownModule>() is { IsGuarded: true } crown && slot.Ability.WouldStrike(one))
                return crown;
        return null;
    }

    /// <summary>A retort takes nothing from the shot that is charged.</summary>
    private bool Obeys(AbilitySlot slot) =>
        IsReady(slot) && (_charge is not { IsAiming: true } || _retorts?.Suits(slot) == true)
        && slot.Ability.Obeys(_walk == default ? Caster.Object.Forward : _walk);

    private void CastAround()
    {
        if (IsWalking || Clock.Time < _nextFrom || FindSuitable(isAimed: false) is not { } ready)
            return;
        _nextFrom = Clock.Time + Apart;
        ready.Cast();
    }

    private AbilitySlot? FindSuitable(bool isAimed)
    {
        foreach (var slot in Slots)
            if (slot.Ability.Targetable == isAimed && GoesOff(slot) && Suits(slot))
                return slot;
        return null;
    }

    private bool Suits(AbilitySlot slot) => _charge is not { IsAiming: true } && _eyes is not { Enemy: null } && slot.Ability.SuitsTheMoment(_walk);
}
