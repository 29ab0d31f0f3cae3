/*
 * Models the bench pictures out of simple shapes. The builder remembers its settings: paint, place
 * and Roundness hold for the shapes after them until they are set again, so the order of
 * statements matters, and a bare At() goes back to the origin. Anvil alone is a portrait of a
 * finished figure; the others build their scene in a lambda and borrow potions, swords and Flame
 * where they need them.
 */
namespace Quendal.Content;

/// <summary>What stands on the workshop's benches.</summary>
internal static partial class Pictures
{
    /// <summary>
    /// Constants, so they are there whatever the order in which the static fields of the class are
    /// set.
    /// </summary>
    private const string Copper = "#c8703a", CastIron = "#3f4666", Brew = "#7fe03c";

    /// <summary>For crafting.</summary>
    public static readonly Sprite Anvil = new Portrait(TownBuildings.Anvil) { Yaw = 18 }.Inked("Anvil");

    /// <summary>For alchemy.</summary>
    public static readonly Sprite Still = StillLife.Of("Still", 14, b =>
    {
        b.Paint(Paints.DarkStone).At(-0.25f).Lathe(9, (0.38f, 0), (0.36f, 0.26f), (0.3f, 0.3f));
        b.Paint(Paints.Dark).At(-0.25f, 0.12f, 0.33f).Box(0.28f, 0.19f, 0.08f, 0.02f, 0.75f);
        // At half size the flame is 0.17 high and fits the dark opening, which reaches from 0.025
        // to 0.215.
        b.Group(-0.25f, 0.03f, 0.37f, 0, 0, 0, 0.5f, Flame);
        b.Roundness = 0.35f;
        b.Paint(Copper, 0.8f).At(-0.25f, 0.28f)
            .Lathe(12, (0.24f, 0), (0.35f, 0.12f), (0.35f, 0.28f), (0.22f, 0.42f), (0.12f, 0.47f), (0.18f, 0.58f), (0.13f, 0.7f), (0.05f, 0.77f));
        // Still in copper. The pipe starts inside the boiler's head, which closes the joint, and
        // ends where the three rings of the coil begin.
        b.At().Tube(7, (-0.25f, 1, 0, 0.055f), (-0.17f, 1.12f, 0, 0.05f), (0.05f, 1.12f, 0, 0.042f),
            (0.36f, 0.94f, 0.04f, 0.036f), (0.44f, 0.84f, 0.06f, 0.032f));
        for (var i = 0; i < 3; i++)
            b.At(0.44f, 0.83f - i * 0.075f, 0.06f, 90, 0, 0).Ring(0.09f, 0.09f, 0.03f, 10);
        b.Paint(Paints.Gold, 0.8f).At(-0.25f, 0.45f).Lathe(12, (0.362f, 0), (0.362f, 0.06f));
        b.Paint(Paints.Bone).At(-0.25f, 0.5f, 0.35f).Ball(0.085f, 0.085f, 0.04f, 10);
        b.Paint("#e2413f").At(-0.235f, 0.52f, 0.39f, 0, 0, -35).Box(0.02f, 0.08f, 0.01f, 0);
        // The drop hangs between the lowest ring, at 0.68, and the mouth of the flask, at 0.45.
        b.Paint(Brew, 0.8f, 0.55f).At(0.44f, 0.56f, 0.06f).Lathe(7, (0, -0.04f), (0.038f, 0), (0, 0.08f));
        // Keeps the paint of the drop: this is the brew in the flask, and the glass goes on above
        // it from the same radius of 0.21.
        b.At(0.44f, 0, 0.06f).Lathe(10, (0.12f, 0), (0.21f, 0.08f), (0.21f, 0.2f));
        b.Paint("#a8d8e8", 0.9f).At(0.44f, 0.2f, 0.06f).Lathe(10, (0.21f, 0), (0.15f, 0.09f), (0.065f, 0.14f), (0.065f, 0.22f), (0.095f, 0.25f));
        b.Stand(PickupModels.Potion, 0.14f, 0.42f, 0, 0.55f);
    });

