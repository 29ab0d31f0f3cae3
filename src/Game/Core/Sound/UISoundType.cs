namespace Quendal.Core;

/// <summary>Numbers of the sounds of the interface.</summary>
public enum UISoundType { Click, Play, Page, Pay, ItemCollect, Toggle, WindowOpen, WindowClose }
