namespace Quendal.Content;

/// <summary>A place under the ground: floor between rocks, which stand as far as one sees, and works of men at their feet.</summary>
internal abstract class RockLand(Plan plan, Palette palette, int seed) : Land(plan, palette, seed)
{
    /// <summary>How far from the middle works stand that belong to a pit.</summary>
    protected const float Beside = 10.3f;

    protected abstract void Rock(Vector2 at, float radius, float height);

    /// <summary>Places at the foot of the walls for works two metres wide and taller than a man, where they hide nothing.</summary>
    protected List<Vector2> AtWalls(float apart)
    {
        return Scatter(apart, at => ToWall[at] is < -0.1f and > -0.3f && ToPit[at] > 2.1f && at.Y > 2.4f
            && at.Y < Plan.Length - 1 && ToWall.Slope(at).Y < 0.3f && HidesNothing(at)
            && Plan.Landmarks.All(landmark => Vector2.Distance(landmark.At, at) > landmark.Clearing + 1));

        bool HidesNothing(Vector2 at)
        {
            var (back, along) = (at - ToWall.Slope(at) * 0.35f, Towards(Yaw(ToWall.Slope(at)) + 90) * 1.3f);
            return Headroom(back + along, 0.1f) > 2.2f && Headroom(back - along, 0.1f) > 2.2f;
        }
    }

    /// <summary>
    /// A row of rocks along the floor's edge, up to the hero's waist, so that he shoots over them, and larger ones behind it as far as one sees. Towards the
    /// camera they are low: whoever is driven back to them sees his feet, and the marks that reach beyond the floor.
    /// </summary>
    /// <param name="taken">Works at the walls, which they leave free.</param>
    protected void Rocks(List<Vector2> taken)
    {
        foreach (var at in Scatter(1.05f, at => ToWall[at] is < -0.55f and > -0.85f && ToFloor[at] < 2.2f
            && ToPit[at] > 0.45f && taken.TrueForAll(other => Vector2.Distance(other, at) > 1.25f)))
            Rock(at, Math.Min(Between(0.7f, 0.92f), 0.1f - ToWall[at]), Math.Min(Between(0.55f, 1), Math.Max(0.3f, Headroom(at, 0.7f) - 0.4f)));
        foreach (var at in Scatter(1.9f, at => ToFloor[at] is > 1.3f and < 13 && ToWall[at] < -0.75f && ToPit[at] > 1.1f && IsBehindEdge(at)))
        {
            var height = Math.Min(Math.Min(1.3f + ToFloor[at] * 0.6f, 4.2f) + Between(-0.4f, 0.5f),
                Math.Min(Headroom(at, 1.3f), 0.4f + ToPit[at + Vector2.UnitY] * 1.1f));
            Rock(at, Between(1.45f, 1.8f), Math.Max(0.6f, height));
        }

        foreach (var landmark in Plan.Landmarks)
            Kerb(landmark);

        bool IsBehindEdge(Vector2 at) => Enumerable.Range(0, 8).All(i => ToWall[at + Towards(i * 45) * 1.5f] < 0)
            && (Inland(at.Y, 1.3f) > 0.95f || MathF.Abs(at.X) > 10.2f);
    }

    /// <summary>Low stones where the floor ends before a landmark, which would otherwise seem to stand on it.</summary>
    private void Kerb(Landmark landmark)
    {
        const float Apart = 0.8f;
        for (var x = -landmark.Clearing; x <= landmark.Clearing; x += Apart)
        {
            for (var z = -landmark.Clearing; z <= landmark.Clearing; z += Apart)
            {
                var at = landmark.At - Vector2.UnitY * 0.8f + new Vector2(x + Between(-0.1f, 0.1f), z + Between(-0.1f, 0.1f));
                if (Vector2.Distance(at, landmark.At) > 1.8f && IsTaken(at) && ToWall[at] is < -0.3f and > -0.95f && ToPit[at] > 0.4f)
                    Rock(at, Between(0.38f, 0.5f), Between(0.25f, 0.4f));
            }
        }
    }

    /// <summary>What a door stands in.</summary>
    protected abstract void Frame();

    protected override void Gateway(Vector2 at, int side)
    {
        Mesh.Group(at.X, 0, at.Y, 0, -90 * side, 0, 1, _ => Frame());
        foreach (var end in (int[])[-1, 1])
        {
            Rock(at + new Vector2(side * 0.5f, end * 2.6f), 0.95f, Between(2, 2.6f));
            Lantern(Up(at + new Vector2(-side * 0.3f, end * 1.8f), 2));
        }
    }

    /// <summary>The frames that the doors stand in, between rocks and lanterns.</summary>
    protected void Portals()
    {
        var (scale, doors) = (RoomBuilder.DoorScale(Plan.Far), RoomBuilder.DoorPlaces(Plan.Far));
        var middle = RoomBuilder.DoorMiddle(Plan.Far);
        foreach (var x in doors)
        {
            Mesh.Group(x, 0, Plan.Length + 0.45f, 0, 0, 0, scale, _ => Frame());
            foreach (var side in ((int[])[-1, 1]).Where(side => (x - middle) * side >= 0))
                Lantern(new Vector3(x + side * 1.8f * scale, 2, Plan.Length + 0.05f));
        }
        float[] between = Plan.Far == RoomEnd.DoorsApart ? [-8.2f, -3.2f, -1.6f, 0, 1.6f, 3.2f, 8.2f] : [-3.9f, -2.5f, 0, 2.5f, 3.9f];
        foreach (var x in doors.Length == 0 ? [] : between.Select(x => x + middle))
            if (doors.All(door => MathF.Abs(door - x) > 2 * scale))
                Rock(new Vector2(x, Plan.Length + 0.85f), 0.95f, Between(2, 2.6f));
    }

    protected void Lantern(Vector3 at)
    {
        Mesh.Paint(Paints.Iron, 0.5f).At(at.X, at.Y, at.Z).Lathe(6, (0.19f, 0.17f), (0.04f, 0.32f), (0.02f, 0.55f));
        Mesh.Paint(Vector3.Lerp(Theme.Flame.Rgb, Vector3.One, 0.2f), 0, 1).Lathe(6, (0.12f, -0.2f), (0.19f, -0.05f), (0.16f, 0.17f));
        Lamp(at, Theme.Flame, 6, 2.8f);
    }

    /// <summary>Where a pit leaves the floor on that side, for works that stand astride it; null where none does.</summary>
    protected (float Near, float Far)? PitBeside(int side)
    {
        float[] over = [.. Enumerable.Range(0, Plan.Rows * 4).Select(i => i * 0.4f).Where(z => ToPit[new Vector2(side * Beside, z)] < 0)];
        return over.Length == 0 || IsTaken(new Vector2(side * Beside, over.Average())) ? null : (over[0], over[^1]);
    }
}
