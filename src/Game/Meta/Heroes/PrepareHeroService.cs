/*
 * Builds the hero service from the design database and the save.
 */
using Quendal.Data;

namespace Quendal.Meta;

internal sealed class PrepareHeroService : PrepareService<HeroService>
{
    /// <summary>The hero that a new player begins with.</summary>
    internal required int _defaultHeroID;

    /// <summary>
    /// Without a saved choice the default hero is selected, and the skins start empty.
    /// </summary>
    protected override HeroService Create() => new(
        Need<GameDesignDatabase>().Heroes,
        Saved?.SelectedHeroID ?? _defaultHeroID,
        Saved?.SelectedSkins ?? [],
        Need<ProductService>(),
        Need<UserProfileService>());
}
