using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

internal static partial class Hud
{
    /// <summary>His face, his health and what protects it.</summary>
    private static Node Hero()
    {
        var health = Kit.HealthBar(336);
        var armour = Kit.ArmourBar(300);
        // a golden rim along the foot of his health
        var shine = Kit.Layer(Shapes.Bar(Tones.Gold), Color.White);
        var lost = Kit.Layer(Shapes.Pill, Tones.Loss);
        var shield = new ProgressBar { Bar = shine, Loss = lost };
        shield.SetNow(0);
        var foot = new Node { Name = "Holy shield", Components = { lost, shine, shield } }.Sized(256, 9).At(Anchor.BottomRight, -18, 7);
        health.Children.Add(foot);
        foot.Index = 0;
        var view = new HeroVitalsView
        {
            _health = health.Progress,
            _healthText = health.Label,
            _armor = armour.Progress,
            _armorText = armour.Label,
            _holyShield = shield,
        };
        return Parts.Part("Hero", [new HeroVitalsController(), view],
            health.At(Anchor.TopLeft, 122, -8), armour.At(Anchor.TopLeft, 128, -66),
            Widgets.Face(136).With(new ClickArea { IsForHover = true }).At(Anchor.TopLeft)).Sized(458, 140);
    }

    private static Node Experience()
    {
        var level = new Label { Font = Fonts.Outlined(31, "#12401c"), TakesInput = false };
        var bar = Kit.ExperienceBar(300);
        var sign = Parts.Text("ui/altar_waits", Fonts.Outlined(24));
        var pop = Motions.Pop(sign.Node());
        return Parts.Part("Experience",
            [
                new SurvivorLevelAndXPBarController(),
                new LevelAndXPBarView { _progressBar = bar.Progress, _levelText = level },
                new AltarSignView { _sign = sign.Text!, _effect = pop },
                pop,
            ],
            bar.At(Anchor.TopLeft, 120, -102),
            sign.Node().Sized(270, 32).At(Anchor.TopLeft, 150, -100),
            Kit.Level(level).At(Anchor.TopLeft, 84, -96)).Sized(458, 140);
    }

    /// <summary>How much of a product he has found in this run.</summary>
    public static Node RunCounter(int product, Sprite icon, Color color)
    {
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
