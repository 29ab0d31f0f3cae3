namespace Quendal.Content;

/// <summary>Keeps a switch with the window, which F11 changes too.</summary>
internal sealed class FullScreenSwitch : Component
{
    internal required Toggle Switch { get; init; }

    protected override void EachFrame() => Switch.IsOn = Host.FullScreen;
}
