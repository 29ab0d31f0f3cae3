using Quendal.Characters;

namespace Playing;

internal static class Grace
{
    /// <summary>Whoever measures blows lets each count whole, also those that follow at once, and none for more since the hero stands.</summary>
    public static void LetAllThrough(this GraceModule grace)
    {
        (grace._mostAtOnce, grace._mostByBoss, grace._breath, grace._danger) = ([float.MaxValue], null, 0, 1);
        (grace._leastBySize, grace._mostTogether) = ([0], [float.MaxValue]);
        grace.ForgetTraps();
        grace.Controller.GetModule<RootsModule>()?._harder = 1;
    }

    /// <summary>So much health outlasts whatever comes: no blow takes a share of it.</summary>
    public static void Harden(this PlayerCharacter hero, float health = 1e6f)
    {
        var grace = hero.Controller.GetModule<GraceModule>()!;
        (grace._byRunningOver, grace._timesShare) = (null, null);
        (grace._leastOfRooted, grace._leastOfRootedByOthers) = (null, null);
        grace._leastBySize = [0];
        grace.ForgetTraps();
        hero.Controller.GetModule<RootsModule>()!._hardestBite = 0;
        var life = hero.Controller.GetModule<AttributesModule>()!.Hits;
        life.Value = life.MaxValue = health;
    }

    private static void ForgetTraps(this GraceModule grace) =>
        (grace._leastOfTrap, grace._leastOfGreatTrap, grace._mostByTraps) = ([0], [0], float.MaxValue);
}
