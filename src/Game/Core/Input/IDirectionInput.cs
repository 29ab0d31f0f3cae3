namespace Quendal.Core;

/// <summary>Where the player steers.</summary>
internal interface IDirectionInput
{
    /// <summary>Raised each frame with input, and once when the input ends.</summary>
    event Action? OnInputChanged;

    /// <summary>Of length 1, or zero without input.</summary>
    Vector2 Direction { get; }

    /// <summary>0 to 1.</summary>
    float Intensity { get; }
}
