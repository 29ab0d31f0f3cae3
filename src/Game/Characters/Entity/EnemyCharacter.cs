namespace Quendal.Characters;

/// <summary>A creature. Its factory fills the properties before it is initialised.</summary>
internal sealed class EnemyCharacter : Character
{
    public int ID { get; set; }
    public Race Race { get; set; }
    public Faction Faction { get; set; }
    public bool IsTreasureGoblin { get; set; }
    public CreatureQuality Quality { get; set; }

    /// <summary>One of those that come in numbers.</summary>
    public bool IsSmall { get; set; }

    /// <summary>Its death does not count for clearing the room.</summary>
    public bool IgnoreSpawnCount { get; set; }

    /// <summary>The elite with whom the fight ends.</summary>
    public bool LeadsTheRoom { get; set; }

    /// <summary>It has a name, a task for the others or a scene of its own: no luck ends that.</summary>
    public bool IsSomebody { get; set; }

    public bool Boss => Quality == CreatureQuality.Boss;

    /// <summary>The fight is about him.</summary>
    public bool IsMaster => Boss || LeadsTheRoom;

    /// <summary>
    /// How far from its middle its shots start, each on its own way, and are caught again. In one point all of a boss's shots would strike whoever stands
    /// against him.
    /// </summary>
    public float Skin => Boss ? HitableRadius : 0;

    /// <summary>Whether neither water nor anything else keeps it from running straight into him.</summary>
    public bool CanRunTo(Character other)
    {
        const float arm = 0.6f;
        return Object.Get<GroundAgent>() is not { } feet || feet.CanRunTo(other.Object.Position, feet.Radius + other.HitableRadius + arm);
    }

    public override bool CanGetHeadshot => Quality < CreatureQuality.Elite && !IsTreasureGoblin && !IsSomebody;
}
