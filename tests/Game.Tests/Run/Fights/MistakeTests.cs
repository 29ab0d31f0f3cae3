using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>Each kind of creature can be led into a mistake of its own. It sees stars for it, and is easier to fell for a moment.</summary>
public sealed class MistakeTests : QuietRoom
{
    /// <summary>With his back to a wall. Whoever only stands there gains nothing by it.</summary>
    /// <param name="after">Seconds after which it does not turn with him any more.</param>
    /// <param name="open">Seconds for which it can be struck at least: whoever has run into a wall waits for a charged shot.</param>
    /// <param name="far">Metres that he steps aside, towards the entrance. Whoever is far away when a leap ends has fooled nobody.</param>
    [Theory]
    [InlineData(Rootboar, 0.6f, 4.5f, 2.2f)]
    [InlineData(Stumpwarden)]
    [InlineData(Glint)]
    [InlineData(Drillet, 0.6f, 2)]
    [InlineData(Halberd)]
    [InlineData(Snuffer)]
    [InlineData(Taper, 0.6f, -3.3f)]
    [InlineData(Lampfrog, 0.5f, 2)]
    [InlineData(Bonewhelp)]
    public void Whoever_steps_aside_in_time_makes_it_see_stars_and_whoever_stays_does_not(
        int kind, float after = 0.6f, float far = 4.5f, float open = 1.4f)
    {
        BeginAlone(new Outing(2, GameDifficulty.Medium) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        LevelFloor();
        Vector3[] places = [ByTheWall(7), ByTheWall(7 - far)];
        World.Add(new SceneObject // shots bounce off stones, and not off every wall
        {
            Layer = GameLayers.Mirror,
            Position = places[0] + new Vector3(-0.8f, 1, 0),
            Components = { new BoxCollider { Size = new Vector3(0.8f, 3, 1.6f) } },
        });
        Assert.False(Stumbles(stepsAside: false));
        Assert.True(Stumbles(stepsAside: true));

        bool Stumbles(bool stepsAside)
        {
            var creature = Outing.Summon(kind, places[0] + Vector3.UnitX * 3.5f);
            KeepToItself(creature);
            var (daze, abilities) = (creature.Module<DazeModule>(), creature.Module<CreatureAbilitiesModule>());
            WeaponCombatModule[] weapons = [creature.Module<MeleeWeaponCombatModule>(), creature.Module<RangedWeaponCombatModule>()];
            var (announced, steps) = (0f, 0);
            for (var end = Clock.Time + 15; Clock.Time < end && !daze.Stumbles; Host.Step())
            {
                var before = announced;
                announced = abilities.IsCasting || weapons.Any(weapon => weapon.IsAttacking) ? announced + Clock.Delta : 0;
                if (stepsAside && before <= after && announced > after)
                    steps++;
                if (kind == Glint ? before == 0 && announced > 0 : before > 0 && announced == 0) // its own shot has to find it where it was
                    creature.At(places[steps % 2].X + 3.5f, places[steps % 2].Z);
                Stand(places[steps % 2]);
            }

            var happened = daze.Stumbles;
            if (happened)
                Wait(open);
            Assert.Equal(happened, daze.Stumbles);
            creature.Object.Destroy();
            return happened;
        }

        static Vector3 ByTheWall(float z)
        {
            var place = new Vector3(0, 0, z);
            while (Ground.RoomAt(place - Vector3.UnitX * 0.1f) > 0.45f)
                place.X -= 0.1f;
            return place;
        }
    }

    [Fact]
    public void Whoever_sees_stars_stands_still_and_is_hurt_more_until_they_are_gone()
    {
        BeginAlone(new Outing(2));
        var boar = Dummy(Hero.Object.Position + Vector3.UnitZ * 4);
        var daze = boar.Module<DazeModule>();
        var plain = Strike();
        daze.Stumble();
        Assert.False(daze.CanMove);
        Assert.Equal(DazeModule.Harm * plain, Strike(), plain / 100);
        Wait(DazeModule.ShortSeconds + 0.1f);
        Assert.True(daze.CanMove);
        Assert.Equal(plain, Strike(), plain / 100);

        float Strike()
        {
            var before = boar.Health();
            boar.GetHit(new Hit(Hero.Module<PlayerRangedWeaponCombatModule>(), boar.Object.Position, Vector3.UnitY, 100, DamageType.Physical), out _);
            return before - boar.Health();
        }
    }

    /// <summary>"You fooled it" was read whenever a creature had run into something by itself.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_whoever_has_left_a_blow_that_was_meant_for_him_is_praised_for_the_mistake(bool stepsAside)
    {
        BeginAlone(new Outing(2, GameDifficulty.Medium) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Get<MapController>().DeactivateAllTraps();
        Get<HintService>().VisitedHints.Remove((int)HintType.Mistakes);
        Stand(new Vector3(0, 0, 4));
        var warden = Outing.Summon(Stumpwarden, new Vector3(0, 0, 6));
        KeepToItself(warden);
        var daze = warden.Module<DazeModule>();
        if (!stepsAside)
            daze.Trip();
        Host.Until(() =>
        {
            if (BaseTarget.Shown.Exists(static mark => mark is { IsShowed: true, Remaining: < 0.3f } && mark.Covers(Hero.Object.Position, 0)))
                Stand(Hero.Object.Position with { Z = Hero.Object.Position.Z > 3 ? 1 : 5 });
            return daze.Stumbles;
        }, limit: 20);

        var isPraised = false;
        for (var end = Clock.Time + 1.5f; Clock.Time < end; Host.Step())
            isPraised |= Screen<CaptionController>().Now?.Key == "hints/mistakes";
        Assert.Equal(stepsAside, isPraised);
    }

    /// <summary>One who is not to be beaten last of all may shoot on and on: others strike meanwhile.</summary>
    [Theory]
    [InlineData(true, true, true)]
    [InlineData(true, false, false)]
    [InlineData(false, true, false)]
    public void A_leader_who_shoots_sees_stars_once_two_shots_have_missed(bool leads, bool stepsAside, bool stumbles)
    {
        BeginAlone(new Outing(2, GameDifficulty.Medium) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Get<MapController>().DeactivateAllTraps();
        var (place, shots) = (Hero.Object.Position, 0);
        var moth = Outing.Summon(Gloomwing, place + 4 * Vector3.UnitZ, CreatureQuality.Elite);
        if (leads)
            Get<MapEnemiesModule>().Meet(moth);
        moth.Module<RangedWeaponCombatModule>().OnAttack += () => shots++;
        for (var end = Clock.Time + 14; Clock.Time < end && !moth.Module<DazeModule>().Stumbles; Host.Step())
            Stand(place + Vector3.UnitX * (stepsAside ? 3 * (shots % 2) : 0));
        Assert.Equal(stumbles, moth.Module<DazeModule>().Stumbles);
        Assert.True(stumbles ? shots == 2 : shots > 2, $"{shots}");
    }

    /// <summary>His own mistakes can follow each other as they like, but nobody is kept on the floor by traps.</summary>
    [Fact]
    public void What_befalls_it_again_at_once_does_not_daze_it()
    {
        BeginAlone(new Outing(2));
        var daze = Dummy(Hero.Object.Position + Vector3.UnitZ * 4).Module<DazeModule>();
        Wait(6);
        daze.Trip();
        Assert.True(daze.Stumbles);
        Wait(2);
        daze.Trip();
        Assert.False(daze.Stumbles);
    }
}
