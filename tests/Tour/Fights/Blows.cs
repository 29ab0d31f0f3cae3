/*
 * Stages single attacks between one hero and a foe, and takes pictures at moments timed from the
 * attack itself. Meet opens a new scene for each attack; Announced waits for an enemy weapon to
 * begin and measures its pictures by the channelling time. The charged blow is driven through the
 * input axis instead, held and then let go.
 */
using Quendal.Characters;
using static Playing.Creatures;

namespace Tour;

/// <summary>Single attacks at the moments that count: whether a player can read what is coming, and feel what lands.</summary>
internal sealed class Blows : FightStop
{
    public override void Visit(Guide guide)
    {
        Announced<MeleeWeaponCombatModule>(guide, "swing", Stumpwarden, 1.6f);
        Announced<RangedWeaponCombatModule>(guide, "ray", Glint, 5);

        var (hero, foe) = Meet(guide, Thornling, 1.3f);
        foe.Controller.GetModule<EnemyBehaviourTreeModule>()!.Current = null; // it would step back
        guide.Until(() => hero.Controller.GetModule<PlayerMeleeWeaponCombatModule>()!.IsAttacking);
        guide.Run(0.24f);
        guide.Picture("blade", 1280, 720);

        Meet(guide, SporeJar, 4);
        // The three jars stand in line at 4, 5.4 and 6.8 from the hero, which is z 1.3, 2.7 and
        // 4.1.
        foreach (var place in (ReadOnlySpan<float>)[5.4f, 6.8f])
            MakeCreature(SporeJar, new Vector3(0, 0, place - 2.7f));
        guide.Run(2.2f);
        Input.SetAxis("Charge", 1);
        guide.Run(0.6f);
        guide.Picture("charge", 1280, 720);
        guide.Run(1);
        guide.Picture("charge-full", 1280, 720);
        // Lets go after 1.6 s of holding; the film then follows the release in steps of 0.06 s.
        Input.SetAxis("Charge", 0);
        using var film = new Film(3, 800, 450);
        guide.Shoot(film, 9, 0.06f);
        film.Save("blows-charged");
    }

    /// <summary>Half-way through the wind-up, and when it strikes.</summary>
    private void Announced<T>(Guide guide, string name, int creature, float distance) where T : WeaponCombatModule
    {
        var weapon = Meet(guide, creature, distance).Foe.Controller.GetModule<T>()!;
        guide.Until(() => weapon.IsAttacking);
        // The pictures scale with the weapon: with a channelling time of 1 s they fall at 0.6 s
        // and 1.24 s after the attack begins.
        guide.Run(weapon.ChannellingTime * 0.6f);
        guide.Picture(name, 1280, 720);
        guide.Run(weapon.ChannellingTime * 0.4f + 0.24f);
        guide.Picture($"{name}-lands", 1280, 720);
    }

    private (PlayerCharacter Hero, EnemyCharacter Foe) Meet(Guide guide, int creature, float distance)
    {
        Open(guide, Place);
        Room.Aim(wide: true);
        // Distance counts from the hero at z -2.7, so 1.6 puts the foe at z -1.1.
        var pair = (MakeHero(1, new Vector3(0, 0, -2.7f), yaw: 0), MakeCreature(creature, new Vector3(0, 0, distance - 2.7f)));
        Map.InvokeRoomPrepared();
        return pair;
    }
}
