using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>
/// What a room gives for nothing, until the hero has been there. It may lie beyond the picture as the doors open, and whoever leaves by a click would run
/// past it.
/// </summary>
internal sealed class UnseenGifts
{
    /// <summary>Whoever has been so near to it has seen it, in metres.</summary>
    private const float Seen = 3;

    private readonly List<(Component Gift, string Promise)> _gifts = [];

    /// <param name="room">Chests count only where the room is known for one: others are a find by the way.</param>
    public void Find(MapRoomData? room)
    {
        _gifts.Clear();
        _gifts.AddRange(World.All<OpenRouletteRegion>().Select(wheel => ((Component)wheel, "ui/door_roulette")));
        _gifts.AddRange(World.All<OpenWindowRegion>().FindAll(trainer => trainer._onlyOnce).Select(trainer => ((Component)trainer, "ui/door_trainer")));
        if (room is not { BonusChunk: BonusChunkType.Treasure })
            return;
        _gifts.AddRange(World.All<ChestModule>().FindAll(chest => chest.Object.Tag == Tags.Usable && chest.LootModule is not null)
            .Select(chest => ((Component)chest.LootModule!, "ui/door_treasure")));
    }

    /// <summary>To call each frame in a won room.</summary>
    public void Pass(Vector3 hero)
    {
        for (var i = _gifts.Count - 1; i >= 0; i--)
            if (!_gifts[i].Gift.Exists() || Vector3.Distance(_gifts[i].Gift.Object.Position, hero) < Seen)
                _gifts.RemoveAt(i);
    }

    /// <summary>
    /// The one that lies nearer to the hero than the door, with the key of what it is; null for none. Each is named once: at the next press he goes past it.
    /// </summary>
    public (SceneObject Place, string Promise)? TakeNext(Vector3 hero, EndPortal door)
    {
        var way = Vector3.Distance(door.Object.Position, hero);
        var next = _gifts.FindIndex(one => one.Gift is IGift { IsTaken: false } && Vector3.Distance(one.Gift.Object.Position, hero) < way);
        if (next < 0)
            return null;
        var (gift, promise) = _gifts[next];
        _gifts.RemoveAt(next);
        return (gift.Object, promise);
    }
}
