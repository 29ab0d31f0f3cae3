using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Meta;

/// <summary>Shows a hint again to whoever has read it and still stands about, with creatures left that he would have to walk to.</summary>
internal sealed class HintForTheIdle : Component
{
    private const float Patience = 10;

    internal required HintType _hintType;

    private double _idleSince;

    protected override void EachFrame()
    {
        if (!IsIdle())
            _idleSince = Clock.Time;
        else if (Clock.Time - _idleSince > Patience)
            Workflow.Instance.DIContainer.Get<HintService>()?.Show(_hintType, ignoreIfVisited: false);
    }

    private static bool IsIdle() =>
        MapEventsModule.IsRoomPrepared
        && Workflow.Instance.DIContainer.Get<MapEnemiesModule>() is { RemainingEnemyCount: > 0 }
        && Workflow.Instance.ViewLocator.Get<HintView>() is { IsShowed: false }
        && Workflow.Instance.DIContainer.Get<PlayerCharacter>()?.Controller is { } hero
        && hero.GetModule<MovementModule>() is { InMovement: false }
        && hero.GetModule<BaseEnemyModule>() is { Enemy: null };
}
