/*
 * Draws a floor of polished plates, an edge of standing mirrors, posts, free mirrors, broken
 * shards hanging round about and a mirrored porch. The overrides add their shapes to the shared
 * Mesh: Paint sets the colour and At the place, and the shapes that follow use both. Glass builds
 * the round-headed mirror for Edge and Stand in local coordinates, so the caller's placement
 * decides where it ends up. The pattern in Tile comes from Hash and Drift of the cell's position,
 * so it does not depend on the order in which cells are drawn.
 */
namespace Quendal.Content;

/// <summary>A hall of mirrors. The lamps looked for themselves here, before they followed the call.</summary>
internal sealed class MirrorLand(Plan plan, LampPalette palette, int seed) : LampLand(plan, palette, seed)
{
    /// <summary>Polished plates: each shows a strip of the sky, and some a star.</summary>
    protected override void Tile(Vector2 at, bool isWhole)
    {
        const float Seam = 0.03f;
        // Only the column counts, so dark and light run in stripes along z, and isWhole swaps
        // them. The test is against 0 because a negative odd column leaves -1 and not 1: column -3
        // gives -1 and is light when isWhole.
        var isDark = ((int)MathF.Round(at.X / Plan.Cell) + (isWhole ? 0 : 1)) % 2 == 0;
        var tone = Mix(Colours.TileDark, Colours.TileLight, isDark ? 0.1f : 0.8f) * (0.95f + 0.1f * Drift(at, 1.6f));
        Level(Tone(Colours.Joint), at, Half);
        // The plate is 0.03 smaller on each side, so 0.06 of joint shows between two cells. Layers
        // go up in steps of 0.004 (plate, streaks, star), as faces at one height would flicker.
        Level(tone, at, Half - Seam, 0.004f);
        var (place, width, sky) = (0.5f * Hash(at.X, at.Y), 0.16f + 0.12f * Drift(at, 0.9f), Vector3.Lerp(tone, Tone(Colours.Glass), 0.16f));
        Streak(place, width);
        // This thin streak begins at place + width + 0.07, so a gap of 0.07 stays between it and
        // the broad one before either is clipped.
        Streak(place + width + 0.12f, 0.05f);
        // With the arguments swapped, the star's chance does not follow the streak's place. Two
        // thin diamonds, 0.26 long and 0.05 wide, cross at right angles.
        if (Hash(at.Y, at.X) > 0.62f)
            for (var ray = 0; ray < 2; ray++)
                Patch(Tone(Colours.Wax) * 0.8f, Up(at + Towards(ray * 90) * 0.13f, 0.012f), Up(at + Towards(ray * 90 + 90) * 0.025f, 0.012f),
                    Up(at - Towards(ray * 90) * 0.13f, 0.012f), Up(at - Towards(ray * 90 + 90) * 0.025f, 0.012f));

        void Streak(float x, float half)
        {
            const float Lean = 0.35f, Far = Half - Seam;
            // The near end is shifted left by Lean and the far end right by it, so the limits are
            // drawn in by Lean to keep the slanted corners on the plate. A streak that falls
            // wholly outside ends with left >= right and is not drawn.
            var (left, right) = (Math.Max(x - half, -Far + Lean), Math.Min(x + half, Far - Lean));
            if (left < right)
                Patch(sky, Up(at + new Vector2(left - Lean, -Far), 0.008f), Up(at + new Vector2(right - Lean, -Far), 0.008f),
                    Up(at + new Vector2(right + Lean, Far), 0.008f), Up(at + new Vector2(left + Lean, Far), 0.008f));
        }
    }

    /// <summary>Looking glasses stand side by side, with round heads.</summary>
    protected override void Edge(bool isRailed, float height, float lift)
    {
        Mesh.Paint(Tone(Theme.Wall) * Between(0.9f, 1.05f));
        Bar(0, 0.4f, lift - 0.36f, 0.7f, 0.04f);
        Mesh.Paint(Tone(Colours.Gold) * 1.1f, 0.8f, 0.15f);
        Bar(0.2f, 0.42f, lift - 0.02f, 0.12f);
        // Without a rail the list is empty, and neither mirrors nor the splinters under them are
        // drawn.
        foreach (var x in isRailed ? (float[])[-Half / 2, Half / 2] : [])
        {
            Glass(x, height * 1.12f, 0.32f);
            // Turned by 180 degrees, the cone points down. It starts between -1 and -1.3 and its
            // tip ends between -1.8 and -3.2.
            Mesh.Paint(Tone(Colours.Glass) * 0.4f, 0.5f, 0.25f).At(x, -1 - Between(0, 0.3f), 0.2f, 180).Lathe(4, (0.22f, 0), (0, Between(0.8f, 1.9f)));
        }
    }

    protected override void Post(Vector2 at, float height, bool isLit)
    {
        // The profile is measured from -0.2, so the foot is sunk and the tip stands at height +
        // 0.3, which is 0.2 below the lamp.
        Mesh.Paint(Tone(Colours.Gold), 0.8f).At(at.X, -0.2f, at.Y).Lathe(6, (0.2f, 0), (0.13f, 0.3f), (0.11f, height), (0.2f, height + 0.14f),
            (0, height + 0.5f));
        if (isLit)
            Lamp(Up(at, height + 0.5f), Theme.Flame, 6, 2.4f);
    }

