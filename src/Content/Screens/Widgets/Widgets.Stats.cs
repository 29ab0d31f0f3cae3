using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

internal static partial class Widgets
{
    private const float RollTime = 0.45f;

    /// <summary>A hero's melee damage, ranged damage and health side by side.</summary>
    /// <param name="showBonuses">With all that he wears and has learnt.</param>
    /// <param name="showUpgrades">With what his next level adds.</param>
    /// <param name="level">A line for his level, which the screen places itself.</param>
    /// <param name="manner">Lines for how he fights, which the screen places itself too, and the names of the first two.</param>
    public static Widget<HeroStatsInfoController, Node> Traits(
        bool showBonuses, bool showUpgrades, TraitController? level = null, float gap = 16,
        (TraitController Blow, TraitController Shot, TraitController Reach, TraitController Speed, LocalizeText BlowName, LocalizeText ShotName)? manner = null)
    {
        var melee = Trait(Icons.Sword, "ui/trait_melee", "ui/per_second");
        var ranged = Trait(Icons.Bow, "ui/trait_ranged", "ui/per_second");
        var health = Trait(Icons.Heart, "ui/trait_health");
        var controller = new HeroStatsInfoController { ShowBonuses = showBonuses, ShowHeroUpgrades = showUpgrades };
        return new("Traits", controller, Kit.Row(gap, melee, ranged, health), new HeroStatsInfoView
        {
            _healthIcon = health.Look.Icon,
            _health = Icons.Heart,
            _healthAndArmor = Icons.HealthAndArmour,
            _meleeDamageTraitController = melee.Controller,
            _rangeDamageTraitController = ranged.Controller,
            _magicHealthTraitController = health.Controller,
            _levelTraitController = level,
            _blowTraitController = manner?.Blow,
            _shotTraitController = manner?.Shot,
            _reachTraitController = manner?.Reach,
            _speedTraitController = manner?.Speed,
            _blowName = manner?.BlowName,
            _shotName = manner?.ShotName,
        });
    }

    /// <summary>A number on a pill, with its gain.</summary>
    /// <param name="name">The key of its tooltip.</param>
    /// <param name="unit">The key of what stands behind the number; null for nothing.</param>
    public static Widget<TraitController, TraitNode> Trait(Sprite icon, string name, string? unit = null)
    {
        var pill = Kit.Trait(icon).Tip(name);
        if (unit is not null)
        {
            pill.Children.Add(Kit.Text(unit, Fonts.Steady(28), Tones.Quiet));
            pill.Gain.Object.Index = pill.Children.Count - 1;
        }

        return Trait(pill, pill.Value, pill.Gain);
    }

    /// <summary>A number in any look; it rolls to each new value.</summary>
    /// <param name="gain">Its node is switched off while there is none.</param>
    public static Widget<TraitController, T> Trait<T>(T look, Label value, Label? gain = null) where T : Node
    {
        return new("Trait", new TraitController(), look, new TraitView
        {
            _value = value,
            _bonus = gain,
            _bonusObjects = gain is null ? [] : [gain.Object],
            _bonusColor = Tones.Gain,
            _penaltyColor = Tones.Bad,
            _changed = Roll,
        });

        void Roll(float from, float to)
        {
            Motions.Swell(look, 1.12f);
            Gesture.Play(look, nameof(Roll), RollTime, share => value.Text = TextFormat.Number(share < 1 ? MathF.Round(float.Lerp(from, to, share)) : to));
        }
    }

    /// <summary>The material of an upgrade, with its name, how many it takes and how many the player has.</summary>
    /// <param name="opensDetail">False inside the window that the press would open.</param>
    public static Widget<UpgradeMaterialController, NeedNode> UpgradeMaterial(bool opensDetail = true)
    {
        var tile = Thumbnail(96);
        tile.Get<ItemThumbnailView>()!._countParent = null;
        tile.Look.Slot.Control.Enabled = opensDetail;
        var need = Kit.Need(tile);
        var owned = need.Owned.Localized("ui/owned");
        owned.ValidateText = text => $"<nobr>{text}</nobr>";
        return new("Material", new UpgradeMaterialController(), need, new UpgradeMaterialView
        {
            _thumbnail = tile.Controller,
            _title = need.Title.Localized(),
            _counts = need.Count.Localized("ui/current_max"),
            _owned = owned,
            _normalColor = Tones.Gain,
            _normalTitleColor = Tones.Quiet,
            _missingColor = Tones.Bad,
        });
    }
}
