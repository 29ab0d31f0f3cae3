namespace Quendal.Abilities;

/// <summary>Stands in the room whose altar shows a new player how to buy: he has to take a certain card and pay for it in a certain way.</summary>
internal sealed class AltarTutorialData : Component
{
    /// <summary>Which card, from 0.</summary>
    public int PowerupSlot { get; init; }

    /// <summary>Otherwise in corruption.</summary>
    public bool PayInSkulls { get; init; }
}
