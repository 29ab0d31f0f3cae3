/*
 * Opens one dungeon room and takes a picture of it at every entry of Host.Levels, without opening
 * it again in between. It then goes to level 0, adds a crowd of 32 creatures and takes one more
 * picture. Host.Level is shared beyond this stop, so the level found at the start is put back at
 * the end.
 */
using Playing;
using Quendal.Content;

namespace Tour;

/// <summary>The same room at every graphics level, changed while the game runs.</summary>
internal sealed class Levels : Stop
{
    public override void Visit(Guide guide)
    {
        var before = Host.Level;
        guide.Open(Show);
        guide.Run(0.5f);
        // Must follow Open: Show gives its camera no place, and Aim does nothing while there is no
        // main camera.
        Room.Aim(wide: true);
        for (var level = 0; level < Host.Levels.Count; level++)
        {
            Host.Level = level;
            guide.Picture(Host.Levels[level].ToLowerInvariant(), 1280, 720);
        }
        Host.Level = 0;
        Func<Figure>[] kinds =
        [
            () => CreatureModels.Thornling, () => CreatureModels.Rootboar, () => CreatureModels.SporeJar, () => CreatureModels.Stumpwarden,
            () => CreatureModels.Footman, () => CreatureModels.Picker, () => CreatureModels.Glint, () => CreatureModels.Pocketer,
        ];
        // Four rows of eight, at z -1, 0.9, 2.8 and 4.7. With eight kinds, a column repeats one
        // kind.
        for (var i = 0; i < 32; i++)
            World.Add(Actor.Of(kinds[i % kinds.Length](), i % 8 - 3.5f, i / 8 * 1.9f - 1, 180));
        guide.Run(0.3f);
        guide.Picture("low-crowd", 1280, 720);
        Host.Level = before;
    }

    private static IEnumerable<SceneObject> Show()
    {
        Lighting.Current = Lighting.Dungeon;
        yield return new SceneObject { Components = { new Camera { Near = 3, Far = 60 } } };
        yield return DressedRoom.Build(5, new RoomProp(PropModels.RareChest, 3.4f, 5.6f, 215));
        yield return Actor.Of(HeroModels.Delver, 0, -2, 20, 1.1f, WeaponModels.Pick);
        yield return Actor.Of(CreatureModels.Steward, 1.8f, 3, 200, 1.6f, WeaponModels.Tray);
        yield return Actor.Of(CreatureModels.Gloomwing, -2, 1.5f, 150);
    }
}
