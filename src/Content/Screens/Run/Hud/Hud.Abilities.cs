using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.UI;

namespace Quendal.Content;

internal static partial class Hud
{
    private const int AbilitySlots = 3;

    private const float TipWidth = 520;

    /// <summary>On the keyboard and the pad, from the right.</summary>
    private static readonly (string Key, string Button)[] AbilityKeys = [("E", "RB"), ("Q", "LB")];

    /// <summary>Of what fills while a shot is charged: pale until he may let go.</summary>
    private static readonly Tone Charging = ("#b9a98e", "#8a7866"), Charged = ("#fff6c8", "#ffb52e");

    /// <summary>Of all that says "strike here" or "go there", in the room and on the display. Nothing else has it.</summary>
    public static readonly Color Golden = "#ffd34d";

    /// <summary>The disc of an ability that can be used, and the light round it once there is somebody for it.</summary>
    private static readonly Tone Loaded = ("#5b8cf0", "#2f57b8");

    private static readonly Color Ready = "#8fb2ffb0";

    /// <summary>The charged shot in the corner, and above it what the hero casts by himself.</summary>
    private static Node Abilities() => Kit.Box(SeeThrough.Button(ChargedShot()).At(Anchor.BottomRight)).Named("Abilities").Sized(200, 400)
        .Holding(ChargeTip().At(Anchor.BottomRight, -196, 52))
        .Holding(Enumerable.Range(0, AbilitySlots)
            .Select(slot => SeeThrough.Button(Ability(slot)).At(Anchor.BottomRight, slot % 2 * -104, 204 + slot / 2 * 104)));

    /// <summary>
    /// A picture on a flat dark disc, which no floor shines through, with its key, and below it whether it goes off by itself, too. The disc is blue once it
    /// is ready, and shines when there is somebody for it. In the moment in which it would answer a blow it trembles, its rim is bright, and its key is read
    /// at the edge of the eye.
    /// </summary>
    private static Node Ability(int slot)
    {
        const float side = 88, pressed = 0.75f, large = 1.7f;
        var light = Kit.Layer(Shapes.Glow, Ready, -24);
        var sector = Kit.Layer(Shapes.Disc, Tones.Dark.Fade(0.6f), 8);
        sector.FillFrom = FillFrom.CounterClockwise;
        var icon = new Image { KeepsShape = true, Inset = 14, TakesInput = false };
        var seconds = Kit.Text("", Fonts.Outlined(36), Color.White);
        var (byItself, key, rim) = (ByItself(), AbilityKey(slot), Kit.Layer(Shapes.Disc, Tones.Edge.Fade(0.8f)));
        var picture = Kit.Paint(light, rim, icon, sector)
            .Holding(seconds.At(Anchor.Center, 0, 0, side, side), key.At(Anchor.Top, 0, 20), byItself.At(Anchor.Bottom, 0, -14));
        var tip = new HoverTip { Text = "", AnswersPress = true };
        var (isLoaded, isInvited) = (false, false);
        var shake = new ShakeEffect { Target = picture, By = new Vector3(6, 5, 0), Length = 0.3f };
        var tremble = new Feedback { Loop = true, GameTime = true, Effects = { shake } };
        var view = new AbilitySlotView
        {
            _icon = icon,
            _progress = sector,
            _cooldown = seconds,
            _loadedChanged = Load,
            _readyChanged = isReady => light.Enabled = isReady,
            _goesByItselfChanged = does => byItself.Active = does,
            _described = keys => (tip.Text, tip.More) = keys,
            _refused = Refuse,
            _invitedChanged = Invite,
        };
        return Parts.Part("Ability", [new AbilitySlotController { _slot = slot, _icons = SheetIcons.Abilities }, view, tremble],
            picture.With(new ClickArea(), tip).Over()).Sized(side, side);

        void Refuse()
        {
            Motions.Swell(picture, pressed);
            Motions.Refuse(picture, seconds);
            Motions.Ring(picture, Tones.Danger.Upper);
        }

        void Load(bool isNow)
        {
            isLoaded = isNow;
            icon.Color = Color.White.Fade(isLoaded ? 1 : 0.5f);
            PaintDisc();
        }

        void PaintDisc() => rim.Tint(isInvited ? Golden : isLoaded ? Loaded : Tones.Edge.Fade(0.8f));

        void Invite(bool isNow)
        {
            isInvited = isNow;
            light.Tint(isInvited ? Golden : Ready);
            PaintDisc();
            key.At(Anchor.Top, 0, isInvited ? 44 : 20).LocalScale = new Vector3(isInvited ? large : 1);
            if (isInvited)
                tremble.Play();
            else
                tremble.Stop();
        }
    }

