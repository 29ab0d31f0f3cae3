using Quendal.Core;

namespace Quendal.UI;

/// <summary>One lesson at a time, which comes in with a small motion.</summary>
internal sealed class FirstStepsView : BaseView
{
    internal required Dictionary<FirstStep, SceneObject> _lessons;
    internal Feedback? _appear;

    [Controller(localTransform: true)] internal FirstStepsController _controller = null!;

    protected override void Initialize() => Bind(_controller.Lesson, Teach);

    private void Teach(FirstStep step)
    {
        foreach (var (lesson, text) in _lessons)
            text.Active = lesson == step;
        if (step != FirstStep.None)
            _appear?.Play();
    }
}
