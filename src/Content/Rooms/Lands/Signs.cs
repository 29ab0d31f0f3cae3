namespace Quendal.Content;

/// <summary>What the letters of a <see cref="Plan"/> mean. All but the first two are floor.</summary>
internal static class Signs
{
    /// <summary>Stops feet and shots.</summary>
    public const char Wall = '#';

    /// <summary>Water or chasm: stops only feet.</summary>
    public const char Pit = '~';

    public const char Floor = '.', Bridge = '=';

    /// <summary>
    /// At a side of a ground, twice above each other: the gate through which the hero comes in. The near end of such a ground is closed.
    /// </summary>
    public const char Gate = 'I';

    /// <summary>
    /// Where the hero begins in a ground that has its own near edge, with no other piece before it: two rows from there to both sides are its first corners.
    /// </summary>
    public const char Entrance = 'h';

    /// <summary>A boulder, a column or a cart; two beside each other are a log or a table. Charged shots fly over the low ones.</summary>
    public const char Cover = 'o';

    /// <summary>
    /// A laid table, or a fallen tree in the wood, two cells long or more: it stops feet, but trays and all other shots fly over it.
    /// </summary>
    public const char Table = 'T';

    /// <summary>Where creatures appear; the first stands for three places.</summary>
    public const char Melee = 'm', Ranged = 'r', Boss = 'B';

    /// <summary>Where a place's guard stands, if he comes.</summary>
    public const char Guard = 'g';

    /// <summary>Where a chest or a vein may be placed.</summary>
    public const char Chest = 'C', Vein = 'V';

    public const char Crate = 'x', TutorialCrate = 'X', MaterialCrate = 'q', PowderKeg = 'P';

    /// <summary>Goes off at any blow: a task has no time for charged ones.</summary>
    public const char TouchyKeg = 'p';

    /// <summary>A lamp post; the dead lamp of an arena; the ornament on which a bonus stands, and the larger one of an arena.</summary>
    public const char Lamp = 'L', GreatLamp = 'A', Shrine = 'S', Ornament = 'O';

    /// <summary>A fire that tells how far a task is.</summary>
    public const char Fire = 'F';

    /// <summary>Traps that strike where they lie. In a plan for several places one stands for all: see <see cref="Plan.WithTraps"/>.</summary>
    public const char Spikes = '^', Thorns = '*', LooseRoof = '&', SteamVent = '!', Blade = '@';

    /// <summary>All traps that strike where they lie.</summary>
    public static readonly char[] Spots = [Spikes, Thorns, LooseRoof, SteamVent, Blade];

    /// <summary>Traps that strike along their row, away from the wall at which they stand.</summary>
    public const char Trunk = '%', Cart = '$', SteamPipe = '|', SpikeRow = '+', Darts = '>';

    /// <summary>Whether a plan for several places means any trap that strikes where it lies.</summary>
    public static bool IsSpot(char sign) => sign is Spikes or SteamVent or Blade;

    /// <summary>The same for one that strikes along its row.</summary>
    public static bool IsRow(char sign) => sign is Darts or Trunk;

    /// <summary>A pipe that sweeps the floor around it with steam, and wind that blows from there over the nearest edge.</summary>
    public const char Sweeper = 'Q', Gust = 'U';

    /// <summary>Crosses the room along its row and back for as long as the fight lasts.</summary>
    public const char Mill = 'W';

    /// <summary>Crosses the room along its row from water to water, once the boss is wounded.</summary>
    public const char Carp = 'K';

    /// <summary>An ornament that turns a cart to the hero, once the boss is wounded.</summary>
    public const char Turntable = 'D';

    /// <summary>Where the crown of a throne rolls along its row, and an ornament that spheres circle: both once the boss is wounded.</summary>
    public const char Crown = 'R', Orrery = 'J';

    /// <summary>Strikes nobody who does not step on it.</summary>
    public const char Spring = 'Y';

    /// <summary>Falls on whoever walks below it, and only once.</summary>
    public const char HangingLamp = 'H';

    public const char Tar = '_';

    /// <summary>Stings whoever steps into it, and then leaves him alone.</summary>
    public const char Nettles = 'N';

    /// <summary>Burns whoever stays on it, and quickens whoever runs over it.</summary>
    public const char Coals = 'E';

    /// <summary>A tile of a timed grid, and the line behind the grids that is to be reached.</summary>
    public const char GridTile = 'G', Goal = 'Z';
}
