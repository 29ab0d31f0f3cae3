using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>The pieces of bonus rooms; every place builds them in its own stone.</summary>
internal static class BonusPieces
{
    private const string
        Alcove = """
            ###.....###
            ##...S...##
            ##...S...##
            ###.....###
            """,
        Court = """
            ##.......##
            #....S....#
            #....S....#
            ##.......##
            """,
        Islet = """
            ###.....###
            #~~..S..~~#
            #~~..S..~~#
            ###.....###
            """;

    /// <summary>All that a bonus may stand in, without what stands beside it.</summary>
    public static IEnumerable<Plan> Plans => new[] { Alcove, Court, Islet }.Select(text => new Plan(text));

    /// <param name="palettes">The place's own, which all pieces have that lie behind a ground, and others for its rests.</param>
    /// <param name="isIslet">Between two waters, for rooms whose map asks for it. Maps choose among their altars by position.</param>
    /// <param name="hasRelics">Whether one in a few altars is a forgotten one.</param>
    public static Dictionary<BonusChunkType, List<AssetRef<Template>>> In(
        Palette[] palettes, TreasureChestsData? treasure, Rest[] rests, bool isIslet = false, bool hasRelics = false)
    {
        const int relicOneIn = 6;
        List<PlannedChunk> detours = isIslet ? [Stand(Islet, palettes[0], 0)] : [Stand(Alcove, palettes[0], 0), Stand(Court, palettes[0], 1)];
        List<PlannedChunk> resting = [.. rests.Select(MakeRest)];
        AssetRef<Template> altar = Piece("Altar", () => [Shrines.Altar()]);
        return new()
        {
            [BonusChunkType.Altars] = isIslet ? [altar, Piece("Grindstone", Grindstone)]
                : hasRelics ? [.. Enumerable.Repeat(altar, relicOneIn - 1), Piece("Relic altar", () => [Shrines.RelicAltar()])]
                : [altar],
            [BonusChunkType.Treasure] = [Piece("Treasure", () => [Chests.Place(0, 3, treasure ?? Chests.Sure)])],
            [BonusChunkType.Skull] =
                [Piece("Skulls", () => [Breakables.SkullUrn(-1.3f, 2.8f), Breakables.SkullUrn(0, 4), Breakables.SkullUrn(1.3f, 2.8f)])],
            [BonusChunkType.Healing] = [Piece("Well", () => [Shrines.Well()])],
            [BonusChunkType.CleanseCurse] = [Piece("Cleansing altar", () => [Shrines.CleansingAltar(isSpring: isIslet)])],
            [BonusChunkType.Roulette] = [Piece("Roulette", () => [Shrines.Roulette()])],
            [BonusChunkType.Equip] = [Piece("Trainer", () => [Shrines.Trainer()])],
        };

        static IEnumerable<SceneObject> Grindstone() => [Shrines.WeaponAltar(), Breakables.SkullUrn(-2.2f, 2.4f), Breakables.SkullUrn(2.2f, 2.4f)];

        AssetRef<Template> Piece(string name, Func<IEnumerable<SceneObject>> things)
        {
            var (behindGrounds, alone) = (detours.ConvertAll(detour => detour.Around(name, things)), resting.ConvertAll(rest => rest.Around(name, things)));
            return new Template(name, () =>
            {
                // the two rests of a run lie two to five rooms apart: counted in pairs, no map has them on the same face
                var piece = RunDepth.IsRest && alone.Count > 0
                    ? alone[(RunDepth.Room / 2 + RunDepth.Run) % alone.Count]
                    : behindGrounds[RunDepth.Room % behindGrounds.Count];
                var chunk = piece.Build();
                behindGrounds.Concat(alone).Where(other => other != piece).ToList().ForEach(other => other.Prepare(chunk));
                return chunk;
            });
        }

        PlannedChunk Stand(string plan, Palette palette, int number, params Landmark[] landmarks) =>
            new("Bonus", new Plan(plan) { Landmarks = landmarks }, palette, (isIslet ? 310 : 300) + number);

        PlannedChunk MakeRest(Rest rest, int number)
        {
            const float Middle = 3.6f;
            var plan = isIslet ? Islet : ((string[])[Court, Alcove, Islet])[number % 3];
            var x = plan == Alcove ? 8 : 9.4f;
            return Stand(plan, palettes[(3 * number + 1) % palettes.Length], 3 + number, rest.Left(-x, Middle), rest.Right(x, Middle));
        }
    }
}
