/*
 * Builds the stone at a point on the floor, with its label on a child in front and a RoomNumber on
 * the root that holds the same label.
 */
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>The stone beside a room's entrance, which has its number.</summary>
internal static class Milestones
{
    public static SceneObject Place(float x, float z)
    {
        // Made ahead of the tree because RoomNumber and the child need one and the same instance;
        // no text is set here.
        var number = new WorldLabel { Font = Fonts.Outlined(48), Height = 0.62f, Color = "#f4dca8" };
        return new SceneObject
        {
            Name = "Milestone",
            Position = new Vector3(x, 0, z),
            Components =
            {
                new Model(PropModels.Milestone),
                new Obstacle { Size = new Vector2(0.7f, 0.4f) },
                new RoomNumber { _number = number, _isMilestone = true },
            },
            Children = { new SceneObject { Name = "Number", Position = new Vector3(0, 0.82f, -0.3f), Components = { number } } },
        };
    }
}
