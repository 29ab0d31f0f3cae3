namespace Quendal.Content;

/// <summary>
/// Where Mother Drill turns round: the floor is ground in rings, her bores lead farther down than light does, and nobody has laid pipes or led water there.
/// </summary>
internal sealed class ShaftLand(Plan plan, DeepPalette palette, int seed) : DeepLand(plan, palette, seed)
{
    private const float Bottom = -2.6f;

    protected override void Dress()
    {
        Rocks([]);
        Spoil();
        DrillFace(3.4f * Emblem);
        Shafts();
    }

    /// <summary>A groove runs round the middle and outwards.</summary>
    protected override Vector3 Slate(Vector2 at)
    {
        const float Apart = 2.1f;
        var way = at - Middle;
        var groove = 0.5f + 0.5f * MathF.Sin((way.Length() / Apart - Yaw(way) / 360) * MathF.Tau);
        return base.Slate(at) * float.Lerp(1, 0.8f + 0.34f * groove, Inland(at.Y, 3));
    }

    /// <summary>What came out of the floor lies along its edge, also before the vein and the wheel: there one sees where it ends.</summary>
    private void Spoil()
    {
        const float Apart = 0.8f, Out = -0.35f, Farthest = 10;
        foreach (var side in (int[])[-1, 1])
        {
            for (var z = Apart; z < Plan.Length; z += Apart)
            {
                var at = new Vector2(side * 3, z);
                while (ToWall[at] > Out && MathF.Abs(at.X) < Farthest)
                    at.X += side * 0.1f;
                if (MathF.Abs(at.X) < Farthest && ToPit[at] > 0.5f)
                    Rock(at, Between(0.36f, 0.48f), Between(0.25f, 0.4f));
            }
        }
    }

    /// <summary>A thread of steel leads down into each.</summary>
    private void Shafts()
    {
        var (steel, rock) = (Tone(Colours.Iron), Tone(Colours.Rock));
        Lay(Slate, 0.02f, new(0, -0.08f, 0, steel * 1.3f), new(0.12f, -0.12f, 0, steel), new(0.12f, -0.6f, 0, rock * 0.6f), new(0.3f, -0.62f, 0, steel * 0.8f),
            new(0.3f, -1.3f, 0, rock * 0.4f), new(0.5f, -1.32f, 0, steel * 0.5f), new(0.5f, Bottom, 0, rock * 0.2f));
        Fill(Bottom, 0, _ => Tone(Colours.Shadow) * 0.4f);
    }
}
