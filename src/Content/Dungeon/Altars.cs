using Quendal.Abilities;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>Where the hero trades skulls and murk for power. The glow around it goes out with the sale.</summary>
internal static class Altars
{
    private const float Reach = 2.2f;

    public static SceneObject Place(float z)
    {
        var glow = new SceneObject
        {
            Name = "Glow",
            Components =
            {
                new GroundMark { Shape = EffectShape.Glow, Color = "#a24cffb0", Radius = Reach, Add = 1 },
                new Particles
                {
                    Loop = true, Rate = 9, Radius = 1, Color = "#c98aff", EndColor = "#7a2fd000", Direction = Vector3.UnitY, Speed = (0.4f, 1.1f), Size = (0.05f, 0.12f),
                    Pull = default,
                },
            },
        };
        var sound = new SoundSource { Output = Mixer.Main.Sound };
        var region = new AltarRegion
        {
            _onUsed = () =>
            {
                glow.Active = false;
                sound.PlayOnce(Sounds.Altar);
            },
        };
        return new SceneObject
        {
            Name = "Altar",
            Position = new Vector3(0, 0, z),
            Rotation = Turn.ByYaw(180),
            Components = { new Model(PropModels.Altar), new CapsuleCollider { Radius = 0.75f, Height = 2 }, new Obstacle() },
            Children = { glow, new SceneObject { Name = "Around it", Components = { new SphereCollider { IsTrigger = true, Radius = Reach }, region, sound } } },
        };
    }

    /// <summary>For the altar of a new player's first run: three plain power-ups, of which he is shown how to buy one.</summary>
    public static SceneObject FirstLesson() => new()
    {
        Name = "First lesson",
        Components = { new DisableIfForestTutorialIsDone(), new AltarTutorialData { PayInSkulls = true }, new OverrideAltarPowerups { _powerups = [1000, 1001, 1002] } },
    };

    /// <summary>
    /// Whoever has earned it picks a power-up before the first room's fight. The hero stands in it from the beginning, so it waits until the room is ready:
    /// a window would stop the game behind the curtain.
    /// </summary>
    public static SceneObject FirstChoice(float z)
    {
        var place = new SphereCollider { IsTrigger = true, Radius = 1.2f, Enabled = false };
        return new SceneObject
        {
            Name = "First choice",
            Position = new Vector3(0, 0, z),
            Components = { place, new PlayerPowerUpRegion(), new OnRoomPrepared { Callback = () => place.Enabled = true } },
        };
    }
}
