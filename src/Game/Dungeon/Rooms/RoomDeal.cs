using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>
/// Each run finds something else behind the doors. Where a map gives a choice of two rooms, all that they offer is dealt anew: what a fight brings goes to
/// another fight, and a rest changes places with a rest. Ways, fights and levels stay as the map has them.
/// </summary>
internal static class RoomDeal
{
    private const int Tries = 2000;

    /// <summary>So many choices in a row may be without an altar.</summary>
    private const int MostWithoutAltar = 2;

    /// <summary>The same seed always deals the same. A map without choices stays as it is.</summary>
    public static List<RoomNode> Deal(List<RoomNode> map, int seed)
    {
        var choices = map.Where(node => node.Inputs.Count > 0).GroupBy(node => node.Inputs[0], node => node.Data)
            .Where(rooms => rooms.Count() == 2).Select(rooms => rooms.ToArray()).ToList();
        var dice = new Dice();
        dice.Seed(seed);
        for (var i = 0; i < Tries && choices.Count > 0; i++)
        {
            var dealt = Shuffle(choices, dice);
            if (!IsGood(choices, dealt))
                continue;
            var rooms = dealt.SelectMany(pair => pair).ToDictionary(room => room.RoomID);
            return map.ConvertAll(node => node with { Data = rooms.GetValueOrDefault(node.Data.RoomID, node.Data) });
        }

        return map;
    }

    private static List<MapRoomData[]> Shuffle(List<MapRoomData[]> choices, Dice dice)
    {
        var offers = choices.SelectMany(pair => pair).OrderBy(_ => dice.Unit()).ToLookup(room => room.IsRest);
        var next = new Dictionary<bool, IEnumerator<MapRoomData>> { [true] = offers[true].GetEnumerator(), [false] = offers[false].GetEnumerator() };
        return choices.ConvertAll(pair =>
        {
            var ground = Array.Find(pair, room => room.MainChunk >= 0);
            return Array.ConvertAll(pair, room =>
            {
                next[room.IsRest].MoveNext();
                return Offer(room, next[room.IsRest].Current, ground);
            });
        });
    }

    private static MapRoomData Offer(MapRoomData room, MapRoomData offer, MapRoomData? ground)
    {
        var isOnGround = offer.MainChunk >= 0 && ground is not null;
        return room with
        {
            BonusChunk = offer.BonusChunk,
            BonusChunkIndex = offer.BonusChunkIndex,
            RandomRoomOnDifficulty = offer.RandomRoomOnDifficulty,
            IgnoreRandom = offer.IgnoreRandom,
            MainChunk = isOnGround ? ground!.MainChunk : offer.MainChunk,
            Spawners = isOnGround ? ground!.Spawners : offer.Spawners,
        };
    }

    /// <summary>
    /// Two doors side by side have different signs, healing and the like come when the map wants them, altars are never far apart, and one comes shortly
    /// before the boss: whoever has skulls left can spend them there, and behind the last doors is offered no more of them.
    /// </summary>
    private static bool IsGood(List<MapRoomData[]> map, List<MapRoomData[]> dealt)
    {
        var withoutAltar = 0;
        for (var i = 0; i < dealt.Count; i++)
        {
            var (left, right) = (dealt[i][0], dealt[i][1]);
            if (Same(GameDifficulty.Easy) || Same(GameDifficulty.Nightmare5) || Needs(dealt[i]) != Needs(map[i]))
                return false;
            var (hasAltar, hasWayside) = (dealt[i].Any(room => room.BonusChunk == BonusChunkType.Altars), left.HasWaysideAltar);
            withoutAltar = hasAltar || hasWayside ? 0 : withoutAltar + 1;
            if (withoutAltar > MostWithoutAltar || (hasAltar && hasWayside))
                return false;
            if (i == dealt.Count - 1 && (withoutAltar > 1 || dealt[i].Any(room => room.BonusChunk is BonusChunkType.Skull or BonusChunkType.Challenge)))
                return false;

            bool Same(GameDifficulty difficulty) => left.GetBonusChunkType(difficulty) == right.GetBonusChunkType(difficulty);
        }

        return true;
    }

    private static int Needs(MapRoomData[] rooms) => rooms.Sum(room => room.BonusChunk switch
    {
        BonusChunkType.Healing => 1,
        BonusChunkType.CleanseCurse => 10,
        BonusChunkType.Equip => 100,
        _ => 0,
    });
}