    /// <summary>For cooking.</summary>
    public static readonly Sprite Kettle = StillLife.Of("Kettle", 14, b =>
    {
        // Four logs through one centre, 45 degrees apart, show eight ends all round.
        for (var i = 0; i < 4; i++)
            b.Paint(Paints.Wood).At(0, 0.06f, 0, 0, 25 + i * 45, 90).Lathe(6, (0.06f, -0.5f), (0.065f, 0.5f));
        // The middle flame is full size and furthest forward; for i = -1 and 1 the square makes it
        // 0.8 as large and 0.08 further back, leaning the other way on each side.
        for (var i = -1; i <= 1; i++)
            b.Group(i * 0.24f, 0.06f, 0.36f - i * i * 0.08f, 0, 0, i * -14, 1 - i * i * 0.2f, Flame);
        b.Roundness = 0.4f;
        b.Paint(CastIron, 0.4f).At(0, 0.22f).Lathe(14, (0.2f, 0), (0.4f, 0.1f), (0.47f, 0.28f), (0.41f, 0.48f));
        b.Paint("#69728c", 0.5f).At(0, 0.71f, 0, 90).Ring(0.42f, 0.42f, 0.05f, 14);
        b.Both(q => q.At(0.5f, 0.56f).Ring(0.07f, 0.09f, 0.025f, 8));
        b.Paint("#c8601a", 0.3f, 0.2f).At(0, 0.7f).Lathe(14, (0.39f, 0), (0.3f, 0.045f), (0, 0.06f));
        b.Paint("#ffd98a", 0.5f, 0.3f).At(-0.18f, 0.76f, 0.1f).Ball(0.08f, 0.07f, 0.08f).At(0.04f, 0.76f, 0.22f).Ball(0.05f, 0.045f, 0.05f);
        b.Paint("#5f9a3a").At(0.22f, 0.76f, 0.12f, 0, 30).Box(0.1f, 0.04f, 0.07f, 0.01f);
        b.Paint(Paints.PaleWood).At().Tube(6, (0.1f, 0.7f, -0.05f, 0.028f), (0.36f, 1.1f, -0.12f, 0.032f), (0.4f, 1.16f, -0.13f, 0.045f));
        b.Paint("#fff1e6", 0, 0.3f).At(-0.14f, 0.94f).Ball(0.075f, 0.065f, 0.07f).At(-0.04f, 1.09f).Ball(0.1f, 0.08f, 0.08f);
        b.At(-0.16f, 1.12f).Ball(0.07f, 0.06f, 0.06f);
    });

    /// <summary>For fusing: two blades melt into one.</summary>
    public static readonly Sprite Crucible = StillLife.Of("Crucible", 14, b =>
    {
        b.Paint(Paints.DarkStone).At().Lathe(8, (0.46f, 0), (0.46f, 0.08f), (0.3f, 0.14f), (0.24f, 0.24f));
        b.Paint("#74688c").At(0, 0.22f).Lathe(8, (0.26f, 0), (0.46f, 0.16f), (0.52f, 0.38f));
        b.Paint(Paints.Gold, 0.7f).At(0, 0.6f, 0, 90).Ring(0.5f, 0.5f, 0.05f, 8);
        // The tilt of 14 degrees follows the bowl, whose wall widens from 0.46 to 0.52 over a
        // height of 0.22.
        b.Paint("#c060ff", 0.8f, 0.6f).At(0, 0.42f, 0.47f, 14).Ridge(0.06f, (0, -0.02f), (0, 0.02f), (0.08f, 0), (0, 0.12f), (-0.08f, 0), (0, -0.12f));
        b.Paint("#f0480e", 0, 0.8f).At(0, 0.6f).Lathe(8, (0.46f, 0), (0.3f, 0.05f), (0, 0.07f));
        // Turned by 148 degrees, so the blades point down into the melt; Both adds the mirrored
        // second sword.
        b.Both(q => q.Group(0.36f, 1.06f, -0.05f, 0, 0, 148, 0.8f, place => place.Stand(WeaponModels.Sword, 0, 0)));
        b.Group(0, 0.63f, 0.12f, 0, 0, 0, 1.15f, Flame);
    });

