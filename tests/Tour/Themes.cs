/*
 * Photographs one room in the colours of each place, wide and tall. The table Places drives it
 * all: Visit opens a scene for each row, and Show turns the row's theme, doors and creatures into
 * objects. Another place needs only another row.
 */
using Quendal.Content;

namespace Tour;

/// <summary>The same room in the colours of every place, with what lives there.</summary>
internal sealed class Themes : Stop
{
    /// <summary>
    /// The creatures are functions, so a figure is asked for only when its place is shown and not
    /// when this table is set up.
    /// </summary>
    private static readonly (string Name, RoomTheme Theme, RoomEnd End, Func<Figure>[] Creatures)[] Places =
    [
        ("forest", RoomThemes.Forest, RoomEnd.OneDoor,
            [() => CreatureModels.Thornling, () => CreatureModels.Rootboar, () => CreatureModels.SporeJar, () => CreatureModels.Stumpwarden,
                () => CreatureModels.Lampmoth, () => CreatureModels.Puffcap]),
        ("mine", RoomThemes.Mine, RoomEnd.TwoDoors,
            [() => CreatureModels.Grit, () => CreatureModels.Picker, () => CreatureModels.Fusekeeper, () => CreatureModels.DoorBearer,
                () => CreatureModels.Gloomwing, () => CreatureModels.Glint]),
        ("castle", RoomThemes.Castle, RoomEnd.TwoDoors,
            [() => CreatureModels.DustPage, () => CreatureModels.Footman, () => CreatureModels.Cantor, () => CreatureModels.Halberd,
                () => CreatureModels.Draught, () => CreatureModels.Mirror]),
        ("vault", RoomThemes.Vault, RoomEnd.OneDoor,
            [() => CreatureModels.Pocketer, () => CreatureModels.PurseRunner, () => CreatureModels.BagCarrier, () => CreatureModels.Hoarder]),
    ];

    public override void Visit(Guide guide)
    {
        foreach (var (name, theme, end, creatures) in Places)
        {
            guide.Open(() => Show(theme, end, creatures));
            guide.Run(0.5f);
            Room.Aim(wide: true);
            guide.Picture(name, 1280, 720);
            Room.Aim(wide: false);
            guide.Picture(name, 720, 1280);
        }
    }

    /// <summary>
    /// As an iterator, this does nothing until its objects are asked for; the lighting is then set
    /// before the first of them is handed out.
    /// </summary>
    private static IEnumerable<SceneObject> Show(RoomTheme theme, RoomEnd end, Func<Figure>[] creatures)
    {
        Lighting.Current = theme.Lighting;
        yield return new SceneObject { Components = { new Camera { Near = 3, Far = 60 } } };
        yield return DressedRoom.Build(theme, 11, end, new RoomProp(PropModels.CommonChest, 3.4f, 5.6f, 215), new RoomProp(PropModels.Barrel, 4.1f, -1.2f));
        yield return Actor.Of(HeroModels.Lamplighter, 0.1f, -2.7f, -10, 1.18f, WeaponModels.LampStaff);
        for (var i = 0; i < creatures.Length; i++)
        {
            // Places the creatures in rows of three, with whole-number division giving the row.
            // Each further row is shifted by 0.7 and comes 3.2 nearer to the hero: number 0 stands
            // at (-2.6, 4.4), number 4 at (0.7, 1.2). The angle departs from 180 in proportion to
            // x, so those at the sides are turned the most.
            var (x, z) = ((i % 3 - 1) * 2.6f + i / 3 * 0.7f, 4.4f - i / 3 * 3.2f);
            yield return Actor.Of(creatures[i](), x, z, 180 + x * 8, 1.05f);
        }
    }
}
