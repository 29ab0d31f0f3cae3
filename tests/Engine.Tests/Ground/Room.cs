/*
 * Puts floors, walls and walkers into the World as soon as each method is called. Floor and Wall
 * return the new object, Walker returns the agent on it, and Closed combines one floor with four
 * walls.
 */
namespace Engine.Tests;

/// <summary>Pieces to build small rooms of.</summary>
internal static class Room
{
    public static SceneObject Floor(float width, float depth, Vector3 at = default) =>
        World.Add(new SceneObject { Position = at, Components = { new Surface { Size = new Vector2(width, depth) } } });

    public static SceneObject Wall(Vector3 at, float width, float depth, float yaw = 0) => World.Add(new SceneObject
    {
        Name = "wall",
        Position = at,
        Rotation = Turn.ByYaw(yaw),
        Components = { new BoxCollider { Size = new Vector3(width, 2, depth) }, new Obstacle() },
    });

    /// <summary>A floor closed by four walls; the inner side is as wide and deep as told.</summary>
    public static void Closed(float width, float depth)
    {
        Floor(width + 2, depth + 2);
        foreach (var side in new[] { -1, 1 })
        {
            // Walls are one thick and centred half a unit beyond the inner edge: with width 16 the
            // centre is at 8.5 and the wall spans 8 to 9, just where the floor of 18 ends.
            Wall(new Vector3(side * (width + 1) / 2, 0, 0), 1, depth + 2);
            Wall(new Vector3(0, 0, side * (depth + 1) / 2), width + 2, 1);
        }
    }

    public static GroundAgent Walker(Vector3 at, float speed = 3) => World.Add(new SceneObject
    {
        Position = at,
        Components = { new GroundAgent { Speed = speed } },
    }).Get<GroundAgent>()!;
}
