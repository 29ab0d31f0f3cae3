using System.Numerics;

namespace Quendal.Engine.Desktop;

/// <summary>The lamps that count for one picture: the nearest four to what is looked at, and the key light.</summary>
internal sealed class PointLights
{
    public const int Most = 4;

    private readonly Vector4[] places = new Vector4[Most];
    private readonly Vector3[] colours = new Vector3[Most];
    private readonly float[] distances = new float[Most + 1];
    private readonly Light?[] nearest = new Light?[Most + 1];

    public ReadOnlySpan<Vector4> Places => places;

    public ReadOnlySpan<Vector3> Colours => colours;

    public Vector3 Key { get; private set; }

    public Vector3 KeyColour { get; private set; }

    public void Choose(Vector3 focus, Lighting lighting)
    {
        (Key, KeyColour) = (Vector3.Normalize(lighting.Key), lighting.KeyColour);
        Array.Clear(nearest);
        Array.Fill(distances, float.MaxValue);
        for (var i = 0; i < Stage.Lights.Count; i++)
        {
            var light = Stage.Lights[i];
            if (light.Directional)
                (Key, KeyColour) = (-light.Object.Forward, light.Strength);
            else
                Insert(light, Vector3.Distance(light.Object.Position, focus) - light.Range);
        }

        // the fourth light fades as a fifth comes as near, so that none ever pops on or off
        for (var i = 0; i < Most; i++)
        {
            var fade = nearest[Most] == null ? 1 : Math.Clamp((distances[Most] - distances[i]) / 1.5f, 0, 1);
            places[i] = nearest[i] is { } light ? new Vector4(light.Object.DrawnPose.Position, light.Range) : new Vector4(0, -99, 0, 1);
            colours[i] = nearest[i]?.Strength * fade ?? Vector3.Zero;
        }
    }

    /// <summary>Sets the lights for a picture that shows no scene.</summary>
    public void Set(Lighting lighting, ReadOnlySpan<(Vector3 At, float Range, Vector3 Colour)> lamps)
    {
        (Key, KeyColour) = (Vector3.Normalize(lighting.Key), lighting.KeyColour);
        for (var i = 0; i < Most; i++)
            (places[i], colours[i]) = i < lamps.Length ? (new Vector4(lamps[i].At, lamps[i].Range), lamps[i].Colour) : (new Vector4(0, -99, 0, 1), default);
    }

    private void Insert(Light light, float distance)
    {
        for (var i = 0; i <= Most; i++)
        {
            if (distance >= distances[i])
                continue;
            for (var k = Most; k > i; k--)
                (distances[k], nearest[k]) = (distances[k - 1], nearest[k - 1]);
            (distances[i], nearest[i]) = (distance, light);
            return;
        }
    }
}
