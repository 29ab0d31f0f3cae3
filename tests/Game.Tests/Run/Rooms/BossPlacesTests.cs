using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Run;

/// <summary>Where a boss stands, so that the hero sees what comes and has somebody to shoot at.</summary>
public sealed class BossPlacesTests : BossOuting
{
    private const int ThroughTheRock = 17, Light = 18, UnderTheRoots = 87, Star = 94, AgainstDrill = 99;

    /// <summary>Nothing else was the first word of a fight. His blade does not reach so far, but he shoots, too.</summary>
    [Theory]
    [MemberData(nameof(Campaign))]
    public void No_fight_with_a_boss_begins_out_of_reach(int dungeon)
    {
        Begin(new Outing(dungeon, GameDifficulty.Medium, Hero: dungeon % 3 + 1, Room: Outing.Arena));
        LetTheHeroEndureAll();
        Assert.InRange(Vector3.Distance(Hero.Object.Position, Boss.Object.Position), 3, Hero.Module<BaseEnemyModule>().Reach);
        for (var end = Clock.Time + 4; Clock.Time < end; Host.Step())
            Assert.False(Shows("Out of reach"));
    }

    /// <summary>Whoever touches no key shoots by himself, and that must not be enough.</summary>
    [Theory]
    [MemberData(nameof(Campaign))]
    public void From_Medium_on_whoever_never_moves_falls_to_any_boss_in_less_than_twenty_seconds(int dungeon)
    {
        Begin(new Outing(dungeon, GameDifficulty.Medium, Room: Outing.Arena));
        Host.Until(() => !Hero.IsAlive, limit: 19);
        Assert.InRange(Boss.Module<AttributesModule>().Hits.Progress, 0.6f, 1);
    }

    private static Vector3 FromHero => (Boss.Object.Position - Hero.Object.Position) with { Y = 0 };

    /// <summary>She has dived from behind him, from his side, and from before him, where she would hide him.</summary>
    [Theory]
    [InlineData(0, 5)]
    [InlineData(5, 0)]
    [InlineData(0, -5)]
    public void Mother_drill_comes_down_on_the_hero_and_then_stands_beside_or_behind_him(float x, float z)
    {
        Begin(DeepWorkings, ThroughTheRock, out var leap);
        var place = Boss.Object.Position;
        Hero.Module<PlayerAbilitiesModule>().Enabled = false; // a gust would throw her back
        Hero.At(place.X - x, place.Z - z);
        leap.Cast();
        Host.Until(() => Boss.Object.Position.Y < -3, limit: 3);
        Host.Until(() => Boss.Object.Position.Y == 0, limit: 2);
        Assert.InRange(FromHero.Length(), 0, 2.3f);
        Wait(0.6f);
        Assert.InRange(FromHero.Length(), 2.6f, 5);
        Assert.InRange(FromHero.Z, -1.2f, 5);
    }

    /// <summary>From a corner most of its rays would end in the rocks.</summary>
    [Fact]
    public void For_her_star_mother_drill_goes_to_the_middle()
    {
        Begin(DeepWorkings, Star, out var star);
        var home = Boss.Object.Position;
        Boss.At(home.X - 5, home.Z - 4);
        star.Cast();
        Host.Until(() => World.All<ProjectileTarget>().Exists(ray => ray.IsShowed), limit: 3);
        Assert.InRange(Vector3.Distance(home, Boss.Object.Position), 0, 1.6f);
    }

    /// <summary>She of the shortest reach stands where the fight has put her.</summary>
    [Theory]
    [InlineData(Lanternwood)]
    [InlineData(DeepWorkings)]
    [InlineData(Court)]
    public void A_boss_comes_to_whoever_does_not_reach_him(int dungeon)
    {
        const int delver = 2;
        Begin(new Outing(dungeon, GameDifficulty.Medium, delver, Outing.Arena));
        LetTheHeroEndureAll();
        Host.Until(() => Hero.Module<BaseEnemyModule>().RoundIsActive);
        var life = Boss.Module<AttributesModule>().Hits;
        life.Value = life.MaxValue = 1e6f;
        var idle = 0f;
        for (var end = Clock.Time + 40; Clock.Time < end; Host.Step())
            idle += Hero.Module<BaseEnemyModule>().Enemy is null ? Clock.Delta : 0;
        Assert.True(Boss.IsAlive);
        Assert.InRange(idle, 0, 14);
    }

    /// <summary>He comes up beneath whoever stays. The second time he pulls him along, but slowly.</summary>
    [Fact]
    public void On_Easy_the_floor_slides_to_the_hollow_keeper_each_second_time()
    {
        Begin(Lanternwood, UnderTheRoots, out var leap, GameDifficulty.Easy);
        var home = Boss.Object.Position;
        List<float> pulled = [];
        for (var time = 0; time < 2; time++)
        {
            Hero.At(home.X, home.Z - 6);
            leap.Cast();
            Host.Until(() => !leap.InCastingState, limit: 8);
            pulled.Add(6 - Vector3.Distance(home, Hero.Object.Position));
        }

        Assert.InRange(pulled[0], -0.5f, 0.5f);
        Assert.InRange(pulled[1], 1, 3);
    }

