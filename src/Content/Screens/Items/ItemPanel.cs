using Quendal.Core;
using Quendal.Data;
using Quendal.UI;
using static Quendal.UI.ItemDetailController;

namespace Quendal.Content;

/// <summary>The pieces that describe an item. Detail window and comparator arrange them in their own ways and then <see cref="Join"/> them.</summary>
internal sealed class ItemPanel
{
    /// <summary>
    /// The hero's three numbers and what the first will be worth, a weapon's pace and damage, its bonuses, and those that would be lost with the piece it
    /// replaces.
    /// </summary>
    private const int MostLines = 6 + 2 * BonusSlots.Count;

    /// <summary>The green of what the next level adds. Blue and red tell the difference to what is worn.</summary>
    private const string NextLevel = "#7ddb45";

    private static readonly Dictionary<string, Sprite> HeroIcons = new()
    {
        ["ui/your_melee"] = Icons.Sword,
        ["ui/your_ranged"] = Icons.Bow,
        ["ui/your_health"] = Icons.HealthAndArmour,
    };

    private readonly Widget<ItemPropertyController, StatNode>[] _lines, _setLines;
    private readonly Widget<UpgradeMaterialController, NeedNode> _material = Widgets.UpgradeMaterial(opensDetail: false);
    private readonly TextNode _setPieces = Kit.Words("", Fonts.Outlined(30), Tones.Of(ItemRarity.Set).Upper, Align.Left).Sized(0, 48);
    private readonly TextNode _level = Kit.Chip(Icons.Star, "", null, 52);
    private readonly TextNode _fixedLevel = Kit.Chip(Icons.Star, "", null, 52);
    private readonly TextNode _rarity;
    private readonly LocalizeText _weaponType = Kit.Words("", Fonts.Text, Tones.Quiet).Label.Localized();
    private readonly Node _needs;

    private readonly Dictionary<UpgradeInfoType, Node> _notes = new()
    {
        [UpgradeInfoType.NonupgradableItem] = Note(Icons.Info, "ui/nonupgradable"),
        [UpgradeInfoType.MaxLevelReached] = Note(Icons.Orbs, "ui/full_potential"),
        [UpgradeInfoType.FullPotentialReached] = Note(Icons.Crown, "ui/max_level"),
        [UpgradeInfoType.AccountLevelReached] = Note(Icons.Lock, "ui/max_level_account"),
    };

    /// <param name="isBrief">Each line tells one number: what the item gives as it is.</param>
    public ItemPanel(float raritySize, bool isBrief = false)
    {
        (_lines, _setLines) = (NewLines(MostLines, isBrief), NewLines(BonusSlots.Count, isBrief));
        _rarity = Kit.Words("", Fonts.Outlined(raritySize));
        _needs = Captioned("ui/upgrade_materials", _material, NextLevel);
        _weaponType.ValidateText = type => $"· {type}"; // few languages could say "Common Sword"
        Kind = Kit.Row(12, _rarity, (Node)_weaponType.Object);
        Level = Kit.Row(0, _level, _fixedLevel);
        Bonuses = Kit.Column(8, _lines);
        SetBonuses = Kit.Column(8, [_setPieces, .. _setLines]);
        Upgrade = Kit.Well(300, 190).Holding([_needs, .. _notes.Values]);
    }

    public ItemDetailController Controller { get; } = new();

    public TextNode Description { get; } = Kit.Words("", Fonts.Text, Tones.Quiet);

    /// <summary>The rarity and, of a weapon, its type.</summary>
    public Node Kind { get; }

    public Node Level { get; }

    public Node Bonuses { get; }

    public Node SetBonuses { get; }

    /// <summary>A well with the material of the next level, or with the reason why there is none.</summary>
    public Node Upgrade { get; }

    /// <summary>The lines of <see cref="Bonuses"/> that are in use.</summary>
    public IEnumerable<StatNode> Lines => _lines.Where(line => line.Active).Select(line => line.Look);

    /// <summary>Fills a well of 190: a caption, and below it the content.</summary>
    public static Node Captioned(string title, Node content, Color? color = null) => Kit.Box(
        Kit.Words(title, Fonts.Small, color ?? Tones.Quiet, Align.Left).Sized(-48, 34).At(Anchor.TopEdge, 0, -16),
        content.Sized(-40, 96).At(Anchor.BottomEdge, 4, 26)).Over();

    /// <param name="look">Holds all the pieces.</param>
    /// <param name="tint">Gives it the colour of the item's rarity.</param>
    public Node Join(Node look, ItemThumbnailController thumbnail, Label title, Action<Tone> tint) => Parts.Part("Item", [Controller, new ItemDetailView
    {
        _thumbnail = thumbnail,
        _itemRarityColor = Tones.PaleRarities,
        _title = title.Localized(),
        _description = Description.Label.Localized(),
        _rarity = _rarity.Label.Localized(),
        _weaponType = _weaponType,
        _level = _level.Label.Localized("ui/item_level"),
        _levelNonupgradable = _fixedLevel.Label.Localized("ui/item_level_fixed"),
        _levelParent = _level,
        _levelNonupgradableParent = _fixedLevel,
        _setPiecesCount = _setPieces.Label.Localized("ui/item_set"),
        _propertiesParent = Bonuses,
        _properties = [.. _lines.Select(line => line.Controller)],
        _setPropertiesParent = SetBonuses,
        _setProperties = [.. _setLines.Select(line => line.Controller)],
        _upgradesParent = _needs,
        _upgrades = [_material.Controller],
        _notes = _notes.ToDictionary(note => note.Key, SceneObject (note) => note.Value),
        _tint = shown => tint(Tones.Of(shown)),
    }], look.Over());

    private static Node Note(Sprite icon, string text) =>
        Kit.Box(Kit.Icon(icon, 72).At(Anchor.Left, 22), Kit.Words(text, Fonts.Text, align: Align.Left).Over(new Margins(112, 14, 18, 14))).Over();

    private static Widget<ItemPropertyController, StatNode>[] NewLines(int count, bool isBrief) =>
        [.. Enumerable.Range(0, count).Select(_ => NewLine(isBrief))];

    private static Widget<ItemPropertyController, StatNode> NewLine(bool isBrief)
    {
        var line = Kit.Stat();
        var controller = new ItemPropertyController
        {
            _bonusHelper = BonusTable.Bonuses,
            _itemRarityColor = Tones.Rarities,
            _textIcon = Icons.Hourglass,
            _levelIcon = Icons.Star,
            _heroIcons = HeroIcons,
            _isBrief = isBrief,
            _countsSeconds = true,
        };
        controller.Difference.OnValueChanged += text => line.Difference = text;
        return new("Line", controller, line, new ItemPropertyView { _locked = isLocked => line.IsLocked = isLocked, _icon = line.Icon, _text = line.Write });
    }
}
