using Quendal.Dungeon;
using static Quendal.Content.TrapParts;

namespace Quendal.Content;

internal static partial class Traps
{
    /// <summary>
    /// The sun in the floor below the last lamp is the middle of a great clock. When he takes the light its spheres rise and circle it, each on its own orbit:
    /// whoever stands between two of these is safe from them.
    /// </summary>
    private static SceneObject Orrery(Vector2 at, Func<TrapCombatModule> blow)
    {
        const float Inner = 3.3f, Outer = 6.3f, Quick = 3.2f, Quicker = 3.8f;
        return new SceneObject
        {
            Name = "Great clock",
            Children =
            {
                Sphere(new Planet("#ff4a28") { Orbit = Inner, From = 0, Speed = Quick }),
                Sphere(new Planet("#ff2a5c") { Orbit = Outer, From = 90, Speed = -Quicker }),
                Sphere(new Planet("#ff2a5c") { Orbit = Outer, From = 270, Speed = -Quicker }),
            },
        };

        SceneObject Sphere(Planet planet)
        {
            var sound = RoomSounds.Only(Sounds.LockTick);
            Action tick = () => sound.Play(0);
            var timer = new ActivateTrapModule { OnTrapActivated = tick + planet.Rise };
            var sphere = new SceneObject { Name = "Sphere", Components = { planet }, Children = { planet.Parts } };
            var trap = Trap("Orrery", at, sphere, timer, blow(), sound, sound._audioSource);
            trap.Get<DeactivateTrapModule>()!._useAnimation = false;
            return ForBoss(trap, stage: 2);
        }
    }
}