    /// <summary>In the bay at the lower end of the hall nothing flew.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(-6)]
    public void Wherever_the_hero_stands_each_toll_of_the_last_lamp_s_bell_means_him(float z)
    {
        Meet(LowestLamp, GameDifficulty.Medium);
        Host.Until(() => Hero.Module<BaseEnemyModule>().RoundIsActive);
        var (place, waves) = (Boss.Object.Position + new Vector3(0, 0, z), World.ByName("Waves")!.Children);
        Boss.Module<AttributesModule>().Hits.Value *= 0.6f;
        for (var toll = 1; toll <= 2; toll++)
        {
            Host.Until(() => StandThere() && waves[0].Active, limit: 30);
            Host.Until(() => StandThere() && ProjectileFactory.Instance.Flying.Exists(IsUponHim), limit: 4);
            Host.Until(() => StandThere() && !waves.Any(wave => wave.Active), limit: 12);
        }

        bool IsUponHim(BaseProjectile spark) =>
            spark is { Owner: not Character, IsDestroyed: false } && ((spark.Object.Position - place) with { Y = 0 }).Length() < 0.8f;

        bool StandThere()
        {
            Hero.At(place.X, place.Z);
            FellServants();
            return true;
        }
    }

    /// <summary>The room shows how far the hero is: with each part of its health a lamp that it has drunk empty gets its flame back.</summary>
    [Fact]
    public void Captured_lamps_burn_again_as_the_last_lamp_weakens_go_out_as_it_takes_the_light_and_all_burn_in_the_end()
    {
        Meet(LowestLamp);
        var flames = World.All<Model>(inactiveToo: true).FindAll(model => model.Figure?.Name == "Light of a captured lamp");
        Wait(1);
        Assert.Equal((12, 0), (flames.Count, Burning()));
        Wound(0.75f);
        Wait(1);
        Assert.Equal(3, Burning());

        Wound(0.3f);
        Host.Until(() => Abilities.TimesRoused == 2, limit: 25);
        Wait(1);
        Assert.Equal(0, Burning());
        Wound(Boss.Module<AttributesModule>().Hits.Progress / 2);
        Wait(1);
        Assert.InRange(Burning(), 5, 6);

        Kill(Boss);
        Host.Until(() => Burning() == flames.Count, limit: 5);

        int Burning() => flames.Count(flame => flame.Object.ActiveInScene);
    }

    /// <summary>Whatever armour he wears.</summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, 0.11f, 0.135f)]
    [InlineData(GameDifficulty.Medium, 0.16f, 0.175f)]
    [InlineData(GameDifficulty.Hard, 0.16f, 0.175f)]
    public void The_light_that_the_last_lamp_turns_takes_a_sixth_of_the_hero_and_less_on_Easy(GameDifficulty difficulty, float least, float most)
    {
        Begin(new Outing(LowestLamp, difficulty, Room: Outing.Arena));
        Host.Until(() => Boss.Module<BaseEnemyModule>() is { Enemy: not null });
        var abilities = Tame(Boss).Module<CreatureAbilitiesModule>();
        abilities.StopCasting();
        var (health, blows) = (Hero.Module<AttributesModule>().Hits.MaxValue, new List<float>());
        Hero.Module<HitableModule>().OnAnyHit += hit => blows.Add(hit.damage / health);
        Hero.At(Boss.Object.Position.X, Boss.Object.Position.Z - 5);
        abilities.Slots.Find(one => one.Ability.ID == 18)!.Cast();
        Host.Until(() => blows.Count > 0, limit: 6);
        Assert.InRange(blows[0], least, most);
    }

    /// <summary>He was blown behind the post of his hall in the midst of it, and saw his stars where no shot reached him.</summary>
    [Fact]
    public void Nobody_pushes_the_last_lamp_from_where_the_warning_of_his_light_lies()
    {
        Begin(LowestLamp, Light, out var light);
        light.Cast();
        Wait(0.5f);
        var place = Boss.Object.Position;
        Boss.Knockback(Vector3.UnitZ, 4, 0.2f);
        Wait(1.5f);
        Assert.InRange(Vector3.Distance(place, Boss.Object.Position), 0, 0.1f);
    }

    /// <summary>Whoever stands in her way as she turns up to speed is struck once and flies; whoever steps aside is not touched.</summary>
    [Theory]
    [InlineData(false, 1, 2, 4)]
    [InlineData(true, 0, -0.1f, 0.1f)]
    public void Mother_drill_throws_back_whoever_stays_at_her_drill(bool stepsAside, int struck, float least, float most)
    {
        Begin(DeepWorkings, AgainstDrill, out var touch);
        var (place, blows) = (Boss.Object.Position, 0);
        Hero.Module<HitableModule>().OnAnyHit += hit => blows += hit.hitter == touch.Ability ? 1 : 0;
        Hero.At(place.X, place.Z - 2.4f);
        Assert.True(touch.Ability.CanCast());
        touch.Cast();
        Wait(0.3f);
        Assert.Contains(World.All<ProjectileTarget>(), static lane => lane.IsShowed);
        if (stepsAside)
            Hero.At(place.X + 2.5f, place.Z - 2.4f);
        var from = Hero.Object.Position;
        Wait(1);
        Assert.Equal(struck, blows);
        Assert.InRange(from.Z - Hero.Object.Position.Z, least, most);
        Hero.At(place.X, Boss.Object.Position.Z - 6);
        Assert.False(touch.Ability.CanCast());
    }

    /// <summary>The boss does only what he is asked for.</summary>
    private void Begin(int dungeon, int move, out AbilitySlot slot, GameDifficulty difficulty = GameDifficulty.Medium)
    {
        Meet(dungeon, difficulty);
        Host.Until(() => Boss.Module<BaseEnemyModule>() is { Enemy: not null });
        World.All<Trap>().ForEach(trap => trap.Object.Destroy());
        Tame(Boss);
        var abilities = Boss.Module<CreatureAbilitiesModule>();
        abilities.StopCasting();
        slot = abilities.Slots.Find(one => one.Ability.ID == move)!;
    }
}
