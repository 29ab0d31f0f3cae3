namespace Quendal.Core;

/// <summary>Makes the button on its object close the window that it stands in.</summary>
internal sealed class CloseWindowButton : Component
{
    protected override void WhenCreated() => Object.Get<Button>()!.Clicked += () => WindowView.CloseAround(this);
}
