using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>What the banner says of the room's activity.</summary>
internal sealed class RoomActivityInfoController : BaseController
{
    public ObservableProperty<Sprite?> Icon { get; } = new();

    /// <summary>A text key.</summary>
    public ObservableProperty<string> Description { get; } = new() { Value = "" };

    public void SetInfo(MapRoomActivityInfo info)
    {
        Icon.Value = info.Icon;
        Description.Value = info.Description;
    }
}
