using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quendal.Engine.Synthesis;

/// <summary>A number, or several that are glided through at even distances. In the file also note names.</summary>
[JsonConverter(typeof(SweepReader))]
internal sealed record Sweep(params double[] Points)
{
    public double First => Points[0];

    /// <summary>The value at <paramref name="place"/> of the way, 0 to 1; between positive numbers in equal ratios, as pitch is heard.</summary>
    public double At(double place)
    {
        if (Points.Length == 1)
            return Points[0];
        var point = Math.Clamp(place, 0, 1) * (Points.Length - 1);
        var i = Math.Min((int)point, Points.Length - 2);
        var (from, to) = (Points[i], Points[i + 1]);
        return from > 0 && to > 0 ? from * Math.Pow(to / from, point - i) : from + (to - from) * (point - i);
    }
}

internal sealed class SweepReader : JsonConverter<Sweep>
{
    public override Sweep Read(ref Utf8JsonReader json, Type type, JsonSerializerOptions options)
    {
        if (json.TokenType != JsonTokenType.StartArray)
            return new Sweep(Number(ref json));
        var points = new List<double>();
        while (json.Read() && json.TokenType != JsonTokenType.EndArray)
            points.Add(Number(ref json));
        return points.Count > 0 ? new Sweep([.. points]) : throw new JsonException("A sweep needs at least one number.");
    }

    public override void Write(Utf8JsonWriter json, Sweep value, JsonSerializerOptions options) => throw new NotSupportedException();

    private static double Number(ref Utf8JsonReader json) =>
        json.TokenType == JsonTokenType.String ? Pitch.Hertz(Pitch.Midi(json.GetString()!)) : json.GetDouble();
}
