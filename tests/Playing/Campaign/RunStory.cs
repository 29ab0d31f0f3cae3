using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;

namespace Playing;

/// <summary>How one run went.</summary>
internal sealed record RunStory
{
    public int Dungeon { get; private set; }

    public GameDifficulty Difficulty { get; private set; }

    public int HeroID { get; private set; }

    /// <summary>The levels of the account, the hero and his ranged weapon, counted from 0.</summary>
    public (int Account, int Hero, int Weapon) Levels { get; private set; }

    public bool IsWon { get; private set; }

    public int Room { get; private set; }

    /// <summary>How often he was revived: for gems, for skulls, or by a second life.</summary>
    public int Revives { get; private set; }

    public int Curses { get; private set; }

    public float Minutes { get; private set; }

    public float BossSeconds { get; private set; }

    /// <summary>In whole bars of health; what armour and shield took is not counted.</summary>
    public float HealthLost { get; private set; }

    /// <summary>The part of <see cref="HealthLost"/> that the last room took.</summary>
    public float LostToBoss { get; private set; }

    /// <summary>The boss's last. A room without a creature has no story.</summary>
    public RoomStory?[] Rooms { get; private set; } = [];

    /// <summary>Creatures alive at a time, on average, while there were any; the boss's room is left out.</summary>
    public float Alive { get; private set; }

    public int MostAlive { get; private set; }

    /// <summary>How they came to him.</summary>
    public Crowd Crowd { get; } = new();

    public int Coins { get; private set; }

    /// <summary>Left over at the end, and found in all.</summary>
    public (int Left, int Found) Skulls { get; private set; }

    public int Experience { get; private set; }

    /// <summary>The blows that got through to his health, in bars of it, by who dealt them and how.</summary>
    public Dictionary<string, float> Blows { get; } = [];

    /// <summary>
    /// How many times as much every blow might have taken for a victory with one revive at most. Of many first tries it tells more than their victories.
    /// </summary>
    public float Reserve { get; private set; }

    /// <summary>In the rooms, and before the boss.</summary>
    public (Peril Rooms, Peril Boss) Perils { get; } = (new(), new());

