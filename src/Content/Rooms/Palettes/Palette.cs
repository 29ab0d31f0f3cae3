namespace Quendal.Content;

/// <summary>The colours of one place. Each kind of land has its own record, which also knows the land that it paints.</summary>
internal abstract record Palette
{
    /// <summary>The theme of walls, pillars and banners, with the flames and the light of the whole place.</summary>
    public required RoomTheme Masonry { get; init; }

    /// <summary>The colour grading; null where everything is seen as it is painted.</summary>
    public ColourTable? Grade { get; init; }

    /// <summary>The colour of the light that the hero carries where it is dark.</summary>
    public Color? HeroLight { get; init; }

    /// <summary>The light of those runs that show the other face of each ground; null where it is always the same.</summary>
    public Lighting? OtherLight { get; init; }

    /// <summary>The light of the boss's arena. Each room on the way there is a step nearer to it; null where every room has the same.</summary>
    public Lighting? LastLight { get; init; }

    /// <summary>The colour that the shadows and the distance of a ground have of their own; null where they are as everywhere in its place.</summary>
    public Color? Haze { get; init; }

    /// <summary>The same for a room that begins and ends in the first colours of its place, as rests and challenges do.</summary>
    public virtual Palette BetweenOthers => this;

    /// <summary>Whose likeness announces him in the last rooms of the way.</summary>
    public Func<Figure>? Boss { get; init; }

    /// <summary>What stands about there and breaks: one for crates, and one for barrels.</summary>
    public virtual Breakable[] Breakables => Breakable.Plain;

    /// <summary>The doors that no boss waits behind.</summary>
    public virtual Figure Door => PropModels.Door;

    /// <summary>What the fires of a task burn on.</summary>
    public abstract Figure FireStand { get; }

    /// <summary>What lies far behind the rooms; null where they end in the dark.</summary>
    public virtual AssetRef<Template>? Background => null;

    /// <summary>The colour of what the wind carries; null where no wind blows.</summary>
    public virtual Color? Leaves => null;

    /// <summary>The colour of the flakes that fall; null where it does not snow.</summary>
    public Color? Snow { get; init; }

    /// <summary>
    /// What settles on creatures from elsewhere, and with which hundred the numbers of those begin who are at home; null where everybody keeps his colours.
    /// </summary>
    public (Color Colour, int Natives)? Dust { get; init; }

    /// <summary>Whether walls and pits have round outlines, as grown things do, or square ones.</summary>
    public abstract bool IsRound { get; }

    /// <summary>Whether something stands along its walls into which nobody shall lean: a railing, a balustrade, a frozen wave.</summary>
    public virtual bool HasRails => !IsRound;

    /// <summary>How creatures come out of its floor.</summary>
    public virtual Arrival Arrival => Arrival.Flames;

    /// <summary>What winds round the feet of whoever stays on one spot, where it comes out of the floor and at its tips: roots, ore, weed, ivy.</summary>
    public virtual (Color Foot, Color Tip) Tendrils => ("#b87a42", "#b4f04a");

    /// <summary>What is heard where nothing happens: wind, drips, a draught.</summary>
    public abstract SoundClip Air { get; }

    /// <summary>What kind of place it is: the same for all palettes that differ in their colours only.</summary>
    public virtual object Style => GetType();

    public abstract Land Lay(Plan plan, int seed);

    /// <summary>Cool light from the left, which reaches as far as a wide window shows.</summary>
    protected static Lighting FromTheLeft => Lighting.Dungeon with { Key = new Vector3(-0.6f, 1, -0.35f), ShadowReach = 17 };
}
