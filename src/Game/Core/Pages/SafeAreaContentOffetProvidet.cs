namespace Quendal.Core;

/// <summary>Provides an offset: something at the edge of the window that content keeps clear of.</summary>
internal class SafeAreaContentOffetProvidet : Component
{
    public event Action? OnChanged;

    /// <summary>How far it reaches in from each edge, in pixels.</summary>
    public Margins Offset { get; set; }

    public void NotifyChange() => OnChanged?.Invoke();
}
