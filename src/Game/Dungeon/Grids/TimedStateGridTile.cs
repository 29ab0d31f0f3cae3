namespace Quendal.Dungeon;

/// <summary>One plate of a timed grid. It only reports changes; the room binds what it does while on.</summary>
internal sealed class TimedStateGridTile : Component
{
    private bool _activated;

    public Action? OnActivate { get; set; }

    public Action? OnDeactivate { get; set; }

    /// <summary>Width and length in metres.</summary>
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
