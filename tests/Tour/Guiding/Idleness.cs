/*
 * Makes the hero walk and stand by turns through the movement keys, and asks in each frame why he
 * is not shooting. Watch keeps the current reason and the time it began; when the reason changes,
 * the old one becomes a line of the report if it lasted long enough. Reason finds the answer by a
 * chain of checks in which the first that fits wins, and NameAt names what blocks a shot.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.UI;

namespace Tour;

/// <summary>Lets the hero walk and stop among creatures, and tells why he stands there and does not shoot.</summary>
internal static class Idleness
{
    private const float Walk = 0.4f, Stop = 1.6f;

    /// <summary>Nobody notices a shorter wait.</summary>
    private const float Noticed = 0.12f;

    private static readonly Key[] Ways = [Key.W, Key.A, Key.S, Key.D];

    public static string Watch(Guide guide, float seconds)
    {
        List<string> told = [];
        var (said, last, since, turns) = ("", "", Clock.Time, 0);
        var words = RunScreens.Get<InjuriesController>();
        words?.OnShowWord += Hear;
        for (var (end, next) = (Clock.RealTime + seconds, Clock.RealTime); Clock.RealTime < end; guide.Run(1 / 30f))
        {
            if (Clock.RealTime >= next)
            {
                // Even turns walk, odd ones stand, so he begins by walking. On a standing turn the
                // chosen key is merely set to released once more.
                var walks = turns++ % 2 == 0;
                Array.ForEach(Ways, static way => Devices.Of(way).IsPressed = false);
                Devices.Of(Ways[Dice.Looks.Int(0, Ways.Length)]).IsPressed = walks;
                next = Clock.RealTime + (walks ? Walk : Stop);
            }

            var reason = Reason() + said;
            said = "";
            if (reason == last)
                continue;
            // At 1/30 s a frame, a reason that held for three frames (0.10 s) is dropped, and one
            // that held for four (0.13 s) is told.
            if (last != "" && Clock.Time - since > Noticed)
                told.Add($"{Clock.Time - since:0.00} s: {last}");
            (last, since) = (reason, Clock.Time);
        }

        words?.OnShowWord -= Hear;
        // Keys stay down until they are released, so he would walk on after the watch.
        Array.ForEach(Ways, static way => Devices.Of(way).IsPressed = false);
        return told.Count == 0 ? "he always had a shot to fire" : string.Join('\n', told);

        void Hear(SceneObject target, string word) => said = $", and says {word}";
    }

    /// <summary>Empty while he walks, strikes, shoots or recovers from that, and while there is nobody.</summary>
    private static string Reason()
    {
        if (World.First<PlayerCharacter>() is not { IsAlive: true, Controller: var hero })
            return "";
        var here = hero.Object.Position;
        // Null when no creature lives, which the check further down answers with an empty reason.
        var nearest = World.All<EnemyCharacter>().FindAll(static one => one.IsAlive).MinBy(one => Vector3.Distance(here, one.Object.Position));
        var (eyes, bow) = (hero.GetModule<NearestEnemyModule>()!, hero.GetModule<PlayerRangedWeaponCombatModule>()!);
        var (blade, strikes) = (hero.GetModule<PlayerMeleeWeaponCombatModule>()!, bow.IsAttacking || !bow.IsDue);
        // The blade's pause counts as striking only while his enemy is within the bow's minimum
        // range; farther away, a blade that is not due explains nothing.
        strikes |= blade.IsAttacking || (!blade.IsDue && eyes.Enemy is { } beside && bow.IsInMinAttackRange(beside.Object.Position));
        if (nearest is null || strikes || hero.GetModule<MovementModule>()!.InMovement)
            return "";
        if (!eyes.RoundIsActive)
            return "the fight has not begun";
        if (TurningPointModule.Wastes(eyes.Enemy))
            return "nothing hurts the boss";
        // With an enemy chosen, only the attack itself can be held up. If the bow could attack
        // him, just the turning is left.
        if (eyes.Enemy is { } enemy)
            return bow.CanAttack(enemy) ? "he turns" : !enemy.CanBeHit(bow) ? "the nearest cannot be hurt"
                : $"he may not strike at {Vector3.Distance(here, enemy.Object.Position):0.0} m";
        // From here on he has no enemy, so the reasons concern the nearest living creature. One
        // that sleeps out of reach is told as asleep, because that is asked first.
        if (nearest.Controller.GetModule<RestModule>() is { IsResting: true })
            return "the nearest is asleep";
        if (Vector3.Distance(here, nearest.Object.Position) > eyes.Reach)
            return "the nearest is out of reach";
        return bow._lineOfSightModule!.StopsShots(nearest.Object.Position, out var place) ? $"hidden by {NameAt(place)}" : "he has not seen the nearest";
    }

    private static string NameAt(Vector3 place)
    {
        List<Collider> touched = [];
        Physics.Overlap(place, 0.1f, Layers.All, touched);
        // One object may touch the place with several colliders, but its name is told once.
        return string.Join(", ", touched.Select(static one => one.Object.Name).Distinct());
    }
}
