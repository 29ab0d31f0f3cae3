namespace Quendal.Core;

internal sealed class LocalizeParameter
{
    public required string ID { get; init; }

    public string Value { get; set; } = "";

    /// <summary>Whether the value is itself a text key.</summary>
    public bool Translate { get; init; } = true;
}
