/*
 * Paints a dungeon card from the values of its controller. The parts are optional, so small and
 * large cards can share the view. Counts, levels and percentages go through Write, which fills one
 * parameter of a text, while the lock and the level hint also meet in UpdateStanding, which
 * reports them as a pair.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class DungeonThumbnailView : BaseView
{
    internal LocalizeText? _name, _description;

    internal Image? _dungeonThumbnail, _dungeonGlow;

    /// <summary>With the parameters "current" and "max".</summary>
    internal LocalizeText? _rooms, _waves;

    /// <summary>In place of the waves for whoever has a time to beat: with the parameter "time".</summary>
    internal LocalizeText? _shortestNight;

    /// <summary>With the parameters "value", "level" and "dungeon".</summary>
    internal LocalizeText? _progress, _recommendedLevelInfo, _lockedInfo;

    internal SceneObject? _lock, _lockInfoParent, _recommendedLevelParent, _roomsParent, _wavesParent;

    internal ProgressBar? _completedBar;

    /// <summary>Called with whether the dungeon is locked and whether a level is recommended: a small card shows either in place of the rooms.</summary>
    internal Action<bool, bool>? _standing;

    /// <summary>Called with whether the dungeon suits itself to the hero.</summary>
    internal Action<bool>? _suited;

    [Controller(localTransform: true)] internal DungeonThumbnailController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.DungeonName, key => _name?.LocID = key);
        Bind(_controller.DungeonDescription, key => _description?.LocID = key);
        Bind(_controller.DungeonThumbnail, UpdateThumbnail);
        Bind(_controller.ReachedRoomIndex, room => Write(_rooms, "current", room));
        Bind(_controller.RoomsCount, rooms => Write(_rooms, "max", rooms));
        Bind(_controller.ReachedWaveIndex, wave => Write(_waves, "current", wave));
        Bind(_controller.WavesCount, waves => Write(_waves, "max", waves));
        // Just one of the two texts is active: 0 seconds means there is no time to beat and shows
        // the waves, while 95 seconds shows the time instead.
        Bind(_controller.ShortestNight, seconds =>
        {
            _shortestNight?.SetParam("time", TextFormat.TimeSpan(seconds, TimeSpanFormat.Minutes));
            _shortestNight?.Object.Active = seconds > 0;
            _waves?.Object.Active = seconds == 0;
        });
        Bind(_controller.Completed, percent => Write(_progress, "value", percent));
        // The text above takes the percentage as it is, but the bar takes a fraction: 40 becomes
        // 0.4. Dividing by the integer 100 would give 0 for everything below 100.
        Bind(_controller.Completed, percent => _completedBar?.SetNow(percent / 100f));
        Bind(_controller.Locked, _ => UpdateStanding());
        Bind(_controller.ShowRecommendedLevel, _ => UpdateStanding());
        // Counted from 0 in the controller, so 14 is written as level 15.
        Bind(_controller.RecommendedLevel, level => Write(_recommendedLevelInfo, "level", level + 1));
        Bind(_controller.SuitsHero, suits => _suited?.Invoke(suits));
        Bind(_controller.PreviousDungeonName, key => _lockedInfo?.SetParam("dungeon", key, translation: true));
        Bind(_controller.ShowRecommendedLevel, show => _recommendedLevelParent?.Active = show);
        Bind(_controller.Locked, locked =>
        {
            _lock?.Active = locked;
            _lockInfoParent?.Active = locked;
        });
        // Rooms and waves exclude each other, so one flag switches both parents in opposite
        // directions.
        Bind(_controller.ShowWavesInsteadOfRooms, waves =>
        {
            _wavesParent?.Active = waves;
            _roomsParent?.Active = !waves;
        });
    }

    /// <summary>
    /// Reads both flags from the controller, as a change of either one brings only its own value.
    /// The controller sets Locked before it works out the hint, so the callback can get a new lock
    /// with the old hint until the second change arrives.
    /// </summary>
    private void UpdateStanding() => _standing?.Invoke(_controller.Locked.Value, _controller.ShowRecommendedLevel.Value);

    private void UpdateThumbnail(Sprite? picture)
    {
        // Without a picture the image is disabled as well as emptied, and the glow goes with it.
        if (_dungeonThumbnail is { } image)
            (image.Sprite, image.Enabled) = (picture, picture is not null);
        _dungeonGlow?.Enabled = picture is not null;
    }

    private static void Write(LocalizeText? text, string parameter, int value) => text?.SetParam(parameter, TextFormat.Number(value));
}
