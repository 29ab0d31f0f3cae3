/*
 * Builds terraces of mushroom beds around a floor of straw and earth. Nearly all the growth goes
 * through Mushroom, which the overrides of HewnLand call with different sizes, caps and glow: for
 * lamps, beds, landmarks and benches. Country sets the height of a terrace from its distance to
 * the floor and hands the planting to Bed, which leaves out the mushrooms where room is short.
 * Mushroom draws on Mesh itself, so it has to be called with coordinates of the land and not from
 * inside a group.
 */
namespace Quendal.Content;

/// <summary>
/// Terraces where the miners grow pale mushrooms in beds, and tanks of water for these. What they eat by day gives them light at night.
/// </summary>
internal sealed class BedLand(Plan plan, MinePalette palette, int seed) : HewnLand(plan, palette, seed)
{
    private const string Stem = "#d8ccb8", Soil = "#2c2228", Plank = "#7c5c44", Straw = "#b89c68";

    /// <summary>Dull, or a bed of them would look like loot.</summary>
    private const string YoungCap = "#6c6058";

    /// <summary>
    /// The height of one terrace; Country places beds at whole multiples of it unless the room
    /// above is too low.
    /// </summary>
    private const float Step = 0.55f;

    protected override Vector3 Distance => new(0.5f, 0.54f, 0.64f);

    /// <summary>Trodden straw on earth.</summary>
    protected override void Tile(Vector2 at)
    {
        Painted(point => Mix(Colours.FloorDark, Colours.FloorLight, Drift(point, 1.4f)), at);
        for (var stalk = 0; stalk < 5; stalk++)
        {
            // Here along is half the stalk. Across is the same vector turned by a right angle and
            // cut to 0.13 of it, so a stalk 0.4 long is about 0.05 wide.
            var (middle, along) = (at + new Vector2(Between(-0.6f, 0.6f), Between(-0.6f, 0.6f)), Towards(Between(0, 180)) * Between(0.12f, 0.26f));
            var across = new Vector2(-along.Y, along.X) * 0.13f;
            // The corners go round the outline in order; swapping two would cross the shape over
            // itself.
            Patch(Mix(Colours.FloorLight, Straw, Between(0.1f, 0.4f)), Up(middle - along - across, 0.005f), Up(middle + along - across, 0.005f),
                Up(middle + along + across, 0.005f), Up(middle - along + across, 0.005f));
        }
    }

    /// <summary>A plank on edge; where shots end, a wall of piled stones.</summary>
    protected override void Edge(bool isRailed, float height, float lift)
    {
        if (!isRailed)
        {
            Bank(Tone(Plank) * 0.5f);
            Mesh.Paint(Tone(Plank) * Between(0.95f, 1.15f)).At(0, 0.02f + lift, 0.08f).Box(Plan.Cell, 0.3f, 0.14f, 0, bottom: false);
            return;
        }

        // Stones 0.56 wide stand 0.54 apart, so they overlap a little. Their tops vary from 0.8 to
        // 0.95 of height and never pass it, while the feet go below zero.
        for (var stone = 0; stone < 3; stone++)
            Mesh.Paint(Mix(Colours.DarkRock, Colours.Rock, Between(0.4f, 1))).At((stone - 1) * 0.54f, height * 0.35f, 0.32f, Between(-4, 4), Between(-8, 8))
                .Box(0.56f, height * Between(0.9f, 1.2f), 0.5f, 0.07f, 0.9f, 0.8f, bottom: false);
    }

    /// <summary>
    /// Only a lit post is drawn: a glowing mushroom 0.5 taller than the post, with the lamp just
    /// under its top.
    /// </summary>
    protected override void Post(Vector2 at, float height, bool isLit)
    {
        if (!isLit)
            return;
        Mushroom(at, 0, height + 0.5f, 0.42f, Colours.Ore, 0.8f);
        Lamp(Up(at, height + 0.4f), Colours.Ore, 6, 2);
    }

    protected override void Country(Vector2 at, float room)
    {
        var far = ToFloor[at];
        // With far at 2, far / 1.7 rounds up to 2 steps: 1.1 behind the floor, -1.1 before it.
        // Behind, the level stays 0.5 under the available room, but that limit never falls below
        // 0.1.
        var level = ToFloor.Slope(at).Y > -0.5f ? Math.Min(Math.Max(room - 0.5f, 0.1f), Step * MathF.Ceiling(far / 1.7f)) : -Step * MathF.Ceiling(far / 1.7f);
        // The box is 3 high around its middle, so its top comes out at level and its sides cover
        // the drop to lower terraces.
        Mesh.Paint(Tone(Plank) * Between(0.6f, 0.8f)).At(at.X, level - 1.5f, at.Y).Box(Plan.Cell, 3, Plan.Cell, 0, bottom: false);
        // A room of 0 is passed on as 0, because subtracting the level would make it negative.
        // Beds nearer than 3 to the floor get two mushrooms; farther out it is one or none.
        Bed(at, level + 0.02f, room == 0 ? 0 : Math.Min(room - level, 0.9f), far < 3 ? 2 : Chance(0.4f) ? 1 : 0);
        if (room - level > 1.5f && Chance(0.12f))
        {
            // The check above leaves more than 1.5, so the height is at least 1.4 and the cap
            // still ends within the room.
            var height = Math.Min(room - level, Between(1.4f, 3.6f));
            Mushroom(at, level, height, height * Between(0.38f, 0.5f), Chance(0.4f) ? Colours.Ore : Stem, 0.25f);
            Glow(Up(at - Vector2.UnitY * 0.5f, level + height * 0.5f), 3.4f, Colours.Ore, 1.4f);
        }
    }

