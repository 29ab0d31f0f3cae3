using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>
/// Each run finds something else behind the doors. Where a map gives a choice of two rooms, all that they offer is dealt anew: what a fight brings goes to
/// another fight, and a rest changes places with a rest. Ways, fights and levels stay as the map has them.
/// </summary>
internal static class RoomDeal
{
    /// <summary>How often a deal begins anew, and how often two offers then change places if that makes it better.</summary>
    private const int Deals = 30, Changes = 400;

    /// <summary>So many choices in a row may be without an altar.</summary>
    private const int MostWithoutAltar = 2;

    /// <summary>A deal as good as that is left as it is, or many runs would end up with the same.</summary>
    private const int Bearable = 8;

    /// <summary>What no run may show counts more than all that is only dull.</summary>
    private const int Wrong = 1000;

    /// <summary>The same seed always deals the same. A map without choices stays as it is.</summary>
    public static List<RoomNode> Deal(List<RoomNode> map, int seed)
    {
        var choices = map.Where(node => node.Inputs.Count > 0).GroupBy(node => node.Inputs[0], node => node.Data)
            .Where(rooms => rooms.Count() == 2).Select(rooms => rooms.ToArray()).ToList();
        var dice = new Dice();
        dice.Seed(seed);
        for (var i = 0; i < Deals && choices.Count > 0; i++)
        {
            var offers = Shuffle(choices, dice);
            if (Improve(choices, offers, dice) >= Wrong)
                continue;
            var rooms = choices.Zip(offers).SelectMany(pair => Dealt(pair.First, pair.Second)).ToDictionary(room => room.RoomID);
            return map.ConvertAll(node => node with { Data = rooms.GetValueOrDefault(node.Data.RoomID, node.Data) });
        }

        return map;
    }

    private static List<MapRoomData[]> Shuffle(List<MapRoomData[]> choices, Dice dice)
    {
        var offers = choices.SelectMany(pair => pair).OrderBy(_ => dice.Unit()).ToLookup(room => room.IsRest);
        var next = new Dictionary<bool, Queue<MapRoomData>> { [true] = new(offers[true]), [false] = new(offers[false]) };
        return choices.ConvertAll(pair => Array.ConvertAll(pair, room => next[room.IsRest].Dequeue()));
    }

    /// <summary>Lets offers change places as long as nothing gets worse by it, and tells how bad the deal is in the end.</summary>
    private static int Improve(List<MapRoomData[]> choices, List<MapRoomData[]> offers, Dice dice)
    {
        var faults = CountFaults(choices, offers);
        for (var i = 0; i < Changes && faults > Bearable; i++)
        {
            var (one, other) = (dice.Int(0, 2 * offers.Count), dice.Int(0, 2 * offers.Count));
            if (At(one).IsRest != At(other).IsRest)
                continue;
            (At(one), At(other)) = (At(other), At(one));
            if (CountFaults(choices, offers) is var now && now <= faults)
                faults = now;
            else
                (At(one), At(other)) = (At(other), At(one));
        }

        return faults;

        ref MapRoomData At(int door) => ref offers[door / 2][door % 2];
    }

    private static MapRoomData[] Dealt(MapRoomData[] pair, MapRoomData[] offers)
    {
        var ground = Array.Find(pair, room => room.MainChunk >= 0);
        return [Offer(pair[0], offers[0], ground), Offer(pair[1], offers[1], ground)];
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
    /// before the boss: whoever has skulls left can spend them there, and behind the last doors is offered no more of them. Besides, nothing is offered again
    /// soon after it was, as far as there is something else.
    /// </summary>
    private static int CountFaults(List<MapRoomData[]> map, List<MapRoomData[]> offers)
    {
        var (faults, withoutAltar) = (0, 0);
        for (var i = 0; i < offers.Count; i++)
        {
            var (left, right) = (offers[i][0], offers[i][1]);
            var (hasAltar, hasWayside) = (Has(offers[i], BonusChunkType.Altars), map[i][0].HasWaysideAltar);
            withoutAltar = hasAltar || hasWayside ? 0 : withoutAltar + 1;
            if (Same(GameDifficulty.Easy) || Same(GameDifficulty.Nightmare5) || Needs(offers[i]) != Needs(map[i]))
                faults += Wrong;
            if (withoutAltar > MostWithoutAltar || (hasAltar && hasWayside))
                faults += Wrong;
            if (i == offers.Count - 1 && (withoutAltar > 1 || Has(offers[i], BonusChunkType.Skull) || Has(offers[i], BonusChunkType.Challenge)))
                faults += Wrong;
            faults += Dullness(left.BonusChunk, i) + Dullness(right.BonusChunk, i);

            bool Same(GameDifficulty difficulty) => left.GetBonusChunkType(difficulty) == right.GetBonusChunkType(difficulty);
        }

        return faults;

        // a twin right behind its twin is worse than one a room later, and of what is rare worse than of skulls and chests
        int Dullness(BonusChunkType offer, int choice)
        {
            var weight = offer switch { BonusChunkType.None => 0, BonusChunkType.Skull or BonusChunkType.Treasure => 1, _ => 3 };
            return WasOffered(choice - 1) ? 3 * weight : WasOffered(choice - 2) ? weight : 0;

            bool WasOffered(int before) =>
                before >= 0 && (Has(offers[before], offer) || (offer == BonusChunkType.Altars && map[before][0].HasWaysideAltar));
        }
    }

    private static bool Has(MapRoomData[] offers, BonusChunkType kind) => offers[0].BonusChunk == kind || offers[1].BonusChunk == kind;

    private static int Needs(MapRoomData[] rooms) => rooms.Sum(room => room.BonusChunk switch
    {
        BonusChunkType.Healing => 1,
        BonusChunkType.CleanseCurse => 10,
        BonusChunkType.Equip => 100,
        _ => 0,
    });
}
