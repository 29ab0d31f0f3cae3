namespace Quendal.Dungeon;

/// <summary>One plate of a timed grid. It tells only of changes; what it does while it is on is bound to it.</summary>
internal sealed class TimedStateGridTile : Component
{
    private bool _activated;

    public Action? OnActivate { get; set; }

    public Action? OnDeactivate { get; set; }

    /// <summary>Metres across and along.</summary>
    public Vector2 Size { get; init; }

    public void Activate() => Switch(true);

    public void Deactivate() => Switch(false);

    private void Switch(bool on)
    {
        if (_activated == on)
            return;
        _activated = on;
        (on ? OnActivate : OnDeactivate)?.Invoke();
    }
}
