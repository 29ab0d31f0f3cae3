using Quendal.UI;

namespace Quendal.Content;

internal static partial class Hud
{
    private const float LessonWidth = 760, LessonHeight = 128, KeysWidth = 206;

    /// <summary>Below the hero, where the eye is anyway: the keys as they lie under the hand, and what they are for.</summary>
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
            [FirstStep.Fight] = Lesson(keys, "hints/movement_description"),
            [FirstStep.Charge] = Lesson(Kit.KeyCap("Space"), "hints/charge_description"),
            [FirstStep.Leave] = Lesson(Kit.Icon(Icons.Door, 84), "hints/leave"),
        };
        var panel = new Node { Name = "Lesson", Children = { lessons.Values } }.Over();
        var appear = Motions.Pop(panel, 1.06f);
        return Parts.Part("First steps", [new FirstStepsController(), new FirstStepsView { _lessons = lessons, _appear = appear }, appear], panel)
            .Sized(LessonWidth, LessonHeight).Translated();
    }

    private static Node Lesson(Node keys, string text)
    {
        var label = Kit.Text(text, Fonts.Text, align: Align.Left);
        label.Shrinks = true;
        return new Node
        {
            Name = text,
            Active = false,
            Components = { Kit.PanelLayers(("#5a4784f0", "#3a2a5cf0"), "#a78ad8", 34) },
            Children =
            {
                new Node { Name = "Keys", Children = { keys.At(Anchor.Center) } }.Sized(KeysWidth, LessonHeight).At(Anchor.Left),
                new Node { Name = "Text", Components = { label } }.Over(new Margins(KeysWidth, 14, 28, 14)),
            },
        }.Over();
    }
}
