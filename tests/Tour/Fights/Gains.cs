/*
 * Compares two heroes of the same kind in one scene, the left one plain and the right one with
 * power-ups, while both attack a target that does not act. Compare builds both sides, starts the
 * room and takes three pictures, each timed by a slash or by a shot in flight.
 */
using Quendal.Abilities;
using Quendal.Characters;
using static Playing.Creatures;

namespace Tour;

/// <summary>A hero without power-ups beside one with three: what he has gained is seen on him, on his shots and on his blade.</summary>
internal sealed class Gains : FightStop
{
    private const int ForkedBolts = 2004, LongNeedle = 2007, SteadyHand = 1000, Frostburn = 3004, LightningStrike = 3003, SecondBolt = 2000, Condemn = 3020;

    public override void Visit(Guide guide)
    {
        Compare(guide, "bolts", hero: 1, distance: 5, SecondBolt, Frostburn, SteadyHand);
        Compare(guide, "needles", hero: 3, distance: 5, LongNeedle);
        Compare(guide, "knives", hero: 2, distance: 5, ForkedBolts, LightningStrike, LongNeedle);
        Compare(guide, "blows", hero: 3, distance: 1.3f, Frostburn, Condemn, SteadyHand);
    }

    private void Compare(Guide guide, string name, int hero, float distance, params int[] powerUps)
    {
        Open(guide, Place);
        foreach (var (side, gains) in ((float, int[])[])[(-2, []), (2, powerUps)])
        {
            var fighter = MakeHero(hero, new Vector3(side, 0, -2.7f), yaw: 0);
            // Levels 0 and 1 are both added, so three power-ups make six calls; the plain side has
            // an empty list and skips this.
            foreach (var id in gains)
                for (var level = 0; level < 2; level++)
                    fighter.Controller.GetModule<PowerUpModule>()!.AddPowerUp(new PowerUpID(id, level), ignoreAnalytics: true);
            var target = MakeCreature(Rootboar, new Vector3(side, 0, -2.7f + distance)).Controller;
            target.GetModule<EnemyBehaviourTreeModule>()!.Current = null;
            // Health of 5000 keeps the target standing through the three pictures.
            var health = target.GetModule<AttributesModule>()!.Hits;
            (health.MaxValue, health.Value) = (5000, 5000);
        }

        Room.Aim(true);
        Camera.Main!.FieldOfView = 17;
        Map.InvokeRoomPrepared();
        for (var i = 1; i <= 3; i++)
        {
            // Waits for any slash, or for a shot of the right-hand hero.
            guide.Until(() => World.All<Slash>().Count > 0 || World.All<Projectile>().Any(IsOnTheWay));
            guide.Run(0.08f);
            guide.Picture($"{name}-{i}", 1280, 720);
            guide.Run(0.3f);
        }

        // X above 1 leaves out the plain hero at -2, and Z above -1.6 means the shot is more than
        // 1.1 ahead of its hero at -2.7.
        static bool IsOnTheWay(Projectile shot) => !shot.IsDestroyed && shot.Object.Position is { X: > 1, Z: > -1.6f };
    }
}
