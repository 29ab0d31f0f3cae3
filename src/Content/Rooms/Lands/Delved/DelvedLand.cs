namespace Quendal.Content;

/// <summary>What others than the drill have made of the deep. Below its floor one sees another one, and nobody takes that for ground.</summary>
internal abstract class DelvedLand(Plan plan, DeepPalette palette, int seed) : CellLand(plan, palette, seed)
{
    protected DeepPalette Colours { get; } = palette;

    protected override Vector3 Distance => new(0.42f, 0.44f, 0.54f);

    protected override (string Deep, string Shallow) Pool => (Colours.Shadow, Colours.Water);

    protected override Vector3 PoolSide => Tone(Colours.DarkRock) * 0.7f;

    protected override bool IsOnLake => true;

    /// <summary>What lies so far below everything.</summary>
    protected void Below(float y, float glow, Func<Vector2, Vector3> paint)
    {
        const float Step = 1.6f, Slant = 20;
        Painted(at => paint(Flat(at)), () =>
        {
            for (var z = Min.Y; z < Max.Y + (Plan.Far == RoomEnd.Open ? 0 : Slant) - 0.1f; z += Step)
                for (var x = Min.X - 4.8f; x < Max.X + 4.8f; x += Step)
                    Mesh.FaceFrom(Up(new(x, z), y - 1), new(x, y, z), new(x + Step, y, z), new(x + Step, y, z + Step), new(x, y, z + Step));
        }, glow);
    }

    /// <summary>A lamp in a cage of iron.</summary>
    protected void CageLamp(Vector3 at)
    {
        Mesh.Paint(Theme.Flame.Rgb, 0, 1).At(at.X, at.Y, at.Z).Lathe(6, (0.1f, 0), (0.18f, 0.14f), (0.1f, 0.34f));
        Mesh.Paint(Paints.Iron, 0.5f).Lathe(6, (0.2f, -0.08f), (0.2f, 0), (0.1f, 0)).Lathe(6, (0.2f, 0.34f), (0, 0.5f));
        Lamp(at + Vector3.UnitY * 0.3f, Theme.Flame, 6, 2.6f);
    }
}
