/*
 * Holds the set of inputs now charging and raises its event only when the first joins or the last
 * leaves, so overlapping presses make one charge.
 */
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Combines several charge inputs into one held state.</summary>
internal sealed class ChargeControllerModule : BaseModule
{
    private readonly HashSet<ChargeInputModule> _modulesInCharge = [];

    public event Action<bool>? OnChargeStateChanged;

    public bool ChargeControllerState => _modulesInCharge.Count > 0;

    /// <summary>The last press was that of a button that never means the blade.</summary>
    public bool IsForShotOnly { get; private set; }

    public override void Initialize()
    {
        base.Initialize();
        _modulesInCharge.Clear();
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        // Empties the set without raising the event, so listeners hear no false from here.
        _modulesInCharge.Clear();
    }

    public void StartCharging(ChargeInputModule source)
    {
        if (_modulesInCharge.Contains(source))
            return;
        if (!ChargeControllerState)
        {
            // Only the input that begins a charge decides this; one joining later leaves it
            // unchanged.
            IsForShotOnly = source is ShotButtonChargeModule;
            OnChargeStateChanged?.Invoke(true);
        }

        _modulesInCharge.Add(source);
    }

    public void StopCharging(ChargeInputModule source)
    {
        // Remove is false for a source that isn't held, so a repeated release raises nothing.
        if (_modulesInCharge.Remove(source) && !ChargeControllerState)
            OnChargeStateChanged?.Invoke(false);
    }
}
