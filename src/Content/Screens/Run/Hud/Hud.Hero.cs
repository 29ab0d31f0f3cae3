/*
 * Builds the hero's corner, with face, health, armour, holy shield and experience, and apart from
 * it a counter for a product of the run. Hero puts the part made by Experience into a column with
 * the shield, while health, armour and face are placed by fixed offsets. The progress bars and
 * labels made here are handed to the views, which refer to the very nodes on screen.
 */
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

internal static partial class Hud
{
    /// <summary>His face, his health and what protects it; below, in a long night, his level.</summary>
    private static Node Hero()
    {
        var health = Kit.HealthBar(336);
        // The view gets the same tip that is attached to the health bar below, along with the
        // cracks it explains.
        var (cracks, why) = (Kit.CrackedEnd(health), new HoverTip { Text = "ui/help_cracks" });
        var armour = Kit.ArmourBar(300);
        var shield = Kit.Bar(Tones.Gold, 300, 34, 0, Icons.HolyShield);
        var view = new HeroVitalsView
        {
            _health = health.Progress,
            _healthText = health.Label,
            _cracks = cracks,
            _cracksTip = why,
            _armor = armour.Progress,
            _armorText = armour.Label,
            _holyShield = shield.Progress,
            _holyShieldText = shield.Label,
        };
        // The shield sits in a box of the full width so that it can be set in by 128, like the
        // armour, while the column places the box.
        var below = Kit.Column(4, Align.TopLeft, Experience(), Kit.Box(shield.At(Anchor.TopLeft, 128)).Sized(458, 34));
        // 122 + 336 = 458, so the health bar ends at the part's right edge. Its start lies 14
        // inside the face's 136, and the face is listed after it.
        return Parts.Part("Hero", [new HeroVitalsController(), view],
            health.With(new ClickArea { IsForHover = true }, why).At(Anchor.TopLeft, 122, -8),
            armour.At(Anchor.TopLeft, 128, -66),
            Widgets.Face(136).With(new ClickArea { IsForHover = true }).At(Anchor.TopLeft),
            below.At(Anchor.TopLeft, 0, -100)).Sized(458, 140);
    }

    private static Node Experience()
    {
        var level = new Label { Font = Fonts.Outlined(31, "#12401c"), TakesInput = false };
        var bar = Kit.ExperienceBar(300);
        var sign = Parts.Text("ui/altar_waits", Fonts.Outlined(24));
        // Moves the sign alone, not the bar it belongs to.
        var pop = Motions.Pop(sign.Node());
        return Parts.Part("Experience",
            [
                new SurvivorLevelAndXPBarController(),
                new LevelAndXPBarView { _progressBar = bar.Progress, _levelText = level },
                new AltarSignView { _sign = sign.Text!, _bar = bar, _effect = pop },
                pop,
            ],
            bar.At(Anchor.TopLeft, 120, -2),
            sign.Node().Sized(270, 32).At(Anchor.TopLeft, 150),
            Kit.Level(level).At(Anchor.TopLeft, 84, 4)).Sized(458, 32);
    }

    /// <summary>How much of a product he has found in this run.</summary>
    public static Node RunCounter(int product, Sprite icon, Color color)
    {
        // The pop moves the icon and not the number. It is the one removal effect given to the
        // controller, which learns from the id what product to follow.
        var counter = Kit.Counter(icon, "0", color);
        var pop = Motions.Pop(counter.Icon.Node);
        return new Node
        {
            Name = counter.Name,
            Components = { new DungeonProductController { _productID = product, _removeEffects = [pop] }, new IntValueView { _value = counter.Value }, pop },
            Children = { counter },
        };
    }
}
