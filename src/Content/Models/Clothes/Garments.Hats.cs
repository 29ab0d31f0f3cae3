/*
 * Shapes what is worn on the head, from caps to closed helmets. Clothes runs the Head delegate in
 * a group fitted to the wearer's head, and reads HidesFace separately to learn whether the face is
 * covered. Comb and Sun draw in the paint set by the caller, while Lamp, Plume and Comet choose
 * their own and leave it set. The garments in the coats use Sun and Comet as well.
 */
using static Quendal.Content.Paints;

namespace Quendal.Content;

internal static partial class Garments
{
    private static Garment FeltCap => new()
    {
        Head = (b, trim) => b.Group(0, 0.36f, -0.01f, -7, 0, 5, 1, q =>
        {
            // Marks where the brim starts, so that Warp bends the brim alone; the crown must be
            // added after the warp or it would be bent too. The sides rise with the square of x:
            // at 0.4 by 0.7 * 0.16, or 0.112. Ahead of z 0.1 the brim narrows, at z 0.4 to 0.73 of
            // its width, and everything in front of the middle is stretched by 1.14.
            var brim = q.Count;
            q.Paint("#7dbb5c").At().Lathe(12, 1, 1.08f, (0.25f, -0.015f), (0.4f, 0), (0.4f, 0.025f), (0.25f, 0.03f));
            // turned up at the sides, pointed in front
            q.Warp(at => new(at.X * (at.Z > 0.1f ? 1 - 0.9f * (at.Z - 0.1f) : 1), at.Y + 0.7f * at.X * at.X, at.Z > 0 ? at.Z * 1.14f : at.Z), brim);
            q.Paint("#5f9a4a").At().Lathe(10, 1, 1.05f, (0.275f, -0.02f), (0.262f, 0.08f), (0.21f, 0.18f), (0.1f, 0.24f), (0, 0.25f));
            trim.Band(q, Leather);
            q.At(0, 0.035f).Lathe(10, 1, 1.05f, (0.284f, -0.025f), (0.278f, 0.03f));
            q.Paint("#e2413f").At(0.245f, 0.05f, 0.06f, -38, 14, -16)
                .Ridge(0.04f, (0, 0), (0.05f, 0.36f), (0, -0.03f), (0.08f, 0.1f), (0.13f, 0.26f), (0.1f, 0.43f), (-0.02f, 0.3f), (-0.05f, 0.12f));
            q.Paint(trim.Metal, 0.8f).At(0.23f, 0.05f, 0.16f).Ball(0.045f, 0.045f, 0.045f, 6, 4);
        }),
    };

    private static Garment MinersLamp => new()
    {
        Sound = Sounds.WearMetal,
        Head = (b, trim) => b.Group(0, 0.36f, -0.01f, -5, 0, 0, 1, q =>
        {
            q.Paint("#e9dfc9", 0.5f).At().Lathe(12, 1, 1.05f, (0.29f, -0.02f), (0.28f, 0.1f), (0.2f, 0.21f), (0.08f, 0.25f), (0, 0.255f));
            q.Paint("#b9a88a", 0.4f).At().Lathe(12, 1, 1.05f, (0.29f, -0.05f), (0.345f, -0.03f), (0.345f, 0.01f), (0.29f, 0.03f));
            trim.Band(q, "#5e3a24");
            q.At().Lathe(12, 1, 1.05f, (0.297f, 0.03f), (0.29f, 0.08f));
            q.Paint("#fff4dc", 0.5f);
            // Takes the pale paint set just before. Its height of 0.265 is 0.01 above the crown's
            // 0.255, so the ridge shows; a taller crown needs a taller comb.
            Comb(q, 0, 0.265f, 0.28f, 0.035f);
            Lamp(q, 0, 0.12f, 0.25f);
        }),
    };

