/*
 * Shows the fighters twice: all creatures and the three heroes in rows on a bare floor, then
 * groups of creatures against one hero. Stage and Roster serve the first picture, with a camera
 * that Roster places itself. After that every entry of Fights opens a fresh scene and is pictured
 * after 4 s and again after 7 s.
 */
namespace Tour;

/// <summary>Everybody who fights, as the factories make them: first side by side, then each family against a hero.</summary>
internal sealed class Fighters : FightStop
{
    /// <summary>
    /// The name becomes the name of the pictures, so it must differ between entries. A repeated id
    /// puts that creature into the fight as often as it is listed.
    /// </summary>
    private static readonly (string Name, int Hero, int[] Creatures)[] Fights =
    [
        ("forest", 1, [108, 108, 108, 109, 112, 104, 105, 106]),
        ("near-workings", 2, [201, 201, 201, 202, 203, 204, 207, 207]),
        ("deep-workings", 2, [209, 209, 209, 210, 205, 206, 208, 210]),
        ("sunk-court", 3, [301, 301, 301, 302, 303, 304, 307, 307]),
        ("lowest-lamp", 3, [309, 309, 309, 314, 305, 306, 308, 308]),
        ("gatepost", 1, [110]),
        ("last-lamp", 3, [312]),
    ];

    public override void Visit(Guide guide)
    {
        Open(guide, Stage);
        Roster();
        guide.Run(0.5f);
        guide.Picture("all", 1920, 1080);

        foreach (var (name, hero, creatures) in Fights)
        {
            Open(guide, Place);
            MakeHero(hero, new Vector3(0, 0, -2.7f));
            // Four to a row, 2 apart: creature 0 stands at x -3, z 2.5, and creature 4 behind it
            // at z 5. A lone one stands at x -3 too.
            for (var i = 0; i < creatures.Length; i++)
                MakeCreature(creatures[i], new Vector3((i % 4 - 1.5f) * 2, 0, 2.5f + i / 4 * 2.5f));
            Room.Aim(true);
            Map.InvokeRoomPrepared();
            guide.Run(4);
            guide.Picture(name, 1280, 720);
            guide.Run(3);
            guide.Picture(name + "-later", 1280, 720);
        }
    }

    private static IEnumerable<SceneObject> Stage()
    {
        Lighting.Current = new Lighting { FogStart = 200, DarkBelow = -9, ShadowReach = 16 };
        yield return new SceneObject { Name = "Camera", Components = { new Camera { Background = "#4a3a66", Far = 150 } } };
        yield return new SceneObject { Components = { new Surface { Size = new Vector2(40) } } };
    }

    private static void Roster()
    {
        // Seen from 40 degrees above, depth on the floor looks shorter by this sine. Dividing by
        // it keeps the rows 2.55 apart in the picture.
        var (camera, sin) = (Camera.Main!, MathF.Sin(float.DegreesToRadians(40)));
        camera.Object.Rotation = Turn.ByPitch(40);
        // Steps back 30 along its own view, so the point at height 0.8 stays in the middle. The
        // rotation has to be set first.
        camera.Object.Position = new Vector3(0, 0.8f, 0) - camera.Object.Forward * 30;
        camera.OrthographicSize = 6.6f;
        var ids = Data.Creatures.Keys.ToArray();
        for (var i = 0; i < ids.Length; i++)
            MakeCreature(ids[i], new Vector3((i % 12 - 5.5f) * 1.95f, 0, (1.5f - i / 12) * 3.4f / sin * 0.75f));
        for (var hero = 1; hero <= 3; hero++)
            MakeHero(hero, new Vector3((hero - 2) * 2.3f, 0, -1.9f * 3.4f / sin * 0.75f));
    }
}
