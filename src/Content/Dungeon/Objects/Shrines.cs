using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// What stands in the middle of a bonus room and opens a window for the hero who is near, once the room is cleared. Each glows until it has nothing left to
/// give.
/// </summary>
internal static class Shrines
{
    private const float Reach = 2.2f;

    /// <summary>Seconds in which the window closes and the light is seen.</summary>
    private const float BetweenGifts = 0.8f;

    /// <summary>How often an altar sells.</summary>
    private const int MostSold = 2;

    private const string ForSale = "ui/door_altar";

    private static readonly Vector3 Middle = new(0, 0, 3.3f);

    /// <summary>Where the hero trades skulls and murk for power. Whoever has skulls for another card is shown a second offer at once.</summary>
    public static SceneObject Altar() => Altar(PropModels.Altar, 1, "#b264ff", Sounds.Altar, ForSale, new AltarRegion(), SellsAgain());

    /// <summary>Somebody paid for two of its cards, and never came back for them.</summary>
    public static SceneObject RelicAltar() =>
        Altar(PropModels.Reliquary, 1, "#ffc64a", Sounds.Altar, "ui/altar_paid", Offering(AltarType.Relic, Windows.RelicAltar));

    /// <summary>The last smith's grindstone. His wages stand beside it.</summary>
    public static SceneObject WeaponAltar() =>
        Altar(PropModels.Grindstone, 1.15f, "#ff8a4a", Sounds.Altar, ForSale, Offering(AltarType.WeaponUpdate, Windows.WeaponUpgradeAltar), SellsAgain());

    /// <summary>Until the hero is whole.</summary>
    public static SceneObject Well() =>
        Altar(PropModels.Well, 1.3f, "#4ce0a0", Sounds.Heal, "ui/door_healing",
            new AltarRegion { _type = AltarType.Healing, _altarWindowID = Windows.HealingAltar },
            () => Workflow.Instance.DIContainer.Get<AttributesModule>(DIConstants.Player) is { Hits.IsFull: false });

    /// <param name="isSpring">It washes off one curse after the other, and the murk after them; others are used up by the first.</param>
    public static SceneObject CleansingAltar(bool isSpring = false) =>
        Altar(PropModels.CleansingAltar, 1.3f, isSpring ? "#fff0b0" : "#8fe4ff", Sounds.Holy, "ui/door_cleanse",
            new AltarRegion { _type = AltarType.CleanseCurse },
            isSpring ? () => Workflow.Instance.DIContainer.Get<CurseModule>() is { Curses.Count: > 0 } or { Corruption.Value: > 0 } : null);

    public static SceneObject Roulette()
    {
        var glow = Glow("#ff7ab8");
        var region = new OpenRouletteRegion { _rouletteData = RouletteTable.Data, _onUsedUp = () => glow.Active = false };
        var wheel = Stand(PropModels.Roulette, 1.25f, glow, "ui/door_roulette", region, new SecondSpin(region));
        region._onFreeSpinUsed = () => wheel.Get<Offer>()!.Promise = "ui/roulette_second_spin";
        return wheel;
    }

    public static SceneObject Trainer()
    {
        var glow = Glow("#ffc86a");
        var region = new OpenWindowRegion
        {
            _window = Windows.Trainer,
            _onlyOnce = true,
            _follow = chosen => RunScreens.Get<TrainerController>()?.SetChosenCallback(chosen),
            _onUsed = () => glow.Active = false,
        };
        return Stand(PropModels.Trainer, 1.25f, glow, "ui/door_trainer", region);
    }

    private static Func<bool> SellsAgain()
    {
        var sold = 0;
        return () => ++sold < MostSold && MapEventsModule.IsRoomPrepared
            && World.First<AltarTutorialData>() is null // a lesson lets nobody go before he has bought: once is enough
            && Workflow.Instance.DIContainer.Get<DungeonInventory>()?.ContainsCommonProduct(ProductID.Skull, CheapestCard()) == true;
    }

    private static int CheapestCard()
    {
        var scene = Workflow.Instance.DIContainer;
        var difficulty = scene.Get<MapDataModule>()!.CurrentDifficulty;
        return scene.Get<GameDesignDatabase>()!.AltarPowerUps.Values.Min(card => card.GetPriceInCoins(0, difficulty));
    }

    private static AltarRegion Offering(AltarType type, string window) => new() { _type = type, _altarControllerID = window, _altarWindowID = window };

    /// <param name="hasMore">Whether it can be used again, asked after each use; null for an altar that gives once.</param>
    private static SceneObject Altar(
        Figure figure, float size, Color light, SoundClip gift, string promise, AltarRegion region, Func<bool>? hasMore = null)
    {
        var glow = Glow(light);
        var sound = new SoundSource { Output = Mixer.Main.Sound };
        region._altar = new AltarObject
        {
            OnUsed = () =>
            {
                if (MapEventsModule.IsRoomPrepared)
                    sound.PlayOnce(gift);
                region._reusable = hasMore?.Invoke() == true;
                glow.Active = region._reusable;
                if (region._reusable && region._type != AltarType.Healing)
                    OfferAgain();
            },
        };
        return Stand(figure, size, glow, promise, region, region._altar, sound);

        // its window has closed, but whoever has another curse, or more skulls, need not step away and come back
        void OfferAgain()
        {
            var reach = region.Object.Get<SphereCollider>()!;
            reach.Enabled = false;
            region.OfferAgain();
            region.DelayedAction(BetweenGifts, () => reach.Enabled = true);
        }
    }

    /// <param name="size">Low models are enlarged, or the hero who stands before them would hide them.</param>
    private static SceneObject Stand(Figure figure, float size, SceneObject glow, string promise, params Component[] region)
    {
        var reach = new SphereCollider { IsTrigger = true, Radius = Reach, Enabled = false };
        Action? called = region[0] switch { AltarRegion altar => altar.ForgetVisitor, OpenWindowRegion window => window.Expect, _ => null };
        return new SceneObject
        {
            Name = figure.Name,
            Position = Middle,
            Rotation = Turn.ByYaw(180),
            Components =
            {
                new CapsuleCollider { Radius = 0.75f * size, Height = 2 },
                new Obstacle(),
                new Offer { Promise = promise, Glow = glow, Reach = reach, Called = called },
            },
            Children =
            {
                new SceneObject { Name = "Look", LocalScale = new Vector3(size), Components = { new Model(figure) } },
                glow,
                new SceneObject { Name = "Around it", Components = { reach, region, new OnRoomCleared { Callback = () => reach.Enabled = true } } },
            },
        };
    }

    /// <summary>Sparks rise around it, and are drawn in above it.</summary>
    private static SceneObject Glow(Color light)
    {
        var sparks = new Particles
        {
            Loop = true,
            Rate = 14,
            Radius = 1.5f,
            Color = light.Mix(Color.White, 0.3f),
            EndColor = light,
            Direction = Vector3.UnitY,
            Speed = (0.4f, 1.1f),
            Life = (1, 1.6f),
            Size = (0.07f, 0.16f),
            Pull = default,
        };
        var middle = new ParticleAttractor { AffectedParticles = sparks, ActivationTreshold = 0.4f };
        return new SceneObject
        {
            Name = "Glow",
            Components = { new GroundMark { Shape = EffectShape.Glow, Color = light.Fade(0.8f), Radius = Reach * 1.6f, Add = 1 }, sparks },
            Children = { new SceneObject { Position = Vector3.UnitY * 2.4f, Components = { middle } } },
        };
    }
}
