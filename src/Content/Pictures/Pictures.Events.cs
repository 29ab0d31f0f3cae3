/*
 * Composes the pictures of the season and of the challenge dungeons, in the same way as the
 * difficulties: an Island as ground, then models and coin heaps placed by x and z, all handed to
 * StillLife.Of as a lambda. The fields do not read one another, and they must stay so towards
 * other parts of this class too, because C# leaves the order of static initialisers across parts
 * undefined.
 */
namespace Quendal.Content;

/// <summary>The season and the challenge dungeons, each on its island.</summary>
internal static partial class Pictures
{
    /// <summary>
    /// The pose has to be named, since the height y comes before it in Stand and is left at 0 here.
    /// </summary>
    public static readonly Sprite Season = StillLife.Of("Season", 10, b => b.Island("#5d6f58")
        .Stand(PropModels.LampPost, -1.25f, -0.2f, 0, 0.95f)
        .Stand(PropModels.LampPost, 1.3f, 0, 180, 0.95f)
        .Stand(HeroModels.LamplighterInSoot, 0, 0.3f, -8, 1.2f, pose: "armR z-125 x-20; foreR z-30; armL z20; head z5; legL z6; legR z-6")
        .Stand(TownChest.Royal.Figure, 0.95f, 0.65f, -25, 0.7f)
        .Stand(TownChest.Iron.Figure, -0.95f, 0.65f, 25, 0.6f));

    public static readonly Sprite Vault = StillLife.Of("Pocketers' vault", 12, b => b.Island("#8a6a58")
        .Stand(PropModels.Portal, -0.55f, -0.75f, 10, 0.9f)
        .Stand(CreatureModels.Hoarder, 0.35f, 0.1f, -18, 1.25f)
        .Stand(TownChest.Gilded.Figure, -0.85f, 0.55f, 28, 0.75f)
        .Heap(PickupModels.Coin, 1.0f, 0.7f, 12, 0.5f)
        .Heap(PickupModels.Coin, -0.05f, 1.1f, 5, 0.45f));

    public static readonly Sprite BackDoor = StillLife.Of("Back door", 12, b => b.Island("#7a5c4c")
        .Stand(PropModels.Door, 0.35f, -0.55f, -14, 0.75f)
        .Stand(CreatureModels.Pocketer, -0.75f, 0.35f, 24, 1.15f)
        .Stand(PropModels.Sack, 0.95f, 0.65f, 10, 0.9f)
        .Heap(PickupModels.Coin, 0.2f, 1.0f, 6, 0.45f));

    /// <summary>
    /// The last number of the Gloomwing is its height: it hangs 0.45 above the ground, while the
    /// others stand at 0.
    /// </summary>
    public static readonly Sprite LongNight = StillLife.Of("Long night", 12, b => b.Island("#46587a")
        .Stand(PropModels.LampPost, -0.1f, -0.5f, 0, 1.15f)
        .Stand(CreatureModels.Stumpwarden, -0.7f, -0.3f, 20, 0.95f)
        .Stand(CreatureModels.Rootboar, 0.75f, 0.45f, -35, 0.85f)
        .Stand(CreatureModels.Puffcap, -0.45f, 0.9f, 15, 0.75f)
        .Stand(CreatureModels.Gloomwing, 1.0f, -0.2f, -20, 0.7f, 0.45f));

    public static readonly Sprite ProvingFloor = StillLife.Of("Proving floor", 12, b => b.Island("#7d6d86")
        .Stand(PropModels.Trainer, 0, 0, -8, 1.3f)
        .Stand(PropModels.Brazier, -1.0f, -0.3f, 0, 1.1f)
        .Stand(PropModels.Brazier, 1.0f, -0.3f, 0, 1.1f)
        .Stand(PropModels.MaterialCrate, -0.75f, 0.8f, 20, 0.8f)
        .Stand(PropModels.Urn, 0.8f, 0.8f, -15, 0.95f));
}
