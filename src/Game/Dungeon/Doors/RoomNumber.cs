using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>The sign over a door: what waits behind it.</summary>
internal sealed class RoomNumber : Component
{
    /// <summary>The number of the icon for the way out of the dungeon; the others are those of the kinds of room.</summary>
    private const int Exit = -1;

    /// <summary>All but one are hidden.</summary>
    internal required Dictionary<int, SceneObject> _icons;

    /// <summary>The sign's own face, seen while no icon covers it: before a plain fight, and before a boss.</summary>
    internal SceneObject? _face;

    /// <summary>Which exit the sign belongs to.</summary>
    internal bool _leftDoor = true;

    [Inject] internal MapDataModule? _mapdataModule;

    protected override void WhenCreated()
    {
        MapEventsModule.OnPrepareLevelScene += Show;
        MapRoomGeneratorModule.RandomRoomsExceptBossAndHealing.OnValueChanged += ShowAgain;
    }

    protected override void WhenDestroyed()
    {
        MapEventsModule.OnPrepareLevelScene -= Show;
        MapRoomGeneratorModule.RandomRoomsExceptBossAndHealing.OnValueChanged -= ShowAgain;
    }

    private void ShowAgain(bool random) => Show();

    private void Show()
    {
        if (_mapdataModule is not { } map)
            return;
        if (map.CurrentRoomIsLast)
            SetIcon(Exit);
        else if (map.GetNextRoom(_leftDoor) is not { } next)
            Object.Active = false;
        else if (!next.Boss)
            SetIcon(next.GetBonusChunkType((GameDifficulty)map.CurrentDifficulty));
    }

    /// <summary>While all rooms are random the sign gives nothing away, even for rooms that the curse does not change.</summary>
    private void SetIcon(BonusChunkType type) =>
        SetIcon((int)(MapRoomGeneratorModule.RandomRoomsExceptBossAndHealing.Value ? BonusChunkType.Random : type));

    /// <summary>A number without an icon, as for a plain fight, hides them all.</summary>
    private void SetIcon(int number)
    {
        foreach (var (id, icon) in _icons)
            icon.Active = id == number;
        _face?.Active = !_icons.ContainsKey(number);
    }
}
