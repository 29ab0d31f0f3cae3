using System.Text.Json;
using System.Text.Json.Serialization;
using Quendal.Data;

namespace Quendal.Online;

internal sealed record LatestNewsDTO(
    [property: JsonPropertyName("success")] bool Success,
    [property: JsonPropertyName("latestReleased")] DateTime? LatestReleased);

internal sealed record NewsListDTO(
    [property: JsonPropertyName("success")] bool Success,
    [property: JsonPropertyName("news")] List<NewsDTO?>? News);

internal sealed record NewsDTO(
    [property: JsonPropertyName("released")] DateTime Released,
    [property: JsonPropertyName("title")] string? Title,
    [property: JsonPropertyName("content")] string? Content,
    [property: JsonPropertyName("redeemCode")] NewsRedeemCodeDTO? RedeemCode);

internal sealed record NewsRedeemCodeDTO(
    [property: JsonPropertyName("code")] string? Code,
    [property: JsonPropertyName("validUntil")] DateTime? ValidUntil,
    [property: JsonPropertyName("payload")] string? Payload);

internal sealed record RedeemCodeResponse(
    [property: JsonPropertyName("success")] bool Success,
    [property: JsonPropertyName("payload")] string? Payload);

/// <summary>Reads what the game's server sends, on any thread. All methods throw a <see cref="JsonException"/> for a text that does not fit.</summary>
internal static class ServerAnswers
{
    private const int LongestPayload = 200;

    public static T Read<T>(string? text) => Json.Read<T>(text ?? "") ?? throw new JsonException("The answer is empty");

    /// <summary>What a code gives; null when the server refuses it.</summary>
    public static List<ProductStack>? ReadGift(string answer) =>
        Read<RedeemCodeResponse>(answer) is { Success: true } gift ? ReadPayload(gift.Payload) : null;

    /// <summary>A payload is a JSON text of its own inside the answer.</summary>
    public static List<ProductStack> ReadPayload(string? payload) => [.. Read<List<ProductStack?>>(payload).OfType<ProductStack>().Take(LongestPayload)];
}
