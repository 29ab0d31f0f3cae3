using Quendal.Abilities;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>What a new run adds to its rooms: the lesson at the first altar, and the power-up that some begin with.</summary>
internal static class Altars
{
    /// <summary>For the altar of a new player's first run: he is shown how to buy one that simply makes his hits harder.</summary>
    public static SceneObject FirstLesson() => new()
    {
        Name = "First lesson",
        Components =
        {
            new DisableIfForestTutorialIsDone(), new AltarTutorialData { PayInSkulls = true }, new OverrideAltarPowerups { _powerups = [1000, 1002, 2004] },
        },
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
