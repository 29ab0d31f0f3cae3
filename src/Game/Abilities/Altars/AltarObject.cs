namespace Quendal.Abilities;

/// <summary>The altar that is seen in the room.</summary>
internal sealed class AltarObject : Component
{
    /// <summary>What happens in the room each time the altar has given something.</summary>
    public Action? OnUsed { get; set; }

    public void Use() => OnUsed?.Invoke();
}
