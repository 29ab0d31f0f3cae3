using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>The pieces of rich text that every line about a bonus is made of.</summary>
internal static class BonusText
{
    /// <summary>The bonus in the player's language: "+5% damage".</summary>
    /// <param name="key">The key of a text to use in place of the kind's own.</param>
    /// <param name="parameter">Where that text takes the value, if not at "value".</param>
    public static string Describe(
        this BonusStorage bonuses, BonusType bonus, float value, bool showOperand = true, string? key = null, string? parameter = null) =>
        Fill(string.IsNullOrEmpty(key) ? bonuses.GetBonusText(bonus) : key, bonuses.GetBonusValueString(bonus, value, showOperand), parameter);

    /// <summary>The text of a key with one parameter, which is "value" unless another is named.</summary>
    public static string Fill(string key, string value, string? parameter = null) =>
        Localization.Get(key).Replace($"{{{(string.IsNullOrEmpty(parameter) ? "value" : parameter)}}}", value);

    /// <summary>The upgrade with its sign. Empty for 0, and for a step so small that it would be written as 0.</summary>
    public static string FormattedUpgrade(this BonusStorage bonuses, BonusType bonus, float upgrade) =>
        bonuses.GetBonusValueString(bonus, upgrade, showOperands: true) is var text && text.AsSpan().ContainsAnyInRange('1', '9') ? text : "";

    /// <summary>To append to a line: what the next level adds, in green. Empty where that is nothing.</summary>
    public static string Gain(this BonusStorage bonuses, BonusType bonus, float upgrade) =>
        bonuses.FormattedUpgrade(bonus, upgrade) is { Length: > 0 } gain ? $" <color=\"green\"><nobr>({gain})</nobr></color>" : "";

    /// <summary>To append to a line of damage: the damage per second and its gain. Empty for other lines, and without a value.</summary>
    public static string PerSecond(this BonusStorage bonuses, BonusType bonus, float value, float upgrade = 0) =>
        bonus == BonusType.DamageIncrement && value > 0
            ? $" [DPS {bonuses.GetBonusValueString(bonus, value, showOperands: true)}{bonuses.Gain(bonus, upgrade)}]"
            : "";

    /// <summary>A line that does not count yet, in grey and with what opens it.</summary>
    public static string Locked(string line, string reason, string color = "#B4B4B4") => $"<color={color}>{line} <nobr>({reason})</nobr></color>";

    /// <summary>To append to a line: what it comes to in a run, in faint letters.</summary>
    public static string InRun(string value) => $" <color=#9F92B4><nobr>({Fill("ui/statistics_in_run", value)})</nobr></color>";

    public static string ForAllHeroes(string line) => $"{Localization.Get("ui/all_heroes")} {line}";
}
