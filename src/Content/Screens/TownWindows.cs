namespace Quendal.Content;

/// <summary>Every window of the town, folder by folder. Their order does not matter: the one opened last is in front.</summary>
internal static class TownWindows
{
    public static Node[] Build() =>
    [
        .. PopupWindows.Build(),
        BoosterHubWindow.Build(),
        .. CraftingWindows.Build(),
        .. HeroWindows.Build(),
        PerkDetailWindow.Build(),
        RespecWindow.Build(),
        .. GiftWindows.Build(),
        .. QuestWindows.Build(),
        GuildNotices.BringMoney ? SeasonWindow.Build() : LampBookWindow.Build(),
        .. SharedWindows.Build(inTown: true),
        .. ShopWindows.Build(),
        .. WorldWindows.Build(),
    ];
}
