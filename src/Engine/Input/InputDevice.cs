namespace Quendal.Engine;

/// <summary>What the player has in his hand.</summary>
public enum InputDevice { None, Mouse, Keyboard, Pad }
