using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>Who the player is and what he has, on both sides of the tabs.</summary>
internal static class TownBar
{
    /// <summary>Face, level and experience. A press tells the points.</summary>
    public static Node Account()
    {
        var level = Kit.Words("", Fonts.Outlined(30), align: Align.Left);
        var bar = Kit.Bar(Tones.Experience, 250, 32);
        var points = new XPTooltip();
        var view = new LevelAndXPBarView { _progressBar = bar.Progress, _levelTitle = level.Label.Localized("ui/guild_level") };
        return Parts.Part("Account", [new UserProfileLevelAndXPBarController(), view],
            bar.At(Anchor.Left, 92, -20),
            level.Sized(330, 40).At(Anchor.Left, 122, 20),
            Widgets.Face(108).At(Anchor.Left))
            .With(new ClickArea(), points, new PlayUISound(), new Button { Clicked = points.ShowXPtooltip })
            .Put(32, 16, 350, 108);
    }

    /// <summary>Coins and gems. It belongs in front of every window: one pays there.</summary>
    public static Node Purse()
    {
        var fade = new FadeGroup();
        var coins = Widgets.Counter(ProductID.Coins, Tones.Coins, 232, counter => counter.ShowGetMoreCoins());
        var gems = Widgets.Counter(ProductID.Gems, Tones.Gems, 196, counter => counter.ShowGetMoreGems());
        gems.Look.With(new HoverTip { Text = "items/gems", More = "ui/gems_use" });
        coins.Look.Value.LeastShare = gems.Look.Value.LeastShare = 0.5f;
        foreach (var plus in (Node[])[coins.Look.Plus!, gems.Look.Plus!])
            plus.OpensWith(TownPlace.Shop, also: isOpen => plus.Active = isOpen && GuildNotices.BringMoney);
        return Kit.Stage(Kit.Row(18, DungeonShopWindow.Currencies(), BesideTheTabs(Kit.Row(18, coins, gems))).At(Anchor.TopRight, -20, -28))
            .Named("Purse").With(fade, new PurseGuard { Purse = fade });
    }

    /// <summary>The counters grow with their numbers until they would touch the tabs; then the digits shrink.</summary>
    private static Node BesideTheTabs(Node counters)
    {
        var limit = new ContentSizeFitterEx();
        return counters.With(limit, new ByShape { From = 1.75f, Arrange = Limit });

        void Limit(bool isRoomy)
        {
            limit.sizeMax.X = isRoomy ? 570 : 480;
            limit.Rebuild();
        }
    }
}