    /// <summary>The sign of an ability that does not wait for its button.</summary>
    public static Node ByItself() => Kit.Paint(Kit.Layer(Shapes.Pill, Tones.Edge), Kit.Layer(Shapes.Pill, Charged, 3)).Named("By itself")
        .Holding(Kit.Words("ui/auto", Fonts.Plain(22), "#3a2458").Over(new Margins(6, 0, 6, 2))).Sized(72, 32);

    private static Node AbilityKey(int slot)
    {
        if (slot >= AbilityKeys.Length)
            return Kit.Icon(Icons.Reroll, 34);
        var (onKeyboard, onPad) = AbilityKeys[slot];
        var (key, button) = (Kit.KeyCap(onKeyboard).At(Anchor.Top), Kit.KeyCap(onPad).At(Anchor.Top));
        return Kit.Box(key, button).Named("Ability key").With(new ByDevice { Keyboard = key, Pad = button }).Sized(60, 46);
    }

    /// <summary>
    /// A ring fills round it while the player holds the key or the disc itself, and shines when he may let go. On its rim stands a light for each spark, and
    /// their places glow while the weapon is too hot for one.
    /// </summary>
    private static Node ChargedShot()
    {
        const float radius = 86;
        var (shotButton, bladeButton) = (Kit.KeyCap("RT").At(Anchor.BottomRight, -6, 12), Kit.FaceButton(Anchor.Left));
        bladeButton.Active = false;
        var disc = Kit.Ability(Icons.Volley, ("#3fd8c4", "#12717c"), radius)
            .With(new ScreenButton { Axis = VirtualButtonChargeModule.Axis }, new HoverTip { Text = "ui/help_sparks" })
            .Holding(Kit.ActionKey(Kit.Box(shotButton, bladeButton).Sized(84, 84)).At(Anchor.BottomRight, 6, -8));
        var (sign, shot) = (disc.Components.OfType<Image>().First(image => image.Sprite == Icons.Volley), Icons.Volley);
        var ring = Kit.Layer(Shapes.Disc, Charging);
        ring.FillFrom = FillFrom.Clockwise;
        var shine = new FadeGroup { Opacity = 0 };
        var pulse = new AlphaTween { _target = shine, From = 0.35f, To = 1, _duration = 0.5f, _loopCount = 0, _curve = new Curve((0, 0), (0.5f, 1), (1, 0)) };
        Node[] lights = [.. Enumerable.Range(0, SparksModule.Most).Select(_ => SparkLight())];
        var pops = lights.Select(light => Motions.Pop(light, 1.8f)).ToArray();
        var heat = new FadeGroup { Opacity = 0 };
        var view = new ChargeAttackView
        {
            _chargeProgress = ring,
            _chargedEffect = pulse,
            _chargedGroup = shine,
            _sparks = [.. lights.Zip(pops)],
            _heat = heat,
            _enoughChanged = isEnough => ring.Tint(isEnough ? Charged : Charging),
            _kindChanged = kind => sign.Sprite = shot = kind switch
            {
                ChargedShotKind.Lance => Icons.Lance,
                ChargedShotKind.Toll => Icons.Toll,
                null => Icons.Whirl,
                _ => Icons.Volley,
            },
            _meaningChanged = isBlade =>
                (sign.Sprite, bladeButton.Active, shotButton.Active) = (isBlade ? Icons.Sword : shot, isBlade, !isBlade),
        };
        return Parts.Part("Charged shot", [new ChargeAttackController(), view, pulse, .. pops],
            Kit.Box(Kit.Glow("#ffd36a", radius * 3.4f).At(Anchor.Center)).Named("Shine").With(shine).Over(),
            Kit.Paint(Kit.Layer(Shapes.Disc, Tones.Edge.Fade(0.7f), -4), ring).Named("Ring").Over(-14),
            disc.At(Anchor.Center),
            Kit.Box(lights.Select((_, i) => OnRim(Socket(), i))).Named("Places").Over(),
            Kit.Box(lights.Select((_, i) => OnRim(Ember(), i))).Named("Heat").With(heat).Over(),
            Kit.Box(lights.Select(OnRim)).Named("Sparks").Over()).Sized(radius * 2, radius * 2);

        static Node OnRim(Node look, int place)
        {
            const float first = 180, step = 27, side = 42;
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(first - place * step));
            return look.Sized(side, side).At(Anchor.Center, radius * cos, radius * sin);
        }

