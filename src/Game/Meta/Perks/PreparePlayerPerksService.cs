/*
 * Builds the perks in design order, each with the rank the player owns, and passes them on with
 * the account's level system.
 */
using Quendal.Data;

namespace Quendal.Meta;

internal sealed class PreparePlayerPerksService : PrepareService<PlayerPerksService>
{
    protected override PlayerPerksService Create()
    {
        var perks = Need<GameDesignDatabase>().PlayerPerks.Values
            .OrderBy(data => data.Order)
            .Select(data => new Perk(data, OwnedRank(data)));
        return new PlayerPerksService([.. perks], Need<ProductService>(), Need<UserProfileService>().LevelSystem);
    }

    private int OwnedRank(PerkData perk)
    {
        // Both a missing save and a perk absent from it give -1, since 0 is already the first
        // bought rank.
        var rank = Saved?.PlayerPerkLevels.GetValueOrDefault(perk.ID, -1) ?? -1;
        return Saved is { } save && FormerRanks.AreIn(save) ? FormerRanks.Translate(perk, rank) : rank;
    }
}
