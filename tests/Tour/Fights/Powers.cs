/*
 * Shows power-ups at work on five creatures that do not act and have 5000 health. Meet opens a new
 * scene for each group of power-ups, so none carry over to the next. Some pictures wait until an
 * effect is in the world; others are timed. Charge adds a held and released attack on top of Meet,
 * for the powers that are shown with a charged blow.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using static Playing.Creatures;

namespace Tour;

/// <summary>What the great power-ups do, shown on creatures that hold still and live long.</summary>
internal sealed class Powers : FightStop
{
    private const int LivingFlame = 3001, LightningStrike = 3003, Frostburn = 3004, FireOrbs = 3007, FrostOrbs = 3008, LightningOrbs = 3010;
    private const int FireMeteors = 3013, FrostMeteors = 3014, LightningMeteors = 3016, Whirlwind = 3017, DarkGrasp = 3019;

    public override void Visit(Guide guide)
    {
        Meet(guide, LightningStrike);
        guide.Until(() => World.All<BoltPath>().Count > 0);
        guide.Run(0.1f);
        guide.Picture("strike", 1280, 720);
        // More than one body has to spark, so the picture waits until the lightning shows on at
        // least two.
        guide.Until(() => World.All<BodySparks>().Count > 1);
        guide.Picture("chain", 1280, 720);

        Meet(guide, FireOrbs, FrostOrbs);
        guide.Run(3);
        guide.Picture("orbs", 1280, 720);
        Meet(guide, LightningOrbs);
        guide.Until(() => World.All<BoltPath>().Count > 0);
        guide.Picture("lightning-orbs", 1280, 720);

        Meet(guide, FireMeteors, FrostMeteors, LightningMeteors);
        for (var i = 0; i < 3; i++)
        {
            // Waits for a meteor in the world, then pictures it 0.55 s later. The 0.6 s that
            // follow give it time before the next wait begins.
            guide.Until(() => World.All<MeteorProjectile>().Count > 0);
            guide.Run(0.55f);
            guide.Picture($"meteor-{i + 1}", 1280, 720);
            guide.Run(0.6f);
        }

        Charge(guide, LivingFlame, "flame", 0.3f);
        Charge(guide, Frostburn, "frostburn", 0.5f);
        Charge(guide, DarkGrasp, "grasp", 0.7f);

        Charge(guide, Whirlwind, "whirlwind", 0.4f);
    }

    private PlayerCharacter Meet(Guide guide, params int[] powerUps)
    {
        // Adds a crate and a barrel to the usual place, built anew whenever the scene is opened.
        Open(guide, () => [.. Place(), Breakables.Crate(-1.6f, -2.2f), Breakables.Barrel(1.5f, -3.6f)]);
        Room.Aim(wide: true);
        var hero = MakeHero(1, new Vector3(0, 0, -2.7f), yaw: 0);
        // Each power-up is added at level 0 and then at level 1.
        foreach (var id in powerUps)
            for (var level = 0; level < 2; level++)
                hero.Controller.GetModule<PowerUpModule>()!.AddPowerUp(new PowerUpID(id, level), ignoreAnalytics: true);
        foreach (var (x, z) in ((float, float)[])[(-1.2f, 1.2f), (0.4f, 1.9f), (1.8f, 0.9f), (-2.2f, -1.2f), (2.1f, -1.6f)])
        {
            var modules = MakeCreature(Rootboar, new Vector3(x, 0, z)).Controller;
            modules.GetModule<EnemyBehaviourTreeModule>()!.Current = null;
            var health = modules.GetModule<AttributesModule>()!.Hits;
            (health.MaxValue, health.Value) = (5000, 5000);
        }

        // Comes last, when the hero has his power-ups and the creatures their health.
        Map.InvokeRoomPrepared();
        return hero;
    }

    private void Charge(Guide guide, int powerUp, string name, float after)
    {
        var hero = Meet(guide, powerUp);
        // The bonus is 1 only for the power-up being shown: Dark Grasp gets 1 and 0, Frostburn 0
        // and 1, and the flame and the whirlwind 0 for both.
        hero.Controller.GetModule<BonusesModule>()!.AddMod("Sure", BonusType.DarkGrasp, powerUp == DarkGrasp ? 1 : 0);
        hero.Controller.GetModule<BonusesModule>()!.AddMod("Sure too", BonusType.FrostBurn, powerUp == Frostburn ? 1 : 0);
        guide.Run(2.2f);
        Input.SetAxis("Charge", 1);
        guide.Run(1.7f);
        // Taken while the axis is still held, 1.7 s into the charge.
        guide.Picture($"{name}-charged", 1280, 720);
        Input.SetAxis("Charge", 0);
        // The delay is chosen for each power: the flame is pictured 0.3 s after the release and
        // again at 0.7 s, the grasp at 0.7 s and 1.1 s.
        guide.Run(after);
        guide.Picture(name, 1280, 720);
        guide.Run(0.4f);
        guide.Picture($"{name}-later", 1280, 720);
    }
}
