using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>Buttons that lead from a full purse or bag to where the town takes what is in it. An arrow marks where the player can buy something now.</summary>
internal sealed class SpendingWays
{
    public const float Height = Sizes.Button;

    private readonly Node _perks, _heroes, _workshop, _trader, _shop;

    public SpendingWays()
    {
        var soon = Kit.Words("ui/workshop_soon", Fonts.Text, Tones.Coins);
        _perks = Page(Icons.Perks, "ui/page_perks", TownPages.Perks).Badged(new PerkUpgradeBadgeController()).OpensWith(TownPlace.Perks);
        _heroes = Page(Icons.Hero, "ui/page_heroes", TownPages.Heroes).Badged(new HeroesBadgeController());
        _workshop = Way(Icons.Hammer, "ui/crafting", () => Windows.Open(MainMenuWindows.CraftingMenu))
            .OpensWith(TownPlace.Workshop, also: isOpen => soon.Active = !isOpen);
        _trader = Way(Icons.Coin, "ui/sell", () => GetMoreCurrencyController.Show(Workflow.Instance, ProductID.Coins)).OpensWith(TownPlace.Shop);
        _shop = Page(Icons.Shop, "ui/page_shop", TownPages.Shop).OpensWith(TownPlace.Shop);
        Look = Kit.Row(16, [.. new[] { _perks, _heroes, _workshop, _trader, _shop }.Select(way => Kit.Box(way.Over()).Sized(1, Height).Growing())]);
        _workshop.Parent!.Children.Add(soon.Over());
    }

    public Node Look { get; }

    private static WindowManager Windows => Workflow.Instance.DIContainer.Get<WindowManager>()!;

    /// <summary>Returns whether there is any. Nobody is led away from a window that lies below the item's.</summary>
    public bool Show(BaseItem? item)
    {
        var id = item?.ID ?? 0;
        var isForUpgrades = id == ProductID.HeroSoulShard || ProductID.IsInsignia(id);
        _perks.Parent!.Active = _perks.Active && Workflow.Instance.DIContainer.Get<PlayerPerksService>()!.Takes(id);
        _heroes.Parent!.Active = id == ProductID.Coins || isForUpgrades;
        _workshop.Parent!.Active = item is MaterialItem { Data.ItemType: ItemType.CraftMaterial };
        _trader.Parent!.Active = _trader.Active && isForUpgrades && !GuildNotices.BringMoney;
        _shop.Parent!.Active = _shop.Active && (id is ProductID.Coins or ProductID.Gems || (isForUpgrades && GuildNotices.BringMoney));
        return Look.Active = Look.Children.Any(way => way.Active) && Windows.OpenedWindows.Count == 1;
    }

    private static ButtonNode Page(Sprite icon, string title, int page) => Way(icon, title, () => TownPages.Open(page)).ClosesWindow();

    private static ButtonNode Way(Sprite icon, string title, Action go)
    {
        var button = Kit.Button(title, Tones.Other, go, 0, Height, icon);
        button.Label.Font = Fonts.Button(26, Tones.Other); // the longest of them fits like this, too
        return button;
    }
}
