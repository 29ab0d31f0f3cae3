namespace Quendal.Characters;

/// <summary>Whatever makes a character faster or slower.</summary>
internal interface ISpeedModifier
{
    event Action<float>? OnSpeedMultiplierChanged;

    float SpeedMultiplier { get; }
}

/// <summary>Whatever can hold a character in its place.</summary>
internal interface IMovementBlocker
{
    bool CanMove { get; }
}