    private static Garment IronVisor => new()
    {
        Sound = Sounds.WearMetal,
        HidesFace = true,
        Head = (b, trim) =>
        {
            b.Paint("#8595b8", 0.8f).At().Lathe(12, 1, 1.03f, (0.19f, -0.02f), (0.275f, 0.05f), (0.3f, 0.24f), (0.285f, 0.4f), (0.19f, 0.53f), (0, 0.575f));
            b.Paint("#b9c8e6", 0.8f);
            // Starts at y 0.26, so its top is at 0.585, again 0.01 above the crown.
            Comb(b, 0.26f, 0.325f, 0.305f, 0.03f);
            // Two plates turned 27 degrees meet in a keel at the front. Half the width, 0.155,
            // times the cosine is about 0.138, so the inner edge falls on the middle line from x
            // 0.135. Change width, turn or offset together, or a gap opens.
            b.Both(side => side.Group(0.135f, 0.19f, 0.275f, 0, 27, 0, 1, q =>
            {
                q.Paint("#c9d5ea", 0.8f).At().Box(0.31f, 0.3f, 0.06f, 0.015f, 1.04f);
                q.Paint("#2a2344").At(0.005f, 0.065f, 0.026f).Box(0.2f, 0.045f, 0.02f, 0.005f);
                // Three slots below the eye slit, at x -0.095, -0.045 and 0.005 on the plate. They
                // keep the slit's dark paint.
                for (var i = -1; i <= 1; i++)
                    q.At(-0.045f + i * 0.05f, -0.06f, 0.026f).Box(0.02f, 0.09f, 0.02f, 0.004f);
            }));
            b.Both(q => q.Paint(trim.Metal, 0.8f).At(0.295f, 0.29f, 0.05f).Ball(0.035f, 0.05f, 0.05f, 6, 4));
            // Only a fine trim brings the crest; the plain helmet ends with its comb and side
            // bolts.
            if (trim.IsFine)
                Plume(b, trim);
        },
    };

    private static Garment NightHood => new()
    {
        HidesFace = true,
        Head = (b, trim) =>
        {
            // Roundness stays on the builder until it is set again. It is put back to 0 after the
            // hood and its tip, or the rim, eyes and collar would get it as well.
            b.Roundness = 0.35f;
            b.Paint("#5a52c8").At(0, 0.27f, -0.02f).Ball(0.315f, 0.315f, 0.31f, 10, 6);
            b.At(0, 0.5f, -0.1f, -32, 0, 18).Lathe(8, (0.2f, 0), (0.12f, 0.14f), (0.04f, 0.27f), (0, 0.34f));
            b.Roundness = 0;
            b.Paint("#8f86f0").At(0, 0.25f, 0.2f, -4).Ring(0.215f, 0.235f, 0.045f, 12, 5);
            b.Paint("#1d1440").At(0, 0.25f, 0.16f).Ball(0.205f, 0.22f, 0.135f, 10, 5);
            // At this x and y the surface of the dark ball behind lies at about z 0.283, so the
            // glowing eyes sit half in it. Moving or resizing the ball can bury them.
            b.Both(eye => eye.Paint("#ffd84a", 0, 0.75f).At(0.085f, 0.265f, 0.283f, 0, 16, 22).Box(0.1f, 0.055f, 0.03f, 0.015f, 0.8f));
            b.Paint("#3f389c").At(0, 0.02f).Lathe(10, 1, 0.95f, (0.34f, -0.05f), (0.3f, 0.02f), (0.2f, 0.1f));
        },
    };

    private static Garment ChoirMask => new()
    {
        Sound = Sounds.WearMetal,
        HidesFace = true,
        Head = (b, trim) =>
        {
            // Paint and place come first because Sun only draws the outline. Twelve rays make 24
            // points, reaching 0.42 and about 0.31, enough to stand out around the mask from
            // behind.
            b.Paint(Gold, 0.8f, 0.25f).At(0, 0.27f, 0.06f);
            Sun(b, 0.42f, 12, 0.05f);
            b.Roundness = 0.3f;
            b.Paint("#4f8fb0").At(0, 0.26f, -0.02f).Ball(0.275f, 0.26f, 0.26f, 10, 6);
            b.Paint("#c8eef8", 0.7f).At(0, 0.24f, 0.13f).Ball(0.235f, 0.275f, 0.19f, 10, 6);
            b.Roundness = 0;
            b.Paint("#1f4a68");
            // An arc from 10 to 170 degrees would bow upwards; the roll of 180 turns it over, so
            // that the eyes look closed.
            b.Both(eye => eye.At(0.09f, 0.265f, 0.293f, 0, 16, 180).Ring(0.05f, 0.04f, 0.014f, 8, 4, 10, 170));
            b.At(0, 0.11f, 0.285f, 16).Ball(0.035f, 0.05f, 0.03f, 7, 4);
            b.Paint("#6fb4d0", 0.5f).At(0, 0.2f, 0.325f, -6).Box(0.045f, 0.1f, 0.05f, 0.01f, 0.5f, 0.5f);
            b.Paint("#3f9fe0", 0.8f, 0.6f).At(0, 0.4f, 0.29f, -24).Ridge(0.05f, (0, 0), (0, 0.001f), (0, -0.06f), (0.045f, 0), (0, 0.06f), (-0.045f, 0));
        },
    };

