namespace Quendal.Core;

/// <summary>The column that fills this member, where no member bears the column's own name.</summary>
[AttributeUsage(AttributeTargets.Property)]
internal sealed class CsvPropertyAttribute : Attribute
{
    public required string Name { get; init; }
}
