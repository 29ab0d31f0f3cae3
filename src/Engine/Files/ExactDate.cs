using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quendal.Engine;

/// <summary>
/// Dates to the tick, and never in the machine's own time: saves are told apart by exact dates, on whatever machine they are read.
/// A date with an offset becomes UTC; one without keeps its digits.
/// </summary>
internal sealed class ExactDate : JsonConverter<DateTime>
{
    public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        reader.TokenType == JsonTokenType.String
        && DateTime.TryParse(reader.GetString(), CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out var date)
            ? date
            : throw new JsonException("Not a date");

    public override void Write(Utf8JsonWriter writer, DateTime date, JsonSerializerOptions options) =>
        writer.WriteStringValue(
            date.ToString("yyyy-MM-ddTHH:mm:ss.FFFFFFF", CultureInfo.InvariantCulture) + (date.Kind == DateTimeKind.Utc ? "Z" : ""));
}
