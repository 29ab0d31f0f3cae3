using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The hints of a new player's first run. Their regions are inactive until they are due.</summary>
internal static class FirstHints
{
    private const float RoomSide = 80, BeforeCrate = 2.2f;

    public static SceneObject AtStart(HintType hint)
    {
        var place = WholeRoom();
        return Region(place, new ShowHintRegion { _hintType = hint, _repeatable = true }, new OnRoomPrepared { Callback = () => place.Enabled = true });
    }

    public static SceneObject WhileIdle(HintType hint) =>
        new() { Name = $"Hint {hint} again", Components = { new DisableIfForestTutorialIsDone(), new HintForTheIdle { _hintType = hint } } };

    public static SceneObject WhenQuiet(HintType hint)
    {
        var place = WholeRoom();
        return Region(place, new ShowHintRegion { _hintType = hint, _repeatable = true }, new OnRoomCleared { Callback = () => place.Enabled = true });
    }

    /// <summary>Tells the way out again to whoever comes up to the crate that bars it.</summary>
    public static SceneObject AtCrate(Vector2 at)
    {
        var place = new SphereCollider { IsTrigger = true, Radius = BeforeCrate, Enabled = false };
        var region = new ShowHintRegion { _hintType = HintType.Doors, _ignoreIfVisited = false };
        var hint = Region(place, region, new OnRoomCleared { Callback = WakeLater });
        hint.Position = new Vector3(at.X, 0, at.Y);
        return hint;

        // after the first run the region is switched off, but still receives the cleared room
        void WakeLater()
        {
            if (region.Object.ActiveInScene)
                region.DelayedAction(HintTable.DoorsTime + 1, () => place.Enabled = true);
        }
    }

    private static BoxCollider WholeRoom() => new() { IsTrigger = true, Size = new Vector3(RoomSide, 4, RoomSide), Enabled = false };

    private static SceneObject Region(Collider place, ShowHintRegion region, Component moment) =>
        new() { Name = $"Hint {region._hintType}", Components = { new DisableIfForestTutorialIsDone(), place, region, moment } };
}
