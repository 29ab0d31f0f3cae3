namespace Quendal.Abilities;

/// <summary>The altar that is seen in the room.</summary>
internal sealed class AltarObject : Component
{
    /// <summary>Called each time the altar has given something, for its effects in the room.</summary>
    public Action? OnUsed { get; set; }

    public void Use() => OnUsed?.Invoke();
}
