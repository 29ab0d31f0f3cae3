using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>
/// One real run from a fresh start, in which one thing is measured. The game is deterministic:
/// two trials of the same measure differ only by what the hero was given.
/// </summary>
internal sealed class BonusTrial : RealOuting
{
    private const int FreePerkID = 900, MiningPerk = 17, WoodcuttingPerk = 18, BossLoot = 120;
    private const float Endless = 1e5f;

    private Vector3 _middle;

    private static Trait Health => Hero.Module<AttributesModule>().Hits;

    private static DungeonInventory Bag => Get<DungeonInventory>();

    /// <summary>The bonuses come through a perk, as all lasting ones are there before the hero is.</summary>
    /// <param name="worn">The design of an item that he puts on.</param>
    public void Enter(Outing outing, IEnumerable<BonusData> lasting, int? worn)
    {
        Past.Beginner.Save(Host);
        Past.StartGame();
        Host.Until(() => Outing.CanBegin);
        var perk = new PerkData { ID = FreePerkID, Levels = [.. lasting.Select(bonus => new PerkLevelData { BonusType = bonus.Bonus, Value = bonus.Value })] };
        if (perk.Levels.Count > 0)
            Get<PlayerPerksService>().Perks.Add(new Perk(perk, perk.Levels.Count - 1));
        if (worn is { } id)
        {
            var item = (EquipItem)Get<ItemService>().CreateItem(id, 1, 0, ItemRarity.Common)!;
            Get<EquipService>().Equip(item, EquipService.GetCompatibleSlots(item.Data.ItemType)[0]);
        }

        GoOn(outing);
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;

        // critical hits, also those that the staff adds, would drown a small gain
        foreach (var arm in Hero.Controller.Modules.OfType<WeaponCombatModule>())
            arm.BaseCriticalHitProbability = 0;
        Rob(BonusType.CriticalHitChance, nameof(EquipLayer.RangedWeapon));
    }

    /// <summary>In the middle of the run, as a power-up comes.</summary>
    public static void Gain(BonusData bonus) => Hero.Module<BonusesModule>().AddMod("Trial", bonus.Bonus, bonus.Value, adventureOnly: true);

    /// <summary>Whatever gives him this kind gives him only the rest from now on.</summary>
    /// <param name="source">The only one that is to be changed; null for all.</param>
    public static void Rob(BonusType kind, string? source = null)
    {
        var bonuses = Hero.Module<BonusesModule>();
        foreach (var mod in bonuses.Mods.Where(mod => mod.ID == (source ?? mod.ID) && mod.Mods.ContainsKey(kind)).ToList())
            bonuses.AddMod(mod.ID, mod.Mods.Where(entry => entry.Key != kind).ToDictionary(), adventureOnly: mod.AdventureOnly);
    }

    /// <summary>Clears the room, waits for its loot, and puts the hero on open floor.</summary>
    public void MakeRoom()
    {
        ClearRoom();
        LevelFloor();
        Wait(5);
        _middle = Enumerable.Range(0, 400).Select(i => Hero.Object.Position + new Vector3((i % 20 - 10) / 2f, 0, 3 + i / 20)).First(IsOpen);
        Hero.At(_middle.X, _middle.Z);

        static bool IsOpen(Vector3 place) => Ground.RoomAt(place) > 1.5f
            && Enumerable.Range(0, 8).All(i => Ground.Nearest(place + Towards(i * 45, 3), 0.01f, out _))
            && Ground.Nearest(place + Towards(0, 5), 0.01f, out _);
    }

    /// <summary>The health that a creature within the orbs' circle loses to the wounded hero in ten seconds.</summary>
    public float Damage(float armour = 0)
    {
        Health.Value = Health.MaxValue / 2;
        var target = Dummy(0, 2.2f);
        var plates = target.Module<ArmorModule>().Hits;
        (plates.MaxValue, plates.Value) = (armour, armour);
        Wait(10);
        return Lost(target);
    }

