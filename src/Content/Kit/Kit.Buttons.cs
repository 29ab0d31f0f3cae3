using Quendal.Core;

namespace Quendal.Content;

internal static partial class Kit
{
    /// <param name="tone">By what it does: <see cref="Tones.Main"/>, Yes, Other, Neutral, Danger.</param>
    /// <param name="width">0 for as wide as its text.</param>
    public static ButtonNode Button(string text, Tone tone, Action? clicked = null, float width = 0, float height = Sizes.Button, Sprite? icon = null)
    {
        var size = MathF.Min(height * 0.53f, height < 110 ? 38 : height < 150 ? 42 : 92);
        // long words of some languages make the letters smaller, not the button's edges tight
        var label = new Label { Text = text, Font = Fonts.Button(size, tone), Shrinks = true, LeastShare = 0.4f };
        var content = new Node { Components = { new RowLayout { Gap = height * 0.1f, Align = Align.Center } } };
        if (icon is not null)
            content.Children.Add(Icon(icon, height * 0.66f));
        if (text != "" || icon is null)
            content.Children.Add(new Node { Components = { label } }.Sized(0, label.Font.LineHeight * 1.4f));
        return Key(label, content, tone, clicked, width, height);
    }

    /// <summary>Only a picture on it.</summary>
    public static ButtonNode IconButton(Sprite icon, Tone tone, Action? clicked = null, float side = Sizes.Button) =>
        Button("", tone, clicked, side, side, icon);

    /// <summary>What it costs, in green; grey while it cannot be paid.</summary>
    public static ButtonNode PriceButton(string price, Sprite currency, Action? clicked = null, float width = 0)
    {
        var label = new Label { Text = price, Font = Fonts.Button(MathF.Min(Sizes.Button / 2, 46), Tones.Yes) };
        var content = new Node { Components = { new RowLayout { Gap = 8, Align = Align.Center } }, Children = { Icon(currency, Sizes.Button * 0.72f), label } };
        return Key(label, content, Tones.Yes, clicked, width, Sizes.Button);
    }

    /// <summary>An amount with its icon, to lie on a button of that tone.</summary>
    public static TextNode Price(string price, Sprite currency, Tone tone, float size = 42)
    {
        var amount = new Label { Text = price, Font = Fonts.Button(size, tone), TakesInput = false };
        return new TextNode
        {
            Name = "Price",
            Label = amount,
            Components = { new RowLayout { Gap = 6, Align = Align.Center } },
            Children = { Icon(currency, size * 1.4f), amount },
        };
    }

    public static ButtonNode CloseButton(Action? clicked = null)
    {
        var close = IconButton(Icons.Close, Tones.Danger, clicked, 84).Named("Close").Tip("ui/close");
        close.Control.Navigation = Navigation.Last;
        return close;
    }

    /// <summary>Closes a prompt, which has no cross.</summary>
    public static ButtonNode BackButton() => Button("ui/back", Tones.Neutral, width: 340).With(new CloseWindowButton());

    /// <summary>Shown over a control that is still locked. The control itself is then not interactable, and may say why when it is pressed.</summary>
    public static Node Lock(float size = 56) => Icon(Icons.Lock, size).Free();

    private static ButtonNode Key(Label label, Node content, Tone tone, Action? clicked, float width, float height)
    {
        var radius = MathF.Round(height * 0.3f);
        var lip = MathF.Round(height * 0.1f);
        var side = label.Object is null ? 6 : radius;
        var top = Layer(Shapes.Box(radius - 5), tone, new Margins(5, 5, 5, 5 + lip));
        var lower = Layer(Shapes.Box(radius - 5), tone, new Margins(5, height * 0.4f, 5, 5));
        var frame = Layer(Shapes.Frame(radius - 7, 3), Color.White, new Margins(7, 7, 7, 7 + lip));
        var gloss = (height - lip) * 0.32f;
        var face = new Node
        {
            Name = "Face",
            Components =
            {
                top,
                frame,
                Layer(Shapes.Box(MathF.Min(radius - 10, gloss / 2)), new Tone(Color.White.Fade(0.26f), Color.White.Fade(0.06f)),
                    new Margins(16, 11, 16, height - 11 - gloss)),
            },
            Children = { content.Over(new Margins(side, 4, side, lip + 4)) },
        }.Over();
        var control = new KeyButton
        {
            Top = top,
            Lip = lower,
            Frame = frame,
            Text = label,
            Tone = tone,
            Clicked = clicked,
            Face = face,
            Drop = MathF.Round(lip * 0.7f),
        };
        return new ButtonNode
        {
            Name = label.Text == "" ? "Button" : label.Text,
            Control = control,
            Label = label,
            Content = content,
            Components = { Drop(radius, 16, 0.5f), Ground(Shapes.Box(radius), Tones.Edge), lower, new PlayUISound(), control },
            Children = { face },
        }.Sized(width, height);
    }
}
