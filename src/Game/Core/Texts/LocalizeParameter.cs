namespace Quendal.Core;

internal sealed class LocalizeParameter
{
    public required string ID { get; init; }

    public string Value { get; set; } = "";

    /// <summary>The value is itself a key.</summary>
    public bool Translate { get; init; } = true;
}
