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
        Lamps = """
            ##.......##
            #.L..S..L.#
            #....S....#
            ##.......##
            """,
        Nook = """
            ###.....###
            #..S....###
            #..S....###
            ###.....###
            """,
        Wing = """
            ##.......##
            #......S..#
            #......S..#
            ##.......##
            """,
        Islet = """
            ###.....###
            #~~..S..~~#
            #~~..S..~~#
            ###.....###
            """,
        Shore = """
            ###.....###
            #..S...~~~#
            #..S...~~~#
            ###.....###
            """;

    private static readonly Vector2[]
        Urns = [new(-1.6f, 2.5f), new(0, 4.1f), new(1.6f, 2.5f)],
        AllUrns = [.. Urns, new(-2.2f, 4.6f), new(2.2f, 4.6f)];

    /// <summary>
    /// The doorsteps behind grounds, on dry land and at the water. No two rooms in a row have the same, and mostly the way leads past what stands there.
    /// </summary>
    private static readonly Plan[]
        Dry = [new(Alcove), new(Nook), new(Lamps), new Plan(Nook).Mirrored(), new(Wing)],
        Wet = [new(Islet), new(Shore), new Plan(Shore).Mirrored()];

    /// <summary>All that a bonus may stand in, without what stands beside it.</summary>
    public static IEnumerable<Plan> Plans => [.. Dry, .. Wet, .. Rest.Shapes];

    /// <param name="palettes">The place's own, which all pieces have that lie behind a ground, and others for its rests.</param>
    /// <param name="isIslet">Between two waters, for rooms whose map asks for it. Maps choose among their altars by position.</param>
    /// <param name="hasRelics">Whether one in a few altars is a forgotten one.</param>
    public static Dictionary<BonusChunkType, List<AssetRef<Template>>> In(
        Palette[] palettes, TreasureChestsData? treasure, Rest[][] rests, bool isIslet = false, bool hasRelics = false)
    {
        const int relicOneIn = 6;
        PlannedChunk[] steps = [.. (isIslet ? Wet : Dry).Select((plan, i) => new PlannedChunk("Bonus", plan, palettes[0], 300 + i))];
        PlannedChunk[][] resting =
        [
            .. rests.Select((faces, turn) => faces.Select((rest, i) => new PlannedChunk(
                "Bonus", rest.Plan, palettes[(3 * (i + 2 * turn) + 1) % palettes.Length], (isIslet ? 313 : 303) + i + 20 * turn)).ToArray()),
        ];
        AssetRef<Template> altar = Piece("Altar", () => [hasRelics && RunDepth.IsSurprise ? Shrines.RelicAltar() : Shrines.Altar()]);
        return new()
        {
            [BonusChunkType.Altars] = isIslet ? [altar, Piece("Grindstone", Grindstone)]
                : hasRelics ? [.. Enumerable.Repeat(altar, relicOneIn - 1), Piece("Relic altar", () => [Shrines.RelicAltar()])]
                : [altar],
            [BonusChunkType.Treasure] = [Piece("Treasure", () => [Chests.Place(0, 3, treasure ?? (RunDepth.IsSurprise ? Chests.Surprise : Chests.Sure))])],
            [BonusChunkType.Skull] = [Piece("Skulls", () => (RunDepth.IsSurprise ? AllUrns : Urns).Select(at => Breakables.SkullUrn(at.X, at.Y)))],
            [BonusChunkType.Healing] = [Piece("Well", () => [Shrines.Well()])],
            [BonusChunkType.CleanseCurse] = [Piece("Cleansing altar", () => [Shrines.CleansingAltar(isSpring: isIslet)])],
            [BonusChunkType.Roulette] = [Piece("Roulette", () => [Shrines.Roulette()])],
            [BonusChunkType.Equip] = [Piece("Trainer", () => [Shrines.Trainer()])],
        };

        static SceneObject Aside(SceneObject thing, float x)
        {
            thing.Position += Vector3.UnitX * x;
            return thing;
        }

        static IEnumerable<SceneObject> Grindstone() => [Shrines.WeaponAltar(), Breakables.SkullUrn(-2.2f, 2.4f), Breakables.SkullUrn(2.2f, 2.4f)];

        AssetRef<Template> Piece(string name, Func<IEnumerable<SceneObject>> things) => new Doorstep(name, _ => Stones(), stones =>
        {
            var chunk = stones.Around(name, () => [.. things().Select(thing => Aside(thing, stones.Plan.Ornament.X)), .. Air(stones)]).Build();
            Array.ForEach(Resting(), other => other.Prepare(chunk));
            return chunk;
        });

        // the two rests of a run lie two to five rooms apart: counted in pairs, no map has them on the same face
        PlannedChunk Stones() => RunDepth.IsRest && Resting() is { Length: > 0 } here
            ? here[(RunDepth.Room / 2 + RunDepth.Run) % here.Length]
            : steps[(RunDepth.Room + 2 * RunDepth.Run) % steps.Length];

        PlannedChunk[] Resting() => resting.Length == 0 ? [] : resting[RunDepth.RestFace];

        // where it snows, nothing else falls
        IEnumerable<SceneObject> Air(PlannedChunk stones) =>
            palettes[0].Snow is null && Array.IndexOf(Resting(), stones) is >= 0 and var rest && rests[RunDepth.RestFace][rest].Air is { } air
                ? [air(stones.Length / 2)] : [];
    }
}
