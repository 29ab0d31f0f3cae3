using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>Chests, and how likely they are: the better ones are tried first.</summary>
internal static class Chests
{
    /// <summary>Packs 200 to 222. The tens digit is the rarity; the last digit is 0 for Easy and Medium, 1 for Hard, 2 for Nightmare.</summary>
    private const int FirstPack = 200, PackEnd = 223, HoardPack = 102, NightPack = 104;

    /// <summary>From the pack of a common chest to that of a rare one, and from there to that of an epic one.</summary>
    private const int RareStep = 10;

    /// <summary>
    /// Farther than any hero reaches, and than an altar stands beside it. A hero who has left a chest locked is asked again once he has been this far away.
    /// </summary>
    private const float LeftBeyond = 4.5f;

    /// <summary>Seconds for which light stands over an opened chest.</summary>
    private const float BeamTime = 1.4f, BeamWidth = 1.8f;

    /// <summary>The size of a chest that is not there yet: its modules have to be.</summary>
    private const float Buried = 0.001f;

    private const float RisingTime = 0.4f;

    /// <summary>By rarity, like the lights under finds.</summary>
    private static readonly List<Template> Beams = [Beam("#c8d0e0"), Beam("#4a9cff"), Beam("#b45cff")];

    private static readonly Template
        Common = Make(Rarity.Common, () => PropModels.CommonChest, 1),
        Rare = Make(Rarity.Rare, () => PropModels.RareChest, 1.1f),
        Epic = Make(Rarity.Epic, () => PropModels.EpicChest, 1.2f);

    /// <summary>The chests that chance may put on any chest place of a room.</summary>
    public static readonly TreasureChestsData Anywhere = new()
    {
        Difficulties = [Row(0, 1, 4, 18), Row(1, 1.5f, 5, 20), Row(2, 2, 6, 22), Row(3, 3, 8, 26), Row(4, 4, 10, 30)],
    };

    /// <summary>The chests of a treasure room, which always holds one.</summary>
    public static readonly TreasureChestsData Sure = new() { Difficulties = [.. Enumerable.Range(0, 5).Select(difficulty => Row(difficulty, 5, 20, 100))] };

    /// <summary>The chest behind a question mark: never a common one.</summary>
    public static readonly TreasureChestsData Surprise = new()
    {
        Difficulties = [.. Enumerable.Range(0, 5).Select(difficulty => Row(difficulty, 40, 100, 100))],
    };

    /// <summary>The chests of the pocketers' vault.</summary>
    public static readonly TreasureChestsData Hoard = Always(HoardPack);

    /// <summary>What the watch leaves for whoever takes over the long night.</summary>
    public static readonly TreasureChestsData Watch = Always(NightPack);

    public static SceneObject Place(float x, float z, TreasureChestsData chests) => new()
    {
        Name = "Chest place",
        Position = new Vector3(x, 0, z),
        Rotation = Turn.ByYaw(180),
        Components = { new TreasureChestSpawner { _chestsData = chests, _instantiateAsChild = true } },
    };

    /// <summary>
    /// A prize of an activity, which alone can open it: it shines while the points reach it, and gets a lock when they did not in the end.
    /// </summary>
    /// <param name="pack">Null for that of a common chest on the run's difficulty.</param>
    /// <param name="isLate">It comes out of the ground when it is won at the end; otherwise nobody sees that there was one.</param>
    public static SceneObject Reward(float x, float z, int? pack, bool isLate = false)
    {
        var chest = Common.Build();
        var loot = chest.Get<LootModule>()!;
        var shine = new SceneObject
        {
            Name = "Shine",
            Active = false,
            Position = new Vector3(0, 0.5f, 0),
            Components = { new GroundMark { Shape = EffectShape.Glow, Color = "#ffc640e0", Radius = 1.4f, Add = 1 }, Bursts.Rising("#ffd27a") },
        };
        var padlock = Padlock();
        chest.Tag = "";
        chest.Position = new Vector3(x, 0, z);
        chest.Rotation = Turn.ByYaw(180);
        chest.Children.Add([shine, padlock]);
        var rise = new Timeline
        {
            Effects = { new ScaleEffect { Target = chest, Length = RisingTime, Curve = Curve.Back }, new CallEffect { At = RisingTime, Call = Open } },
        };
        chest.Components.Add(rise);
        chest.Components.Add(new MapRoomActivityRewardController
        {
            OnReach = () => shine.Active = true,
            OnUnreach = () => shine.Active = false,
            OnUnlock = Open,
            OnReachWithUnlock = isLate ? Rise : Open,
            OnLock = Lock,
            OnUnreachWithLock = Lock,
            IgnoreLockIfUnreached = isLate,
        });
        if (isLate)
            chest.LocalScale = new Vector3(Buried);
        return chest;

        void Rise()
        {
            Fill();
            loot.IsPrize = true; // also for whoever leaves before it is open
            shine.Active = true;
            rise.Play();
        }

        void Fill() => loot.LootProductPackID = pack
            ?? CommonPack(Workflow.Instance.DIContainer.Get<MapDataModule>()!.CurrentDifficulty) + (RunDepth.IsSurprise ? RareStep : 0);

        void Open()
        {
            Fill();
            chest.Get<ChestModule>()!.Open();
        }

        void Lock()
        {
            shine.Active = false;
            padlock.Active = true;
        }
    }

    private static int CommonPack(int difficulty) => FirstPack + Math.Clamp(difficulty - 1, 0, 2);

