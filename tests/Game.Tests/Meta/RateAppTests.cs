/*
 * Checks when the player may be asked for a rating, and what follows from the answer. Finished
 * dungeons and the host's clock decide whether an offer is allowed; Offer, RemindMeLater and Rate
 * move the service on. A Store in place of the real store page counts the requests that get
 * through.
 */
using Quendal.Meta;

namespace Game.Tests.Meta;

public sealed class RateAppTests : IDisposable
{
    private readonly Account _account = new();
    private readonly Store _store = new();

    /// <summary>
    /// Runs after the field initialisers, so the account exists already; the tests fetch the rating
    /// service only later, through Rating.
    /// </summary>
    public RateAppTests() => Outside.StorePage = _store;

    private RateAppService Rating => _account.Get<RateAppService>();

    public void Dispose() => _account.Dispose();

    [Fact]
    public void The_player_is_asked_three_times_at_most()
    {
        _account.FinishDungeon(2);
        Assert.Equal((false, true), (Rating.CanOfferRateApp(false), Rating.CanOfferRateApp(true)));
        _account.FinishDungeon(3);
        Assert.True(Rating.CanOfferRateApp(false));

        // The pauses grow from 3 to 5 days. Within the first day even true is refused; after 23 +
        // 2 = 25 hours true is enough, while false needs the whole pause: 25 hours and 2 more days
        // make 73, just over 3 days.
        foreach (var days in new[] { 3, 5 })
        {
            Rating.Offer();
            Rating.RemindMeLater();
            _account.Host.Sleep(TimeSpan.FromHours(23));
            Assert.False(Rating.CanOfferRateApp(true));
            _account.Host.Sleep(TimeSpan.FromHours(2));
            Assert.Equal((false, true), (Rating.CanOfferRateApp(false), Rating.CanOfferRateApp(true)));
            _account.Host.Sleep(TimeSpan.FromDays(days - 1));
            Assert.True(Rating.CanOfferRateApp(false));
        }

        Rating.Offer();
        _account.Host.Sleep(TimeSpan.FromDays(100));
        Assert.False(Rating.CanOfferRateApp(true));
    }

    [Theory]
    [InlineData(3, 0)]
    [InlineData(4, 1)]
    public void Only_a_happy_player_is_sent_to_the_store(int stars, int asked)
    {
        List<string> told = [];
        Rating.OnRateAppOfferResult += (index, action) => told.Add($"{index} {action}");
        Rating.OnRateApp += (index, value) => told.Add($"{index} {value}");

        Rating.Offer();
        Rating.Rate(stars);

        Assert.Equal(["0 Rate", $"0 {stars}"], told);
        Assert.Equal((asked, false, stars), (_store.Asked, Rating.CanOfferRateApp(true), Rating.Stars));
    }

    private sealed class Store : IStorePage
    {
        public int Asked { get; private set; }

        public void AskForRating() => Asked++;

        public void Open() { }
    }
}
