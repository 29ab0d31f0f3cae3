/*
 * Makes the things carried by creatures with a special task, each a single solid figure built on
 * first read and kept. The shield stands up from its origin. The crook, the lyre and the two drums
 * put their heads above the origin and send their poles far below it, so moving the origin means
 * moving both. The note is a small shape around its own head.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

/// <summary>What those carry who do something for the others. All but the shield begin over its bearer's head.</summary>
internal static partial class CreatureModels
{
    private const string Steel = "#7c92cc", BrightSteel = "#b9c9f4", Shaft = "#6b4a34";

    /// <summary>As wide as two of them, and bent, so that it is known from above.</summary>
    public static Figure Pavise => field ??= Figure.Solid("Pavise", b =>
    {
        // Five planks bent into a bow: heights 0.98, 1.05, 1.12, 1.05, 0.98, set back by 0.2,
        // 0.05, 0, 0.05, 0.2, the outer ones turned outward. Steps of 0.235 under a width of 0.25
        // let them overlap. Half the height plus 0.03 keeps the lower edges level.
        for (var i = -2; i <= 2; i++)
        {
            var height = 1.12f - Math.Abs(i) * 0.07f;
            b.Paint(i % 2 == 0 ? Steel : BrightSteel, 0.7f).At(i * 0.235f, height / 2 + 0.03f, -0.05f * i * i, 0, i * 14).Box(0.25f, height, 0.1f, 0.025f);
            // The rim is centred on the plank's upper end and is 0.15 deep against 0.1, so it
            // stands out in front and behind.
            b.Paint(Gold, 0.9f).At(i * 0.235f, height + 0.03f, -0.05f * i * i, 0, i * 14).Box(0.26f, 0.07f, 0.15f, 0.02f);
        }

        b.Paint("#fff6e0", 0.5f, 0.2f).At(0, 0.62f, 0.07f).Ridge(0.05f, (0, 0), (0, 0.16f), (0, -0.3f), (0.22f, 0.04f), (0, 0.32f), (-0.22f, 0.04f));
    });

    /// <summary>A green light in a crook.</summary>
    public static Figure MendersCrook => field ??= Figure.Solid("Mender's crook", b =>
    {
        b.Paint(Shaft).Tube(6, (0, -1.3f, 0, 0.04f), (0, 0.1f, 0, 0.045f), (-0.2f, 0.34f, 0, 0.05f), (-0.1f, 0.68f, 0, 0.045f), (0.16f, 0.7f, 0, 0.03f));
        b.Both(q => q.Paint("#4fd07a", 0.2f, 0.3f).At(0.16f, 0.16f, 0, 0, 0, -50).Ridge(0.04f, (0, 0), (0, 0.2f), (-0.09f, 0.06f), (0.09f, 0.06f), (0, 0.3f)));
        // Sits in the bend of the crook without touching the curled tube at x -0.2.
        b.Paint("#a8ffc0", 0, 1).At(0.05f, 0.42f).Ball(0.17f, 0.19f, 0.17f, 9, 6);
    });

    /// <summary>In the court they mend with a song.</summary>
    public static Figure Lyre => field ??= Figure.Solid("Lyre", b =>
    {
        b.Paint(Shaft).At(0, -0.6f).Box(0.07f, 1.5f, 0.07f, 0.015f);
        b.Both(q => q.Paint(Gold, 0.8f).At().Tube(
            7, (0, 0.14f, 0, 0.07f), (0.24f, 0.2f, 0, 0.07f), (0.32f, 0.44f, 0, 0.06f), (0.22f, 0.7f, 0, 0.05f), (0.34f, 0.88f, 0, 0.03f)));
        // Still gold. It reaches to 0.25 on either side, enough to join the arms, which are at
        // 0.22 at this height.
        b.At(0, 0.68f).Box(0.5f, 0.06f, 0.06f, 0.015f);
        for (var i = -1; i <= 1; i++)
            b.Paint("#a8ffc0", 0, 1).At(0.1f * i, 0.42f).Box(0.03f, 0.5f, 0.03f, 0.005f);
    });

    public static Figure Note => field ??= Figure.Solid("Note", b =>
    {
        // The only Paint of the note: stem and flag take their colour from it.
        b.Paint("#3dff8e", 0, 0.9f).At().Ball(0.13f, 0.1f, 0.1f, 8, 5);
        b.At(0.11f, 0.24f).Box(0.04f, 0.48f, 0.04f, 0.005f);
        b.At(0.2f, 0.42f, 0, 0, 0, -35).Box(0.2f, 0.07f, 0.04f, 0.005f);
    });

    /// <summary>A hollow log between two poles: the drum of those who live in the wood.</summary>
    public static Figure HollowLog => field ??= Figure.Solid("Hollow log", b =>
    {
        b.Both(q => q.Paint(Shaft).At(0.44f, -0.35f).Box(0.06f, 1.7f, 0.06f, 0.015f));
        b.Paint("#8a5a34").Tube(9, (-0.5f, 0.3f, 0, 0.21f), (0, 0.28f, 0, 0.24f), (0.5f, 0.3f, 0, 0.21f));
        b.Both(q => q.Paint("#f0c88a").At(0.5f, 0.3f).Ball(0.04f, 0.17f, 0.17f, 9, 6));
        // The slit comes to z = 0.25, just past the log's side at 0.24; set further back it would
        // disappear in the wood.
        b.Paint("#24140c").At(0, 0.3f, 0.22f).Box(0.5f, 0.09f, 0.06f, 0.02f);
        b.Paint("#7fc24a").At(0.12f, 0.5f).Ball(0.26f, 0.06f, 0.18f, 8, 5);
    });

    /// <summary>A drum between two poles.</summary>
    public static Figure WarDrum => field ??= Figure.Solid("War drum", b =>
    {
        b.Both(q => q.Paint(Shaft).At(0.34f, -0.35f).Box(0.06f, 1.7f, 0.06f, 0.015f));
        b.Paint("#e8c23a").At(0, 0.3f, -0.16f, 90).Lathe(12, (0.28f, 0), (0.33f, 0.16f), (0.28f, 0.32f));
        // The skin starts at 0.15, slightly inside the drum's front edge at 0.16, so no gap shows.
        // It is drawn on the front only.
        b.Paint("#fff3d2", 0, 0.25f).At(0, 0.3f, 0.15f, 90).Lathe(12, (0.27f, 0), (0.2f, 0.03f), (0, 0.035f));
        b.Paint("#8a4a2c").At(0, 0.3f, 0.15f).Ring(0.28f, 0.28f, 0.035f, 12, 5);
        // The lights sit on the pole tops, which end at -0.35 + 0.85 = 0.5.
        b.Both(q => q.Paint("#c9a6ff", 0, 0.4f).At(0.34f, 0.56f).Ball(0.07f, 0.07f, 0.07f, 6, 4));
    });
}
