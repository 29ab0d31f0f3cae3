using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>Buttons that lead from a full purse or bag to where the town takes what is in it. An arrow marks where the player can buy something now.</summary>
internal sealed class SpendingWays
{
    public const float Height = Sizes.Button;

    private readonly Node _perks, _heroes, _shop;

    public SpendingWays()
    {
        _perks = Way(Icons.Perks, "ui/page_perks", TownPages.Perks, new PerkUpgradeBadgeController()).OpensWith(TownPlace.Perks);
        _heroes = Way(Icons.Hero, "ui/page_heroes", TownPages.Heroes, new HeroesBadgeController());
        _shop = Way(Icons.Shop, "ui/page_shop", TownPages.Shop, null).OpensWith(TownPlace.Shop);
        Look = Kit.Row(16, [.. new[] { _perks, _heroes, _shop }.Select(way => Kit.Box(way.Over()).Sized(1, Height).Growing())]);
    }

    public Node Look { get; }

    /// <summary>Returns whether there is any. Nobody is led away from a window that lies below the item's.</summary>
    public bool Show(BaseItem? item)
    {
        var id = item?.ID ?? 0;
        var isMaterial = id == ProductID.HeroSoulShard || ProductID.IsInsignia(id);
        _perks.Parent!.Active = id == ProductID.Coins;
        _heroes.Parent!.Active = id == ProductID.Coins || isMaterial;
        _shop.Parent!.Active = id is ProductID.Coins or ProductID.Gems || isMaterial;
        return Look.Active = _shop.Parent.Active && Workflow.Instance.DIContainer.Get<WindowManager>() is { OpenedWindows.Count: 1 };
    }

    private static ButtonNode Way(Sprite icon, string title, int page, BaseBadgeController? badge)
    {
        var button = Kit.Button(title, Tones.Other, () => TownPages.Open(page), 0, Height, icon);
        button.Label.Font = Fonts.Button(26, Tones.Other); // the longest of them fits like this, too
        return button.Badged(badge).ClosesWindow();
    }
}
