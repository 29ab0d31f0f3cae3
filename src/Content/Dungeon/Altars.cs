using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>What a new run adds to its rooms: the lesson at the first altar, and the power-up that some begin with.</summary>
internal static class Altars
{
    /// <summary>It makes every hit harder: nothing is easier to understand.</summary>
    private const int SteadyHand = 1000;

    /// <summary>Lightning, orbs, meteors and whirlwind: a first look at what else altars have.</summary>
    private static readonly int[] Grand = [3003, 3007, 3008, 3010, 3013, 3017];

    /// <summary>For the altar of a new player's first run: he is shown how to buy one that simply makes his hits harder.</summary>
    public static SceneObject FirstLesson() => new()
    {
        Name = "First lesson",
        Components =
        {
            new DisableIfForestTutorialIsDone(), new AltarTutorialData { PayInSkulls = true }, new OverrideAltarPowerups { _powerups = FirstOffer() },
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

    private static List<int> FirstOffer()
    {
        var first = Dice.Looks.Int(0, Grand.Length);
        return [SteadyHand, Grand[first], Grand[(first + Dice.Looks.Int(1, Grand.Length)) % Grand.Length]];
    }
}
