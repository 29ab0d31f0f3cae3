/*
 * Decorates the floor of a stretch with the one ornament that the theme names, and with nothing
 * for the rest. Frame calls Ornaments after the surroundings and before grass and pebbles; the
 * switch works out where things go from the two ends, and one method for each kind builds the
 * shapes. Carpets go into the stones mesh, the others into the things mesh. How many random draws
 * are made depends on the ornament, so the growth that follows differs too.
 */
namespace Quendal.Content;

/// <summary>What only one kind of place has on its floor.</summary>
internal enum Ornament { None, Carpet, Rails, Undergrowth, Coins }

internal sealed partial class RoomBuilder
{
    /// <summary>All of it lies flat enough to be walked over.</summary>
    private void Ornaments(float nearZ, float farZ, RoomEnd near, RoomEnd far)
    {
        switch (theme.Ornament)
        {
            case Ornament.Carpet:
                // One carpet for each door, so a far end without doors gets none. It is at most 6
                // m long and keeps 1 m from the near end.
                foreach (var x in DoorPlaces(far))
                    Carpet(x, Math.Max(nearZ + 1, farZ - 6.5f), farZ - 0.5f);
                break;
            case Ornament.Rails:
                Rails(-3.8f, near == RoomEnd.Open ? nearZ : nearZ + 0.9f, far == RoomEnd.Open ? farZ : farZ - 1.2f);
                break;
            case Ornament.Undergrowth:
                for (var z = nearZ + 0.8f; z < farZ; z += 0.9f)
                    Undergrowth(Chance(0.5f) ? -1 : 1, z);
                break;
            case Ornament.Coins:
                for (var z = nearZ + 1.5f; z < farZ; z += 2.4f)
                    Coins((Chance(0.5f) ? -1 : 1) * Between(3.9f, 4.3f), z, Between(0.6f, 1));
                break;
        }
    }

    /// <summary>Worn cloth with a border and a fringe, darker than anything that walks on it.</summary>
    private void Carpet(float x, float fromZ, float toZ)
    {
        var (cloth, trim) = (Vector3.Lerp(Tone(theme.Cloth), Tone(theme.FloorDark), 0.42f) * 0.72f, Tone(Paints.Gold) * 0.58f);
        const float Half = 0.95f, Piece = 0.8f;
        // Only whole pieces are laid, from the door towards the viewer: 6 m give 7 pieces or 5.6
        // m, and the rest stays bare at the near end.
        var pieces = (int)((toZ - fromZ) / Piece);
        for (var i = 0; i < pieces; i++)
        {
            float z0 = toZ - i * Piece, z1 = z0 - Piece, fade = 1 - i * 0.035f;
            // The trim lies 4 mm above the cloth, as faces at the same height would flicker
            // through each other. Each piece is a little darker than the one before: the seventh
            // has a fade of 0.79.
            Strip(cloth * fade * Between(0.95f, 1.05f), -Half, Half, 0.03f);
            Strip(trim * fade, -Half + 0.07f, -Half + 0.16f, 0.034f);
            Strip(trim * fade, Half - 0.16f, Half - 0.07f, 0.034f);
            if (i % 2 == 1)
                stones.Paint(trim * fade).At(x, 0.034f, (z0 + z1) / 2).FaceFrom(-Vector3.UnitY, new(0, 0, -0.24f), new(0.15f, 0, 0), new(0, 0, 0.24f), new(-0.15f, 0, 0));

            void Strip(Vector3 tone, float left, float right, float y) => stones.Paint(tone).At(x)
                .FaceFrom(-Vector3.UnitY, new(left, y, z0), new(right, y, z0), new(right, y, z1), new(left, y, z1));
        }
        // The fringe hangs on the end of the last whole piece, not on fromZ, or it would lie apart
        // from the cloth. Its 12 threads run from -0.87 to 0.89, inside the half width of 0.95.
        for (var i = 0; i < 12; i++)
            stones.Paint(trim * 0.8f).At(x - Half + 0.08f + i * 0.16f, 0.03f, toZ - pieces * Piece).FaceFrom(-Vector3.UnitY, new(-0.03f, 0, 0), new(0.03f, 0, 0), new(Between(-0.03f, 0.03f), -0.01f, -0.16f));
    }