    private static List<TreasureChestData> Row(int difficulty, float epic, float rare, float common)
    {
        var pack = CommonPack(difficulty);
        return
        [
            Chest(Rarity.Epic, Epic, epic, pack + 2 * RareStep),
            Chest(Rarity.Rare, Rare, rare, pack + RareStep),
            Chest(Rarity.Common, Common, common, pack),
        ];
    }

    private static TreasureChestsData Always(int pack) => new()
    {
        Difficulties = [.. Enumerable.Range(0, 5).Select(_ => new List<TreasureChestData> { Chest(Rarity.Rare, Rare, 100, pack) })],
    };

    private static TreasureChestData Chest(Rarity rarity, Template template, float chance, int pack) => new()
    {
        Rarity = rarity,
        Template = template,
        MinChanceToSpawn = chance,
        MaxChanceToSpawn = MathF.Min(2 * chance, 100),
        ChanceToLocked = rarity switch { Rarity.Epic => 50, Rarity.Rare => 25, _ => 0 },
        LootProductPackID = pack,
    };

    private static Template Make(Rarity rarity, Func<Figure> figure, float scale) => new($"{rarity} chest", () =>
    {
        var model = new Model(figure());
        var lid = new Animator { Enabled = false, Body = model.Rig, States = [new AnimatorState("open")] };
        var capsule = new CapsuleCollider { Radius = 0.5f, Height = 1, Centre = new Vector3(0, 0.5f, 0) };
        var loot = new LootModule();
        var murk = new SceneObject { Name = "Murk", Active = false, Position = new Vector3(0, 0.6f, 0), Components = { Bursts.Murk(0.6f) } };
        var glint = Glint();
        var chest = new ChestModule { _lootModule = loot, _corruptionEffect = murk };
        var usable = new UsableModule { _collider = capsule, OnUsed = chest.TryOpen };
        var sound = RoomSounds.Only(Sounds.ChestOpen);
        var beams = new BeamSelector { _beams = Beams };
        chest.Opened = () =>
        {
            sound.Play(0);
            lid.Enabled = true;
            glint.Active = false;
            beams.CreateBeam((int)rarity);
            beams.DelayedAction(BeamTime, beams.Hide);
            if (loot.LootProductPackID is >= FirstPack and < PackEnd)
                loot.ExtraLootPackIDs.Add(ChestPrize.Pack(Workflow.Instance.DIContainer, rarity));
            loot.DropLoot();
        };
        var thing = new SceneObject
        {
            Tag = Tags.Usable,
            LocalScale = new Vector3(scale),
            Components =
            {
                new UsableMapObject(), new ModulesController(), usable, chest, loot, model, lid, capsule, beams, sound, sound._audioSource, new Obstacle(),
                new Offer { Promise = "ui/door_treasure", Glow = glint },
            },
            Children = { murk, glint },
        };

        // not for a prize, which nobody opens by himself
        thing.Components.Add(new OnRoomCleared { Callback = () => glint.Active = thing.Tag == Tags.Usable && !loot.IsTaken });
        if (rarity != Rarity.Common)
            FitLock(thing, chest, usable);
        return thing;
    });

    /// <summary>It catches the eye from afar while the chest is shut, once there is time for it.</summary>
    private static SceneObject Glint() => new()
    {
        Name = "Glint",
        Active = false,
        Position = new Vector3(0, 0.7f, 0),
        Components =
        {
            new GroundMark { Shape = EffectShape.Glow, Color = "#ffc640a0", Radius = 1.3f, Add = 1 },
            new Particles
            {
                Loop = true, Rate = 2.5f, Radius = 0.5f, Speed = (0.1f, 0.3f), Direction = Vector3.UnitY, Life = (0.5f, 0.8f), Size = (0.35f, 0.6f),
                Shape = EffectShape.Star, Color = Color.White, EndColor = "#ffe08000", Add = 0.7f, Spin = 120, Pull = default,
            },
        },
    };

    private static void FitLock(SceneObject thing, ChestModule chest, UsableModule usable)
    {
        var chestLock = chest._lockModule = new LockModule { _padlock = Padlock(), OnUnlocked = chest.Open };
        usable._isReady = () => !chestLock.IsLocked || chestLock.CanBePicked;
        thing.Components.Add(chestLock);

        // on the tagged object itself the trigger would count as the chest
        var around = new SceneObject
        {
            Name = "Around it",
            Components = { new SphereCollider { IsTrigger = true, Radius = LeftBeyond }, new PlayerInTriggerModule { OnPlayerExit = Leave } },
        };
        thing.Children.Add([chestLock._padlock, around]);

        void Leave()
        {
            chestLock.HideDialog();
            if (chestLock.IsLocked)
                usable.MakeUsableAgain();
        }
    }

    private static Template Beam(Color colour) => new("Beam", () =>
    {
        var foot = new SceneObject();
        var ray = new Polyline { Flat = false, Color = colour, EndColor = colour.Fade(0), Add = 1 };
        foot.Components.Add(ray);
        foot.Components.Add(new Animator
        {
            States =
            [
                new AnimatorState("Show")
                {
                    Effects =
                    {
                        new CallEffect { Call = () => ray.Set([foot.Position, foot.Position + Vector3.UnitY * 5]) },
                        new NumberEffect { To = BeamWidth, Length = 0.25f, Set = width => ray.Width = width },
                    },
                },
                new AnimatorState("Hide") { Effects = { new NumberEffect { From = BeamWidth, To = 0, Length = 0.5f, Set = width => ray.Width = width } } },
            ],
        });
        return foot;
    });

    private static SceneObject Padlock() => new()
    {
        Name = "Lock",
        Active = false,
        Position = new Vector3(0, 1, 0.4f),
        Components = { new WorldSprite { Sprite = Icons.Lock, Height = 0.8f } },
    };
}
