using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>Beginnings and ends that all places share, in their own stone.</summary>
internal static class CommonPieces
{
    private const float StartLength = 4, EndLength = 4.8f;

    public static List<AssetRef<Template>> Starts(RoomTheme theme) =>
    [
        Start(theme, 0, [new(PropModels.Barrel, -4.1f, 1), new(PropModels.Barrel, -4.2f, 1.9f, 150, 0.9f)]),
        Start(theme, 1, [new(PropModels.Crate, 4.1f, 0.9f, 160), new(PropModels.Crate, 4.15f, 1.9f, 200, 0.85f)]),
        Start(theme, 2, [], () => Altars.FirstChoice(2.2f)),
    ];

    public static List<AssetRef<Template>> Ends(RoomTheme theme, RoomEnd doors, bool boss = false) => [End(theme, doors, boss)];

    private static ChunkDesign Start(RoomTheme theme, int number, RoomProp[] props, Func<SceneObject>? more = null) => new()
    {
        Name = $"Start {number}",
        Theme = theme,
        Seed = 100 + number,
        Length = StartLength,
        Near = RoomEnd.Closed,
        Props = props,
        Dress = room => room.Lit(2.6f),
        Things = () =>
        [
            new SceneObject { Name = "Hero's place", Tag = Tags.Spawnpoint, Position = new Vector3(0, 0, 2.2f) },
            .. more is null ? [] : new[] { more() },
        ],
    };

    private static ChunkDesign End(RoomTheme theme, RoomEnd doors, bool boss) => new()
    {
        Name = boss ? "Way to the boss" : doors == RoomEnd.TwoDoors ? "Two doors" : "One door",
        Theme = theme,
        Seed = 200 + (int)doors,
        Length = EndLength,
        Far = doors,
        Dress = room =>
        {
            room.Brazier(-4.2f, EndLength - 2.6f).Brazier(4.2f, EndLength - 2.6f);
            if (boss)
                room.Bone(-1.6f, 2.4f, 30).Bone(1.9f, 3.1f, 110).Bone(2.3f, 1.4f, 70);
        },
        Things = () => Doors.In(doors, EndLength),
    };
}
