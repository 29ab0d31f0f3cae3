using Quendal.Core;

namespace Quendal.Characters;

// unfinished
/// <summary>Fills while the charge button is held. Letting go of a full charge asks for a charged shot, for which the hero stands still.</summary>
internal sealed class ChargeAttackModule : BaseModule, IMovementBlocker
{
    /// <summary>Follows the hero without turning with him.</summary>
    internal SceneObject? _progressParent;

    /// <summary>Play while the charge is full; the last two only under certain curses.</summary>
    internal Particles? _fullEffect, _corruptionEffect, _bloodEffect;

    public event Action? OnCharged;

    /// <summary>At every press and every release.</summary>
    public event Action? OnChargingStopped;

    /// <summary>Seconds from empty to full, before bonuses.</summary>
    public float ChargingTime { get; set; } = 2;

    public ObservableProperty<float> Progress { get; } = new();

    public bool UseCorruptionEffect { get; set; }
    public bool UseBloodEffect { get; set; }

    public bool IsChargeAttackRequested => false;

    public bool CanMove => !IsChargeAttackRequested;

    public void ResetCharge() { }

    /// <summary>The charged shot was fired, or is no longer wanted.</summary>
    public void ChargeAttackDone() { }
}
