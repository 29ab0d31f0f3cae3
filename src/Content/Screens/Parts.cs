using System.Text.RegularExpressions;
using Quendal.Core;
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>Joins what the kit draws with the controllers and views that drive it.</summary>
internal static partial class Parts
{
    /// <summary>What a view shows and hides lies in its content; the part itself goes on following the game.</summary>
    public static Node Part(string name, Component[] components, params ReadOnlySpan<Node> content)
    {
        var inner = new Node { Name = "Content" }.Over();
        foreach (var node in content)
            inner.Children.Add(node);
        return new Node { Name = name, Components = { components }, Children = { inner } };
    }

    /// <summary>A part that is not seen until its view is shown.</summary>
    public static Node Unshown(this Node part)
    {
        part.Children[0].Active = false;
        return part;
    }

    /// <summary>A closed window. Each opening shows the views among <paramref name="components"/> once, each close hides them at once.</summary>
    public static Node Window(string id, WindowNode frame, params Component[] components) => Window(id, frame, ignoreBackButton: false, components);

    /// <param name="ignoreBackButton">The player has to choose.</param>
    public static Node Window(string id, WindowNode frame, bool ignoreBackButton, params Component[] components)
    {
        frame.Active = false;
        if (frame.CloseButton is { Control.Clicked: null } cross)
            cross.ClosesWindow();
        var window = new WindowView
        {
            _id = id,
            _motion = new WindowMotion(frame.Opening, frame.Closing),
            IgnoreBackButton = ignoreBackButton,
            Views = [.. components.OfType<BaseView>()],
        };
        return new Node { Name = id, Components = { window, components }, Children = { frame } }.Over();
    }

    /// <summary>The button closes the window that it stands in.</summary>
    public static T ClosesWindow<T>(this T button) where T : Node
    {
        button.Components.Add(new CloseWindowButton());
        return button;
    }

    /// <summary>Keys and pad begin on the first control in this node, not on the gold button or the cross.</summary>
    public static T AsMain<T>(this T node, Priority priority = Priority.BeforeGold) where T : Node => node.AsMain(new() { Value = true }, priority);

    /// <summary>The same, but only while <paramref name="condition"/> is true.</summary>
    public static T AsMain<T>(this T node, ObservableProperty<bool> condition, Priority priority = Priority.BeforeGold) where T : Node
    {
        var main = new MainButton { Priority = priority, Enabled = condition.Value };
        node.GetBelow<Selectable>(inactiveToo: true).First().Object.Components.Add(main);
        condition.OnValueChanged += isTrue => main.Enabled = isTrue;
        return node;
    }

    /// <summary>Out of sight until that place of the town opens, which is a moment of its own.</summary>
    public static T OpensWith<T>(this T node, TownPlace place, Action<bool>? also = null) where T : Node => node.With(new TownPlaceController
    {
        _place = place,
        _show = isOpen =>
        {
            node.Active = isOpen;
            also?.Invoke(isOpen);
        },
        _greet = () =>
        {
            if (node.Active)
                Motions.Arrive(node);
        },
    });

    /// <summary>Among notices a button has to be seen at all times. Without them it is there only while its badge has something to say.</summary>
    public static ButtonNode OpensWhileItWaits(this ButtonNode button, BaseBadgeController badge, TownPlace place)
    {
        if (GuildNotices.AreOn)
            return button.OpensWith(place);
        var isOpen = false;
        badge.State.OnValueChanged += _ => Show();
        return button.OpensWith(place, also: opens =>
        {
            isOpen = opens;
            Show();
        });

        void Show() => button.Active = isOpen && badge.State.Value != ShowState.None;
    }

    /// <summary>A piece of a screen that is made while the game runs, with its texts translated.</summary>
    public static Template<T> Template<T>(string name, Func<Node> build) where T : class => new(name, () => build().Translated());

    /// <summary>The template of a list's entries.</summary>
    public static Template<ListItemController> Entry(string name, Func<Node> build) => Template<ListItemController>(name, build);

    /// <summary>Screens are written with the keys of their texts: this makes every label with a key show its translation.</summary>
    public static T Translated<T>(this T screen) where T : SceneObject
    {
        foreach (var label in screen.GetBelow<Label>(inactiveToo: true))
        {
            if (!Key().IsMatch(label.Text))
                continue;
            label.Object.Components.Add(new LocalizeText { _text = label, _locID = label.Text });
            label.Text = "";
        }
        return screen;
    }

    /// <summary>For a text that a view writes into, or that has parameters.</summary>
    public static LocalizeText Text(string key, Font font, Color? color = null, Align align = Align.Center)
    {
        var label = Kit.Text("", font, color, align);
        var text = new LocalizeText { _text = label, _locID = key };
        _ = new Node { Name = key, Components = { label, text } };
        return text;
    }

    /// <summary>The node that a text of <see cref="Text"/> stands on.</summary>
    public static Node Node(this LocalizeText text) => (Node)text.Object;

    [GeneratedRegex("^[a-z_]+/[A-Za-z0-9_]+$")]
    private static partial Regex Key();
}