    private void Bed(Vector2 at, float y, float room, int count)
    {
        Level(Mix(Soil, Colours.Shadow, Between(0, 0.5f)), at, Half, y);
        // Below 0.3 of room the loop starts at its own end, and the bed stays bare. A count of 0
        // ends it just as early, before anything is divided by it.
        for (var i = room < 0.3f ? count : 0; i < count; i++)
        {
            var height = Math.Min(room, Between(0.28f, 0.55f));
            // The bed is shared out evenly along its depth: two stand at -0.35 and 0.35, a single
            // one at 0. Only the sideways place is left to chance.
            Mushroom(at + new Vector2(Between(-0.6f, 0.6f), (i + 0.5f) * 1.4f / count - 0.7f), y, height, height * Between(0.5f, 0.75f), YoungCap, 0);
        }
    }

    /// <summary>
    /// The caller gives the full height and the widest radius; the rest is in proportion. For a
    /// height of 1 the stem ends at 0.7 and the cap begins at 0.58, so no gap opens between them.
    /// </summary>
    private void Mushroom(Vector2 at, float y, float height, float radius, string cap, float glow)
    {
        var sides = radius > 0.45f ? 9 : 6;
        Mesh.Paint(Tone(Stem) * 0.75f).At(at.X, y, at.Y, Between(-5, 5), Between(0, 60), Between(-5, 5))
            .Lathe(5, (radius * 0.32f, 0), (radius * 0.22f, height * 0.7f));
        // Sets no place, so that the cap inherits the foot, turn and lean of the stem.
        Mesh.Paint(Tone(cap) * Between(0.8f, 1), 0.1f, glow)
            .Lathe(sides, (radius * 0.7f, height * 0.58f), (radius, height * 0.66f), (radius * 0.72f, height * 0.88f), (0, height));
    }

    /// <summary>One that nobody has had the heart to cut.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        Mushroom(at, 0, 1.6f, 0.72f, Stem, 0.15f);
        Mushroom(at + new Vector2(0.45f, -0.3f), 0, 0.7f, 0.3f, Colours.Ore, 0.4f);
        // A thicker foot around the large one: Mushroom would give it a stem of only 0.32 * 0.72,
        // about 0.23, where this starts at 0.42.
        Mesh.Paint(Tone(Stem) * 0.8f).At(at.X, 0, at.Y).Lathe(7, (0.42f, 0), (0.3f, 0.6f), (0.26f, 1));
    }

    /// <summary>A trough for the young ones.</summary>
    protected override void Bench(Footprint bar)
    {
        Mesh.Group(bar.Middle.X, 0, bar.Middle.Y, 0, bar.Yaw, 0, 1, trough =>
        {
            trough.Paint(Tone(Plank)).At(0, 0.26f).Box(1.05f, 0.54f, bar.Length + 1, 0.04f, bottom: false);
            trough.Paint(Tone(Soil)).At(0, 0.54f).Box(0.85f, 0.02f, bar.Length + 0.8f, 0, bottom: false);
        });
        // Drawn after the group has ended, in coordinates of the land between the two ends of the
        // bar. They start at 0.5, a little below the top of the soil at 0.55, and so look rooted.
        for (var share = 0f; share <= 1; share += 0.2f)
            Mushroom(Vector2.Lerp(bar.From, bar.To, share) + new Vector2(Between(-0.15f, 0.15f), Between(-0.15f, 0.15f)), 0.5f, 0.4f, 0.26f, Stem, 0.2f);
    }

    /// <summary>Two caps have grown so tall that one walks under them.</summary>
    protected override void Porch()
    {
        Boards(Tone(Colours.FloorLight));
        foreach (var (x, height, radius) in ((float, float, float)[])[(-1.75f, 3.1f, 1.15f), (1.8f, 2.8f, 0.95f)])
        {
            Mesh.Paint("#a8a090").At(x, 0, 0.1f, 0, 0, -x * 3).Lathe(9, (0.3f, 0), (0.2f, height * 0.6f), (0.24f, height));
            // The cap has a place of its own, drawn in towards the middle by 0.94, and does not
            // follow the stem's lean.
            Mesh.Paint(Tone(Colours.Ore) * 0.75f, 0.2f, 0.25f).At(x * 0.94f, height, 0.05f, 8)
                .Lathe(11, (radius, 0), (radius * 0.94f, 0.3f), (radius * 0.5f, 0.62f), (0, 0.74f));
            // Steps of 1.1 radians take six spots almost once round. At 0.62 of the radius the
            // cap's outline is about 0.53 above its rim, so the flat balls at 0.52 sit half sunk
            // in it.
            for (var spot = 0; spot < 6; spot++)
                Mesh.Paint("#b8b4a4").At(x * 0.94f + MathF.Sin(spot * 1.1f) * radius * 0.62f, height + 0.52f, 0.05f + MathF.Cos(spot * 1.1f) * radius * 0.62f)
                    .Ball(0.14f, 0.07f, 0.14f, 6, 3);
        }
    }
}