    private void Rails(float x, float fromZ, float toZ)
    {
        for (var z = fromZ; z < toZ; z += 0.62f)
            things.Paint(Vector3.Lerp(Tone(Paints.DarkWood), Tone(theme.Joint), 0.3f) * Between(0.85f, 1.05f)).At(x + Between(-0.03f, 0.03f), 0.03f, z, 0, Between(-4, 4)).Box(1, 0.07f, 0.17f, 0.02f, bottom: false);
        // Each rail is a single box over the whole length, so it must be placed by its middle,
        // unlike the sleepers, which are set one by one from fromZ.
        for (var side = -1; side <= 1; side += 2)
            things.Paint(Tone(Paints.Iron) * 0.8f, 0.6f).At(x + side * 0.33f, 0.095f, (fromZ + toZ) / 2).Box(0.06f, 0.07f, toZ - fromZ, 0.015f, bottom: false);
    }

    /// <summary>Moss, leaves and small mushrooms along the walls, and ivy that hangs over them.</summary>
    private void Undergrowth(int side, float z)
    {
        var x = side * Between(3.9f, 4.5f);
        var moss = Tone(theme.Moss) * 0.8f;
        things.Paint(moss * Between(0.85f, 1.05f)).At(x, 0.012f, z, 0, Between(0, 90)).Lathe(7, 1, 0.7f, (Between(0.3f, 0.55f), 0), (0.25f, 0.035f));
        for (var i = 0; i < 5; i++)
        {
            // The leaf is modelled upright and then rolled by about 180 degrees, so that its tip
            // hangs down. The yaw of -90 * side turns it from either wall towards the room.
            things.Paint(Vector3.Lerp(Tone(theme.GrassDark), Tone(theme.GrassLight), dice.Unit()) * 0.85f)
                .At(side * 4.83f, Between(0.9f, 1.55f), z + Between(-0.45f, 0.45f), 0, -90 * side + Between(-25, 25), Between(150, 210))
                .Ridge(0.05f, (0, 0), (0, 0.12f), (0, 0), (0.085f, 0.08f), (0, 0.24f), (-0.085f, 0.08f));
        }
        if (!Chance(0.3f))
            return;
        // The cap starts below the top of the stem and so covers it: at size 0.1 the stem ends at
        // 0.12 and the cap reaches from 0.1 to 0.18.
        var (at, size) = (x - side * 0.3f, Between(0.1f, 0.17f));
        things.Paint(Paints.Bone).At(at, 0, z + 0.2f).Lathe(6, (size * 0.35f, 0), (size * 0.3f, size * 1.2f));
        things.Paint("#e0784a").At(at, size, z + 0.2f).Lathe(7, (size, 0), (size * 0.75f, size * 0.5f), (0, size * 0.8f));
    }

    private void Coins(float x, float z, float size)
    {
        things.Paint(Tone(Paints.Gold) * 0.68f, 0.5f).At(x, 0, z, 0, Between(0, 90)).Lathe(8, (0.55f * size, 0), (0.35f * size, 0.14f * size), (0.1f * size, 0.26f * size), (0, 0.28f * size));
        for (var i = 0; i < 9; i++)
        {
            var out2 = dice.InDisc() * size * 0.75f;
            // Loose coins follow the slope of the heap down to the floor: at size 1 a coin 0.4 m
            // out lies at 0.1, and from 0.72 m on the lower limit of 0.02 holds.
            things.Paint(Tone(Paints.Gold) * 0.75f, 0.7f).At(x + out2.X, Math.Max(0.02f, 0.2f * size - out2.Length() * 0.25f), z + out2.Y, Between(-20, 20), 0, Between(-20, 20))
                .Lathe(8, (0.07f, 0), (0.07f, 0.02f));
        }
        Block(x, z, 0.3f * size, 0.3f * size, 0.6f);
    }
}
