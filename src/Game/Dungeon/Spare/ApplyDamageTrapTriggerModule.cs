namespace Quendal.Dungeon;

/// <summary>A <see cref="TrapTriggerModule"/> of another class, so that one trap can have two triggers.</summary>
internal sealed class ApplyDamageTrapTriggerModule : TrapTriggerModule;
