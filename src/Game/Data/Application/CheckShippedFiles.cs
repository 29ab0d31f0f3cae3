using System.Collections;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Data;

/// <summary>
/// Checks at the start that the shipped files exist, which would otherwise be noticed only in the
/// middle of play. Comes after the design data, which names the room graphs.
/// </summary>
internal sealed class CheckShippedFiles : BaseWorkflowComponent
{
    public override IEnumerator IE_Execute()
    {
        _ = InputManager.InputActions;
        SoundClip.ReadRecipes();
        var dungeons = Workflow.DIContainer.Get<GameDesignDatabase>()!.Dungeons.Values;
        foreach (var layout in dungeons.SelectMany(dungeon => dungeon.Difficulties ?? []).Select(difficulty => difficulty.MapLayout).Distinct())
            if (MapLayout.Read(layout).Count == 0)
                throw new InvalidDataException($"The file assets/MapLayouts/{layout} is missing or damaged.");
        yield break;
    }
}
