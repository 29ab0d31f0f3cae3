using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>The sign over a door: what waits behind it. Or the milestone at an entrance: the number of the room, as the display has it.</summary>
internal sealed class RoomNumber : Component
{
    /// <summary>The number of the icon for the way out of the dungeon; the others are those of the kinds of room.</summary>
    private const int Exit = -1;

    /// <summary>All but one are hidden.</summary>
    internal Dictionary<int, SceneObject> _icons = [];

    /// <summary>Stands in place of an icon.</summary>
    internal WorldLabel? _number;

    internal bool _isMilestone;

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

    public void SetNumber(int number)
    {
        foreach (var icon in _icons.Values)
            icon.Active = false;
        _face?.Active = false;
        _number?.Text = $"{number}";
    }

    public void Show()
    {
        if (_mapdataModule is not { } map)
            return;
        if (_isMilestone)
        {
            Object.Active = !map.CurrentRoomIsLast;
            SetNumber(map.CurrentRoomIndex);
        }
        else if (map.CurrentRoomIsLast)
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
        _number?.Text = "";
        foreach (var (id, icon) in _icons)
            icon.Active = id == number;
        _face?.Active = !_icons.ContainsKey(number);
    }

    private void ShowAgain(bool random) => Show();
}