    /// <summary>For dismantling.</summary>
    public static readonly Sprite Grindstone = StillLife.Of("Grindstone", 26, b =>
    {
        b.Roundness = 0.15f;
        b.Paint("#8f8aa6").At(0, 0.62f, 0, 90).Lathe(16, (0.38f, -0.1f), (0.42f, -0.07f), (0.42f, 0.07f), (0.38f, 0.1f));
        // Has no At of its own, because it shares the wheel's place and turn. It is 0.01 longer on
        // either face, so it shows as a hub.
        b.Paint(Paints.DarkStone).Lathe(16, (0.2f, -0.11f), (0.2f, 0.11f));
        b.Roundness = 0;
        foreach (var z in new[] { -0.18f, 0.18f })
        {
            // Both inside the loop over z makes four legs out of one line.
            b.Both(q => q.Paint(Paints.Wood).At(0.19f, 0.3f, z, 0, 0, 28).Box(0.1f, 0.72f, 0.08f, 0.015f));
            b.Paint(Paints.PaleWood).At(0, 0.17f, z * 1.25f).Box(0.78f, 0.09f, 0.06f, 0.015f);
        }
        b.Paint(Paints.Gold, 0.7f).At(0, 0.62f, 0, 90).Lathe(8, (0.075f, -0.25f), (0.075f, 0.25f));
        b.Paint(CastIron, 0.5f).At().Tube(6, (0, 0.62f, 0.2f, 0.03f), (0, 0.62f, 0.31f, 0.03f), (0.2f, 0.72f, 0.32f, 0.03f));
        b.Paint("#e2413f").At(0.2f, 0.72f, 0.3f, 90).Lathe(6, (0.04f, 0), (0.045f, 0.17f));
        b.Group(-0.55f, 0.86f, 0, 0, 0, -66, 0.75f, place => place.Stand(WeaponModels.Sword, 0, 0));
        // Sparks fan out from -25 to -97 degrees, and the odd ones are shorter, with tips at 0.30
        // instead of 0.38.
        for (var i = 0; i < 4; i++)
            b.Paint("#ffc93a", 0, 1).At(0.14f, 1.06f, 0.05f, 0, 0, -25 - i * 24)
                .Lathe(4, (0, 0.12f), (0.022f, 0.3f - i % 2 * 0.06f), (0, 0.38f - i % 2 * 0.08f));
        b.Paint(Paints.Steel, 0.6f).At(0.55f, 0.04f, 0.22f, 0, 20).Box(0.26f, 0.09f, 0.13f, 0.012f, 0.8f, 0.8f);
        // Its centre is 0.09 above the steel bar's, exactly one bar height, so it rests on top.
        b.Paint(Paints.Gold, 0.6f).At(0.53f, 0.13f, 0.22f, 0, -30).Box(0.24f, 0.09f, 0.13f, 0.012f, 0.8f, 0.8f);
    });

    /// <summary>
    /// Burns upwards from the origin, so callers place and size it with Group. The yellow core sits
    /// 0.045 further forward; otherwise the larger orange flame would cover it.
    /// </summary>
    private static void Flame(MeshBuilder b)
    {
        b.Paint("#f0480e", 0, 1).At().Lathe(6, 1, 0.5f, (0.06f, 0), (0.12f, 0.08f), (0.07f, 0.2f), (0, 0.34f));
        b.Paint("#ffd04a", 0, 1).At(0, 0, 0.045f).Lathe(6, 1, 0.5f, (0.04f, 0), (0.07f, 0.06f), (0, 0.2f));
    }
}
