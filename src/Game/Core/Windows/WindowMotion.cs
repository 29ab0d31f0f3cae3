namespace Quendal.Core;

/// <summary>How a window comes and goes. It is purely visual: the window's views do not wait for it.</summary>
internal sealed record WindowMotion(BaseWindowViewTransition Opening, BaseWindowViewTransition Closing);