    private static Garment WatchCap => new()
    {
        Head = (b, trim) => b.Group(0, 0.37f, -0.01f, -6, 0, 0, 1, q =>
        {
            q.Paint("#5a2450").At().Lathe(12, (0.26f, -0.02f), (0.43f, -0.035f), (0.43f, -0.01f), (0.26f, 0.035f));
            q.Paint("#8f3a78").At().Lathe(10, (0.285f, -0.01f), (0.245f, 0.13f), (0.165f, 0.27f));
            q.At(0, 0.25f, -0.01f, -24, 0, -10).Lathe(8, (0.17f, 0), (0.09f, 0.15f), (0, 0.33f));
            q.Paint("#c25a9a", 0.3f).At(0, 0.03f).Lathe(10, (0.295f, -0.03f), (0.28f, 0.04f));
            Comet(q, 0.03f, 0.15f, 0.25f, -18);
            // The glowing ball at the tip is placed by hand, not worked out from the leaning cone:
            // move it when the cone's length or lean changes.
            q.Paint("#fff0b0", 0, 0.9f).At(0.02f, 0.51f, -0.16f).Ball(0.035f, 0.035f, 0.035f, 6, 4);
        }),
    };

    private static Garment QuarryHelmet => new()
    {
        Sound = Sounds.WearMetal,
        Head = (b, trim) => b.Group(0, 0.35f, -0.01f, -4, 0, 0, 1, q =>
        {
            q.Paint("#6f7b98", 0.6f).At().Lathe(12, 1, 1.04f, (0.3f, -0.03f), (0.29f, 0.1f), (0.21f, 0.22f), (0.08f, 0.265f), (0, 0.27f));
            q.Paint("#4a5068", 0.4f).At().Lathe(12, 1, 1.08f, (0.29f, -0.02f), (0.385f, -0.075f), (0.385f, -0.04f), (0.29f, 0.03f));
            q.Paint("#9fb0d0", 0.7f);
            Comb(q, 0, 0.28f, 0.3f, 0.035f);
            q.Paint("#d9a060").At(0, 0.1f, 0.29f, -16).Box(0.19f, 0.14f, 0.05f, 0.02f, 0.8f);
            // FivePoints gets no colour or place, so both must be set right before it.
            q.Paint("#ffd45a", 0.8f, 0.3f).At(0, 0.1f, 0.32f, -16);
            FivePoints(q, 0.06f, 0.03f);
            // Belongs to the neck but is built with the head and turns with it. The group starts
            // at 0.35, so -0.31 comes to about 0.04 above the head's own origin.
            q.Paint("#c4453f").At(0, -0.31f, 0.03f, 6).Lathe(9, 1, 0.92f, (0.2f, -0.05f), (0.25f, 0), (0.2f, 0.06f));
        }),
    };

    private static Garment DrakeVisor => new()
    {
        Sound = Sounds.WearMetal,
        HidesFace = true,
        Head = (b, trim) =>
        {
            b.Paint("#e0383a", 0.5f).At().Lathe(12, 1, 1.03f, (0.19f, -0.01f), (0.27f, 0.06f), (0.295f, 0.25f), (0.28f, 0.4f), (0.18f, 0.52f), (0, 0.56f));
            b.Paint("#e0383a", 0.5f).At(0, 0.16f, 0.3f, 8).Box(0.27f, 0.16f, 0.25f, 0.05f, 0.9f, 0.75f);
            b.Paint("#ff8a2c", 0.3f, 0.35f).At(0, 0.05f, 0.28f, 14).Box(0.23f, 0.06f, 0.22f, 0.025f);
            b.Paint(Gold, 0.8f, 0.3f).At(0, 0.42f, 0.26f, -36).Ridge(0.09f, (0, -0.05f), (0, 0.1f), (0, -0.16f), (0.065f, 0.02f), (0, 0.17f), (-0.065f, 0.02f));
            b.Both(q =>
            {
                q.Paint("#3a1028").At(0.12f, 0.295f, 0.25f, -8, 18, 22).Box(0.17f, 0.075f, 0.08f, 0.02f);
                q.Paint("#ffe23f", 0, 0.8f).At(0.115f, 0.285f, 0.285f, -8, 18, 22).Box(0.1f, 0.04f, 0.04f, 0.01f);
                // The fourth number is the tube's radius. It falls from 0.07 to 0 along the horn,
                // which closes the tip.
                q.Paint("#fff0d3", 0.3f).At().Tube(6, (0.2f, 0.42f, -0.02f, 0.07f), (0.33f, 0.47f, -0.03f, 0.06f), (0.4f, 0.58f, -0.01f, 0.04f),
                    (0.38f, 0.72f, 0.03f, 0));
                // Turned upside down, so the cone's tip points down: from 0.075 it reaches about
                // -0.005, below the jaw's top edge.
                q.Paint("#fff6e4").At(0.075f, 0.075f, 0.41f, 180).Lathe(4, (0.028f, 0), (0, 0.08f));
                q.Paint("#8f1f34").At(0.28f, 0.2f, -0.02f, 0, 90, -70).Ridge(0.05f, (0, 0), (0, 0.12f), (-0.08f, -0.02f), (0, 0.2f), (0.08f, -0.02f));
                q.Paint("#3a1028").At(0.06f, 0.2f, 0.42f).Box(0.03f, 0.025f, 0.02f, 0.005f);
            });
        },
    };

