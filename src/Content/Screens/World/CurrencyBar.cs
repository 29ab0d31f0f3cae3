/*
 * Builds the player's portrait with his level at the upper left, and the coin and gem counters at
 * the upper right. Build returns separate nodes, already anchored, which the caller puts under a
 * common parent; their controllers fill in the values.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>What the player has, above every page of the town.</summary>
internal static class CurrencyBar
{
    private static readonly Sprite Face = new Portrait(HeroModels.Lamplighter) { Centre = new Vector3(0, 1.22f, 0), Size = 0.86f, Yaw = 20 }.ToSprite("lamplighter's face", 104);

    /// <summary>
    /// The gems are 248 wide and the coins start 276 from the same margin, which leaves 28 between
    /// them. A new width for the gems needs a new offset for the coins.
    /// </summary>
    public static Node[] Build() =>
    [
        Account().At(Anchor.TopLeft, Sizes.Margin, -Sizes.Margin),
        Counter(ProductID.Coins, Icons.Coin, Tones.Coins, 284).At(Anchor.TopRight, -Sizes.Margin - 276, -Sizes.Margin - 12),
        Counter(ProductID.Gems, Icons.Gem, Tones.Gems, 248).At(Anchor.TopRight, -Sizes.Margin, -Sizes.Margin - 12),
    ];

    private static Node Account()
    {
        // The level overlaps the portrait, so it lets presses through to the button there.
        var level = new Label { Font = Fonts.Outlined(28), TakesInput = false };
        var experience = new XPTooltip();
        var face = Kit.Portrait(Face, 110);
        face.Components.Add([experience, new PlayUISound(), new Button { Clicked = experience.ShowXPtooltip }]);
        return Parts.Part("Account", [new UserProfileLevelAndXPBarController(), new LevelAndXPBarView { _levelText = level }],
            face.At(Anchor.TopLeft), Kit.Level(level, Tones.Other).At(Anchor.Bottom, 0, -12)).Sized(110, 110);
    }

    private static Node Counter(int product, Sprite icon, Color color, float width)
    {
        const float Height = 62;
        var counter = Kit.Counter(icon, "0", color, width, Height);
        var view = new ProductCountView { _count = counter.Value, _delayedUpdated = true, _updateDelay = 0.3f, _updateDuration = 0.8f };
        return Parts.Part(icon.Name, [new ProductCountController { _productID = product }, view], counter).Sized(width, Height);
    }
}
