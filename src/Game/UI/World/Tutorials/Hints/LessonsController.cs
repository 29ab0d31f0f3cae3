using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Teaches how to fight and how doors open, one thing in a room, in whatever run a player first meets them.</summary>
internal sealed class LessonsController : BaseController
{
    [Inject] internal HintService? _hintService;
    [Inject] internal MapDataModule? _map;

    /// <summary>Another hint still waits for the player to close it, perhaps since before the curtain.</summary>
    private bool IsBusy => Workflow.ViewLocator.Get<HintView>() is { IsShowed: true, _controller.Duration: <= 0 };

    protected override void Initialize()
    {
        // the Long Night has no doors, and no quiet moment to read in
        if (_map is { CurrentDungeon.Survivor: true })
            return;
        Listen(TeachFighting, h => MapEventsModule.OnRoomPrepared += h, h => MapEventsModule.OnRoomPrepared -= h);
        Listen(TeachDoors, h => MapEventsModule.OnRoomCleared += h, h => MapEventsModule.OnRoomCleared -= h);
    }

    private void TeachFighting() =>
        Teach(_hintService?.VisitedHints.Contains((int)HintType.MovementAndAttack) == true ? HintType.Charge : HintType.MovementAndAttack);

    private void TeachDoors() => Teach(HintType.Doors);

    private void Teach(HintType lesson)
    {
        if (!IsBusy)
            _hintService?.Show(lesson);
    }
}