        static Node Socket() => Kit.Paint(Kit.Layer(Shapes.Disc, Tones.Edge), Kit.Layer(Shapes.Disc, Tones.Inset, 4));

        static Node Ember() => Kit.Paint(Kit.Layer(Shapes.Glow, "#ff7a2ac0", -18), Kit.Layer(Shapes.Disc, ("#ffb15c", "#d8431a"), 6));
    }

    /// <summary>A spark, drawn like those that circle round the hero.</summary>
    public static Node SparkLight()
    {
        var light = Kit.Paint(Kit.Layer(Shapes.Disc, Tones.Edge, 3), Kit.Layer(Shapes.Disc, SparkLights.Shine, 7), Kit.Layer(Shapes.Disc, Color.White, 14));
        return Kit.Box(Kit.Glow(SparkLights.Shine, 84).At(Anchor.Center), light.Sized(42, 42).At(Anchor.Center)).Named("Spark").Sized(42, 42);
    }

    /// <summary>Below the hero's health, and above it the sign that the shot is ready.</summary>
    private static Node ChargeGauge()
    {
        const float width = 118, height = 16, edge = 4;
        var filling = Kit.Layer(Shapes.Pill, Charging, edge);
        filling.FillFrom = FillFrom.Left;
        var gauge = new FadeGroup { Opacity = 0, TakesInput = false };
        var ready = Kit.Box(Kit.Glow("#ffd36a", 190).At(Anchor.Center), Kit.Icon(Icons.Volley, 84).At(Anchor.Center)).Named("Ready");
        var pop = Motions.Pop(ready, 1.8f);
        var content = Kit.Paint(Kit.Layer(Shapes.Pill, Tones.Edge), Kit.Layer(Shapes.Pill, Tones.Inset, edge), filling).Named("Gauge").With(gauge)
            .Sized(width, height).At(Anchor.Center, 0, -20).Holding(ready.Sized(84).At(Anchor.Top, 0, 146));
        var view = new ChargeGaugeView
        {
            _filling = filling,
            _gauge = gauge,
            _enoughChanged = isEnough => filling.Tint(isEnough ? Charged : Charging),
            _ready = ready,
            _pop = pop,
        };
        return Kit.Box(content).Named("Charge gauge").With(view, pop)
            .Sized(width, height).At(new Anchor(default, default, new Vector2(0.5f)));
    }

    /// <summary>Over whoever winds up: the key, small and without a plate, and above it that this is the time for it.</summary>
    private static Node Opening()
    {
        const float width = 150, height = 36;
        var signs = ((Node Key, string Word, Color Color)[])
        [
            (Kit.ActionKey(Kit.FaceButton(Anchor.Left)), "combat/strike_now", Golden),
            .. Enumerable.Range(0, AbilitySlots).Select(slot => (AbilityKey(slot), "ui/now", Golden)),
        ];
        var view = new OpeningView { _signs = [.. signs.Select(Sign)] };
        return Kit.Box(view._signs.Select(sign => sign.Card)).Named("Opening").With([view, .. view._signs.Select(sign => sign.Pop)])
            .Sized(width, height).At(new Anchor(default, default, new Vector2(0.5f)));

        static (Node, Node, Feedback) Sign((Node Key, string Word, Color Color) sign)
        {
            var word = Kit.Words(sign.Word, Fonts.Outlined(26) with { Outline = 0.14f }, sign.Color).Sized(2 * width, 34).At(Anchor.Bottom, 0, height);
            sign.Key.At(Anchor.Center).LocalScale = new Vector3(0.75f);
            var card = Kit.Box(sign.Key, word).Named("Card").With(new FadeGroup { TakesInput = false }).Sized(width, height).At(Anchor.Center);
            return (card, word, Motions.Pop(card, 1.4f));
        }
    }

    private static Node ChargeTip()
    {
        var fade = new FadeGroup { Opacity = 0, TakesInput = false };
        var card = Kit.Paint(Kit.Layer(Shapes.Pill, Tones.Edge.Fade(0.8f))).Named("Card").With(fade)
            .Holding(Kit.Words("ui/help_charge_or_tap", Fonts.Outlined(28), Color.White).Over(new Margins(26, 6, 26, 8))).Sized(TipWidth, 62);
        var reminder = Motions.Notice(card, fade, stays: 1.6f, inGameTime: true);
        reminder.Effects.Add(new CallEffect { Call = () => Foreground.Play(Sounds.Toggle) });
        return Parts.Part("Charge tip", [new ChargeTipView { _fade = fade, _reminder = reminder }, reminder], card.At(Anchor.Center)).Sized(TipWidth, 62);
    }
}
