using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>How screens show a kind of bonus.</summary>
internal sealed class BonusStorageEntry
{
    public required BonusType Type { get; init; }
    public Sprite? Icon { get; init; }

    /// <summary>This key and the next are stored without their "bonus/" prefix.</summary>
    public string LocalizeShortText { get; init; } = "";

    public string LocalizeText { get; init; } = "";

    /// <summary>0.25 is shown as 25%.</summary>
    public bool IsPercentValue { get; init; }

    /// <summary>The value is what it comes to, not what it adds: it never gets a plus sign.</summary>
    public bool IsMeasure { get; init; }

    public int DecimalPlaces { get; init; } = 1;

    /// <summary>A number between two whole ones gets a decimal, so that a small step can be seen.</summary>
    public bool ShowsTenths { get; init; }

    public int PlacesFor(float value)
    {
        var tenths = MathF.Round(value * (IsPercentValue ? 1000 : 10));
        return ShowsTenths && tenths % 10 != 0 ? Math.Max(1, DecimalPlaces) : DecimalPlaces;
    }
}

/// <summary>The table of all kinds; of two entries for a kind the first counts. A kind without one is logged and shown as a bare number.</summary>
internal sealed class BonusStorage
{
    private readonly Dictionary<BonusType, BonusStorageEntry> _cachedBonuses = [];

    public IReadOnlyList<BonusStorageEntry> Bonuses
    {
        get;
        init
        {
            field = value;
            foreach (var entry in value)
                _cachedBonuses.TryAdd(entry.Type, entry);
        }
    } = [];

    public Sprite? GetBonusIcon(BonusType type) => Find(type)?.Icon;

    public string GetBonusText(BonusType type) => Find(type) is { } entry ? $"bonus/{entry.LocalizeText}" : "";

    public string GetBonusShortText(BonusType type) => Find(type) is { } entry ? $"bonus/{entry.LocalizeShortText}" : "";

    public bool IsPercentValueBonusType(BonusType type) => Find(type)?.IsPercentValue ?? false;

    /// <summary>With <paramref name="showOperands"/> a positive value gets a plus sign.</summary>
    public string GetBonusValueString(BonusType type, float value, bool showOperands)
    {
        var entry = Find(type);
        var places = entry?.PlacesFor(value) ?? 0;
        var text = entry is { IsPercentValue: true } ? TextFormat.Percent(value, places) : TextFormat.Number(value, places);
        return showOperands && value > 0 && entry is not { IsMeasure: true } ? $"+{text}" : text;
    }

    /// <summary>Whether a rarer item gives more of it.</summary>
    public bool CanApplyRarityBonus(BonusType type) => type != BonusType.MagicFind && !IsPercentValueBonusType(type);

    private BonusStorageEntry? Find(BonusType type)
    {
        if (_cachedBonuses.TryGetValue(type, out var entry))
            return entry;
        Log.Error($"BonusStorage has no bonus for type {type}");
        return null;
    }
}