    /// <summary>A tall mirror on a foot, seen from both sides.</summary>
    protected override void Stand(Vector2 at, int number)
    {
        Mesh.Paint(Tone(Colours.Gold) * 0.8f, 0.7f).At(at.X, 0, at.Y).Lathe(8, (0.6f, 0), (0.56f, 0.1f), (0.2f, 0.2f));
        // Turns go 156, 180, 204 and round again as number rises, so neighbours do not face alike.
        // Glass draws through Mesh and ignores the argument, and so relies on the group's
        // placement holding for Mesh itself.
        Mesh.Group(at.X, 0.12f, at.Y, -10, 180 + 24 * (number % 3 - 1), 0, 1, _ => Glass(0, 1.2f, 0.5f));
        Glow(Up(at, 1), 2.8f, Colours.Glass, 1.4f);
    }

    /// <summary>Whatever was broken here still hangs where it broke.</summary>
    protected override void SetAfloat()
    {
        foreach (var at in Around(2.9f))
        {
            var (size, y) = (Between(0.6f, 1.5f), Math.Min(Between(-5.5f, 1), Headroom(at, 0.8f) - 2));
            // Dropping the fraction of a draw up to 2.9 gives 0, 1 or 2, hence three to five
            // corners. Odd corners are pulled in to 0.62, which makes the outline jagged.
            var (first, sides) = (Mesh.Count, 3 + (int)Between(0, 2.9f));
            Mesh.Paint(Tone(Colours.Glass), 0.6f, 0.55f).At(at.X, y, at.Y, Between(-55, -15), Between(-50, 50), Between(0, 360)).Slab(0.1f, 0.05f,
                [.. Enumerable.Range(0, sides).Select(i => Towards(i * 360f / sides + 20) * size * (i % 2 == 0 ? 1 : 0.62f))
                    .Select(corner => (corner.X, corner.Y))]);
            var middle = at.X + at.Y;
            // Slanting bands repeat every 0.91 of x + z, counted from the shard's own middle: an
            // offset of 0 gives the dark 0.55, one of 0.6 the bright 1.2. Adding 9 keeps the left
            // side of % positive, for a corner is at most 1.5 away.
            Mesh.Recolour((place, colour) => colour * (((place.X + place.Z - middle) * 1.1f + 9) % 1 > 0.55f ? 1.2f : 0.55f), first);
        }
    }

    private void Glass(float x, float height, float half)
    {
        (float X, float Y)[] head = [(-1, 0), (1, 0), (1, 0.66f), (0.72f, 0.88f), (0, 1), (-0.72f, 0.88f), (-1, 0.66f)];
        Mesh.Paint(Tone(Colours.Gold), 0.8f).At(x, 0, 0.24f).Slab(0.14f, 0.03f, [.. head.Select(corner => (corner.X * half, corner.Y * height))]);
        // The panes lie 0.08 before and behind the frame's z of 0.24, each turned away from it.
        // They take 0.85 of the width and run from 0.07 to 0.93 of the height, which leaves a gold
        // border.
        foreach (var (z, share) in ((float, float)[])[(0.16f, 0.85f), (0.32f, 0.85f)])
        {
            Vector3[] pane = [.. head.Select(corner => new Vector3(corner.X * half * share, height * (0.07f + 0.86f * corner.Y), 0))];
            Mesh.Paint(Tone(Colours.Glass) * Between(0.7f, 0.95f), 0.6f, 0.5f).At(x, 0, z).FaceFrom(Vector3.UnitZ * (z < 0.24f ? 1 : -1), pane);
        }
    }

    /// <summary>Looking glasses on both sides: nobody leaves without having seen himself.</summary>
    protected override void Porch()
    {
        Steps(Mix(Colours.TileDark, Colours.TileLight, 1) * 1.1f, Tone(Colours.Gold) * 0.8f);
        foreach (var side in (int[])[-1, 1])
            Mesh.Group(side * 1.78f, 0, 0.26f, 0, -side * 16, 0, 1, glass =>
            {
                // The drum laid on its side makes the round head: its radius of 0.4 is half the
                // box's width, and its length of 0.12 is the box's depth.
                glass.Paint(Tone(Colours.Gold), 0.8f).At(0, 1.4f).Box(0.8f, 2.8f, 0.12f, 0.04f).At(0, 2.8f, 0, 90).Lathe(10, (0.4f, -0.06f), (0.4f, 0.06f));
                glass.Paint(Tone(Colours.Glass) * 0.6f, 0.6f, 0.3f).At(0, 1.45f, 0.07f).Box(0.62f, 2.5f, 0.02f, 0);
                glass.Paint(Colours.Wax, 0, 0.5f).At(0.06f, 1.7f, 0.09f, 0, 0, -24).Box(0.08f, 1.3f, 0.01f, 0);
            });
        Mesh.Paint(Tone(Colours.Gold), 0.8f).At(0, 3.2f, 0.2f).Box(3.2f, 0.16f, 0.3f, 0.05f).At(0, 3.36f, 0.2f).Lathe(6, (0.2f, 0), (0.3f, 0.2f), (0, 0.6f));
    }
}
