using Quendal.Characters;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Abilities;

/// <summary>
/// The hero aims while he moves and casts when he stops, and saves what would reach nobody. Nobody tells him to, so he casts nothing while a shot is charged,
/// nor while a way is held on which something stops him. Cooldowns pass only while a room is played.
/// </summary>
internal sealed class PlayerAbilitiesModule : BaseAbilitiesModule
{
    /// <summary>Whoever stands for so many seconds beside those whom a ready one would reach is told what it waits for.</summary>
    private const float Patience = 2;

    private MovementModule? _movementModule;
    private DirectionMovementInputModule? _steering;
    private ChargeAttackModule? _charge;
    private Vector3 _walk;
    private bool _inputToCast, _checkTargetVisibleState;
    private float _waits;

    /// <summary>In a room that says so he has none.</summary>
    public bool AreResting { get; private set; }

    /// <summary>False between fights, when cooldowns stand still.</summary>
    public bool IsInFight => _isValidToUpdate;

    public override void Initialize()
    {
        base.Initialize();
        _movementModule = Controller.GetModule<MovementModule>();
        _steering = Controller.GetModule<DirectionMovementInputModule>();
        _charge = Controller.GetModule<ChargeAttackModule>();
        Listen(HandleRoomPrepared, h => MapEventsModule.OnRoomPrepared += h, h => MapEventsModule.OnRoomPrepared -= h);
        Listen(HandleRoomCleared, h => MapEventsModule.OnRoomCleared += h, h => MapEventsModule.OnRoomCleared -= h);
    }

    protected override void EachFrame()
    {
        if (_checkTargetVisibleState)
            CheckTarget();
        base.EachFrame();
        if (ActiveSlot is { } active)
            Aim(Slots[active]);
        if (ActiveSlot is null)
            AimNext();
        _walk = _steering is { Intensity: > 0 } keys ? keys.Direction : _movementModule is { InMovement: true } feet ? feet.Velocity : default;
    }

    private bool IsReady(AbilitySlot slot) => Caster.IsAlive && CanCast(slot.ID) && slot.Ability.ReachesSomebody();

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
            if (slot.Ability.Targetable && IsReady(slot))
            {
                ActiveSlot = slot.ID;
                slot.Ability.ShowTarget();
                return;
            }
    }

    private void Aim(AbilitySlot slot)
    {
        var moves = _movementModule is { InMovement: true } || _steering is { Intensity: > 0 };
        if (!IsReady(slot))
        {
            slot.Ability.HideTarget();
            ActiveSlot = null;
        }
        else if (moves || !_inputToCast)
        {
            slot.Ability.UpdateTarget();
            _inputToCast |= moves;
            Remind(moves);
        }
        else
        {
            _inputToCast = false;
            (Suits(slot) ? slot : Slots.Find(other => other.Ability.Targetable && IsReady(other) && Suits(other)))?.Cast();
        }
    }

    private void Remind(bool moves)
    {
        _waits = moves || _charge is { IsAiming: true } ? 0 : _waits + Clock.Delta;
        if (_waits >= Patience)
            RunScreens.Get<CaptionController>()?.Tell("combat/abilities_wait", CaptionWeight.Advice);
    }

    private bool Suits(AbilitySlot slot) => _charge is not { IsAiming: true } && slot.Ability.SuitsTheMoment(_walk);
}
