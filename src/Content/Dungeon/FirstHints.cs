using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Content;

/// <summary>What a new player is told again in the first room of his first run.</summary>
internal static class FirstHints
{
    /// <summary>Metres. The fight around the first trap begins within them.</summary>
    private const float BeforeCrate = 2.2f, BeforeTrap = 6;

    /// <summary>What red ground means, for whoever comes near the first trap. He may begin there, so it waits until the room is seen.</summary>
    public static SceneObject AtTrap(Vector2 at)
    {
        var place = new SphereCollider { IsTrigger = true, Radius = BeforeTrap, Enabled = false };
        var hint = new CallEffect { Call = () => Workflow.Instance.DIContainer.Get<HintService>()?.Show(HintType.Traps) };
        return new SceneObject
        {
            Name = "Hint at the trap",
            Position = new Vector3(at.X, 0, at.Y),
            Components = { place, new HelpHintRegion(), new OnRoomPrepared { Callback = () => place.Enabled = true } },
            Children = { new SceneObject { Name = "Help", Components = { new Feedback { Effects = { hint } } } } },
        };
    }

    /// <summary>The way out, for whoever comes up to the crate that bars it.</summary>
    public static SceneObject AtCrate(Vector2 at)
    {
        var place = new SphereCollider { IsTrigger = true, Radius = BeforeCrate, Enabled = false };
        var region = new ShowHintRegion { _hintType = HintType.Doors, _ignoreIfVisited = false };
        return new SceneObject
        {
            Name = "Hint at the crate",
            Position = new Vector3(at.X, 0, at.Y),
            Components = { new DisableIfForestTutorialIsDone(), place, region, new OnRoomCleared { Callback = WakeLater } },
        };

        // after the first run the region is switched off, but still receives the cleared room
        void WakeLater()
        {
            if (region.Object.ActiveInScene)
                region.DelayedAction(HintTable.DoorsTime + 1, () => place.Enabled = true);
        }
    }
}
