using Quendal.Characters;

namespace Playing;

/// <summary>What a body takes of the picture, in metres. The camera looks down at an angle, so it covers what stands a little behind it.</summary>
internal readonly record struct Silhouette(Vector2 Least, Vector2 Most)
{
    private static readonly (float Sin, float Cos) Pitch = MathF.SinCos(float.DegreesToRadians(54));

    public static Silhouette Of(Character body)
    {
        var (at, radius, height) = (body.Object.Position, body.Object.Get<GroundAgent>()!.Radius, body.Object.Get<CharacterCapsule>()!.Height);
        return new(new Vector2(at.X - radius, (at.Z - radius) * Pitch.Sin), new Vector2(at.X + radius, (at.Z + radius) * Pitch.Sin + height * Pitch.Cos));
    }

    /// <summary>Whether one of them covers an eighth of the other.</summary>
    public bool Touches(Silhouette other) => HiddenBy([other]) > 1 / 8f || other.HiddenBy([this]) > 1 / 8f;

    /// <summary>The share of it that others cover who stand nearer to the player.</summary>
    public float HiddenBy(List<Silhouette> others)
    {
        const int points = 6;
        var covered = 0;
        for (var i = 0; i < points * points; i++)
        {
            var point = Least + (Most - Least) * new Vector2(i % points + 0.5f, i / points + 0.5f) / points;
            foreach (var other in others)
                if (other.Least.Y < Least.Y && Vector2.Clamp(point, other.Least, other.Most) == point)
                {
                    covered++;
                    break;
                }
        }

        return covered / (float)(points * points);
    }
}
