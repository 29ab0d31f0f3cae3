using Quendal.Data;

namespace Quendal.Meta;

/// <summary>Makes the service in the loader; in later scenes it only looks at the calendar.</summary>
internal sealed class PrepareDailyLoginService : PrepareService<DailyLoginService>
{
    /// <summary>The pack of each day of the cycle. One that the sheets lack is an empty gift.</summary>
    internal List<int> RewardProductPackIDs = [];

    protected override DailyLoginService Create()
    {
        var packs = Need<GameDesignDatabase>().ProductPacks;
        var rewards = RewardProductPackIDs.ConvertAll(id => packs.GetValueOrDefault(id) ?? new ProductPackData { ID = id });

        // saves from before the daily gift hold day 0 without ever having claimed it
        return Saved is { DailyLoginLastClaimDate.Ticks: > 0 } saved
            ? new DailyLoginService(saved.DailyLoginLastClaimDate, saved.DailyLoginClaimedDay, rewards)
            : new DailyLoginService(DateTime.MinValue, DailyLoginService.NoDay, rewards);
    }

    protected override void EnterScene(DailyLoginService service) => service.Login();
}