    public float DamageAfterRevive()
    {
        Hero.Module<ReviveModule>().Revive(ReviveModule.ReviveType.AdOrGems);
        Wait(1);
        return Damage();
    }

    /// <summary>The damage to a creature that stands at this angle from the one he shoots at, and farther away.</summary>
    public float DamageBeside(float yaw, float distance = 3)
    {
        Dummy(0, 2);
        var bystander = Dummy(yaw, distance);
        Wait(4);
        return Lost(bystander);
    }

    /// <summary>The damage to a creature that stands in plain view, beyond his reach.</summary>
    public float DamageFarAway()
    {
        const float distance = 9.7f;
        var sight = Hero.Object.GetBelow<LineOfSight>().First();
        var target = Dummy(Enumerable.Range(0, 72).Select(i => i * 5).First(IsOpen), distance);
        Wait(4);
        return Lost(target);

        bool IsOpen(int yaw) => _middle + Towards(yaw, distance) is var place && Ground.Nearest(place, 0.01f, out _) && !sight.StopsShots(place);
    }

    public float DamageToWhoStepsAsideFromMeteors()
    {
        HoldFire();
        var target = Dummy(0, 3);
        Host.Until(() => World.First<MeteorProjectile>() is not null);
        target.At(_middle.X, _middle.Z - 3);
        Wait(1.5f);
        return Lost(target);
    }

    /// <summary>Frames until a shot at a wall has ended.</summary>
    public float Flight()
    {
        HoldFire();
        var wall = Enumerable.Range(0, 72).Select(i => i * 5).First(static yaw => Physics.Ray(
            Hero.Object.Position + Vector3.UnitY, Towards(yaw, 1), 6, GameLayers.Walls, out _));
        Hero.Module<MovementModule>().LookDirection(Towards(wall, 1), instant: true);
        Hero.Module<PlayerRangedWeaponCombatModule>().ShotTo(_middle + Towards(wall, 5));
        var (shot, frames) = (World.First<Projectile>()!.Object.Get<Collider>()!, 0);
        for (; shot.Enabled && frames < 500; frames++)
            Host.Step();
        return frames;
    }

    /// <summary>Fires one charged shot at a creature five metres ahead, and measures <paramref name="after"/> seconds later.</summary>
    public float Charged(Func<EnemyCharacter, float> measure, float after = 0.6f)
    {
        var target = Dummy(0, 5);
        Hold(Key.Space, 2.5f);
        Wait(after);
        return measure(target);
    }

    public float ChargedBeside()
    {
        var bystander = Dummy(10, 5.3f);
        return Charged(_ => Lost(bystander));
    }

    /// <summary>The damage to a creature behind him, while he shoots at a nearer one.</summary>
    public float DamageBehindAfterCharge()
    {
        var target = Dummy(180, 1.9f);
        Dummy(0, 1.3f);
        Hold(Key.Space, 2.5f);
        Wait(3);
        return Lost(target);
    }

    public float Charge()
    {
        Devices.Of(Key.Space).IsPressed = true;
        Wait(0.3f);
        return Hero.Module<ChargeAttackModule>().Progress.Value;
    }

    /// <summary>The wounded hero stands up to a real creature for ten seconds without striking back.</summary>
    public float Endure(int creature, Func<EnemyCharacter, float> measure, float distance = 4)
    {
        HoldFire();
        Hero.Module<GraceModule>().LetAllThrough();
        Health.MaxValue *= 10;
        Health.Value = Health.MaxValue / 2;
        var attacker = Outing.Summon(creature, _middle + Towards(0, distance));
        Wait(10);
        return measure(attacker);
    }

    /// <summary>How often the hero can take ten murk until a place for a curse opens.</summary>
    public float DosesToCurse()
    {
        var (curses, doses) = (Hero.CurseModule!, 0);
        for (; curses.OpenedCurseSlots == 0; doses++)
        {
            curses.TryCorrupt(10);
            Wait(0.3f);
        }

        return doses;
    }

    public float HealthInWhirlwind(int creature)
    {
        Hero.Module<WhirldwindModule>()._duration = 20;
        Hold(Key.Space, 2.5f);
        return HealthAfter(creature);
    }

