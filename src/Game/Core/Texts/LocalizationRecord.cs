namespace Quendal.Core;

/// <summary>A row of the sheet of texts: one column a language. A column that the sheet lacks leaves its texts absent.</summary>
internal sealed class LocalizationRecord
{
    public string ID { get; set; } = "";
    public string? en { get; set; }
    public string? cs { get; set; }
    public string? it { get; set; }
    public string? fr { get; set; }
    public string? de { get; set; }
    public string? es { get; set; }
    public string? pl { get; set; }
    public string? ru { get; set; }
}
