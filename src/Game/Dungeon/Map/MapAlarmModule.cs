using System.Collections;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>
/// The first blow in a room is heard by everybody: from then on all its creatures know where the hero is, however far away, and so do those that come later.
/// </summary>
internal sealed class MapAlarmModule : BaseModule
{
    private const float Interval = 0.5f;

    private readonly List<EnemyCharacter> _creatures = [];
    private Routine? _alarm;

    public override void Initialize()
    {
        base.Initialize();
        Listen(Raise, h => Character.OnCharacterStruck += h, h => Character.OnCharacterStruck -= h);
        Listen(End, h => MapEventsModule.OnDestroyLevelScene += h, h => MapEventsModule.OnDestroyLevelScene -= h);
    }

    private IEnumerator IE_Alarm()
    {
        while (true)
        {
            World.FindAll(_creatures);
            foreach (var creature in _creatures)
                if (creature is { IsAlive: true, Aggressive: true })
                    creature.Controller.GetModule<BaseEnemyModule>()?.ApplyLongDetectionRange();
            yield return After.Seconds(Interval);
        }
    }

    private void Raise() => _alarm ??= Run(IE_Alarm());

    private void End()
    {
        _alarm?.Stop();
        _alarm = null;
        _creatures.Clear();
    }
}
