using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

// unfinished
/// <summary>Announces itself on the ground, then strikes everything in its circle once, on behalf of its hitter.</summary>
internal sealed class BaseAOE : Component, IDamageSource
{
    /// <summary>Negative for none.</summary>
    internal int _areaTargetID = -1;

    public IHitter? Hitter { get; set; }

    /// <summary>Its first sound starts with the announcement.</summary>
    public SoundController? SoundController { get; init; }

    /// <summary>Seconds that it stays to be seen; shorter than the announcement for no longer than needed.</summary>
    public float TimeToDestroy { get; init; }

    public Action? ReturnToPoolAction { get; set; }

    public Actor? Owner { get; set; }

    public float DamageCoeff => 1;

    public Vector3 DamageSourcePosition => Object.Position;

    public Vector3 DamageDirection => Vector3.Zero;

    /// <summary>Set the hitter first.</summary>
    public void ApplyAOE(AOEData data) { }
}
