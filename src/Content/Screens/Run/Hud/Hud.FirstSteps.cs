/*
 * Builds a panel of short lessons, one for each of the steps Fight, Charge and Leave. Lesson lays
 * out one of them, with keys at the left and text at the right, and leaves it inactive.
 * FirstStepsView gets the dictionary, to find a lesson by its step, and one pop for the panel that
 * holds them.
 */
using Quendal.UI;

namespace Quendal.Content;

internal static partial class Hud
{
    private const float LessonWidth = 800, LessonHeight = 176, KeysWidth = 206;

    /// <summary>The keys as they lie under the hand, and what they are for.</summary>
    private static Node FirstSteps()
    {
        var keys = new Node
        {
            Name = "Steering",
            Children =
            {
                Kit.KeyCap("W").At(Anchor.Top), Kit.KeyCap("A").At(Anchor.Bottom, -52), Kit.KeyCap("S").At(Anchor.Bottom), Kit.KeyCap("D").At(Anchor.Bottom, 52),
            },
        }.Sized(150, 98);
        Dictionary<FirstStep, SceneObject> lessons = new()
        {
            [FirstStep.Fight] = Lesson(keys, "hints/movement_description", "hints/mouse"),
            [FirstStep.Charge] = Lesson(Kit.KeyCap("Space"), "hints/charge_description", "hints/abilities"),
            [FirstStep.Leave] = Lesson(Kit.Icon(Icons.Door, 84), "hints/leave"),
        };
        // The same nodes serve as the panel's children and as the view's lookup. Each fills the
        // panel, so two active at once would cover each other.
        var panel = new Node { Name = "Lesson", Children = { lessons.Values } }.Over();
        var appear = Motions.Pop(panel, 1.06f);
        return Parts.Part("First steps", [new FirstStepsController(), new FirstStepsView { _lessons = lessons, _appear = appear }, appear], panel)
            .Sized(LessonWidth, LessonHeight).Translated();
    }

    private static Node Lesson(Node keys, string text, string? aside = null)
    {
        const float asideHeight = 66;
        // Without an aside the text runs down to 14 above the bottom edge. With one it stops at 66
        // + 10 = 76, and the aside lies from 98 to 164 of the panel's 176.
        var more = aside is null ? null : Kit.Words(aside, Fonts.Small with { LineHeight = 28 }, Tones.Coins, Align.Left);
        return new Node
        {
            Name = text,
            Active = false,
            Components = { Kit.PanelLayers(("#5a4784f0", "#3a2a5cf0"), "#a78ad8", 34) },
            Children =
            {
                new Node { Name = "Keys", Children = { keys.At(Anchor.Center) } }.Sized(KeysWidth, LessonHeight).At(Anchor.Left),
                Kit.Words(text, Fonts.Text, align: Align.Left).Over(new Margins(KeysWidth, 14, 28, more is null ? 14 : asideHeight + 10)),
            },
        }.Holding(more?.Over(new Margins(KeysWidth, LessonHeight - asideHeight - 12, 28, 12))).Over();
    }
}
