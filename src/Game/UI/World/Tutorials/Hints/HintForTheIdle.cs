using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Shows a hint again to whoever has read it and still stands about, with creatures left that he would have to walk to.</summary>
internal sealed class HintForTheIdle : Component
{
    private const float Patience = 10;

    internal required HintType _hintType;

    [Inject] internal HintService? _hintService;
    [Inject] internal MapEnemiesModule? _enemies;
    [Inject] internal PlayerCharacter? _hero;

    private double _idleSince;

    protected override void EachFrame()
    {
        if (!IsIdle())
            _idleSince = Clock.Time;
        else if (Clock.Time - _idleSince > Patience)
            _hintService?.Show(_hintType, ignoreIfVisited: false);
    }

    private bool IsIdle() =>
        MapEventsModule.IsRoomPrepared
        && _enemies is { RemainingEnemyCount: > 0 }
        && Workflow.Instance.ViewLocator.Get<HintView>() is { IsShowed: false }
        && _hero?.Controller is { } hero
        && hero.GetModule<MovementModule>() is { InMovement: false }
        && hero.GetModule<BaseEnemyModule>() is { Enemy: null };
}
