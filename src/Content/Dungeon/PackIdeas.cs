namespace Quendal.Content;

/// <summary>
/// What the packs of the campaign are about. In each place a number stands for the same idea, told with creatures of its own: see
/// <see cref="CampaignPlaces.PackID"/>.
/// </summary>
internal static class PackIdeas
{
    /// <summary>Rooms begin with these. They are soft, and of one or two kinds.</summary>
    public const int
        Rush = 1, // small ones from both sides
        Shooters = 2, // behind strikers
        Hunt = 3, // by strong ones
        Lure = 4,
        Ambush = 9, // from behind, after a lure
        Elusive = 5, // hard to get hold of
        Volleys = 12, // nothing but shots from afar
        TwoKinds = 13, // from all sides
        Companions = 15; // a kind that others only come with

    /// <summary>
    /// Only the second half of a dungeon has these, but for the new ones, who also end the last rooms of the first half. Nobody has met them before.
    /// </summary>
    public const int
        Master = 6, // and his servants
        Wall = 7, // with shooters behind it
        NewOnes = 8,
        NewWithFire = 10, // new ones beside shooters
        Drive = 14; // a master behind strong ones

    /// <summary>The last waves of the first half join what came alone before: strong ones among those who deny the floor, or fire over a crowd.</summary>
    public const int StrongOnes = 20, FireOverCrowd = 22;

    /// <summary>Half way: a few small ones, with whom no other room begins, and a pair of masters who have to be parted.</summary>
    public const int SmallOnes = 17, TwoMasters = 18;

    /// <summary>Before the boss: everybody at once, and those who serve him.</summary>
    public const int Everybody = 16, Household = 24;
}
