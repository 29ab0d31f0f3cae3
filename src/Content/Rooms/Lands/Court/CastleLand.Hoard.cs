/*
 * Fills a hall of gold with heaps of coins where other halls have things afloat. Heaps scatters
 * the places, limits each height and calls Heap, which builds the cone, strews coins on it and now
 * and then sets a gem or a cup on top. Shimmer comes last, over places scattered anew.
 */
namespace Quendal.Content;

internal partial class CastleLand
{
    private const string OldGold = "#c88a28", BrightGold = "#f0bc48";

    /// <summary>Low at the edge of the floor, so that shots fly over them, and higher towards the walls.</summary>
    private void Heaps()
    {
        foreach (var at in Scatter(1.45f, at => IsWater(at, 0.7f) && Inland(at.Y, 0.6f) > 0.5f))
        {
            // At a distance of 4 from the floor this gives 1.2 to 2.3, unless Headroom allows
            // less.
            var height = Math.Min(Between(0.6f, 0.9f) + ToFloor[at] * Between(0.15f, 0.35f), Headroom(at, 0.8f));
            Heap(at, IsWater(at, 1.3f) ? Between(1.25f, 1.6f) : 1, height);
        }
        Shimmer(Scatter(2.2f, at => IsWater(at, 0.7f)), 0.55f, ((Color)Colours.Window).Fade(0.5f));
    }

    private void Heap(Vector2 at, float radius, float height)
    {
        var first = Mesh.Count;
        var grain = Mesh.Grain;
        Mesh.Grain = 0.16f;
        Mesh.Paint(Mix(OldGold, BrightGold, Between(0, 0.4f)) * 0.85f, 0.6f).At(at.X, WaterLevel, at.Y, 0, Between(0, 360))
            .Lathe(8, (radius, 0), (radius * 0.62f, height * 0.52f), (radius * 0.26f, height * 0.9f), (0, height));
        // Shading comes before the coins, which so keep their full brightness; the grain is put
        // back for whatever is built next.
        Mesh.Shade(0.5f, 1.05f, first);
        Mesh.Grain = grain;
        for (var coin = 0; coin < (ToFloor[at] < 3.5f ? 11 : 5); coin++)
        {
            var (yaw, share) = (Between(60, 300), Between(0.1f, 0.95f));
            // The curve follows the bulge of the cone: at 0.62 of the radius it gives 0.56 of the
            // height, where the cone has 0.52.
            var place = Up(at + Towards(yaw) * radius * share, WaterLevel + height * (1 - share) * (1 + 0.75f * share) + 0.05f);
            Mesh.Paint(Tone(BrightGold) * Between(0.85f, 1.1f), 0.9f, 0.15f).At(place.X, place.Y, place.Z, Between(10, 45), yaw + Between(-40, 40))
                .Lathe(6, (0.14f, 0), (0, 0.012f));
        }
        if (!Chance(0.3f))
            return;
        var top = Up(at, WaterLevel + height);
        if (Chance(0.6f))
            Mesh.Paint(Chance(0.5f) ? "#c8304a" : "#2f9a7c", 0.9f, 0.3f).At(top.X, top.Y, top.Z, 20, Between(0, 90))
                .Lathe(5, (0, -0.2f), (0.22f, 0.1f), (0.12f, 0.2f));
        else
            Mesh.Paint(BrightGold, 0.9f).At(top.X, top.Y - 0.1f, top.Z, Between(15, 40), Between(0, 360))
                .Lathe(7, (0.17f, 0), (0.04f, 0.08f), (0.04f, 0.28f), (0.2f, 0.4f), (0.22f, 0.58f));
    }
}
