namespace Quendal.Core;

/// <summary>Left and right keep to the controls below this node, even where one above or below them is nearer.</summary>
internal sealed class ControlRow : Component;
