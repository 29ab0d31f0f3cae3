/*
 * Draws many offers from the altar and the trainer and checks which cards may be among them. Each
 * test begins an outing first, since the services and the player's bonuses are asked for within
 * it. Draws that take a seed use fixed ones and are checked card by card; where no seed is passed
 * and repeats are merely rare, the tests allow a small number of them. ChangesAttacks is the
 * shared yardstick for a card that alters shots or blows.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Sheets;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>Whatever chance deals, each choice of power-ups holds one after which shots or blows do something new.</summary>
public sealed class OfferTests : RealOuting
{
    private const int LongNight = 1001, Times = 40;

    /// <summary>The hero always takes a common one, until he has nearly all of them.</summary>
    [Theory]
    [InlineData(2, 4)]
    [InlineData(6, 5)]
    [InlineData(LongNight, HeroTemplate.RunLevels)]
    public void Every_altar_and_every_trainer_offers_one(int dungeon, int offers)
    {
        Begin(new Outing(dungeon));
        for (var run = 0; run < Times; run++)
        {
            List<PowerUpID> owned = [];
            for (var i = 0; i < offers; i++)
            {
                // The seeds do not overlap between runs while a run has at most 100 offers: the
                // third offer of run 3 has seed 302.
                var offer = Get<AttributeAltarService>().GetPowerUpsOffer(owned, seed: run * 100 + i);
                Assert.Equal(3, offer.Count);
                Assert.Contains(offer, ChangesAttacks);
                var taken = offer.MinBy(card => Get<GameDesignDatabase>().AltarPowerUps[card.ID].Rarity);
                // A card may come back at another level. The old entry goes first, so owned holds
                // each ID once, at the level taken last.
                owned.RemoveAll(card => card.ID == taken.ID);
                owned.Add(taken);
            }

            Assert.All(Get<TrainerModule>().GetPowerupIDs(), lesson => Assert.True(ChangesAttacks(lesson)));
        }
    }

    [Fact]
    public void In_the_long_night_nobody_drops_skulls_and_no_card_promises_more_of_them()
    {
        Begin(new Outing(LongNight));
        var offers = Enumerable.Range(0, 100).SelectMany(seed => Get<AttributeAltarService>().GetPowerUpsOffer([], seed));
        Assert.DoesNotContain(offers, card => Get<GameDesignDatabase>().AltarPowerUps[card.ID].Levels[card.Level].BonusType == BonusType.SkullDropValue);
    }

    [Fact]
    public void A_new_offer_seldom_shows_a_card_that_was_just_refused()
    {
        Begin(new Outing(LongNight));
        var (altar, powerUps) = (Get<AttributeAltarService>(), Get<PowerUpModule>());
        var (seen, repeated) = (altar.DrawOffer(powerUps), 0);
        for (var i = 0; i < Times; i++)
        {
            var offer = altar.DrawOthers(powerUps, seen);
            // Only the offer just before counts as refused, because seen is replaced in each
            // round. A card may return after a pause without being counted.
            repeated += offer.Count(card => seen.Exists(old => old.ID == card.ID));
            seen = offer;
        }

        Assert.InRange(repeated, 0, 2);
    }

    [Theory]
    [InlineData(BonusType.Whirldwind, BonusType.GraplingHookCharge)]
    [InlineData(BonusType.GraplingHookCharge, BonusType.Whirldwind)]
    public void Who_spins_is_offered_nothing_for_charged_shots_and_the_other_way_round(BonusType owned, BonusType useless)
    {
        Begin(new Outing(LongNight));
        // This shows that the bonus can be dealt at all; without it the check after AddMod would
        // also pass for a bonus that never turns up. The list of owned cards is empty both times,
        // so the change comes from the player's bonuses alone.
        Assert.True(IsOffered());
        Get<BonusesModule>(DIConstants.Player).AddMod("Owned", owned, 1);
        Assert.False(IsOffered());

        bool IsOffered() => Enumerable.Range(0, 300).SelectMany(seed => Get<AttributeAltarService>().GetPowerUpsOffer([], seed))
            .Any(card => Get<GameDesignDatabase>().AltarPowerUps[card.ID].Levels[card.Level].BonusType == useless);
    }

    [Theory]
    [InlineData(2, 0)]
    [InlineData(3, 0)]
    [InlineData(4, 0)]
    [InlineData(5, 1)]
    [InlineData(6, 0)]
    public void Behind_the_first_fight_waits_a_lesson_that_changes_the_next_ones(int dungeon, int room)
    {
        Begin(new Outing(dungeon) { Piece = "Trainer" });
        Assert.Equal(room, Get<MapDataModule>().CurrentRoomIndex);
        ClearRoom();
        Hero.Object.Position = World.First<OpenWindowRegion>()!.Object.Position - Vector3.UnitZ * 1.5f;
        Host.Until(() => Focused is Windows.Trainer);
        Assert.True(ChangesAttacks(Screen<TrainerController>().Powerups.Value.Single()));
    }

    /// <summary>
    /// The bonus is read at the card's own level, so two levels of one card are judged separately.
    /// </summary>
    private static bool ChangesAttacks(PowerUpID card) =>
        PowerUpRules.ChangeAttacks.Contains(Get<GameDesignDatabase>().AltarPowerUps[card.ID].Levels[card.Level].BonusType);

    [Fact]
    public void The_trainer_seldom_offers_the_lesson_of_the_last_time_again()
    {
        Begin(new Outing(2));
        var lessons = Enumerable.Range(0, 80).Select(_ => Get<TrainerModule>().GetPowerupIDs()[0].ID).ToList();
        // Zip with the list shifted by one gives 79 pairs of neighbours, of which at most one may
        // be equal. The count of different lessons below rules out a trainer who merely takes
        // turns between a few.
        Assert.InRange(lessons.Zip(lessons.Skip(1)).Count(pair => pair.First == pair.Second), 0, 1);
        Assert.True(lessons.Distinct().Count() > 6);
    }

    [Fact]
    public void The_trainer_never_offers_what_was_refused_at_the_altar()
    {
        Begin(new Outing(2));
        var altar = Screen<AltarController>(Windows.AttributeAltar);
        for (var i = 0; i < Times; i++)
        {
            // The cards must be on the altar's screen before the lesson is drawn, as it is
            // compared with what is shown there.
            altar.SetPowerups(Get<PowerUpGenerator>().DrawRandom(2, 0, 3, PowerUpRarity.Common, []));
            Assert.DoesNotContain(Get<TrainerModule>().GetPowerupIDs().Single(), altar.Powerups.Value);
        }
    }
}
