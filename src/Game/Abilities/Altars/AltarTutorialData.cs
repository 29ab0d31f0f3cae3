namespace Quendal.Abilities;

/// <summary>Stands in the room whose altar shows a new player how to buy: he has to take a card and pay for it in a certain way.</summary>
internal sealed class AltarTutorialData : Component
{
    /// <summary>The index of the only card that he may take; null where he has the choice.</summary>
    public int? PowerupSlot { get; init; }

    /// <summary>False means paying in corruption.</summary>
    public bool PayInSkulls { get; init; }
}
