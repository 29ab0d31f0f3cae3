/*
 * Films rewarding moments of a run: kills, a cleared room, gained power-ups, ice and a broken
 * shield. ShowKills begins an outing of its own each time, and what follows in Visit goes on in
 * the last of them. The film of moments is filled in pieces, with the power-ups filmed in between,
 * and is saved only at the end.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;
using static Playing.Creatures;

namespace Tour;

/// <summary>Strips of what rewards the player: kills at 0.1 s; ice and a door that breaks; a cleared room; a common power-up and a rare one.</summary>
internal sealed class Payoff : OutingStop
{
    private const int Common = 1000, Rare = 3003;

    public override void Visit(Guide guide)
    {
        ShowKills(guide, new Outing(2, GameDifficulty.Hard, Hero: 2));
        ShowKills(guide, new Outing(6, GameDifficulty.Hard, Hero: 3));
        // This has to stay the last of the three: its room and hero are used by everything below.
        ShowKills(guide, new Outing(3));

        using var moments = new Film(3, 640, 360);
        var isCleared = false;
        // Listens before the first creature is killed, so the event cannot be missed.
        MapEventsModule.OnRoomCleared += () => isCleared = true;
        LetGo();
        guide.Until(() =>
        {
            // Runs again at every check, so creatures that appear later are killed as well, until
            // the room reports that it is cleared.
            Living.ForEach(creature => Health(creature).Value = 0);
            return isCleared;
        });
        guide.Shoot(moments, 3, 0.23f);
        guide.Run(2);

        using var joy = new Film(3, 640, 360);
        foreach (var powerUp in (int[])[Common, Rare])
        {
            Session.Get<PowerUpModule>().AddPowerUp(new PowerUpID(powerUp, 0), ignoreAnalytics: true);
            guide.Shoot(joy, 6, 0.3f);
        }

        joy.Save("payoff-joy");
        // The bearer goes to the side away from the hero: with the hero at x 1, side is -1, the
        // bearer gets -2.6 and the picker 3.
        var side = Hero.Object.Position.X > 0 ? -1 : 1;
        var (bearer, picker) = (Summon(DoorBearer, side * 2.6f, 2), Summon(Picker, -side * 3, 1));
        picker.Controller.GetModule<FrostBurnModule>()!.ApplyFrostBurn();
        guide.Shoot(moments, 1, 0.3f);
        bearer.Controller.GetModule<ShieldModule>()!.GetHit(new Hit(null, default, Vector3.UnitY, 999, DamageType.Physical), out _);
        guide.Shoot(moments, 1, 0.2f);
        moments.Save("payoff-moments");
    }

    /// <summary>Every second creature of a fight dies at once.</summary>
    private void ShowKills(Guide guide, Outing outing)
    {
        using var kills = new Film(2, 640, 360);
        Begin(guide, outing);
        Play(guide, 2.5f);
        // Counts from 0, so of five creatures the first, third and fifth die.
        foreach (var creature in Living.Where((_, i) => i % 2 == 0))
            Health(creature).Value = 0;
        guide.Shoot(kills, 6, 0.1f);
        kills.Save($"payoff-kills-{outing.Dungeon}");
    }
}
