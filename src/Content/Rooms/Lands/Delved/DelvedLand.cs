/*
 * Gives its subclasses what they have in common: the palette, the colours of pools, the mains, a
 * glowing sheet deep under the floor and a caged lamp. Dress runs the base class first and lays
 * the mains afterwards; the subclasses call it before they add their own sheet with Below.
 */
namespace Quendal.Content;

/// <summary>What others than the drill have made of the deep. Below its floor one sees another one, and nobody takes that for ground.</summary>
internal abstract class DelvedLand(Plan plan, DeepPalette palette, int seed) : CellLand(plan, palette, seed)
{
    protected DeepPalette Colours { get; } = palette;

    protected override Vector3 Distance => new(0.42f, 0.44f, 0.54f);

    protected override (string Deep, string Shallow) Pool => (Colours.Shadow, Colours.Water);

    protected override Vector3 PoolSide => Tone(Colours.DarkRock) * 0.7f;

    protected override bool IsOnLake => true;

    protected override void Dress()
    {
        base.Dress();
        LayMains();
    }

    protected virtual void LayMains() => Mains(Colours.Stream, Colours.Iron, 0.95f, Plan.IsFloor);

    /// <summary>What lies so far below everything.</summary>
    protected void Below(float y, float glow, Func<Vector2, Vector3> paint)
    {
        const float Step = 2, Slant = 20, Aside = 4.8f;
        Vector2 from = new(Min.X - Aside, Min.Y), to = new(Max.X + Aside, Max.Y + (Plan.Far == RoomEnd.Open ? 0 : Slant));
        // The division is cut to whole tiles, and the next line stretches them to fill the span:
        // 25 across gives 12 columns of about 2.08. A depth under 2 gives no rows, and nothing is
        // drawn.
        var (columns, rows) = ((int)((to.X - from.X) / Step), (int)((to.Y - from.Y) / Step));
        var (width, depth) = ((to.X - from.X) / columns, (to.Y - from.Y) / rows);
        Painted(at => paint(Flat(at)), () =>
        {
            for (var row = 0; row < rows; row++)
            {
                for (var column = 0; column < columns; column++)
                {
                    var (x, z) = (from.X + column * width, from.Y + row * depth);
                    // The first point lies one below the sheet and marks its back, so the tiles
                    // face upwards.
                    Mesh.FaceFrom(Up(new(x, z), y - 1), new(x, y, z), new(x + width, y, z), new(x + width, y, z + depth), new(x, y, z + depth));
                }
            }
        }, glow);
    }

    /// <summary>A lamp in a cage of iron.</summary>
    protected void CageLamp(Vector3 at)
    {
        Mesh.Paint(Theme.Flame.Rgb, 0, 1).At(at.X, at.Y, at.Z).Lathe(6, (0.1f, 0), (0.18f, 0.14f), (0.1f, 0.34f));
        // No new place is set, so the cage keeps that of the flame. Its foot reaches 0.08 below
        // the given point.
        Mesh.Paint(Paints.Iron, 0.5f).Lathe(6, (0.2f, -0.08f), (0.2f, 0), (0.1f, 0)).Lathe(6, (0.2f, 0.34f), (0, 0.5f));
        Lamp(at + Vector3.UnitY * 0.3f, Theme.Flame, 6, 2.6f);
    }
}
