namespace Quendal.Content;

/// <summary>The windows that stand in the town and in a run alike.</summary>
internal static class SharedWindows
{
    public static Node[] Build(bool inTown) =>
    [
        AdvertLadderWindow.Build(),
        ChestContentWindow.Build(),
        HelpWindow.Build(),
        .. ItemWindows.Build(inTown),
        .. PaymentWindows.Build(),
        RewardsWindow.Build(),
        .. SettingsWindows.Build(),
    ];
}
