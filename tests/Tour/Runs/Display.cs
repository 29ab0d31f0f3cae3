/*
 * Shows the heads-up display over a staged fight in which nobody really strikes. The modules in
 * the fields are entered into the scene's container by Register while the workflow starts; Visit
 * and ShowFinds then change their values, and the bars, by hand. Visit must wait for the workflow
 * to be done before it fetches controllers, and ShowFinds carries on in the scene that Visit
 * leaves behind. Show takes each picture in every size of Guide.Sizes.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Tour;

/// <summary>The heads-up display over a fight that follows a script.</summary>
internal sealed class Display : Stop
{
    /// <summary>
    /// Register enters these very instances into the container, so a value set on a field later is
    /// seen by whatever got the module from there. They belong to this stop and keep their values
    /// from "fight" to "finds".
    /// </summary>
    private readonly AttributesModule _health = new() { Hits = new Trait(1660, 1460) };
    private readonly ArmorModule _armour = new() { Hits = new Trait(400, 310) };
    private readonly HolyShieldModule _shield = new() { Hits = new Trait(200, 120) };
    private readonly ChargeAttackModule _charge = new();
    private readonly CurseModule _curses = new();
    private readonly DungeonInventory _bag = new();

    public override void Visit(Guide guide)
    {
        var blow = new SceneObject { Active = false };
        guide.Open(() => [Start(), .. Room.Fight(blow), Hud.Build(), SceneParts.Screens(GainCurseWindow.Build()).Translated()]);
        // The controllers are made by a step of the workflow, so asking the locator for them
        // earlier could find nothing.
        guide.Until(() => Workflow.Instance.State == WorkflowState.Done);
        guide.Run(0.4f);

        var screens = Workflow.Instance.ControllerLocator;
        var (bars, numbers) = (screens.Get<HPBarsManager>()!, screens.Get<InjuriesController>()!);
        var brute = Above("Halberd", 2.6f);
        var struck = Above("Struck", 2);
        var slime = Above("Slime", 1.3f);
        var hero = Above("Ranger", 2.3f);
        var elite = bars.InstantiateHPBar(Hud.EliteBar, brute);
        var first = bars.InstantiateHPBar(Hud.CreatureBar, struck);
        var second = bars.InstantiateHPBar(Hud.CreatureBar, slime);
        var own = bars.InstantiateHPBar(Hud.HeroBar, hero);
        own.SetNumber(1770);
        bars.BossHpBarController.SetNumber(8400);
        // The boss's bar begins at 0.9 and goes down to 0.72 after the half second below, so that
        // there is a loss to show.
        bars.BossHpBarController.SetProgress(BarType.Heath, 0.9f, true);
        bars.BossHpBarView.Show();
        guide.Run(0.5f);

        _bag.Put(ProductID.Coins, 3418, ItemRarity.Common, ignoreAnalytics: true);
        _bag.Put(ProductID.Skull, 430, ItemRarity.Common, ignoreAnalytics: true);
        _charge.Progress.Value = 0.7f;
        _curses.Corruption.Value = 58;
        (_health.Hits.Value, _armour.Hits.Value) = (1284, 240);
        // A bar is told its share apart from the module, so the numbers have to be kept in step by
        // hand: 1284 of the 1660 in _health is about 0.77.
        own.SetProgress(BarType.Heath, 0.77f, false);
        elite.SetProgress(BarType.Heath, 0.7f, false);
        first.SetProgress(BarType.Heath, 0.3f, false);
        second.SetProgress(BarType.Heath, 0.8f, false);
        bars.BossHpBarController.SetProgress(BarType.Heath, 0.72f, false);
        numbers.Show(brute, 58, DamageType.Fire, InjuryType.Damage);
        numbers.Show(slime, 23, DamageType.Poison, InjuryType.Damage);
        // Staggers the numbers: when the picture is taken, the two above are 0.3 old and the three
        // below 0.2, so they are caught at different moments of their course.
        guide.Run(0.1f);
        numbers.Show(struck, 148, DamageType.Physical, InjuryType.Damage | InjuryType.Critical);
        numbers.Show(Above("Gloomwing", 1.4f), 37, DamageType.Lightning, InjuryType.Damage);
        numbers.Show(hero, 12, DamageType.Physical, InjuryType.Damage | InjuryType.Armor);
        guide.Run(0.2f);
        Show(guide, "fight");
        ShowFinds(guide);
    }

    /// <summary>A calm room's end: things lie about, somebody has a full purse, and the next wave is on its way.</summary>
    private void ShowFinds(Guide guide)
    {
        var screens = Workflow.Instance.ControllerLocator;
        // Visit left the boss's bar on show, and a calm room has no boss.
        screens.Get<HPBarsManager>()!.BossHpBarView.Hide();
        // The middle wave's Delay of 20 is far more than the 4 + 1 + 0.6 = 5.6 that the guide runs
        // between Spawn and the "finds" picture, so that wave is still to come when the picture is
        // taken.
        var waves = new WaveEnemySpawner { ShowWavesGUI = true, waves = [new Wave(), new Wave { Delay = 20, KeepDelay = true }, new Wave()] };
        World.Add(new SceneObject { Components = { waves } });
        waves.PrepareSpawning(Session.Get<GameDesignDatabase>(), Session.Get<MapDataModule>(), 1, survivor: false);
        // No real room is loaded, so the steps of its start are made by hand: the spawner is
        // prepared, the room is announced as prepared, and only then do the waves begin.
        new MapEventsModule().InvokeRoomPrepared();
        waves.Spawn(waves);
        var records = Session.Get<CurseService>();
        // Three slots are asked for before Play, and two curses follow, which leaves one slot
        // without a curse.
        _curses.OpenedCurseSlotsOnStartup = 3;
        _curses.Play();
        _curses.AddCurse(records.GetCurse(6), show: false);
        _curses.AddCurse(records.GetCurse(8), show: false);
        guide.Run(4);
        // These finds come 1.6 before the picture, the titles and the goblin alert only 0.6, so
        // the long run above is over before anything new appears.
        _bag.Put(new ProductStack(1001003, 1, ItemRarity.Legendary), ignoreAnalytics: true);
        _bag.Put(new ProductStack(1001007, 1, ItemRarity.Rare), ignoreAnalytics: true);
        _bag.Put(ProductID.Coins, 120, ItemRarity.Common, ignoreAnalytics: true);
        guide.Run(1);
        var titles = screens.Get<ItemTitlesController>()!;
        // No items lie on the floor of this scene; the titles hang from low anchors, 0.4 above the
        // positions of two creatures.
        titles.Show(Above("Halberd", 0.4f), new ProductStack(1001001, 1, ItemRarity.Epic));
        titles.Show(Above("Slime", 0.4f), new ProductStack(1001005, 2, ItemRarity.Legendary));
        screens.Get<GoblinSpawnAlertController>()!.GoblinSpawnAlert();
        _charge.Progress.Value = 1;
        guide.Run(0.6f);
        Show(guide, "finds");

        var curse = screens.Get<GainCurseController>()!;
        // The controller gets its curse before the window opens, so that the window has something
        // to show from its first moment.
        curse.SetCurse(Session.Get<GameDesignDatabase>().Curses[3]);
        curse.SetDestinations(null, null);
        Session.Get<WindowManager>().Open(Windows.GainCurse);
        guide.Run(0.6f);
        Show(guide, "curse");
    }

    /// <summary>
    /// The camera is aimed anew before each picture, since a wide and a tall window need different
    /// views of the room. A square size would count as tall.
    /// </summary>
    private static void Show(Guide guide, string name)
    {
        foreach (var (width, height) in Guide.Sizes)
        {
            Room.Aim(width > height);
            guide.Picture(name, width, height);
        }
    }

    /// <summary>
    /// Gives bars and numbers a point to follow. The anchor is placed straight above the actor in
    /// world coordinates and attached afterwards. The name must belong to an object in the world,
    /// or reading its position fails. Each call adds another anchor, so the Halberd ends up with
    /// one at 2.6 and one at 0.4.
    /// </summary>
    private static SceneObject Above(string who, float height)
    {
        var actor = World.ByName(who)!;
        var anchor = World.Add(new SceneObject { Name = "Anchor", Position = actor.Position + new Vector3(0, height, 0) });
        anchor.AttachTo(actor);
        return anchor;
    }

    /// <summary>
    /// The place of Cast in the list matters: Register reads the GameDesignDatabase from the
    /// container, so it comes after the step that prepares it, and the controllers and views come
    /// later because they look for what Register enters.
    /// </summary>
    private SceneObject Start()
    {
        var workflow = new Workflow
        {
            _automaticStart = true,
            _modelsComponents = [new PrepareWindowManager(), new PrepareLocalization(), new PrepareGameDesignDatabase(), new Cast { Enter = Register }],
            _controllersComponents = [new PrepareAllControllers()],
            _viewsComponents = [new PrepareAllViews()],
            _showViewsComponents = [new ShowAllViews()],
        };
        return SceneParts.Start(workflow);
    }

    /// <summary>
    /// Later entries are built from earlier ones, so the order has to stay. The dungeon and the
    /// room's number go in before the map is initialised with the same container; the map's current
    /// dungeon then feeds the DungeonService, and that one the CurseService.
    /// </summary>
    private void Register(DIContainer scene)
    {
        // A module entered under DIConstants.Player has to be asked for with the same key; the
        // curses and the bag go in without one.
        scene.Set(_health, DIConstants.Player);
        scene.Set(_armour, DIConstants.Player);
        scene.Set(_shield, DIConstants.Player);
        scene.Set(_charge, DIConstants.Player);
        scene.Set(_curses);
        scene.Set(new PlayerLevelUpModule());
        scene.Set(_bag);
        var design = scene.Get<GameDesignDatabase>()!;
        var products = new ProductService(design.Products, []);
        scene.Set(products);
        scene.Set(new ItemService(design, new ItemFactory(design), products));
        scene.Set<DungeonData>(scene.Get<GameDesignDatabase>()!.Dungeons[1]);
        // The suffix makes the room's number a long; a plain 4 would be entered as an int.
        scene.Set(4L, DIConstants.SelectedRoomID);
        var map = new MapDataModule { DIContainer = scene, _mapLayoutModule = new MapLayoutModule() };
        map.Initialize();
        scene.Set(map);

        // a player who has finished the first dungeon, and bought himself ten minutes of speed
        var dungeons = new DungeonService([map.CurrentDungeon], null, [1], [], 0);
        dungeons.SetReachedRoom(1, 0, map.CurrentDifficultyData.Rooms);
        scene.Set(dungeons);
        scene.Set(new CurseService(scene.Get<GameDesignDatabase>()!.Curses, dungeons));
        var speed = new GameSpeedService(new TimeService(0), new NoAdsService(null, "", false));
        speed.CoundownIsRunning.Value = true;
        // Counted from the present moment, so the time left on the display does not depend on the
        // day the tour is run.
        speed.NoAdsExpireTime.Value = Clock.UtcNow.AddMinutes(9);
        scene.Set(speed);
    }

    /// <summary>A start-up step that enters what the display reads: here nobody really fights.</summary>
    private sealed class Cast : BaseWorkflowComponent
    {
        public required Action<DIContainer> Enter { get; init; }

        /// <summary>
        /// As an iterator, this calls Enter when the workflow first advances it, not when the
        /// method is called, and it ends in the same step without waiting.
        /// </summary>
        public override System.Collections.IEnumerator IE_Execute()
        {
            Enter(Workflow.DIContainer);
            yield break;
        }
    }
}
