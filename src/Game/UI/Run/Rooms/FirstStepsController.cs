/*
 * Works out in each frame which lesson a player who has not finished the forest tutorial needs.
 * Map and death events set flags, EachFrame adds what it sees of movement and charge, and Next
 * turns them into the step that Lesson publishes. The flags for things done are never cleared, so
 * a lesson once learned does not come back in a later room.
 */
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

public enum FirstStep { None, Fight, Charge, Leave }

/// <summary>What a player has to be told in his first run. Each lesson waits for its moment and is over once he has done it.</summary>
internal sealed class FirstStepsController : BaseController
{
    [Inject] internal TutorialService? _tutorialService;
    [Inject] internal PlayerCharacter? _hero;
    [Inject(DIConstants.Player)] internal ChargeAttackModule? _charge;

    private MovementModule? _movement;
    private bool _isLearning, _isQuiet, _hasMoved, _hasFought, _wasFull, _hasCharged, _hasLeft;

    public ObservableProperty<FirstStep> Lesson { get; } = new();

    protected override void Initialize()
    {
        _isLearning = _tutorialService is { } tutorials && !tutorials.Tutorial.ForestTutorialPart.IsDone();
        _movement = _hero?.Controller.GetModule<MovementModule>();
        MapEventsModule.OnRoomPrepared += MapEventsModule_OnRoomPrepared;
        MapEventsModule.OnRoomCleared += MapEventsModule_OnRoomCleared;
        MapEventsModule.OnRoomFinished += MapEventsModule_OnRoomFinished;
        Character.OnCharacterDeath += Character_OnCharacterDeath;
    }

    protected override void Deinitialize()
    {
        MapEventsModule.OnRoomPrepared -= MapEventsModule_OnRoomPrepared;
        MapEventsModule.OnRoomCleared -= MapEventsModule_OnRoomCleared;
        MapEventsModule.OnRoomFinished -= MapEventsModule_OnRoomFinished;
        Character.OnCharacterDeath -= Character_OnCharacterDeath;
    }

    protected override void EachFrame()
    {
        if (!_isLearning)
            return;
        _hasMoved |= _movement is { InMovement: true };
        var isFull = _charge is { Progress.Value: >= 1 };
        // The charge counts as used when it was full in the previous frame and is not now, as when
        // progress goes from 1 to 0. Without a charge module it is never full, so this lesson
        // stays open.
        _hasCharged |= _wasFull && !isFull;
        _wasFull = isFull;
        Lesson.Value = Next();
        // With all three done Next can only give None, so Lesson is already empty when the updates
        // stop.
        _isLearning = !(_hasFought && _hasCharged && _hasLeft);
    }

    private FirstStep Next()
    {
        if (!MapEventsModule.IsRoomPrepared || _hero is { IsAlive: false })
            return FirstStep.None;
        // A cleared room has nobody left to fight, so only leaving is taught there, even if fight
        // or charge is still open.
        if (_isQuiet)
            return _hasLeft ? FirstStep.None : FirstStep.Leave;
        if (!_hasFought)
            return FirstStep.Fight;
        return _hasCharged ? FirstStep.None : FirstStep.Charge;
    }

    private void MapEventsModule_OnRoomPrepared() => _isQuiet = false;

    private void MapEventsModule_OnRoomCleared() => _isQuiet = true;

    private void MapEventsModule_OnRoomFinished() => _hasLeft = true;

    /// <summary>
    /// A death before the hero has moved does not complete the fight lesson.
    /// </summary>
    private void Character_OnCharacterDeath(Character dead) => _hasFought |= _hasMoved && dead is EnemyCharacter;
}
