using System.Globalization;
using System.Net;
using System.Net.Sockets;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Tour;

/// <summary>The game played by hand, turn by turn: commands come over a port, time stands still between them.</summary>
internal sealed class ByHand : Stop
{
    /// <summary>The health of a hero who survives all.</summary>
    private const float Endless = 1e5f;

    private static readonly DeviceControl Button = Devices.Find("<Mouse>/leftButton")!, OtherButton = Devices.Find("<Mouse>/rightButton")!;
    private readonly int _port = int.Parse(Environment.GetEnvironmentVariable("BYHAND_PORT") ?? "7000", CultureInfo.InvariantCulture);

    /// <summary>The last run through each dungeon. It counts also after the same save has been loaded anew: for who plays, that is a second run.</summary>
    private readonly Dictionary<int, int> _runs = [];

    private Player _player = new();
    private Outing? _last;
    private List<DeviceControl> _kept = [];
    private int _pictures;
    private (int Width, int Height) _size = (1280, 720);

    public override bool IsOnTheTour => false;

    public override void Visit(Guide guide)
    {
        using var listener = new TcpListener(IPAddress.Loopback, _port);
        listener.Start();
        guide.Resize(_size.Width, _size.Height);
        StartGame();
        guide.Run(1);
        while (true)
        {
            using var client = listener.AcceptTcpClient();
            using var reader = new StreamReader(client.GetStream());
            using var writer = new StreamWriter(client.GetStream()) { AutoFlush = true };
            foreach (var command in (reader.ReadLine() ?? "").Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            {
                if (command == "end")
                    return;
                try
                {
                    writer.WriteLine(Do(guide, command.Split(' ')));
                }
                catch (Exception failure)
                {
                    writer.WriteLine($"{command}: {failure.GetType().Name}: {failure.Message}");
                }
            }
        }
    }

    private string Do(Guide guide, string[] words)
    {
        switch (words[0])
        {
            case "keep": // keep D+Space: they stay held through the next commands, until "keep" names others or none
                _kept.ForEach(key => key.IsPressed = false);
                _kept = Keys(words.ElementAtOrDefault(1));
                _kept.ForEach(key => key.IsPressed = true);
                break;
            case "hold": // hold W+Space 0.8
                var keys = Keys(words[1]);
                keys.ForEach(key => key.IsPressed = true);
                guide.Run(Number(words[2]));
                keys.ForEach(key => key.IsPressed = false);
                guide.Run(0.04f);
                break;
            case "pad": // pad buttonSouth 1.5
                Hold(guide, words[1], control => control.IsPressed = true, words.Length > 2 ? Number(words[2]) : 0.05f);
                break;
            case "lean": // lean -1 0.5: the left stick stays there, until "lean 0 0"
                Devices.Find("<Gamepad>/leftStick")!.Stick = new Vector2(Number(words[1]), Number(words[2]));
                break;
            case "stick" or "right": // stick -1 0.5 0.8; the right one: right 0 -1 0.8
                var push = new Vector2(Number(words[1]), Number(words[2]));
                Hold(guide, words[0] == "right" ? "rightStick" : "leftStick", control => control.Stick = push, Number(words[3]));
                break;
            case "cross": // cross left 0.8: the directional pad
                Hold(guide, "dpad", control => control.Stick = Way(words[1]), words.Length > 2 ? Number(words[2]) : 0.05f);
                break;
            case "language": // language de
                Tongue.Change(words[1]);
                break;
            case "press":
                Hand.Tap(guide, Enum.Parse<Key>(words[1], ignoreCase: true));
                break;
            case "click":
                Point(words);
                guide.Run(0.07f);
                Button.IsPressed = true;
                guide.Run(0.07f);
                Button.IsPressed = false;
                guide.Run(0.2f);
                break;
            case "point":
                Point(words);
                guide.Run(0.1f);
                break;
            case "drag" or "charge": // drag 640 360 1.5: the left button held there for so long; charge: the right one
                Point(words);
                var held = words[0] == "drag" ? Button : OtherButton;
                held.IsPressed = true;
                guide.Run(Number(words[3]));
                held.IsPressed = false;
                guide.Run(0.04f);
                break;
            case "aim": // aim 640 360 1.5: as charge, but the button stays held until "loose"
                Point(words);
                OtherButton.IsPressed = true;
                guide.Run(Number(words[3]));
                break;
            case "loose":
                OtherButton.IsPressed = false;
                guide.Run(0.04f);
                break;
            case "wheel":
                Devices.Wheel = Number(words[1]);
                guide.Run(0.034f);
                Devices.Wheel = 0;
                guide.Run(0.3f);
                break;
            case "wait":
                guide.Run(Number(words[1]));
                break;
            case "auto": // auto 10: the scripted player plays for so long, with keys
                PlayOn(guide, Number(words[1]));
                new Hands().LetGo();
                break;
            case "size":
                _size = (int.Parse(words[1]), int.Parse(words[2]));
                guide.Resize(_size.Width, _size.Height);
                break;
            case "sleep": // sleep 8: hours pass while the game is closed
                CloseWindow(guide);
                guide.Sleep(TimeSpan.FromHours(Number(words[1])));
                StartAgain(guide);
                break;
            case "restart":
                CloseWindow(guide);
                StartAgain(guide);
                break;
            case "past": // past Veteran: a player with that past comes to the town
                var past = (Past)typeof(Past).GetField(words[1])!.GetValue(null)!;
                guide.Town(past with { More = services => services.Get<DungeonService>()!.SelectDungeon(Math.Min(past.Dungeons + 1, 6)) }, dismiss: false);
                StartAgain(guide); // as a player starts it
                break;
            case "from": // from out/arrivals/0-6: the save that a campaign of tests/Playing has kept there
                guide.Begin();
                Arrival.Copy(words[1], Files.UserFolder);
                StartAgain(guide);
                Past.ForgetHints();
                break;
            case "give": // give 9 400: so many of a product
                Session.Get<Quendal.Meta.InventoryService>().Grant(new Quendal.Data.ProductStack(int.Parse(words[1]), int.Parse(words[2])));
                guide.Run(0.5f);
                break;
            case "dress": // dress 1 13: hero 1 comes to level 13 and wears the best that he has
                Nights.Prepare(DIContainer.Application!, int.Parse(words[1]), int.Parse(words[2]));
                guide.Run(0.5f);
                break;
            case "run": // run 3 Hard 2 99: dungeon, difficulty, hero, and the skipped rooms, whose power-ups he has; or run 3 Hard 2 0 Ground 7
                // whoever skips rooms of a dungeon in which he has just been goes on in the same run: no room looks like one before it
                var outing = new Outing(int.Parse(words[1]), Enum.Parse<Quendal.Data.GameDifficulty>(words.ElementAtOrDefault(2) ?? "Easy"),
                    int.Parse(words.ElementAtOrDefault(3) ?? "1"), int.Parse(words.ElementAtOrDefault(4) ?? "0"))
                {
                    Piece = words.Length > 5 ? string.Join(' ', words[5..]) : null,
                    IsByChance = true,
                };
                if (_last is { } last && last.Dungeon == outing.Dungeon && last.Room < outing.Room)
                    outing = outing with { Run = last.Run };
                else if (_runs.TryGetValue(outing.Dungeon, out var previous))
                    outing = outing with { Run = RunAfter(previous) };
                outing.Begin();
                _last = outing with { Run = _runs[outing.Dungeon] = Session.Get<AdventureService>().Data!.Seed };
                guide.Run(3);
                outing.TakeWhatWasOffered();
                break;
            case "room": // room Roulette: a run that begins in such a room
                Outing.To(words[1]).Begin();
                guide.Run(3);
                break;
            case "shape": // shape 4 Host 1: a fight of that shape in dungeon 4 on Medium, with hero 1
                var place = int.Parse(words[1]);
                var asked = Enum.Parse<FightShape>(words[2]);
                for (var skipped = 1; skipped < 30; skipped++)
                {
                    var rooms = 1 + (skipped + skipped / 8) % 8; // each of them in other runs
                    var next = new Outing(place, Quendal.Data.GameDifficulty.Medium, int.Parse(words.ElementAtOrDefault(3) ?? "1"), rooms);
                    for (var turn = 0; turn < 3; turn++)
                    {
                        next.Begin();
                        for (var (frames, isGone) = (0, false); frames < 300 && !(isGone && MapEventsModule.IsRoomPrepared); frames++)
                        {
                            isGone |= !MapEventsModule.IsRoomPrepared; // that of the room before
                            guide.Run(1 / 30f);
                        }

                        if (Session.Get<MapEnemiesModule>().WaveEnemySpawner is not { BeginsWithLeader: true } met || met.Shape == asked)
                            break;
                        next = next with { Run = Session.Get<AdventureService>().Data!.Seed }; // how captains begin takes turns
                    }

                    if (Session.Get<MapEnemiesModule>().WaveEnemySpawner?.Shape == asked)
                        break;
                }

                break;
            case "crowd": // crowd 301 9, or crowd 301 2 Elite: so many more creatures of that kind come, and the hero survives them
                var hero = World.First<PlayerCharacter>()!;
                hero.Harden(Endless);
                for (var i = 0; i < int.Parse(words[2]); i++)
                    Outing.Summon(
                        int.Parse(words[1]), hero.Object.Position + new Vector3(i % 5 - 2, 0, (hero.Object.Position.Z > 9 ? -1 : 1) * (3 + i / 5)),
                        Enum.Parse<CreatureQuality>(words.ElementAtOrDefault(3) ?? "Common"), i);
                break;
            case "heap": // heap 0.9: whoever is there stands so many metres from the hero, the first one between him and the player
                var amid = World.First<PlayerCharacter>()!.Object.Position;
                foreach (var (one, i) in World.All<EnemyCharacter>().Where(static one => one.IsAlive).Select(static (one, i) => (one, i)))
                    one.Object.Position = amid + Vector3.Transform(Number(words[1]) * -Vector3.UnitZ, Turn.ByYaw(50 * i));
                break;
            case "band": // band 202 201 4: one that bears a role comes from afar, and so many of another kind; all last longer, and the hero survives them
                var alone = World.First<PlayerCharacter>()!;
                alone.Harden(Endless);
                Session.Get<MapEnemiesModule>().RemainingEnemyCount++; // the room is not won before
                for (var i = 0; i <= int.Parse(words[3]); i++)
                {
                    var one = Outing.Summon(
                        int.Parse(words[i == 0 ? 1 : 2]), alone.Object.Position + new Vector3(2 * i - int.Parse(words[3]), 0, i == 0 ? 7.5f : 6),
                        i == 0 ? CreatureQuality.Bearer : CreatureQuality.Common, i).Controller.GetModule<AttributesModule>()!.Hits;
                    one.Value = one.MaxValue *= 5;
                }

                break;
            case "leader": // leader 301 3: the creature of that kind comes as an elite, does the third of the deeds that suit it, and leads the room
                var host = World.First<PlayerCharacter>()!;
                var before = host.Object.Position + new Vector3(0, 0, host.Object.Position.Z > 9 ? -4 : 4);
                var led = Outing.Summon(int.Parse(words[1]), before, CreatureQuality.Elite, int.Parse(words[2]));
                guide.Run(0.1f);
                Session.Get<MapEnemiesModule>().Meet(led);
                break;
            case "alone": // no more waves come, and of those who are there only the boss or leader stays
                var room = Session.Get<MapEnemiesModule>();
                room.RemainingEnemyCount++; // for a leader who came by command
                room.StopSpawning();
                foreach (var other in World.All<EnemyCharacter>().Where(one => !one.Boss && !one.LeadsTheRoom))
                    other.Controller.GetModule<AttributesModule>()!.Hits.Value = 0;
                break;
            case "fell": // all who are there fall, so that the next wave comes
                foreach (var fallen in World.All<EnemyCharacter>())
                    fallen.Controller.GetModule<AttributesModule>()!.Hits.Value = 0;
                break;
            case "boss": // boss 0.4: he, or who leads the room, has that share of his health left, and the hero survives him
                World.First<PlayerCharacter>()!.Harden(Endless);
                var wounded = World.All<EnemyCharacter>().Find(one => one.Boss || one.LeadsTheRoom)!.Controller.GetModule<AttributesModule>()!.Hits;
                wounded.Value = Number(words[1]) * wounded.MaxValue;
                break;
            case "doors": // the room is won, and the hero stands before its doors; of a gift he takes the first card
                FirstDungeon.Clear(guide);
                var exits = World.All<EndPortal>().ConvertAll(door => door.Object.Position);
                var wanted = new Vector3(exits.Average(exit => exit.X), 0, exits[0].Z - 5); // where the way bends there may be water
                World.First<PlayerCharacter>()!.Object.Position = Ground.Nearest(wanted, 5, out var dry) ? dry : wanted;
                guide.Run(1.5f);
                return $"doors at {string.Join(", ", exits.Select(exit => exit.X))}";
            case "beside": // beside 0 1.5: the hero stands so many metres to the right of the boss or leader, and so many behind him
                var foe = World.All<EnemyCharacter>().Find(one => one.Boss || one.LeadsTheRoom)!.Object.Position;
                World.First<PlayerCharacter>()!.Object.Position = foe + new Vector3(Number(words[1]), 0, Number(words[2]));
                guide.Run(0.1f);
                break;
            case "bid": // bid 5: until the hero is asked for more than a step aside; the first creature is kept so many metres before him, and alive
                for (var i = 0; i < 900 && AskingAbility.Current is null; i++)
                {
                    if (words.Length > 1 && World.All<EnemyCharacter>().Find(one => one.IsAlive) is { } caller)
                    {
                        var endures = caller.Controller.GetModule<AttributesModule>()!.Hits;
                        endures.Value = endures.MaxValue = 1e6f;
                        caller.Object.Position = World.First<PlayerCharacter>()!.Object.Position + Number(words[1]) * Vector3.UnitZ;
                    }

                    guide.Run(0.034f);
                }

                break;
            case "warned": // warned 8: until a creature has announced something, for so many seconds at most; they and the hero survive all
                World.First<PlayerCharacter>()!.Harden(Endless);
                foreach (var tough in World.All<EnemyCharacter>().Where(one => one.IsAlive).Select(one => one.Controller.GetModule<AttributesModule>()!.Hits))
                    tough.Value = tough.MaxValue = 1e6f;
                for (var end = Clock.RealTime + Number(words[1]); Clock.RealTime < end && !IsWarned();)
                    guide.Run(0.034f);
                break;
            case "corner": // corner 201 6: a creature of that kind lasts and is kept so many metres before the hero until it drives him out of his corner
                var stays = World.First<PlayerCharacter>()!;
                stays.Harden(Endless);
                Session.Get<MapEnemiesModule>().RemainingEnemyCount++; // the room is not won before
                var driver = Outing.Summon(int.Parse(words[1]), stays.Object.Position + new Vector3(0, 0, Number(words[2])));
                var lasts = driver.Controller.GetModule<AttributesModule>()!.Hits;
                lasts.Value = lasts.MaxValue = 1e6f;
                var answer = driver.Controller.GetModule<CreatureAbilitiesModule>()!.Slots.Find(slot => slot.Ability is StrikingAbility { IfStays: true })!;
                for (var frames = 0; frames < 1800 && !answer.InCastingState; frames++)
                {
                    driver.Object.Position = stays.Object.Position + new Vector3(0, 0, Number(words[2]));
                    guide.Run(0.02f);
                }

                break;
            case "potion": // one falls beside the hero
                var here = World.First<PlayerCharacter>()!.Object.Position;
                Session.Get<CollectibleMapObjectFactory>().Create<HealingPotionMapObject>(here + Vector3.UnitX)!.Drop(here);
                break;
            case "health": // health 0.3: the hero has that share of his health left; 0 fells him
                var life = World.First<PlayerCharacter>()!.Controller.GetModule<AttributesModule>()!.Hits;
                life.Value = Number(words[1]) * life.MaxValue;
                guide.Run(0.1f);
                break;
            case "ail": // ail 0 6: the hero burns for so many seconds; with 1 he is poisoned, with 2 murk clings to him, with 3 he is slowed
                World.First<PlayerCharacter>()!.Controller.GetModule<ConditionModule>()!.AddCondition(int.Parse(words[1]), Number(words[2]), cleansable: true);
                break;
            case "power": // power 3003: the hero gets that power-up
                Session.Get<Quendal.Abilities.PowerUpModule>().AddPowerUp(new Quendal.Abilities.PowerUpID(int.Parse(words[1]), 0), ignoreAnalytics: true);
                break;
            case "offer": // offer 2006 3001 1000: an altar that sells these power-ups
                Quendal.UI.RunScreens.Get<Quendal.UI.AltarController>(Windows.AttributeAltar)!.SetPowerups(
                    [.. words[1..].Select(id => new PowerUpID(int.Parse(id), 0))]);
                Session.Get<WindowManager>().Open(Windows.AttributeAltar);
                guide.Run(0.8f);
                break;
            case "forget": // forget Corruption: the hero has not read that hint yet; whoever begins in the town or with a save has seen most
                Session.Get<Quendal.Meta.HintService>().VisitedHints.Remove((int)Enum.Parse<Quendal.Meta.HintType>(words[1]));
                break;
            case "bag": // bag 101 200: so many of a product in the bag of the run, skulls for example
                Session.Get<Quendal.Abilities.DungeonInventory>().Put(
                    int.Parse(words[1]), int.Parse(words[2]), Quendal.Data.ItemRarity.Common, ignoreAnalytics: true);
                guide.Run(0.1f);
                break;
            case "trap": // trap 1 0.5 -2: the hero survives all, and stands so many metres to the right of the second trap and so many behind it
                World.First<PlayerCharacter>()!.Harden(Endless);
                var trap = World.All<TrapMark>(inactiveToo: true)[int.Parse(words[1])].Object.Position;
                World.First<PlayerCharacter>()!.Object.Position = trap + new Vector3(Number(words[2]), 0, Number(words[3]));
                guide.Run(0.1f);
                break;
            case "stand": // stand 5 8.5: the hero stands so many metres to the right and up the ground
                World.First<PlayerCharacter>()!.Object.Position =
                    World.First<Quendal.Content.GroundDesign>()!.Object.Position + new Vector3(Number(words[1]), 0, Number(words[2]));
                guide.Run(0.1f);
                break;
            case "shot":
                return Shot(guide);
            case "film": // film 4 0.25 [W+Space]: so many moments that far apart in one picture, keys held meanwhile; W,-,A: each for one moment, in turns
                var turns = (words.ElementAtOrDefault(3) ?? "-").Split(',');
                var moments = int.Parse(words[1]);
                List<DeviceControl> down = [];
                using (var film = new Film(moments <= 4 ? 2 : 3, _size.Width, _size.Height))
                {
                    for (var i = 0; i < moments; i++)
                    {
                        down.ForEach(key => key.IsPressed = false);
                        down = Keys(turns[i % turns.Length]);
                        down.ForEach(key => key.IsPressed = true);
                        guide.Shoot(film, 1, Number(words[2]));
                    }

                    film.Save($"byhand-{++_pictures:000}");
                }

                down.ForEach(key => key.IsPressed = false);
                return $"{Path.GetFullPath(Choice.PathOf($"byhand-{_pictures:000}"))}  {State()}";
            case "watch": // watch 12 0.4: the scripted player goes on, and so many moments that far apart are kept in one picture
                using (var film = new Film(4, _size.Width, _size.Height))
                {
                    for (var i = 0; i < int.Parse(words[1]); i++)
                    {
                        PlayOn(guide, Number(words[2]));
                        guide.Shoot(film, 1, 0);
                    }
                    film.Save($"byhand-{++_pictures:000}");
                }
                new Hands().LetGo();
                return $"{Path.GetFullPath(Choice.PathOf($"byhand-{_pictures:000}"))}  {State()}";
            case "why": // why 30: the hero strolls about and stops for so long, and whenever he stands there and does not shoot it is told why
                return Idleness.Watch(guide, Number(words[1]));
            case "signs": // signs 20: the scripted player goes on for so long, and it is told what there was to read, and which rings
                var signs = Reading.Watch(guide, _player, Number(words[1]));
                new Hands().LetGo();
                return signs;
            case "state":
                break;
            default:
                return $"unknown: {words[0]}";
        }
        return State();
    }

    /// <summary>A run that shows what the last one through its dungeon did not.</summary>
    private static int RunAfter(int last)
    {
        while (true)
        {
            var run = Dice.Looks.Int(0, int.MaxValue);
            if (RunTurn.Turn(run) == RunTurn.Turn(RunTurn.Turn(last) + 1))
                return run;
        }
    }

    /// <summary>As a player does it: the game saves on the way out.</summary>
    private static void CloseWindow(Guide guide)
    {
        Quendal.Engine.Host.Close();
        guide.Run(0.04f);
    }

    private void StartAgain(Guide guide)
    {
        guide.Restart();
        StartGame();
        guide.Run(2);
    }

    private void PlayOn(Guide guide, float seconds)
    {
        for (var end = Clock.RealTime + seconds; Clock.RealTime < end;)
        {
            _player.Turn();
            guide.Run(1 / 30f);
        }
    }

    private static List<DeviceControl> Keys(string? names) =>
        names is null or "-" ? [] : [.. names.Split('+').Select(name => Devices.Of(Enum.Parse<Key>(name, ignoreCase: true)))];

    /// <summary>A control of the pad, held for so long.</summary>
    private static void Hold(Guide guide, string name, Action<DeviceControl> hold, float seconds)
    {
        var control = Devices.Find($"<Gamepad>/{name}")!;
        hold(control);
        guide.Run(seconds);
        (control.Value, control.Stick) = (0, default);
        guide.Run(0.04f);
    }

    private static Vector2 Way(string word) => word switch
    {
        "left" => -Vector2.UnitX,
        "right" => Vector2.UnitX,
        "up" => Vector2.UnitY,
        "down" => -Vector2.UnitY,
        _ => throw new ArgumentException($"no way: {word}"),
    };

    private string Shot(Guide guide)
    {
        var path = Path.GetFullPath(Choice.PathOf($"byhand-{++_pictures:000}"));
        guide.Keep(path);
        return $"{path}  {State()}";
    }

    private static bool IsWarned() => BaseTarget.Shown.Exists(mark => mark is { IsShowed: true, IsHeros: false });

    private static string State()
    {
        if (!Workflow.IsCreated)
            return Scenes.Active;
        var hero = World.First<PlayerCharacter>();
        var health = hero?.Controller.GetModule<AttributesModule>()?.Hits;
        var seen = hero is null || Camera.Main is not { } camera ? default : camera.ToView(hero.Object.Position);
        var boss = World.All<EnemyCharacter>().Find(one => one is { Boss: true } or { LeadsTheRoom: true, IsAlive: true })?.Controller;
        return $"{Scenes.Active}, window {Session.Get<WindowManager>()?.FocusedWindow?.ID ?? "none"}" +
            (CanvasInput.Hovered is { } control ? $", on {control.Object.Name}" : "") +
            (hero is null ? "" : $", hero at {seen.X * Screen.Size.X:0} {(1 - seen.Y) * Screen.Size.Y:0}") +
            (hero is null ? "" : $", health {health?.Value:0}/{health?.MaxValue:0}, creatures {World.All<EnemyCharacter>().Count(one => one.IsAlive)}") +
            (boss is null ? "" : $", the boss has {boss.GetModule<AttributesModule>()!.Hits.Progress:P0} left") +
            (boss?.GetModule<BossStarsModule>() is { SeesStars: true } ? " and sees stars" : "");
    }

    /// <summary>From the window's upper left corner, in pixels, as the pictures show it.</summary>
    private static void Point(string[] words) => Devices.MousePosition = new Vector2(Number(words[1]), Screen.Size.Y - Number(words[2]));

    private static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

    /// <summary>As the executable does: without the guilds' notices, and with dice that fall differently for each player and at each start.</summary>
    private void StartGame()
    {
        Dice.Chance = () => (ulong)Random.Shared.NextInt64();
        _player = new Player();
        Quendal.Content.GuildNotices.MakeOptional();
        Past.StartGame();
    }
}
