namespace Quendal.Content;

/// <summary>Marks the control that keys and pad begin on, where that is not the screen's gold button.</summary>
internal sealed class MainButton : Component;
