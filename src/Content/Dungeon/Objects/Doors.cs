/*
 * Builds the scene objects for a room's doors, both the ways out and the shut gate behind the
 * hero. In turns each door place of a room's end into a full door, in which leaves, exit trigger,
 * light, sign and curse effects are sibling objects. They work together through shared references:
 * the exit holds the animator, glow, sound, blocker and corruption, while the sign gets the exit
 * and calls back with a colour for the light. Shut makes only a model with a WayIn, so nobody
 * leaves through it.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>Ways out of a room. One curse may barricade one of two, another fill one of two with murk.</summary>
internal static class Doors
{
    /// <summary>The doors of a far wall that lies <paramref name="z"/> metres into its piece.</summary>
    /// <param name="leaves">What they look like, unless a boss waits behind them.</param>
    public static IEnumerable<SceneObject> In(RoomEnd end, float z, Figure leaves) =>
        RoomBuilder.DoorPlaces(end).Select((x, i) => Door(end, new Vector3(x, 0, z), leaves, isLeft: i == 0));

    /// <summary>Through which the hero has come in from a side: it has shut behind him.</summary>
    public static SceneObject Shut(Vector2 at, Figure leaves) => new()
    {
        Name = "Gate",
        Position = new Vector3(at.X, 0, at.Y),
        Rotation = Turn.ByYaw(-90 * MathF.Sign(at.X)),
        Components = { new Model(leaves), new WayIn() },
    };

    /// <summary>
    /// The first door place counts as left, so a lone door is a left door too. The root is scaled
    /// by DoorScale(end), which also stretches the offsets and sizes of what hangs below it.
    /// </summary>
    private static SceneObject Door(RoomEnd end, Vector3 at, Figure leaves, bool isLeft)
    {
        // curses spoil a choice; the only way out stays as it is
        var isChoice = end is not (RoomEnd.OneDoor or RoomEnd.BossDoor);
        // A boss door replaces the leaves that the caller chose. The animator below takes its rig
        // from this model, so the two have to be made in this order.
        var model = new Model(end == RoomEnd.BossDoor ? PropModels.BossDoor : leaves);
        var animator = new Animator { Enabled = false, Body = model.Rig, States = [new AnimatorState("open")] };
        var light = new Light { Intensity = 3.4f, Range = 7 };
        var fire = new Fire { Size = 1.3f };
        var glow = new SceneObject { Name = "Glow", Position = new Vector3(0, 1.4f, 0), Components = { light, fire } };
        // Each door needs a material of its own, because Tint recolours it; a shared one would
        // change the other doors as well.
        var beyond = new Model(PropModels.DoorGlow) { CastsShadow = false, Material = new Material { ["_AnimationPosition"] = 0 } };
        var sound = RoomSounds.Only(Sounds.DoorOpen);
        // Without a choice the list is empty and the exit gets null instead of the blocker, though
        // the component still sits on the door's root.
        var blocker = new EndPortalBlocker { _blockerObjects = isChoice ? [Barricade(PropModels.Planks), Barricade(PropModels.Rubble)] : [] };
        var eye = new WorldSprite { Sprite = Icons.Curse, Height = 0.8f };
        // The eye hangs below the murk, which starts inactive, so it appears over the door only
        // together with it. The sign gets the same sprite.
        var corruption = new EndPortalCorruption { _corruptionEffect = Murk(eye) };
        var exit = new EndPortal
        {
            LeftDoor = isLeft,
            DoorAnimator = animator,
            BloomLight = glow,
            _doorBloomRenderers = [beyond],
            _soundController = sound,
            _blocker = isChoice ? blocker : null,
            _corruption = isChoice ? corruption : null,
        };
        // Negative z points into the room. Before scaling, the leaves' collider spans z -0.15 to
        // 0.45 and the exit trigger 0.2 to 1, so the hero reaches the trigger through the doorway;
        // the backstop begins behind it, at 1.5.
        return new SceneObject
        {
            Name = isLeft ? "Left door" : "Right door",
            Position = at,
            LocalScale = new Vector3(RoomBuilder.DoorScale(end)),
            Components = { blocker, corruption },
            Children =
            {
                new SceneObject
                {
                    Name = "Leaves",
                    Layer = PlannedChunk.WallLayer,
                    Position = new Vector3(0, 0, 0.15f),
                    Rotation = Turn.ByYaw(180),
                    Components = { model, animator, new BoxCollider { Size = new Vector3(2.2f, 6, 0.6f) }, new Obstacle() },
                },
                new SceneObject
                {
                    Name = "Exit",
                    Position = new Vector3(0, 0, 0.6f),
                    Components = { new BoxCollider { IsTrigger = true, Size = new Vector3(1.8f, 3, 0.8f) }, exit, sound, sound._audioSource },
                },
                Backstop(),
                new SceneObject { Name = "Beyond", Position = new Vector3(0, 0, 0.15f), Rotation = Turn.ByYaw(180), Components = { beyond } },
                glow,
                corruption._corruptionEffect,
                blocker._blockerObjects,
                DoorSigns.Over(exit, eye, end == RoomEnd.BossDoor, Tint),
            },
        };

        // Runs whenever a face of the sign becomes active, so light, fire and glow follow a change
        // of sign. Until then they have no colour from here.
        void Tint(Color colour)
        {
            light.Color = fire.Color = colour;
            beyond.Material!.Tint = colour.Fade(0.5f);
        }
    }

    /// <summary>Invisible, for shots through the open door, also slanting ones. It is no obstacle to feet.</summary>
    private static SceneObject Backstop() => new()
    {
        Name = "Backstop",
        Layer = GameLayers.Wall,
        Position = new Vector3(0, 1.5f, 2),
        Components = { new BoxCollider { Size = new Vector3(8, 3, 1) } },
    };

    /// <summary>It rattles when the hero comes to try the door.</summary>
    private static SceneObject Barricade(Figure figure)
    {
        var sound = RoomSounds.Only(Sounds.DoorBlocked);
        // The region hangs below the barricade, so it stays silent while that is inactive.
        var region = new PlayerCharacterRegion { _validDetectedTags = [Tags.Player], OnPlayerEnter = () => sound.Play(0) };
        // The trigger's radius of 1 reaches 0.65 past the front of the obstacle, which is 0.35
        // deep on that side. Were it no larger than the obstacle, the hero would be stopped before
        // he set off the sound.
        return new SceneObject
        {
            Name = "Barricade",
            Active = false,
            Position = new Vector3(0, 0, -0.35f),
            Rotation = Turn.ByYaw(180),
            Components = { new Model(figure), new Obstacle { Size = new Vector2(2.2f, 0.7f) } },
            Children = { new SceneObject { Components = { new SphereCollider { IsTrigger = true, Radius = 1 }, region, sound, sound._audioSource } } },
        };
    }

    /// <summary>Seeps out under the door, and marks the sign.</summary>
    private static SceneObject Murk(WorldSprite eye) => new()
    {
        Name = "Murk",
        Active = false,
        Position = new Vector3(0, 0.4f, -0.7f),
        Components =
        {
            new GroundMark { Shape = EffectShape.Blob, Color = "#6a1cb0d0", Radius = 1.7f, Order = 1 },
            new Particles
            {
                Loop = true, Rate = 12, Radius = 0.8f, Shape = EffectShape.Smoke, Color = "#a040f0b0", EndColor = "#40106000", Add = 0.2f,
                Direction = Vector3.UnitY, Speed = (0.2f, 0.7f), Life = (1.2f, 2), Size = (0.4f, 0.7f), EndSize = 1.5f, Spin = 30, Pull = default,
            },
            Bursts.Murk(0.9f),
        },
        Children =
        {
            new SceneObject { Position = new Vector3(0.62f, 1.95f, -0.5f), Components = { eye } },
        },
    };
}
