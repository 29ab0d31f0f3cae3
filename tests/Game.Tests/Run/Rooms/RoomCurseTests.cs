/*
 * Tries curses by bringing about what they punish and measuring the outcome. Effects holds one
 * trial per curse, which returns true when the curse is felt; the main theory runs it under the
 * curse and again in the same outing after cleansing. A trial therefore has to be repeatable and
 * must not mistake leftovers of its first run for an effect. Hurts and Corrupts serve several
 * trials by comparing health or corruption before and after a deed. The remaining tests cover
 * doors, the drawing of curses, slots and the window that announces a curse.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>Each curse in real rooms: what its text says is tried under it, and again once it is cleansed.</summary>
public class RoomCurseTests : QuietRoom
{
    /// <summary>
    /// These are curse numbers counted from 1, so they must agree with the order of Effects: 4 is
    /// TheNextRoomIsUnknown, at index 3.
    /// </summary>
    private const int RandomRooms = 4, CorruptedDoors = 9, BlockedDoors = 10;

    /// <summary>
    /// Asked of the hero at every use rather than stored, so it follows whichever hero is current.
    /// </summary>
    private static CurseModule Curses => Hero.CurseModule!;

    /// <summary>
    /// The range has to match the length of Effects. A new trial without a higher end here would
    /// not run, and a higher end without a trial would index past the array.
    /// </summary>
    public static TheoryData<int> All => [.. Enumerable.Range(1, 13)];

    /// <summary>By the curses' numbers, from 1.</summary>
    private Func<bool>[] Effects =>
    [
        ChargedShotsStray,
        ChargedShotsCorrupt,
        ChestsCorrupt,
        TheNextRoomIsUnknown,
        WaitingHurts,
        CorpsesHurt,
        WoundsCostCoins,
        ChargedShotsHurt,
        ADoorCorrupts,
        ADoorStaysShut,
        CoinsWeaken,
        CreaturesBringShields,
        SkullsMakeHitsHurtMore,
    ];

    /// <summary>
    /// Curse 10 runs Effects[9], ADoorStaysShut. The second run must return false, so a trial that
    /// is true without its curse fails here.
    /// </summary>
    [Theory, MemberData(nameof(All))]
    public void A_curse_does_what_it_says_until_it_is_cleansed(int curse)
    {
        BeginAlone(new Outing(2) { Piece = "Ground 0" });
        Curses.AddCurse(Get<CurseService>().GetCurse(curse), show: false);
        Assert.True(Effects[curse - 1]());

        Curses.CleanseCurse(curse);
        Assert.False(Effects[curse - 1]());
    }

    [Fact]
    public void A_curse_that_bars_doors_says_so_there_and_leaves_two_rooms_in_three_their_choice()
    {
        BeginAlone(new Outing(2));
        Curses.AddCurse(Get<CurseService>().GetCurse(BlockedDoors), show: false);
        var rooms = "";
        for (var room = 0; room < 6; room++)
        {
            GuaranteedRandom.Counters[MapRoomGeneratorModule.BLOCKED_DOOR_RANDOM_ID] = 0.01f; // the next roll hits in any case
            // A blocked left door cannot be taken, so he then leaves by the right one.
            MoveOn(left: !World.All<EndPortal>().Exists(door => door is { LeftDoor: true, IsBlocked: true }));
            var barred = World.All<DoorSign>().FindAll(sign => sign.Door.IsBlocked);
            Assert.All(barred, sign => Assert.Equal("ui/door_barred", sign.Promise));
            // Each room adds its number of barred doors as one digit. "100100" means one barred
            // door in the first and fourth rooms entered and none in the others, even though the
            // counter is set for a hit before every move.
            rooms += barred.Count;
        }

        Assert.Equal("100100", rooms);
    }

    [Fact]
    public void Murk_lies_at_a_door_only_where_there_is_another()
    {
        BeginAlone(new Outing(2));
        Curses.AddCurse(Get<CurseService>().GetCurse(CorruptedDoors), show: false);
        List<(int Doors, int Murky)> rooms = [];
        for (var room = 0; room < 8; room++)
        {
            rooms.Add((World.All<EndPortal>().Count, World.All<EndPortalCorruption>().Count(door => door.CanApplyCorruption)));
            MoveOn();
        }

        // Over eight rooms just two kinds may occur: one door without murk, or two doors of which
        // one is murky. Distinct drops the repeats, and Order sorts by the number of doors, so the
        // order of the rooms does not matter.
        Assert.Equal([(1, 0), (2, 1)], rooms.Distinct().Order());
    }

    /// <summary>A door that is murky or blocked needs another beside it, and a map can forget only what it does not have to keep.</summary>
    [Fact]
    public void No_run_draws_a_curse_that_could_not_touch_any_of_its_rooms()
    {
        Begin(new Outing(1));
        var curses = Get<CurseService>();
        foreach (var dungeon in Get<GameDesignDatabase>().Dungeons.Values)
        {
            foreach (var (difficulty, row) in dungeon.Difficulties!.Index())
            {
                var rooms = MapLayout.Read(row.MapLayout);
                // A hundred draws stand for all that this dungeon and difficulty can give. The two
                // door curses must turn up exactly where some room has more than one exit. The
                // dungeon's ID is in the compared tuples only so that a failure names it.
                var drawn = Enumerable.Range(0, 100).Select(_ => curses.GenerateNextCurse(dungeon.ID, 0, difficulty, null, -1)!.ID).ToHashSet();
                var hasFork = rooms.Exists(room => room.Exits.Count() > 1);
                Assert.Equal((dungeon.ID, hasFork, hasFork), (dungeon.ID, drawn.Contains(CorruptedDoors), drawn.Contains(BlockedDoors)));
                // This holds in one direction: without a changeable room the curse must not be
                // drawn, but with one it need not be.
                Assert.True(rooms.Exists(room => room.Data.CanBeChangedToRandomRoom) || !drawn.Contains(RandomRooms), $"{dungeon.ID}");
            }
        }
    }

    [Fact]
    public void Each_slot_gets_its_curse_in_the_first_dungeon_too()
    {
        BeginAlone(new Outing(1));
        for (var slot = 1; slot <= Curses.CurseSlots; slot++)
        {
            // Filling the corruption to its maximum opens one slot, so the loop expects the count
            // to rise by one each time.
            Curses.TryCorrupt(Curses.Corruption.MaxValue);
            Wait(0.5f);
            Assert.Equal(slot, Curses.OpenedCurseSlots);
        }

        MoveOn();
        // The windows come one after another once the room is left. While the n-th is open, n
        // slots are in use, and Back has to close it before the next can be awaited.
        for (var curse = 1; curse <= Curses.CurseSlots; curse++)
        {
            Host.Until(() => Focused == Windows.GainCurse);
            Assert.Equal(curse, Curses.UsedCurseSlots);
            Wait(1);
            Back();
        }
    }

    [Fact]
    public void The_clicks_that_close_a_curse_s_window_send_the_hero_nowhere()
    {
        BeginAlone(new Outing(1));
        Curses.TryCorrupt(Curses.Corruption.MaxValue);
        MoveOn();
        Host.Until(() => Focused == Windows.GainCurse);
        var (place, button) = (Hero.Object.Position, Devices.Find("<Mouse>/leftButton")!);
        Devices.MousePosition = Quendal.Engine.Screen.Size * 0.7f;
        // It clicks until no window has the focus, holding for 0.1 seconds and pausing for 0.35.
        // The mouse lies away from the middle, so a click that reached the world would send him
        // off; the second afterwards gives such a walk time to show.
        while (Focused is not null)
        {
            button.IsPressed = true;
            Wait(0.1f);
            button.IsPressed = false;
            Wait(0.35f);
        }

        Wait(1);
        Assert.InRange(Vector3.Distance(place, Hero.Object.Position), 0, 0.2f);
    }

    /// <summary>
    /// A dot product under 0.99 is a turn of more than about 8 degrees. One stray shot of three is
    /// enough, and Any stops there; once cleansed, all three must fly straight.
    /// </summary>
    private bool ChargedShotsStray() => Enumerable.Range(0, 3).Any(_ => Vector3.Dot(ShootCharged().Forward, Hero.Object.Forward) < 0.99f);

    private bool ChargedShotsCorrupt() => Corrupts(() => ShootCharged());

    private bool ChargedShotsHurt() => Hurts(() => ShootCharged());

    /// <summary>
    /// The template is set before Spawn, which needs it. The chest is destroyed at the end, so that
    /// the second run starts with a free place.
    /// </summary>
    private bool ChestsCorrupt() => Corrupts(() =>
    {
        var place = World.Add(Chests.Place(0, Hero.Object.Position.Z + 1.4f, Chests.Sure));
        place.Get<TreasureChestSpawner>()!.Template = Chests.Sure.Difficulties[0][^1].Template;
        place.Get<BaseSpawner>()!.Spawn();
        Wait(2);
        place.Destroy();
    });

    /// <summary>
    /// Takes the first neighbouring room, left before right, that has a known kind and may be
    /// changed; First throws if neither fits. Twenty draws with more than one kind mean that the
    /// room is open, and the signs at the doors must say the same before their answer is returned.
    /// </summary>
    private bool TheNextRoomIsUnknown()
    {
        var isForgotten = MapRoomGeneratorModule.RandomRoomsExceptBossAndHealing.Value;
        var next = ((bool[])[true, false]).Select(left => Get<MapDataModule>().GetNextRoom(left)!)
            .First(room => room is { BonusChunk: not BonusChunkType.Random, CanBeChangedToRandomRoom: true });
        var kinds = Enumerable.Range(0, 20).Select(_ => RoomPlan.Draw(next, GameDifficulty.Easy, isForgotten).Type).Distinct();
        var signsAsk = World.All<DoorSign>().TrueForAll(sign => sign.Object.Get<RoomNumber>()!._icons[(int)BonusChunkType.Random].Active);
        Assert.Equal(signsAsk, kinds.Count() > 1);
        return signsAsk;
    }

    private bool WaitingHurts() => Hurts(() => Wait(7));

    private bool CorpsesHurt() => Hurts(() =>
    {
        Kill(Outing.Summon(Stumpwarden, Hero.Object.Position + Vector3.UnitX));
        Wait(2);
    });

    /// <summary>
    /// The coins are put in before the count, so there is something to lose even in an empty purse.
    /// </summary>
    private bool WoundsCostCoins()
    {
        Get<DungeonInventory>().Put(new ProductStack(ProductID.Coins, 100), ignoreAnalytics: true);
        var coins = Carried(ProductID.Coins);
        Strike();
        return Carried(ProductID.Coins) < coins;
    }

    /// <summary>
    /// Without a murky door, as after cleansing, the first door serves, and walking through it must
    /// not corrupt.
    /// </summary>
    private bool ADoorCorrupts() => Corrupts(() =>
    {
        var doors = World.All<EndPortal>();
        var door = doors.Find(door => door._corruption is { CanApplyCorruption: true }) ?? doors[0];
        Get<MapEventsModule>().InvokeRoomCleared();
        Get<MapEnemiesModule>().KillAllEnemies(includeBreakUpEnemies: true);
        Hero.Object.Position = door.Object.Position with { Y = 0 };
        // The flag must first fall and then rise again. Waiting only for true would end at once,
        // while the old room still counts as prepared.
        Host.Until(() => !MapEventsModule.IsRoomPrepared);
        Host.Until(() => MapEventsModule.IsRoomPrepared);
    });

    /// <summary>The first room, which has two doors, is built again and again: by the third time the curse's chance is a certainty.</summary>
    private bool ADoorStaysShut()
    {
        for (var attempt = 0; attempt < 4; attempt++)
        {
            var map = Get<MapController>();
            Get<MapRoomGeneratorModule>().Clear();
            map.Run(map.IE_LoadFirstLevel());
            Wait(0.2f);
            // A build without a blocked door goes on to the next attempt; four in a row give
            // false, which is the answer expected after cleansing.
            if (World.All<EndPortal>().Find(door => door.IsBlocked) is not { } blocked)
                continue;
            Get<MapEventsModule>().InvokeRoomCleared();
            Assert.Contains(blocked._blocker!._blockerObjects, barricade => barricade.ActiveInScene);
            // Compared door by door: only the blocked one may have its collider off. With the
            // second of two doors blocked, both sequences are true, false.
            Assert.Equal(World.All<EndPortal>().Select(door => door != blocked), World.All<EndPortal>().Select(door => door.Object.Get<Collider>()!.Enabled));
            return true;
        }
        return false;
    }

    /// <summary>
    /// Compares the bonus just before and just after 900 more coins, so coins left from the first
    /// run do not count in the second.
    /// </summary>
    private bool CoinsWeaken()
    {
        var before = Bonuses.GetBonusValue(BonusType.DamagePercent);
        Get<DungeonInventory>().Put(new ProductStack(ProductID.Coins, 900), ignoreAnalytics: true);
        return Bonuses.GetBonusValue(BonusType.DamagePercent) < before;
    }

    private bool CreaturesBringShields()
    {
        var creature = Outing.Summon(Stumpwarden, new Vector3(0, 0, 14));
        Host.Step(2);
        return creature.Controller.GetModule<ShieldModule>() is { HP: > 0, UseBlock: true };
    }

    /// <summary>
    /// The first strike gives the measure, and the second, with 100 skulls carried, must hurt more
    /// by over 0.01, which leaves room for rounding.
    /// </summary>
    private bool SkullsMakeHitsHurtMore()
    {
        Hero.Controller.GetModule<GraceModule>()!.LetAllThrough();
        var before = Strike();
        Get<DungeonInventory>().Put(new ProductStack(ProductID.Skull, 100), ignoreAnalytics: true);
        return Strike() > before + 0.01f;
    }

    /// <summary>Fires a charged shot with the key. His target comes only when the charge is full, so that it is still too far for the blade.</summary>
    private SceneObject ShootCharged()
    {
        Wait(2);
        Host.Hold("Gameplay", "Charge");
        Host.Until(() => World.First<ChargeAttackModule>()!.Progress.Value >= 1);
        var target = Outing.Summon(Stumpwarden, Hero.Object.Position + Vector3.UnitZ * 6);
        Wait(0.1f);
        Host.LetGo("Gameplay", "Charge");
        Host.Until(() => Shot() is not null);
        // Only the rotation is kept, in an object of its own, so the direction can still be read
        // after the two seconds in which the projectile may vanish.
        var shot = new SceneObject { Rotation = Shot()!.Object.Rotation };
        target.Object.Destroy();
        Wait(2);
        return shot;

        // Told apart by its hitter, so other projectiles in the room are not taken for the charged
        // shot.
        static Projectile? Shot() => World.All<Projectile>().Find(shot => shot.Hitter is PlayerChargeRangedWeaponCombatModule);
    }

    /// <summary>
    /// A hit of 10 without a source; the result is the injury done, or 0 if the hit did not land.
    /// </summary>
    private static float Strike() => Hero.GetHit(new Hit(null, default, default, 10), out var injury) ? injury : 0;

    /// <summary>
    /// Only the balance counts: healing during the deed would hide an equal wound.
    /// </summary>
    private static bool Hurts(Action deed)
    {
        var before = Health.Value;
        deed();
        return Health.Value < before;
    }

    private static bool Corrupts(Action deed)
    {
        var before = Curses.Corruption.Value;
        deed();
        return Curses.Corruption.Value > before;
    }
}