    public BonusTrial WithSkulls()
    {
        Bag.Put(ProductID.Skull, 300, ItemRarity.Common, ignoreAnalytics: true);
        return this;
    }

    public float HealthAfter(int creature, float distance = 4) => Endure(creature, _ => Health.Value, distance);

    public float After(float seconds, Func<float> measure)
    {
        Wait(seconds);
        return measure();
    }

    public float Walked()
    {
        Hold(Key.W, 0.3f);
        return Moved();
    }

    public float WalkedAfterKill()
    {
        Kill(Outing.Summon(Rootboar, _middle + Towards(180, 3)));
        return Walked();
    }

    public float Moved() => Vector3.Distance(Hero.Object.Position, _middle);

    /// <summary>The wounded hero kills a creature that stands at that distance.</summary>
    public float HealthAfterKill(float distance)
    {
        Health.Value = Health.MaxValue / 2;
        var target = Dummy(0, distance);
        target.Module<AttributesModule>().Hits.Value = 1;
        target.Module<LootModule>().LootProductPackID = -1;
        Host.Until(() => !target.IsAlive);
        return After(2, () => Health.Value);
    }

    /// <summary>A potion falls at that distance from the hero, who has this share of his health.</summary>
    public float AfterPotion(float share, float distance, Func<float> measure)
    {
        Health.Value = Health.MaxValue * share;
        var place = Hero.Object.Position + Towards(0, distance);
        Get<CollectibleMapObjectFactory>().Create<HealingPotionMapObject>(place)!.Drop(place + Vector3.UnitY);
        return After(3, measure);
    }

    /// <summary>What forty creatures leave of a product; for null, of all that is neither money nor experience.</summary>
    public float Haul(int? product = null)
    {
        for (var seed = 0; seed < 40; seed++)
        {
            var creature = Outing.Summon(Rootboar, Hero.Object.Position + Towards(0, 1));
            creature.Module<LootModule>().Seed = creature.Module<SkinableModule>().Seed = seed;
            Kill(creature);
        }

        return After(5, () => Held(product));
    }

    public float BossInsignia()
    {
        var creature = Outing.Summon(Rootboar, Hero.Object.Position + Towards(0, 1));
        creature.Module<LootModule>().LootProductPackID = BossLoot;
        Kill(creature);
        return After(5, () => Bag.GetAll().Where(stack => ProductID.IsInsignia(stack.ProductID)).Sum(stack => stack.Count));
    }

    /// <summary>The wounded hero claims a level of the run.</summary>
    public static float HealthAfterLevelUp()
    {
        Health.Value = Health.MaxValue / 2;
        Get<PlayerLevelUpModule>().LevelSystem!.LevelUp();
        return Health.Value;
    }

    public float SurvivorExperience()
    {
        Kill(Outing.Summon(Rootboar, Hero.Object.Position));
        return After(2, () => Get<PlayerLevelUpModule>().XP);
    }

    /// <summary>Goes from room to room until one has a vein, and strikes it.</summary>
    public float Gathered()
    {
        var perks = Get<PlayerPerksService>();
        foreach (var id in (int[])[MiningPerk, WoodcuttingPerk])
            perks.GetPerkByID(id)!.CurrentLevel.Value = 0;
        while (World.First<VeinSpawner>() is null)
            NextRoom();
        World.First<VeinSpawner>()!.Spawn(difficulty: 0, dropValue: 0, bonuses: null);
        ClearRoom();
        Wait(5);
        var (vein, before) = (World.First<VeinModule>()!.Object.Position, Held(null));
        Assert.True(Ground.Nearest(vein - Vector3.UnitZ, 1, out var beside));
        Hero.At(beside.X, beside.Z);
        return After(5, () => Held(null) - before);
    }

