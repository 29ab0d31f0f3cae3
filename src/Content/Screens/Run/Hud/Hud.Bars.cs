using Quendal.UI;

namespace Quendal.Content;

internal static partial class Hud
{
    /// <summary>The width of a boss's name and the signs of his strengths together: they may reach out beyond his bar, but not to the hero's.</summary>
    private const float NameWidth = 820;

    /// <summary>The side of such a sign.</summary>
    private const float Sign = 48;

    /// <summary>
    /// Bars that follow characters. Those of creatures stay hidden until something hurts them; those of elites are seen at once. Who leads a room has a crown
    /// and nothing else overhead: the wide bar is his, and what happens to him must be seen.
    /// </summary>
    public static readonly Template
        HeroBar = Parts.Template<HPBarController>("Hero's bar", () => FollowingBar(Tones.Experience, 118, 20, isEnemy: false)),
        CreatureBar = Parts.Template<HPBarController>("Creature's bar", () => FollowingBar(Tones.Health, 64, 13)),
        EliteBar = Parts.Template<HPBarController>("Elite's bar", () => FollowingBar(Tones.Boss, 128, 20, isSeenAtOnce: true)),
        LeaderBar = Parts.Template<HPBarController>("Leader's crown", Crown),
        ShieldBar = Parts.Template<HPBarController>("Shield's bar", () => FollowingBar(Tones.Armour, 64, 13, rise: 13));

    /// <summary>The bars over characters. It also owns the two fixed bars.</summary>
    private static Node HealthBars(Node canvas, Node boss, Node minion)
    {
        var followers = new Node { Name = "Following" }.Over();
        var manager = new HPBarsManager
        {
            _canvas = canvas,
            _barsParent = followers,
            _bossBarController = boss.Get<HPBarController>()!,
            _bossBarView = boss.Get<HPBarView>()!,
            _minionBarController = minion.Get<HPBarController>()!,
            _minionBarView = minion.Get<HPBarView>()!,
        };
        return Kit.Box(followers).Named("Health bars").With(manager);
    }

    /// <summary>Hidden until a character takes it.</summary>
    /// <param name="isWide">It holds the traits of its character within; a narrow one has them below.</param>
    private static Node FixedBar(string name, float width, float height, int parts, Font font, Sprite? icon = null, bool isWide = false)
    {
        var bar = Kit.Bar(Tones.Boss, width, height, 1, icon, parts, lends: true);
        bar.Progress.Gain = Tones.Gain;
        var armour = Strip(bar, Tones.Armour, width, height);
        var shield = Strip(bar, Tones.Gold, width, height);
        var line = font.Size * 1.3f;
        var title = Kit.Words("", font, Color.White).Sized(0, line);
        var sign = Kit.Icon(Icons.Crown, 46);

        // a wide edge: an elite's rule has to be read on a bright hut too
        var bonuses = Kit.Text("", Fonts.Outlined(isWide ? 27 : 23) with { LineHeight = 28, Outline = 0.14f }, "#ffe9c4", Align.Top);
        var view = new HPBarView
        {
            _isEnemyHPBar = true,
            _healthProgressBar = bar.Progress,
            _armorProgressBar = armour,
            _holyShieldProgressBar = shield,
            _hpText = bar.Label,
            _title = title.Label.Localized(),
            _bonusTypes = bonuses,
            _sign = sign.Get<Image>(),
        };
        var strengths = isWide ? Strengths() : null;

        // a boss often fights beneath it: even then it can be read
        const float veil = 0.5f;
        var called = isWide ? SeeThrough.On(Kit.Row(Sign + 20, Align.Center, title, strengths), veil) : title;
        var heading = Kit.Box(called.Sized(isWide ? NameWidth : width, line).At(Anchor.Center)).Sized(width, line);
        var place = isWide ? Kit.Box().Sized(width, height) : bar;
        var column = Kit.Column(4, heading, place);
        var part = Parts.Part(name, [new HPBarController(), view], column.Over());
        if (isWide)
        {
            // on a ground of their own: in the bar they would lie on its orange and its notches, and fade with it
            var below = new Anchor(new Vector2(0.5f, 0), new Vector2(0.5f, 0), new Vector2(0.5f, 1));
            var ground = Kit.Layer(Shapes.Pill, Tones.Edge.Fade(0.85f), new Margins(-18, -5));
            var words = Kit.Paint(ground).With(bonuses, new FitContent());
            var health = SeeThrough.On(bar.At(Anchor.Center), veil, words);
            place.With(new TurningPoints(bar)).Holding(health, words.At(below, 0, -9));
            view._strengths = strengths!.Label;
        }
        else
        {
            // he stands at the window's edge, where the scenery is as bright as his words
            bonuses.Shrinks = true;
            title.Holding(sign.At(Anchor.TopRight, 42, 16));
            column.With(Kit.Layer(Shapes.Box(18), Tones.Edge.Fade(0.72f), new Margins(-10, -6))).Holding(Kit.Box().With(bonuses).Sized(width));
        }

        return part.Unshown();
    }

