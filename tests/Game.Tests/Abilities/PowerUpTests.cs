/*
 * Covers the draw of power-ups from a small table of offers and the module that holds those the
 * hero owns. The constructor fills the table first, since the factory gets a copy of its entries,
 * and then gives the hero the module. Generators are built on demand from the table, the hero's
 * bonuses, an account level and the dungeons, so a test can change one of these and draw again.
 * Levels count from 0 in a PowerUpID.
 */
using Game.Tests.Characters;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Game.Tests.Abilities;

/// <summary>Power-ups: how they are drawn, owned and replaced, and what brings them.</summary>
public sealed class PowerUpTests : IDisposable
{
    private const int Sharp = 1, Quick = 2, Tough = 3, Locked = 4, Grand = 5;

    private readonly Arena _arena = new();
    private readonly GameDesignDatabase _data = new();
    private readonly PowerUpModule _powerUps = new() { Seed = 7 };
    private readonly DungeonService _dungeons;
    private readonly PlayerCharacter _hero;

    public PowerUpTests()
    {
        Offer(Sharp, PowerUpRarity.Common, levels: 3);
        Offer(Quick, PowerUpRarity.Common, levels: 2);
        Offer(Tough, PowerUpRarity.Common);
        Offer(Locked, PowerUpRarity.Common, requiredLevel: 5);
        Offer(Grand, PowerUpRarity.Uncommon);
        // Names level 1 of Quick, the second one, which the generator then holds back in this
        // dungeon.
        var dungeon = new DungeonData
        {
            ID = 1,
            Difficulties = [new DungeonDifficultyData { PowerupsList = [new PowerupListItemData { PowerupID = Quick, Level = 1 }] }],
        };
        _dungeons = new DungeonService([dungeon], null, [1], [], 0);

        var scene = Workflow.Instance.DIContainer;
        // The return type is spelled out in the lambda because a dictionary of the data class does
        // not convert to one of the interface.
        scene.Set(new PowerUpFactory(_data.AltarPowerUps.ToDictionary(entry => entry.Key, IPowerUpFactoryData (entry) => entry.Value)));
        _hero = Arena.Hero(100, _powerUps);
    }

    /// <summary>
    /// Each use builds a new generator, so it sees what a test has changed in the table in the
    /// meantime.
    /// </summary>
    private PowerUpGenerator Generator => new(
        _data.AltarPowerUps.ToDictionary(entry => entry.Key, IPowerUpGeneratorData (entry) => entry.Value),
        _hero.Module<BonusesModule>(),
        new LevelSystem(0, 0, 1, [new LevelUpData(), new LevelUpData { RequiredExperiences = 10 }], levelUpOnDemand: true),
        _dungeons);

    public void Dispose() => _arena.Dispose();

    [Fact]
    public void An_offer_holds_new_power_ups_and_next_levels_that_the_place_and_the_account_allow()
    {
        List<PowerUpID> owned = [new(Sharp, 1), new(Quick, 0), new(Tough, 0)];
        // Only Sharp has a next level to offer: that of Quick is held back by the dungeon, Tough
        // has a single level, Locked asks for a higher account level, and Grand is of another
        // rarity.
        Assert.Equal([new(Sharp, 2)], Generator.GetAllPossibleNewPowerUps(1, 0, PowerUpRarity.Common, owned));
        Assert.Equal([new(Sharp, 0), new(Quick, 0), new(Tough, 0)], Generator.GetAllPossibleNewPowerUps(1, 0, PowerUpRarity.Common, []));
        // A lookup by ID passes over the level requirement, so Locked is found here.
        Assert.Equal([new(Sharp, 2), new(Locked, 0)], PowerUpGenerator.GetByID([Sharp, Locked], owned));
    }

    [Fact]
    public void A_draw_repeats_nothing_and_never_takes_what_has_no_chance()
    {
        _data.AltarPowerUps[Tough].Levels[0].DrawChance = 0;
        for (var seed = 0; seed < 50; seed++)
        {
            Dice.Rules.Seed(seed);
            // Nine are asked for but only two come: the draw ends when nothing with a chance is
            // left, and does not fill up with repeats.
            var drawn = Generator.DrawRandom(1, 0, 9, PowerUpRarity.Common, []);
            Assert.Equal([Sharp, Quick], drawn.Select(powerUp => powerUp.ID).Order());
        }
    }

    [Fact]
    public void Bonuses_make_a_kind_of_power_up_likelier()
    {
        _data.AltarPowerUps[Sharp].Levels[0].DrawChanceBonusTypes = [BonusType.DrawOrbs];
        // Three offers of equal chance give Sharp about 100 of 300 draws. The bonus of 7 fits a
        // weight of 800 against 100 and 100, which makes about 240.
        Assert.InRange(CountDraws(Sharp), 80, 125);
        _hero.Grant(BonusType.DrawOrbs, 7);
        Assert.InRange(CountDraws(Sharp), 220, 260);

        int CountDraws(int id) => Enumerable.Range(0, 300).Count(_ => Generator.DrawRandom(1, 0, 1, PowerUpRarity.Common, [])[0].ID == id);
    }

    [Fact]
    public void A_higher_level_replaces_the_lower_one()
    {
        _powerUps.AddPowerUp(new PowerUpID(Sharp, 0), false);
        _powerUps.AddPowerUp(new PowerUpID(Sharp, 2), false);
        Assert.Equal([new PowerUpID(Sharp, 2)], _powerUps.ActiveIDs);
        // 0.3 is the value of the third level alone. If the first were still counted, it would be
        // 0.4.
        Assert.Equal(0.3f, _hero.Module<BonusesModule>().GetBonusValue(BonusType.DamagePercent), 3);
    }

    [Fact]
    public void A_talent_brings_its_power_up_once()
    {
        Offer(3006, PowerUpRarity.Rare);
        // The factory made in the constructor holds a copy from before this offer, so the module
        // needs one that knows it.
        _powerUps._powerUpFactory = new PowerUpFactory(new Dictionary<int, IPowerUpFactoryData> { [3006] = _data.AltarPowerUps[3006] });
        _hero.Grant(BonusType.Powerup_Headshot, 1);
        _hero.Grant(BonusType.Powerup_Headshot, 2);
        Assert.Equal([new PowerUpID(3006, 0)], _powerUps.ActiveIDs);
    }

    /// <summary>
    /// Level values rise by 0.1, so index 0 gives 0.1 and index 2 gives 0.3. The equal chance of
    /// 100 keeps draws even until a test changes it.
    /// </summary>
    private void Offer(int id, PowerUpRarity rarity, int levels = 1, int requiredLevel = 0) => _data.AltarPowerUps[id] = new AttributeAltarPowerUpData
    {
        ID = id,
        Rarity = rarity,
        Levels = [.. Enumerable.Range(1, levels).Select(level => new AltarPowerUpLevelData
        {
            DrawChance = 100, BonusType = BonusType.DamagePercent, Value = level * 0.1f, RequiredLevel = requiredLevel,
        })],
    };
}
