using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

internal static partial class Hud
{
    /// <summary>Bars that follow characters. Those of creatures stay away until something hurts them.</summary>
    public static readonly Template
        HeroBar = new("Hero's bar", () => FollowingBar(Tones.Health, 118, 20, isEnemy: false)),
        CreatureBar = new("Creature's bar", () => FollowingBar(Tones.Health, 92, 16)),
        EliteBar = new("Elite's bar", () => FollowingBar(Tones.Boss, 168, 22, Icons.Crown)),
        ShieldBar = new("Shield's bar", () => FollowingBar(Tones.Armour, 92, 16));

    /// <summary>The bars over characters, and the two for whoever matters most.</summary>
    private static Node HealthBars(Node canvas)
    {
        var followers = new Node { Name = "Following" }.Over();
        var (boss, minion) = (FixedBar("Boss", 640, 46, 10), FixedBar("Minion", 460, 36, 5));
        var manager = new HPBarsManager
        {
            _canvas = canvas,
            _barsParent = followers,
            _bossBarController = boss.Get<HPBarController>()!,
            _bossBarView = boss.Get<HPBarView>()!,
            _minionBarController = minion.Get<HPBarController>()!,
            _minionBarView = minion.Get<HPBarView>()!,
        };
        return new Node
        {
            Name = "Health bars",
            Components = { manager },
            Children =
            {
                followers,
                boss.At(Anchor.Top, 0, -Edge - 296).InWide(Anchor.Top, 0, -Edge - 72, RoomInTheMiddle),
                minion.At(Anchor.Top, 0, -Edge - 382).InWide(Anchor.Top, 0, -Edge - 158, RoomInTheMiddle),
            },
        };
    }

    /// <summary>Hidden until a character takes it.</summary>
    private static Node FixedBar(string name, float width, float height, int parts)
    {
        var bar = Kit.Bar(Tones.Boss, width, height, 1, Icons.Crown, parts);
        var (armour, shield) = (Strip(bar, Tones.Armour, width, height), Strip(bar, Tones.Gold, width, height));
        var bonuses = Kit.Text("", Fonts.Outlined(28), "#ffe0b0");
        var view = new HPBarView
        {
            _isEnemyHPBar = true,
            _healthProgressBar = bar.Progress,
            _armorProgressBar = armour,
            _holyShieldProgressBar = shield,
            _hpText = bar.Label,
            _bonusTypes = bonuses,
        };
        var part = Parts.Part(name, [new HPBarController(), view], bar.Over(), bonuses.At(Anchor.Bottom, 0, -36, width + 120, 34)).Sized(width, height);
        part.Children[0].Active = false;
        return part;
    }

    /// <summary>Armour and holy shield lie along the foot of the health they protect.</summary>
    private static ProgressBar Strip(Node bar, Tone tone, float width, float height)
    {
        var fill = Kit.Layer(Shapes.Bar(tone), Color.White);
        var progress = new ProgressBar { Bar = fill };
        progress.SetNow(0);
        var strip = new Node { Name = "Strip", Components = { fill, progress } }.Sized(width - 24, height * 0.2f).At(Anchor.Bottom, 0, 6);
        bar.Children.Add(strip);
        strip.Index = 0;
        return progress;
    }

    /// <summary>Few parts: there may be eighty of them.</summary>
    private static Node FollowingBar(Tone tone, float width, float height, Sprite? icon = null, bool isEnemy = true)
    {
        const float edge = 4;
        var (fill, loss) = (Kit.Layer(Shapes.Bar(tone), Color.White, edge), Kit.Layer(Shapes.Pill, Tones.Loss, edge));
        var (armour, shield) = (Kit.Layer(Shapes.Pill, Tones.Armour, Foot(height)), Kit.Layer(Shapes.Pill, Tones.Gold, Foot(height)));
        ProgressBar health = new() { Bar = fill, Loss = loss }, armourBar = new() { Bar = armour }, shieldBar = new() { Bar = shield };
        armourBar.SetNow(0);
        shieldBar.SetNow(0);
        var number = new Label { Font = Fonts.Outlined(26) with { Steady = true }, TakesInput = false };
        var fade = new FadeGroup();
        var content = new Node
        {
            Name = "Content",
            Components = { fade, Kit.Layer(Shapes.Pill, Tones.Edge), Kit.Layer(Shapes.Pill, Tones.Inset, edge), loss, fill, armour, shield, health, armourBar, shieldBar },
            Children = { number.At(Anchor.Top, 0, 32, width + 60, 30) },
        }.Sized(width, height).At(Anchor.Center);
        if (icon != null)
            content.Children.Add(Kit.Icon(icon, 44).At(Anchor.Left, -20, 4));
        var view = new HPBarView
        {
            _isEnemyHPBar = isEnemy,
            _hpText = number,
            _healthProgressBar = health,
            _armorProgressBar = armourBar,
            _holyShieldProgressBar = shieldBar,
            _unseenWhileFull = isEnemy ? fade : null,
        };
        return new Node { Components = { new HPBarController(), view }, Children = { content } }.Sized(width, height).At(new Anchor(default, default, new Vector2(0.5f)));

        static Margins Foot(float height) => new(edge + 2, height * 0.58f, edge + 2, edge);
    }
}