    /// <summary>Beside the name, since it is part of who he is: below a notch it would seem to tell what happens there.</summary>
    private static TextNode Strengths()
    {
        const float size = 33;
        var words = Kit.Words("", Fonts.Outlined(size) with { LineHeight = size, Outline = 0.14f }, "#ffe9c4", Align.Left).Sized(0, 2 * size);
        words.Label.LeastShare = 0.6f; // beside a long name
        return words.Holding(Kit.Icon(Icons.Rage, Sign).At(Anchor.Left, -Sign - 8));
    }

    /// <summary>Armour and holy shield lie along the foot of the health they protect.</summary>
    private static ProgressBar Strip(Node bar, Tone tone, float width, float height)
    {
        var fill = Kit.Layer(Shapes.Bar(tone), Color.White);
        var progress = new ProgressBar { Bar = fill };
        progress.SetNow(0);
        var strip = new Node { Name = "Strip", Components = { fill, progress } }.Sized(width - height - 24, height * 0.2f).At(Anchor.BottomRight, -12, 6);
        bar.Children.Add(strip);
        strip.Index = 0;
        return progress;
    }

    /// <summary>In its place hang his guards as long as they keep blows from him: one sign is read at a time.</summary>
    private static Node Crown()
    {
        const float size = 54, rise = 24, small = 38;
        var crown = Kit.Icon(Icons.Crown, size).At(Anchor.Center);
        Node[] guards = [.. Enumerable.Range(-1, 3).Select(place => Kit.Icon(Icons.Guard, small).At(Anchor.Center, place * small * 0.9f, 0))];
        var fade = new FadeGroup();
        return Kit.Box(Kit.Box().Sized(size, size).With(fade).At(Anchor.Center, 0, rise).Holding([crown, .. guards]))
            .With(new HPBarController(), new HPBarView { _isEnemyHPBar = true, _fade = fade, _guards = guards, _crown = crown })
            .Sized(size, size).At(new Anchor(default, default, new Vector2(0.5f)));
    }

    /// <summary>Built from few nodes, since there may be eighty of these bars. How much the hero has left is read in his corner.</summary>
    private static Node FollowingBar(Tone tone, float width, float height, bool isEnemy = true, float rise = 0, bool isSeenAtOnce = false)
    {
        const float edge = 4;
        var foot = new Margins(edge + 2, height * 0.58f, edge + 2, edge);
        var fill = Kit.Layer(Shapes.Bar(tone), Color.White, edge);
        var loss = Kit.Layer(Shapes.Pill, Tones.Loss, edge);
        var armour = Kit.Layer(Shapes.Pill, Tones.Armour, foot);
        var shield = Kit.Layer(Shapes.Pill, Tones.Gold, foot);
        var lent = Kit.LentPart(edge);
        var health = new ProgressBar { Bar = fill, Loss = loss, Lent = lent, Gain = isEnemy ? Tones.Gain : default(Color?) };
        var armourBar = new ProgressBar { Bar = armour };
        var shieldBar = new ProgressBar { Bar = shield };
        armourBar.SetNow(0);
        shieldBar.SetNow(0);
        var number = isEnemy ? new Label { Font = Fonts.Outlined(26) with { Steady = true }, TakesInput = false } : null;
        var fade = new FadeGroup();
        var content = Kit.Paint(Kit.Layer(Shapes.Pill, Tones.Edge), Kit.Layer(Shapes.Pill, Tones.Inset, edge), lent, loss, fill, armour, shield)
            .Named("Content").With(fade, health, armourBar, shieldBar).Sized(width, height).At(Anchor.Center, 0, rise)
            .Holding(number?.At(Anchor.Top, 0, 32, width + 60, 30));
        var view = new HPBarView
        {
            _isEnemyHPBar = isEnemy,
            _hpText = number,
            _healthProgressBar = health,
            _armorProgressBar = armourBar,
            _holyShieldProgressBar = shieldBar,
            _fade = fade,
            _unseenWhileFull = isEnemy && !isSeenAtOnce,
        };
        return Kit.Box(content).With(new HPBarController(), view).Sized(width, height).At(new Anchor(default, default, new Vector2(0.5f)));
    }
}
