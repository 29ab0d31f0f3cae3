namespace Playing;

/// <summary>The numbers of the creatures that tests and pictures summon.</summary>
internal static class Creatures
{
    public const int Thornling = 101, Rootboar = 102, SporeJar = 103, Stumpwarden = 104, Lampmoth = 105, Puffcap = 106, Lampfrog = 108, LanternStag = 109,
        Thornbell = 112;

    public const int Grit = 201, Picker = 202, Fusekeeper = 203, DoorBearer = 204, Gloomwing = 205, Glint = 206, PowderKeg = 207, Overseer = 208,
        Drillet = 209, Bonewhelp = 210;

    public const int DustPage = 301, Footman = 302, Cantor = 303, Halberd = 304, Draught = 305, Mirror = 306, CourtCarp = 307, Snuffer = 308, Taper = 309,
        Dishwarden = 310, Torchbearer = 313, Lampglass = 314;

    /// <summary>The bosses, in the order in which they are met.</summary>
    public const int Gatepost = 110, HollowKeeper = 111, Weighbridge = 211, MotherDrill = 212, Steward = 311, LastLamp = 312;

    public const int Hoarder = 1000000, Pocketer = 1000003;
}