    /// <summary>Lets the player play the run that is about to begin, up to its result.</summary>
    /// <param name="isTireless">He gets up after every death, so that a run is not cut short where it costs most.</param>
    public static RunStory Watch(Session session, bool isTireless = false)
    {
        session.Until(() => Scenes.Active == GameScenes.Run && Workflow.Instance.State == WorkflowState.Done && MapEventsModule.IsRoomPrepared);
        var (map, heroes, windows) = (Session.Get<MapDataModule>(), Session.Get<HeroService>(), Session.Get<WindowManager>());
        var life = Session.Get<AttributesModule>(DIConstants.Player);
        var (health, adverts) = (life.Hits, Session.Get<Advertisement>());
        var story = new RunStory
        {
            Dungeon = map.CurrentDungeon.ID,
            Difficulty = (GameDifficulty)map.CurrentDifficulty,
            HeroID = heroes.SelectedHeroID,
            Levels = (Campaign.Level, heroes.GetHeroLevel(heroes.SelectedHeroID), Session.Get<EquipService>().Slots[EquipLayer.RangedWeapon]!.Level),
        };
        story.Rooms = new RoomStory?[map.GetLastRoomIndex + 1];
        var (start, before, deaths) = (Clock.RealTime, health.Progress, 0);
        List<float> changes = [];
        life.OnDeath += () => deaths++;
        var found = 0;
        Session.Get<DungeonInventory>().OnPutted += stack => found += stack.ProductID == ProductID.Skull ? stack.Count : 0;
        var revive = World.First<ReviveModule>()!;
        // the guild helps up once a run; gems are scarce, and he keeps them
        session.Player.ClingsToLife = true;
        revive.OnRevived += () => session.Player.ClingsToLife &= !revive.RevivedByAdOrGems;
        var account = Session.Get<UserProfileService>().LevelSystem;
        var experience = account.Experiences;
        World.First<PlayerCharacter>()!.Controller.GetModule<HitableModule>()!.OnHit += hit =>
        {
            var source = $"{(hit.hitter as Component)?.Object.GetAbove<EnemyCharacter>()?.ID} {(hit.damageSource as object ?? hit.hitter)?.GetType().Name}";
            story.Blows[source] = story.Blows.GetValueOrDefault(source) + hit.damage / health.MaxValue;
            PerilHere().Hurt(hit, hit.damage / health.MaxValue);
        };
        life.OnDeath += () => PerilHere().Die();
        if (isTireless)
            life.OnDeath += () => (revive.RevivedByAdOrGems, session.Player.ClingsToLife) = (false, true);
        GameResultController.OnGameResultShown += Count;
        session.Until(() =>
        {
            if (adverts.IsRewardedAdDisplayed)
                throw new InvalidOperationException("He had to watch an advert");
            var lost = Math.Max(0, before - health.Progress);
            story.HealthLost += lost;
            story.LostToBoss += map.CurrentRoomIsLast ? lost : 0;
            if (World.First<EnemyCharacter>() is not null)
                story.Rooms[map.CurrentRoomIndex] ??= new();
            story.Rooms[map.CurrentRoomIndex]?.Watch(before, health.Progress);
            story.BossSeconds += map.CurrentRoomIsLast ? Clock.Delta : 0;
            // a revive is no healing
            if (before > 0 && before != health.Progress)
                changes.Add(health.Progress - before);
            before = health.Progress;
            PerilHere().Watch(before);
            if (!map.CurrentRoomIsLast)
                story.Crowd.Count();
            return windows.IsFocusedWindow(Windows.GameResult);
        }, limit: 1800);
        GameResultController.OnGameResultShown -= Count;
        story.Minutes = (float)(Clock.RealTime - start) / 60;
        story.Experience = account.Experiences - experience;
        (story.Alive, story.MostAlive) = (story.Crowd.Average, story.Crowd.Most);
        story.Reserve = ReserveOf(changes);
        return story;

        Peril PerilHere() => map.CurrentRoomIsLast ? story.Perils.Boss : story.Perils.Rooms;

        void Count(bool isLost)
        {
            story.Revives = isLost ? deaths - 1 : deaths;
            story.Coins = Session.Get<DungeonInventory>().CommonProductCount(ProductID.Coins);
            story.Skulls = (Session.Get<DungeonInventory>().CommonProductCount(ProductID.Skull), found);
            (story.IsWon, story.Room, story.Curses) = (!isLost, map.CurrentRoomIndex, Session.Get<CurseModule>().MaxCountOfCurses);
        }
    }

    /// <param name="changes">Of his health, in bars of it.</param>
    private static float ReserveOf(List<float> changes)
    {
        const float step = 0.05f, most = 5;
        var strength = step;
        while (strength < most && DeathsBy(strength + step) <= 1)
            strength += step;
        return strength;

        int DeathsBy(float strength)
        {
            var (health, deaths) = (1f, 0);
            foreach (var change in changes)
            {
                health = Math.Min(health + (change < 0 ? strength * change : change), 1);
                if (health <= 0)
                    (health, deaths) = (1, deaths + 1);
            }

            return deaths;
        }
    }

    public override string ToString() =>
        $"{Dungeon,4} {Difficulty,-6} hero {HeroID} at {Levels.Account}/{Levels.Hero}/{Levels.Weapon}: {(IsWon ? "won" : $"lost in room {Room}")}, " +
        $"{Revives} revives, {Curses} curses, {Minutes:0.0} min (boss {BossSeconds:0} s), " +
        $"{Alive:0.0} alive (at most {MostAlive}), {Crowd}, {HealthLost:0.00} health (boss {LostToBoss:0.00}), reserve {Reserve:0.00}, " +
        $"{Coins} coins, {Skulls.Left} of {Skulls.Found} skulls left, {Experience} experience";
}