    /// <summary>The chests in the three rooms after the first.</summary>
    /// <summary>How many chests or veins with that loot one and the same place in a room gets in many tries.</summary>
    public float Found<T>(int pack) where T : BaseSpawner
    {
        while (World.First<T>() is null)
            NextRoom();
        var bonuses = Hero.Module<BonusesModule>();
        for (var roll = 0f; roll < 1; roll += 0.004f)
        {
            if (World.First<T>() is TreasureChestSpawner chests)
                chests.Spawn(difficulty: 0, roll, lockValue: 1, bonuses);
            else
                World.First<VeinSpawner>()!.Spawn(difficulty: 0, roll, bonuses);
        }

        return After(0.5f, () => World.All<LootModule>().Count(loot => loot.LootProductPackID == pack));
    }

    /// <summary>Goes on to a room with crates, and counts those that are gone after three seconds in which the hero does nothing.</summary>
    public float CratesStruck()
    {
        var crates = FindCrates();
        HoldFire();
        return After(3, () => crates.Count(crate => !crate.CanBeHit(null)));
    }

    /// <summary>What lies there after forty crates are broken, out of the hero's reach.</summary>
    public float InCrates<T>() where T : CollectibleMapObject
    {
        for (var seed = 0; seed < 40; seed++)
        {
            var crate = World.Add(Breakables.Crate(Hero.Object.Position.X, Hero.Object.Position.Z + 6));
            crate.Get<LootModule>()!.Seed = seed;
            crate.Get<DestructibleMapObject>()!.GetHit(FighterExtensions.Blow(1000), out _);
        }

        return After(0.5f, () => World.All<T>().Count);
    }

    /// <summary>How often a hundred altars offer a power-up whose chance goes by this kind.</summary>
    public static float Offers(BonusType kind) => Enumerable.Range(0, 100)
        .SelectMany(seed => Get<AttributeAltarService>().GetPowerUpsOffer([], seed))
        .Count(card => Get<GameDesignDatabase>().AltarPowerUps[card.ID].GetDrawChanceBonusTypes(card.Level).Contains(kind));

    public float Rerolls()
    {
        var powerUps = Get<PowerUpModule>();
        Screen<AltarController>(Windows.AttributeAltar).SetPowerups(Get<AttributeAltarService>().DrawOffer(powerUps));
        Manager.Open(Windows.AttributeAltar);
        return After(0.5f, () => World.First<UpgradeAltarRerollController>()!.AvailableCount.Value);
    }

    /// <summary>1 where it is true four seconds after the hero's death.</summary>
    public float AfterDeath(Func<bool> fact)
    {
        Kill(Hero);
        return After(4, () => fact() ? 1 : 0);
    }

    public float CoinsBroughtHome()
    {
        Bag.Put(ProductID.Skull, 7, ItemRarity.Common, ignoreAnalytics: true);
        Screen<GameResultController>().FinishMap(gameOver: true);
        return After(0.1f, () => Count(ProductID.Coins));
    }

    public static float Lost(Character creature) => creature.Module<AttributesModule>().Hits.MaxValue - creature.Health();

    private static float Held(int? product) => Bag.GetAll()
        .Where(stack => product is null ? stack.ProductID is not (ProductID.Coins or ProductID.Skull or ProductID.XPDungeon) : stack.ProductID == product)
        .Sum(stack => stack.Count);

    private static Vector3 Towards(float yaw, float distance) => Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(yaw)) * distance;

    private static void HoldFire() => Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;

    /// <summary>A creature that faces the hero, stands still and survives anything.</summary>
    private EnemyCharacter Dummy(float yaw, float distance)
    {
        var dummy = Outing.Summon(Rootboar, _middle + Towards(yaw, distance));
        dummy.Module<EnemyBehaviourTreeModule>().Current = null;
        var health = dummy.Module<AttributesModule>().Hits;
        (health.MaxValue, health.Value) = (Endless, Endless);
        return dummy;
    }

    private void NextRoom()
    {
        ClearRoom();
        LeaveRoom();
    }

    private List<DestructibleMapObject> FindCrates()
    {
        while (World.All<DestructibleMapObject>().Count == 0)
            NextRoom();
        return World.All<DestructibleMapObject>();
    }
}
