/*
 * Builds the numbers that float up from characters and the name of a striker. Numbers hands the
 * Number template to its view with the colours and icons, and each number made from it carries its
 * own nodes and its own motion. Both displays also receive the corner nodes of the screen from
 * Build. The time and height of the rise are constants shared by the motion and the view, so
 * change them there and not in one place alone.
 */
using Quendal.UI;

namespace Quendal.Content;

internal static partial class Hud
{
    /// <summary>Seconds.</summary>
    private const float NumberTime = 0.6f;

    /// <summary>
    /// Units a number climbs within NumberTime.
    /// </summary>
    private const float NumberRise = 35;

    private static readonly Font NumberFont = Fonts.Damage(42, Color.White) with { LowerColor = null };
    private static readonly Font ReasonFont = Fonts.Damage(25, Color.White) with { LowerColor = null };
    /// <summary>
    /// Derived from NumberFont, so a wound keeps the size of other numbers and differs by its
    /// outline alone.
    /// </summary>
    private static readonly Font WoundFont = NumberFont with { Outline = 0.13f, OutlineColor = "#e01428" };

    private static readonly Template<InjuryController> Number = Parts.Template<InjuryController>("Number", () =>
    {
        var text = new Label { Font = NumberFont, TakesInput = false };
        var reason = new Label { Font = ReasonFont, TakesInput = false };
        var icon = new Image { KeepsShape = true, TakesInput = false };
        // nested nodes, from the outside in: one rises, one stands aside, one sets the size, one pops.
        var pop = new Node
        {
            Name = "Pop",
            Children = { text.At(Anchor.Center, 0, 0, 480, 160), reason.At(Anchor.Center, 0, -32, 300, 40), icon.At(Anchor.Center, -58, 0, 40, 40) },
        }.Sized(1, 1);
        // Size and pop both scale, so they need separate nodes, and their factors multiply: with a
        // size of 2 the pop peaks at 2 * 1.25 = 2.5.
        var size = new Node { Name = "Size", Children = { pop } }.Sized(1, 1);
        var drift = new Node { Name = "Drift", Children = { size } }.Sized(1, 1);
        var rise = new Node { Name = "Rise", Children = { drift } }.Sized(1, 1);
        var veil = new FadeGroup();
        var place = new Node { Name = "Content", Components = { veil }, Children = { rise } }.Sized(1, 1).At(Anchor.BottomLeft);
        // The number grows from half size to 1.25 in 0.08 seconds and is back at 1 after 0.2,
        // while the rise goes on until 0.6. The second scaling starts just when the first ends, so
        // the two never pull at the same node together.
        var motion = new Feedback
        {
            GameTime = true,
            Effects =
            {
                new SlideEffect { Target = rise, From = default(Vector2), To = new Vector2(0, NumberRise), Length = NumberTime, Curve = Curve.Out },
                new ScaleEffect { Target = pop, From = new Vector3(0.5f), To = new Vector3(1.25f), Length = 0.08f },
                new ScaleEffect { Target = pop, To = Vector3.One, At = 0.08f, Length = 0.12f },
            },
        };
        var view = new InjuryView
        {
            _value = text,
            _reason = reason,
            _font = NumberFont,
            _woundFont = WoundFont,
            _icon = icon,
            _sized = size,
            _aside = drift,
            _feedback = motion,
        };
        // Rise and drift are nested, so the number stands away from its place by the sum of both
        // offsets. It is a function because the offsets change while the motion plays; a value
        // taken here would stay at the start.
        var controller = new InjuryController { _place = place, _veil = veil, _floated = () => rise.Offset + drift.Offset };
        return Kit.Box(place).With(controller, view, motion).Sized(1, 1).At(Anchor.BottomLeft);
    });

    private static Node StrikersName(params Node[] corners)
    {
        var fade = new FadeGroup { TakesInput = false };
        var name = Kit.Text("", Fonts.Outlined(27) with { Outline = 0.14f }, "#ffd0b0");
        // The pivot is the centre and the width follows the text, so a name of any length stays
        // centred on its point.
        var place = Kit.Box().With(name, new FitContent { Width = true }, fade).At(new Anchor(default, default, new Vector2(0.5f)));
        return Parts.Part("Striker", [new StrikerView { _place = place, _name = name, _fade = fade, _corners = corners }], place);
    }

    /// <summary>The floating numbers of damage and healing, at the chest of their character.</summary>
    private static Node Numbers(params Node[] corners)
    {
        var shown = Kit.Box().Named("Shown").Over();
        var limbo = Kit.Box().Named("Waiting").Hidden();
        // The duration and rise must equal those of the template's slide, hence the same
        // constants.
        var view = new InjuriesView
        {
            _template = Number,
            _showDuration = NumberTime,
            _rise = NumberRise,
            _content = shown,
            _corners = corners,
            _objectPoolLimbo = limbo,
            _healColor = "#8dff6a",
            _corruptionColor = "#d58cff",
            _criticalDamageColor = "#ffb52e",
            _wardedColor = "#b4bcc8",
            _feat = "#6ff7e0",
            _corruptionIcon = Icons.Curse,
            _armorIcon = Icons.Plate,
            _shieldIcon = Icons.Shield,
            _holyShieldIcon = Icons.Holy,
        };
        var controller = new InjuriesController();
        // The sound hangs on this controller's own event, so each display built adds one handler
        // to its own controller and none to another.
        controller.OnShowSidestep += _ => Foreground.Play(Sounds.Dodge);
        return Parts.Part("Numbers", [controller, view], shown, limbo);
    }
}
