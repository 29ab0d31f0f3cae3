using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using static Quendal.UI.ItemDetailController;

namespace Quendal.UI;

/// <summary>One line of an item's panel, as finished rich text.</summary>
internal sealed class ItemPropertyController : BonusLineController
{
    private const string Better = "#8FD0FF", Worse = "#FFB0A8";

    internal required ItemRarityColor _itemRarityColor;

    /// <summary>The icon of a plain text line, which would otherwise keep the icon of another item's bonus.</summary>
    internal Sprite? _textIcon;

    internal Sprite? _levelIcon;

    /// <summary>By the texts of the lines that tell a number of the hero.</summary>
    internal Dictionary<string, Sprite> _heroIcons = [];

    /// <summary>A line leaves out what the next level adds.</summary>
    internal bool _isBrief;

    /// <summary>Of a weapon's damage it is told only what it comes to in a second: one number to compare, whatever the weapon's pace.</summary>
    internal bool _countsSeconds;

    /// <summary>To the item that this one is compared with; empty where there is none.</summary>
    public ObservableProperty<string> Difference { get; } = new() { Value = "" };

    public void SetData(ItemProperty line)
    {
        IsLocked.Value = line.Locked;
        Difference.Value = line.Difference == 0 ? "" : WriteDifference(line);
        if (line.AtLevel > 0)
            (Icon.Value, Text.Value) = (_levelIcon, BonusText.Fill("ui/at_level", TextFormat.Number(line.AtLevel + 1)));
        else if (line.IsOfHero)
            (Icon.Value, Text.Value) = (_heroIcons.GetValueOrDefault(line.Text), BonusText.Fill(line.Text, TextFormat.Number(line.Value)));
        else if (line.Text != "")
            (Icon.Value, Text.Value) = (_textIcon, Localization.Get(line.Text) + (line.Pace > 0 ? $": {TextFormat.Pace(line.Pace)}" : ""));
        else if (line.Bonus != BonusType.None)
            (Icon.Value, Text.Value) = (_bonusHelper.GetBonusIcon(line.Bonus), Write(line));
    }

    private static string WhatOpens(ItemProperty line) => line.RequiredSetPiecesCount > 0
        ? BonusText.Fill("ui/set_pieces_count", TextFormat.Number(line.RequiredSetPiecesCount), "current")
        : BonusText.Fill("ui/rarity_unlock", Localization.Get($"rarities/{line.RequiredRarity}"));

    private string WriteDifference(ItemProperty line)
    {
        if (line.Exchange == Exchange.Gained)
            return $"<color={Better}>{Localization.Get("ui/new")}</color>";
        var text = line.IsOfHero ? $"{line.Difference:+0;-0}" : _bonusHelper.FormattedUpgrade(line.Bonus, line.Difference);
        return text == "" ? "" : $"<color={(line.Difference > 0 ? Better : Worse)}>{text}{(line.SecondValue > 0 && !_countsSeconds ? " DPS" : "")}</color>";
    }

    private string Write(ItemProperty line)
    {
        if (_countsSeconds && line.SecondValue > 0)
        {
            return BonusText.Fill("ui/damage_per_second", _bonusHelper.GetBonusValueString(line.Bonus, line.SecondValue, showOperands: false))
                + (_isBrief ? "" : _bonusHelper.Gain(line.Bonus, line.SecondUpgrade));
        }

        var text = _bonusHelper.Describe(line.Bonus, line.Value, line.ShowOperand && line.Exchange != Exchange.Lost);
        if (line.Exchange == Exchange.Lost)
            return $"<color={Worse}>{BonusText.Fill("ui/you_lose", text)}</color>";
        if (line.Locked)
            return BonusText.Locked(text, WhatOpens(line));
        if (line.RequiredRarity is ItemRarity.Artifact or ItemRarity.Set)
            return $"<color=#{_itemRarityColor.GetHexaCode(line.RequiredRarity)}>{text}</color>";
        return _isBrief ? text : text + _bonusHelper.Gain(line.Bonus, line.Upgrade) + _bonusHelper.PerSecond(line.Bonus, line.SecondValue, line.SecondUpgrade);
    }
}
