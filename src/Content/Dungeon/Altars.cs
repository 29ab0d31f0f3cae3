using Quendal.Abilities;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>What a new run adds to its rooms: the lesson at the first altar, and the power-up that some begin with.</summary>
internal static class Altars
{
    /// <summary>Harder hits or hits that heal: a choice that nobody has to be told about. They cost the same.</summary>
    private const int SteadyHand = 1000, HealingBandage = 2006;

    /// <summary>The metres that he comes in the meantime, and a step more.</summary>
    private const float Peace = 8;

    /// <summary>For the altar of a new player's first run: arrows lead him to it, and he buys one of two that are easy to understand.</summary>
    public static SceneObject FirstLesson()
    {
        var way = new ArrowRow();
        return new SceneObject
        {
            Name = "First lesson",
            Components =
            {
                new DisableIfForestTutorialIsDone(), new AltarTutorialData { PayInSkulls = true },
                new OverrideAltarPowerups { _powerups = [SteadyHand, HealingBandage] }, way, new WayToAltar { Arrows = way },
            },
        };
    }

    /// <summary>
    /// Whoever has earned it picks a power-up before the first room's fight. The hero stands in it from the beginning, so it waits until the room is ready:
    /// a window would stop the game behind the curtain. He walks on until it opens, and no trap reaches him there.
    /// </summary>
    public static SceneObject FirstChoice(Vector2 at)
    {
        var place = new SphereCollider { IsTrigger = true, Radius = 1.2f, Enabled = false };
        var peace = new PeaceOfTraps { Radius = Peace };
        return new SceneObject
        {
            Name = "First choice",
            Position = new Vector3(at.X, 0, at.Y),
            Components = { place, peace, new PlayerPowerUpRegion(), new OnRoomPrepared { Callback = () => place.Enabled = true } },
        };
    }
}
