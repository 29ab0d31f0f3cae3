using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Meta;

/// <summary>When the player is asked to rate the game, and what he answered. Remote values, where there are any, take the place of the settings.</summary>
internal sealed class RateAppService(
    RateAppService.OfferState state,
    DateTime lastOffered,
    int offersCount,
    int stars,
    RateAppSettings settings,
    TimeService timeService,
    DungeonService dungeonService,
    QuendalRemoteConfig? remoteConfig)
{
    private int _offerIndex = offersCount;

    /// <summary>Passes the number of the offer and the answer.</summary>
    public event Action<int, RateResultAction>? OnRateAppOfferResult;

    /// <summary>Passes the number of the offer and the stars.</summary>
    public event Action<int, int>? OnRateApp;

    public enum OfferState { NotOffered, Offered, Done, RemindMeLater, Unknown }

    public enum RateResultAction { Rate, Reject, Later, Unknown }

    public OfferState State { get; private set; } = state;

    public DateTime LastOffered { get; private set; } = lastOffered;

    public int OffersCount { get; private set; } = offersCount;

    public int Stars { get; private set; } = stars;

    /// <summary>Whether the last run was won; not saved.</summary>
    public bool SuccessfullyFinishedDungeon { get; set; }

    private RateAppConfigData? Remote => remoteConfig?.RateApp.Value;

    /// <summary><paramref name="afterInteraction"/>: the player has just bought something, and is asked sooner.</summary>
    public bool CanOfferRateApp(bool afterInteraction)
    {
        if (State is OfferState.Done or OfferState.Unknown || OffersCount >= settings.MaxOfferCount || Remote is { Enabled: false })
            return false;
        if (State == OfferState.NotOffered)
            return afterInteraction || dungeonService.IsFinished(Remote?.FinishedDungeonID ?? settings.FinishedDungeonID, 0);

        var elapsed = timeService.GetCurrentTime() - LastOffered;
        var days = OffersCount == 1 ? Remote?.FirstRemindMeDays ?? settings.FirstRemindDays : Remote?.OthersRemindMeDays ?? settings.OtherRemindsDays;
        return elapsed > TimeSpan.FromDays(days) || (afterInteraction && elapsed > TimeSpan.FromDays(1));
    }

    public bool GoodTimeToOffer() => SuccessfullyFinishedDungeon;

    /// <summary>If false, the store shows its own dialog.</summary>
    public bool CanShowCustomDialog() => Remote?.ShowCustomDialog ?? true;

    public void Offer()
    {
        State = OfferState.Offered;
        LastOffered = timeService.GetCurrentTime();
        OffersCount++;
    }

    public void Rate(int stars)
    {
        Stars = stars;
        Answer(OfferState.Done, RateResultAction.Rate, index => OnRateApp?.Invoke(index, stars));
        if (stars >= (Remote?.MinStars ?? settings.RequiredStarsToRate))
            Outside.StorePage.AskForRating();
    }

    public void RemindMeLater() => Answer(OfferState.RemindMeLater, RateResultAction.Later);

    public void Reject() => Answer(OfferState.Done, RateResultAction.Reject);

    /// <summary>Asks for a rating without the game's own dialog.</summary>
    public void RateWithouhCustomDialog()
    {
        Answer(OfferState.Unknown, RateResultAction.Unknown);
        Outside.StorePage.AskForRating();
    }

    private void Answer(OfferState state, RateResultAction action, Action<int>? more = null)
    {
        State = state;
        SaveSystem.Save();
        OnRateAppOfferResult?.Invoke(_offerIndex, action);
        more?.Invoke(_offerIndex);
        _offerIndex++;
    }
}
