/*
 * Builds the ways out of a room as scene objects, for CommonPieces to set into the far end of a
 * piece. Each door place that RoomBuilder gives for the kind of end yields three separate objects:
 * solid leaves, an exit trigger behind them and a sign above. They are tied together by what they
 * are handed: the exit holds the animator of the leaves, and exit and sign get the same left flag.
 * Only the table of pictures is shared between calls.
 */
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>Ways out of a room. Behind the far wall they are the brightest warm spot there is.</summary>
internal static class Doors
{
    /// <summary>The pictures over a door, as small things that stand there; the numbers are those of the kinds of room.</summary>
    private static readonly Dictionary<int, (Func<Figure> Figure, float Scale)> Signs = new()
    {
        [-1] = (() => PropModels.LampPost, 0.45f),
        [(int)BonusChunkType.Roulette] = (() => PropModels.Roulette, 0.45f),
        [(int)BonusChunkType.Altars] = (() => PropModels.Altar, 0.45f),
        [(int)BonusChunkType.Challenge] = (() => WeaponModels.Sword, 0.8f),
        [(int)BonusChunkType.Healing] = (() => PropModels.Well, 0.45f),
        [(int)BonusChunkType.Treasure] = (() => PropModels.Chest, 0.7f),
        [(int)BonusChunkType.Equip] = (() => PropModels.Trainer, 0.5f),
        [(int)BonusChunkType.Skull] = (() => PickupModels.SkullPick, 1.5f),
        [(int)BonusChunkType.Random] = (() => PropModels.MaterialCrate, 0.6f),
        [(int)BonusChunkType.CleanseCurse] = (() => PropModels.CleansingAltar, 0.45f),
    };

    /// <summary>In a far wall that lies <paramref name="z"/> metres into its piece.</summary>
    public static IEnumerable<SceneObject> In(RoomEnd end, float z)
    {
        var places = RoomBuilder.DoorPlaces(end).ToArray();
        // The order in the array matters: Leaves hands out the animator that Exit takes. The first
        // place counts as the left door, so a lone door is a left one too. The query is lazy, and
        // going through it twice would build a second set of doors.
        return places.SelectMany((x, i) => new[] { Leaves(x, z, out var animator), Exit(x, z, i == 0, animator), Sign(x, z, i == 0) });
    }

    private static SceneObject Leaves(float x, float z, out Animator animator)
    {
        var model = new Model(PropModels.Door);
        // It starts switched off, so the leaves stay shut until something enables it; the exit
        // gets this same instance.
        animator = new Animator { Enabled = false, Body = model.Rig, States = [new AnimatorState("open")] };
        // A box is centred on its object, which stands on the floor here, so of the 6 metres only
        // 3 rise above it.
        return new SceneObject
        {
            Name = "Door",
            Layer = PlannedChunk.WallLayer,
            Position = new Vector3(x, 0, z + 0.15f),
            Rotation = Turn.ByYaw(180),
            Components = { model, animator, new BoxCollider { Size = new Vector3(2.2f, 6, 0.6f) }, new Obstacle() },
        };
    }

    private static SceneObject Exit(float x, float z, bool left, Animator animator)
    {
        var glow = new SceneObject
        {
            Name = "Glow",
            Position = new Vector3(0, 1.4f, -0.6f),
            Components = { new Light { Color = "#ffb45a", Intensity = 3.4f, Range = 7 }, new Fire { Size = 1.3f, Color = "#ffb45a" } },
        };
        // The material is made anew for each exit, so that changing the glow of one door leaves
        // the other as it is.
        var evening = new Model(PropModels.DoorGlow) { CastsShadow = false, Material = new Material { ["_AnimationPosition"] = 0 } };
        var sound = RoomSounds.Only(Sounds.DoorOpen);
        var exit = new EndPortal { LeftDoor = left, DoorAnimator = animator, BloomLight = glow, _doorBloomRenderers = [evening], _soundController = sound };
        // The trigger spans z + 0.2 to z + 1.0, while the box of the leaves covers z - 0.15 to z +
        // 0.45: whoever comes from the room meets the leaves first.
        return new SceneObject
        {
            Name = left ? "Left exit" : "Right exit",
            Position = new Vector3(x, 0, z + 0.6f),
            Components = { new BoxCollider { IsTrigger = true, Size = new Vector3(1.8f, 3, 0.8f) }, exit, sound, sound._audioSource },
            Children = { glow, new SceneObject { LocalPosition = new Vector3(0, 0, -0.45f), Rotation = Turn.ByYaw(180), Components = { evening } } },
        };
    }

    private static SceneObject Sign(float x, float z, bool left)
    {
        // Every picture is made for every door, all hidden, under the key of its kind. RoomNumber
        // gets the very objects that become children below, so showing one by its key shows it
        // over this door alone.
        var icons = Signs.ToDictionary(sign => sign.Key, sign => new SceneObject
        {
            Active = false,
            Rotation = Turn.ByYaw(180),
            LocalScale = new Vector3(sign.Value.Scale),
            Components = { new Model(sign.Value.Figure()) },
        });
        return new SceneObject
        {
            Name = "Sign",
            Position = new Vector3(x, 2.75f, z + 0.3f),
            Components = { new RoomNumber { _leftDoor = left, _icons = icons } },
            Children = { icons.Values },
        };
    }
}
