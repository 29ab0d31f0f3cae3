using Quendal.Abilities;
using Quendal.Data;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>How one way of crafting presents itself, on its card in the workshop and at its bench.</summary>
/// <param name="Title">This and <paramref name="Text"/> are keys.</param>
internal sealed record Trade(string Window, string Title, string Text, Sprite Prop, Tone Tone)
{
    public static readonly Trade Fuse = new(MainMenuWindows.FuseItems, "ui/fuse", "ui/fuse_text", Pictures.Crucible, Tones.Other);
    public static readonly Trade Forge = new(MainMenuWindows.CraftItems, "ui/craft_items", "ui/craft_items_text", Pictures.Anvil, Tones.Ember)
    {
        Perk = BonusType.Blacksmithing,
    };

    public static readonly Trade Alchemy = new(MainMenuWindows.Alchemy, "ui/alchemy", "ui/alchemy_text", Pictures.Still, Tones.Yes)
    {
        Perk = BonusType.Alchemy,
    };

    public static readonly Trade Cooking = new(MainMenuWindows.Cooking, "ui/cooking", "ui/cooking_text", Pictures.Kettle, Tones.Ribbon)
    {
        Perk = BonusType.Cooking,
    };

    public static readonly Trade Dismantle = new(MainMenuWindows.DismantleItems, "ui/dismantle", "ui/dismantle_text", Pictures.Grindstone, Tones.Neutral)
    {
        Deed = "ui/take_apart",
        Destroys = true,
    };

    /// <summary>The key of the word on the button that creates.</summary>
    public string Deed { get; private init; } = "ui/create";

    /// <summary>It has to be learnt first; null for those that everybody can.</summary>
    public BonusType? Perk { get; private init; }

    /// <summary>What lies on the bench is lost for little.</summary>
    public bool Destroys { get; private init; }

    public Tone DeedTone => Destroys ? Tones.Danger : Tones.Yes;

    /// <summary>Whether it would destroy a treasure.</summary>
    public bool WouldWaste(ItemRarity rarity) => Destroys && DismantleItemCraftingController.IsTreasure(rarity);
}