    /// <summary>A ridge from the forehead over the top to the nape.</summary>
    private static void Comb(MeshBuilder b, float y, float height, float length, float thickness) =>
        b.At(0, y, 0, 0, 90).Ring(length, height, thickness, 12, 5, 22, 158);

    /// <summary>
    /// The tilt of 74 degrees points the case forwards. Its front rim, 0.07 along the axis, ends up
    /// about 0.019 higher and 0.067 further forward; the glass is offset by 0.012 and 0.065 to
    /// start just inside it. Another tilt needs other offsets.
    /// </summary>
    private static void Lamp(MeshBuilder b, float x, float y, float z)
    {
        b.Paint(Iron, 0.6f).At(x, y, z, 74).Lathe(8, (0.11f, -0.03f), (0.125f, 0.07f));
        b.Paint("#fff0a0", 0, 1).At(x, y + 0.012f, z + 0.065f, 74).Lathe(8, (0.1f, 0), (0.07f, 0.025f));
    }

    /// <summary>A crest from the forehead to the nape: seen from above, it tells how rare the helmet is.</summary>
    private static void Plume(MeshBuilder b, Trim trim)
    {
        trim.Band(b, Gold);
        b.At().Tube(6, (0, 0.52f, 0.13f, 0.02f), (0, 0.66f, 0.1f, 0.055f), (0, 0.72f, -0.06f, 0.075f), (0, 0.64f, -0.25f, 0.08f), (0, 0.44f, -0.38f, 0.055f),
            (0, 0.28f, -0.4f, 0));
    }

    private static void Sun(MeshBuilder b, float size, int rays, float depth)
    {
        // Two points to a ray, a tip and a notch. The span lives on the stack, so it can be used
        // only while this method runs.
        Span<(float, float)> outline = stackalloc (float, float)[rays * 2];
        for (var i = 0; i < outline.Length; i++)
        {
            // Starts at the top and steps by half a ray: with 8 rays, 22.5 degrees. Even points
            // are tips at full size, odd ones notches at 0.74 of it, so a size of 0.4 gives 0.296.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / rays);
            var reach = size * (i % 2 == 0 ? 1 : 0.74f);
            outline[i] = (sin * reach, cos * reach);
        }
        b.Slab(depth, 0.01f, outline);
    }

    /// <summary>
    /// The tail is placed from the head's x, y and z, a little lower, to one side and rolled by
    /// -48, so the two move together. The lean tips both to follow the surface behind: -18 on the
    /// cap, 0 on the cloak.
    /// </summary>
    private static void Comet(MeshBuilder b, float x, float y, float z, float lean)
    {
        b.Paint("#ff8a2c", 0.2f, 0.6f).At(x - 0.05f, y - 0.045f, z + 0.01f, lean, 0, -48)
            .Ridge(0.04f, (0, -0.08f), (0, 0.07f), (0, -0.12f), (0.035f, 0.08f), (-0.035f, 0.08f));
        b.Paint("#ffe58a", 0.2f, 0.9f).At(x, y, z, lean).Ball(0.042f, 0.042f, 0.035f, 7, 4);
    }
}
