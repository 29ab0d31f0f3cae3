using System.Numerics;

namespace Quendal.Engine.Desktop;

/// <summary>The lamps that count for one picture: the nearest four to what is looked at, and the key light.</summary>
internal sealed class PointLights
{
    public const int Most = 4;

    private readonly Vector4[] _places = new Vector4[Most];
    private readonly Vector3[] _colours = new Vector3[Most];
    private readonly float[] _distances = new float[Most + 1];
    private readonly Light?[] _nearest = new Light?[Most + 1];

    public ReadOnlySpan<Vector4> Places => _places;

    public ReadOnlySpan<Vector3> Colours => _colours;

    public Vector3 Key { get; private set; }

    public Vector3 KeyColour { get; private set; }

    /// <param name="areSteady">Flames do not flicker.</param>
    public void Choose(Vector3 focus, Lighting lighting, bool areSteady)
    {
        (Key, KeyColour) = (Vector3.Normalize(lighting.Key), lighting.KeyColour);
        Array.Clear(_nearest);
        Array.Fill(_distances, float.MaxValue);
        for (var i = 0; i < Stage.Lights.Count; i++)
        {
            var light = Stage.Lights[i];
            if (light.Directional)
                (Key, KeyColour) = (-light.Object.Forward, light.Strength());
            else if (light.Intensity > 0)
                Insert(light, Vector3.Distance(light.Object.Position, focus) - light.Range);
        }

        // the fourth light fades as a fifth comes as near, so that none ever pops on or off
        for (var i = 0; i < Most; i++)
        {
            var fade = _nearest[Most] is null ? 1 : Math.Clamp((_distances[Most] - _distances[i]) / 1.5f, 0, 1);
            _places[i] = _nearest[i] is { } light ? new Vector4(light.Object.DrawnPose.Position, light.Range) : new Vector4(0, -99, 0, 1);
            _colours[i] = _nearest[i]?.Strength(areSteady) * fade ?? Vector3.Zero;
        }
    }

    /// <summary>Sets the lights for a picture that shows no scene.</summary>
    public void Set(Lighting lighting, ReadOnlySpan<(Vector3 At, float Range, Vector3 Colour)> lamps)
    {
        (Key, KeyColour) = (Vector3.Normalize(lighting.Key), lighting.KeyColour);
        for (var i = 0; i < Most; i++)
            (_places[i], _colours[i]) = i < lamps.Length ? (new Vector4(lamps[i].At, lamps[i].Range), lamps[i].Colour) : (new Vector4(0, -99, 0, 1), default);
    }

    private void Insert(Light light, float distance)
    {
        for (var i = 0; i <= Most; i++)
        {
            if (distance >= _distances[i])
                continue;
            for (var k = Most; k > i; k--)
                (_distances[k], _nearest[k]) = (_distances[k - 1], _nearest[k - 1]);
            (_distances[i], _nearest[i]) = (distance, light);
            return;
        }
    }
}
