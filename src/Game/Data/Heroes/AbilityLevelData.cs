/*
 * Holds the numbers of an ability at one level, with a class for each kind of ability, and works
 * out the rows between key rows. The factory's Become gives each row the class that its ClassType
 * names. AbilityData.GetLevelData then gets a lower row, an upper row and a share from
 * KeyRows.Around, and calls Lerp on the lower one. Each override calls its base first, which
 * clones the upper row, and then overwrites the members that are to glide. A member that no Lerp
 * in the chain names has the upper row's value at any share.
 */
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Data;

/// <summary>
/// An ability at one level, a row of the sheet as well. The subclass, and the ability that a character gets, follow from <see cref="ClassType"/>.
/// </summary>
/// <remarks>The class itself is what a block without a class cell is read as; no ability is made of it.</remarks>
internal class AbilityLevelData
{
    /// <summary>
    /// The column in the sheet is headed Rank, not Level.
    /// </summary>
    [CsvProperty(Name = "Rank")]
    public int Level { get; set; }

    /// <summary>
    /// The class name without its namespace, which Become puts before it. A name that leads to no
    /// subclass of this type makes GetAbilities throw, and with it the whole build.
    /// </summary>
    public string ClassType { get; set; } = "";
    /// <summary>
    /// Does not glide: Lerp takes it from the lower key row. Between rows with 8 and 6 it is 8 at
    /// any share, whereas other members that do not glide would show the 6.
    /// </summary>
    public float Cooldown { get; set; }
    public float MinDistanceForCast { get; set; }
    public float MaxDistanceForCast { get; set; }

    /// <summary>
    /// A row on the way to the next key row, which is of the same class. It begins as a copy of that one, and glides in what grows with the level. Its own
    /// level stays 0: it is no key row.
    /// </summary>
    public virtual AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        // The clone has the runtime class of the upper row, and that is what lets each override
        // cast the result to its own class. With a ChargeData below and a BeamData above, the cast
        // in StrikeData would still pass and the one in ChargeData would throw. Cloning also
        // leaves the key row itself untouched, which matters because it is used again for other
        // levels.
        var row = (AbilityLevelData)to.MemberwiseClone();
        (row.Level, row.ClassType, row.Cooldown) = (0, ClassType, Cooldown);
        // Reads the upper value from the parameter; the overrides read it from the cloned row,
        // where it is the same until they overwrite it.
        row.MinDistanceForCast = KeyRows.Lerp(MinDistanceForCast, to.MinDistanceForCast, lerp);
        row.MaxDistanceForCast = KeyRows.Lerp(MaxDistanceForCast, to.MaxDistanceForCast, lerp);
        return row;
    }
}

/// <summary>What all abilities have that show a blow first, deal it, and rest from it.</summary>
internal abstract class StrikeData : AbilityLevelData
{
    /// <summary>
    /// This and the two durations are the only members of this class that glide.
    /// </summary>
    public float DamageMultiplier { get; set; }

    /// <summary>Seconds from the warning to the blow.</summary>
    public float TargetDuration { get; set; }

    public float RestDuration { get; set; }

    /// <summary>
    /// From here to Leads the members switch as a whole to the upper row's value, Share included,
    /// although it is a float.
    /// </summary>
    public bool IfStays { get; set; }
    public bool IfCutOff { get; set; }
    public bool AtHome { get; set; }
    public int Later { get; set; }
    public float Share { get; set; }
    public bool Leads { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        // The row still holds the upper values here, so the right-hand sides below read the lower
        // value from this object and the upper one from the row. A member may glide in one class
        // of the chain only: a second pass would take the value already moved for the upper one.
        var row = (StrikeData)base.Lerp(to, lerp);
        row.DamageMultiplier = KeyRows.Lerp(DamageMultiplier, row.DamageMultiplier, lerp);
        row.TargetDuration = KeyRows.Lerp(TargetDuration, row.TargetDuration, lerp);
        row.RestDuration = KeyRows.Lerp(RestDuration, row.RestDuration, lerp);
        return row;
    }
}

/// <summary>
/// Become finds this class from a ClassType cell of FrostNova, by the full name in the attribute.
/// Not a StrikeData, so it has no damage multiplier or durations, and the base Lerp is all it
/// needs.
/// </summary>
[SheetClass("Quendal.DataModel.GoogleSpreadsheets.FrostNova")]
internal sealed class FrostNovaData : AbilityLevelData;

/// <summary>
/// Adds nothing either; the separate class is what tells this ability from the others, since the
/// rows carry the same members.
/// </summary>
[SheetClass("Quendal.DataModel.GoogleSpreadsheets.WaveOfForce")]
internal sealed class WaveOfForceData : AbilityLevelData;

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Charge")]
internal sealed class ChargeData : StrikeData
{
    public float Distance { get; set; }
    public float Duration { get; set; }
    public float Width { get; set; }
    /// <summary>
    /// Starts at 1, not 0, for rows where nothing sets it.
    /// </summary>
    public int Rushes { get; set; } = 1;
    /// <summary>
    /// This and the members after it, the float Push too, come whole from the upper row.
    /// </summary>
    public bool MakesRounds { get; set; }
    public bool InRow { get; set; }
    public int Look { get; set; }
    public int Track { get; set; }
    public bool Returns { get; set; }
    public float Push { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var row = (ChargeData)base.Lerp(to, lerp);
        row.Distance = KeyRows.Lerp(Distance, row.Distance, lerp);
        row.Duration = KeyRows.Lerp(Duration, row.Duration, lerp);
        row.Width = KeyRows.Lerp(Width, row.Width, lerp);
        // A whole number, so it goes through Rounded and moves in steps between the two key rows.
        row.Rushes = KeyRows.Rounded(Rushes, row.Rushes, lerp);
        return row;
    }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Leap")]
internal sealed class LeapData : StrikeData
{
    public int AreaEffectID { get; set; }
    public float Range { get; set; }
    public float Distance { get; set; }
    public float Height { get; set; }
    public float Duration { get; set; }
    public int VFX { get; set; }
    /// <summary>
    /// This and IfKeptOff are floats that do not glide; Slide, next to them, does.
    /// </summary>
    public float IfStands { get; set; }
    public float IfKeptOff { get; set; }
    public float Slide { get; set; }
    public bool Bursts { get; set; }
    /// <summary>
    /// Both counts start at 1 and are taken from the upper row without rounding between, unlike the
    /// rushes of a charge. With 1 leap below and 3 above, a row between them has 3.
    /// </summary>
    public int Abreast { get; set; } = 1;
    public int Leaps { get; set; } = 1;

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var row = (LeapData)base.Lerp(to, lerp);
        row.Height = KeyRows.Lerp(Height, row.Height, lerp);
        row.Slide = KeyRows.Lerp(Slide, row.Slide, lerp);
        row.Range = KeyRows.Lerp(Range, row.Range, lerp);
        row.Distance = KeyRows.Lerp(Distance, row.Distance, lerp);
        row.Duration = KeyRows.Lerp(Duration, row.Duration, lerp);
        return row;
    }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Beam")]
internal sealed class BeamData : StrikeData
{
    /// <summary>
    /// An id rather than an amount: a value between two looks would name a third one, so it stays
    /// out of Lerp.
    /// </summary>
    public int Look { get; set; }
    public float Width { get; set; }
    public float Duration { get; set; }
    public float Speed { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var row = (BeamData)base.Lerp(to, lerp);
        row.Width = KeyRows.Lerp(Width, row.Width, lerp);
        row.Duration = KeyRows.Lerp(Duration, row.Duration, lerp);
        row.Speed = KeyRows.Lerp(Speed, row.Speed, lerp);
        return row;
    }
}

/// <summary>
/// Needs no Lerp of its own. The one in StrikeData returns a clone of the upper row, which is a
/// CrosswiseData already.
/// </summary>
[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Crosswise")]
internal sealed class CrosswiseData : StrikeData;

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Prowl")]
internal sealed class ProwlData : StrikeData
{
    /// <summary>
    /// Kept out of Lerp as an id: between rows with 3 and 5 the result is 5, not 4.
    /// </summary>
    public int AreaEffectID { get; set; }
    public float Range { get; set; }
    public float Duration { get; set; }
    public float Speed { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var row = (ProwlData)base.Lerp(to, lerp);
        row.Range = KeyRows.Lerp(Range, row.Range, lerp);
        row.Duration = KeyRows.Lerp(Duration, row.Duration, lerp);
        row.Speed = KeyRows.Lerp(Speed, row.Speed, lerp);
        return row;
    }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Wings")]
internal sealed class WingsData : StrikeData
{
    public int AreaEffectID { get; set; }
    public float Range { get; set; }
    /// <summary>
    /// Wings, Abreast and Gap switch with the upper row, while Steps is rounded between the two.
    /// </summary>
    public int Wings { get; set; } = 1;
    public int Abreast { get; set; }
    public float Stride { get; set; }
    public int Gap { get; set; }
    public int Steps { get; set; }
    public float Interval { get; set; }
    public float Turning { get; set; }
    public bool TurnsBack { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var row = (WingsData)base.Lerp(to, lerp);
        row.Range = KeyRows.Lerp(Range, row.Range, lerp);
        row.Stride = KeyRows.Lerp(Stride, row.Stride, lerp);
        row.Steps = KeyRows.Rounded(Steps, row.Steps, lerp);
        row.Interval = KeyRows.Lerp(Interval, row.Interval, lerp);
        row.Turning = KeyRows.Lerp(Turning, row.Turning, lerp);
        return row;
    }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.FireRun")]
internal sealed class FireRunData : StrikeData
{
    public int AreaEffectID { get; set; }
    public float Range { get; set; }
    public float Radius { get; set; }
    public float Arc { get; set; }
    public float Speed { get; set; }
    public float Height { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        // After this cast all members of this class glide except AreaEffectID.
        var row = (FireRunData)base.Lerp(to, lerp);
        row.Range = KeyRows.Lerp(Range, row.Range, lerp);
        row.Radius = KeyRows.Lerp(Radius, row.Radius, lerp);
        row.Arc = KeyRows.Lerp(Arc, row.Arc, lerp);
        row.Speed = KeyRows.Lerp(Speed, row.Speed, lerp);
        row.Height = KeyRows.Lerp(Height, row.Height, lerp);
        return row;
    }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Tremor")]
internal sealed class TremorData : StrikeData
{
    public int AreaEffectID { get; set; }
    public float Range { get; set; }
    public int Rows { get; set; }
    public float Interval { get; set; }
    public float Stride { get; set; }
    public float Turning { get; set; }
    public float Growth { get; set; }
    /// <summary>
    /// Here Abreast and Gap are rounded between the key rows, though the members of the same names
    /// in WingsData are not.
    /// </summary>
    public int Abreast { get; set; } = 1;
    public float Spread { get; set; }
    public int Gap { get; set; }
    public bool Closes { get; set; }
    /// <summary>
    /// Does not glide, nor do the two flags around it: all three are the upper row's.
    /// </summary>
    public float From { get; set; }
    public bool Returns { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var row = (TremorData)base.Lerp(to, lerp);
        row.Range = KeyRows.Lerp(Range, row.Range, lerp);
        row.Rows = KeyRows.Rounded(Rows, row.Rows, lerp);
        row.Interval = KeyRows.Lerp(Interval, row.Interval, lerp);
        row.Stride = KeyRows.Lerp(Stride, row.Stride, lerp);
        row.Turning = KeyRows.Lerp(Turning, row.Turning, lerp);
        row.Growth = KeyRows.Lerp(Growth, row.Growth, lerp);
        row.Abreast = KeyRows.Rounded(Abreast, row.Abreast, lerp);
        row.Spread = KeyRows.Lerp(Spread, row.Spread, lerp);
        row.Gap = KeyRows.Rounded(Gap, row.Gap, lerp);
        return row;
    }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Lanes")]
internal sealed class LanesData : StrikeData
{
    public int Look { get; set; }
    public int AreaEffectID { get; set; }
    /// <summary>
    /// Count, Spread and Apart come together from the upper row, so that a row between never mixes
    /// the count of one key row with the spacing of the other.
    /// </summary>
    public int Count { get; set; }
    public float Spread { get; set; }
    public float Apart { get; set; }
    public float Length { get; set; }
    public float Width { get; set; }
    public int Waves { get; set; }
    public float Interval { get; set; }
    public bool AimsAgain { get; set; }
    public float Burns { get; set; }
    public float Turning { get; set; }
    public bool TurnsBack { get; set; }
    /// <summary>
    /// Most and Growth switch with the upper row. Growth is a whole number here and does not glide,
    /// unlike the float of that name in TremorData.
    /// </summary>
    public int Most { get; set; }
    public int Growth { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var row = (LanesData)base.Lerp(to, lerp);
        row.Length = KeyRows.Lerp(Length, row.Length, lerp);
        row.Width = KeyRows.Lerp(Width, row.Width, lerp);
        row.Waves = KeyRows.Rounded(Waves, row.Waves, lerp);
        row.Interval = KeyRows.Lerp(Interval, row.Interval, lerp);
        row.Burns = KeyRows.Lerp(Burns, row.Burns, lerp);
        row.Turning = KeyRows.Lerp(Turning, row.Turning, lerp);
        return row;
    }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Verse")]
internal sealed class VerseData : StrikeData
{
    public int Look { get; set; }
    public int AreaEffectID { get; set; }
    /// <summary>
    /// Taken whole from the upper row, so only the pace and size of the bars glide, not their
    /// number.
    /// </summary>
    public int Bars { get; set; }
    public float Interval { get; set; }
    public float Length { get; set; }
    public float Width { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var row = (VerseData)base.Lerp(to, lerp);
        row.Interval = KeyRows.Lerp(Interval, row.Interval, lerp);
        row.Length = KeyRows.Lerp(Length, row.Length, lerp);
        row.Width = KeyRows.Lerp(Width, row.Width, lerp);
        return row;
    }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Seats")]
internal sealed class SeatsData : StrikeData
{
    public int AreaEffectID { get; set; }
    public int SeatID { get; set; }
    /// <summary>
    /// Fixed by the upper row together with the two ids; between key rows this class changes only
    /// its rounds and its interval.
    /// </summary>
    public float Range { get; set; }
    public int Rounds { get; set; }
    public float Interval { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var row = (SeatsData)base.Lerp(to, lerp);
        row.Rounds = KeyRows.Rounded(Rounds, row.Rounds, lerp);
        row.Interval = KeyRows.Lerp(Interval, row.Interval, lerp);
        return row;
    }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Slices")]
internal sealed class SlicesData : StrikeData
{
    public int AreaEffectID { get; set; }
    public float Range { get; set; }
    /// <summary>
    /// Count and Range are the upper row's at any share, while Rounds is rounded between the two
    /// rows.
    /// </summary>
    public int Count { get; set; }
    public int Rounds { get; set; }
    public float Interval { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var row = (SlicesData)base.Lerp(to, lerp);
        row.Rounds = KeyRows.Rounded(Rounds, row.Rounds, lerp);
        row.Interval = KeyRows.Lerp(Interval, row.Interval, lerp);
        return row;
    }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Gaze")]
internal sealed class GazeData : StrikeData
{
    public int AreaEffectID { get; set; }
    /// <summary>
    /// Does not glide, unlike the range of ProwlData; only Duration does.
    /// </summary>
    public float Range { get; set; }
    public float Duration { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var row = (GazeData)base.Lerp(to, lerp);
        row.Duration = KeyRows.Lerp(Duration, row.Duration, lerp);
        return row;
    }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Sidings")]
internal sealed class SidingsData : StrikeData
{
    public float Speed { get; set; }
    public float Width { get; set; }
    /// <summary>
    /// Switches with the upper row, whereas the member of this name in ChargeData is rounded
    /// between the rows.
    /// </summary>
    public int Rushes { get; set; }
    public int Look { get; set; }
    public int VFX { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        // Both right-hand sides below are worked out before either assignment, so each reads the
        // upper value.
        var row = (SidingsData)base.Lerp(to, lerp);
        (row.Speed, row.Width) = (KeyRows.Lerp(Speed, row.Speed, lerp), KeyRows.Lerp(Width, row.Width, lerp));
        return row;
    }
}

/// <summary>
/// Has no Lerp of its own: between key rows only the inherited strike values and cast distances
/// glide, and Range and Tables are those of the upper row.
/// </summary>
[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Refuge")]
internal sealed class RefugeData : StrikeData
{
    public int AreaEffectID { get; set; }
    public float Range { get; set; }
    public int Tables { get; set; }
    public bool Dances { get; set; }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Chain")]
internal sealed class ChainData : StrikeData
{
    public float Duration { get; set; }
    public float Slack { get; set; }
    public float Drag { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        // All members of this class glide, so a new one that should switch instead must simply be
        // left out below.
        var row = (ChainData)base.Lerp(to, lerp);
        row.Duration = KeyRows.Lerp(Duration, row.Duration, lerp);
        row.Slack = KeyRows.Lerp(Slack, row.Slack, lerp);
        row.Drag = KeyRows.Lerp(Drag, row.Drag, lerp);
        return row;
    }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Parcel")]
internal sealed class ParcelData : StrikeData
{
    public float Duration { get; set; }
    public float Range { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var row = (ParcelData)base.Lerp(to, lerp);
        row.Duration = KeyRows.Lerp(Duration, row.Duration, lerp);
        row.Range = KeyRows.Lerp(Range, row.Range, lerp);
        return row;
    }
}

/// <summary>
/// Derives from AbilityLevelData directly, so TargetDuration is declared again here, and the damage
/// is a number of its own instead of a multiplier.
/// </summary>
[SheetClass("Quendal.DataModel.GoogleSpreadsheets.LightningNova")]
internal sealed class LightningNovaData : AbilityLevelData
{
    public int ProjectileGraphicsID { get; set; }
    public int ProjectileHitEffectID { get; set; }
    public int ProjectilesCount { get; set; }
    public int ProjectileDamage { get; set; }
    public float ProjectileSpeed { get; set; }
    public float ProjectileRange { get; set; }
    public float TargetDuration { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var row = (LightningNovaData)base.Lerp(to, lerp);
        row.ProjectilesCount = KeyRows.Rounded(ProjectilesCount, row.ProjectilesCount, lerp);
        row.ProjectileDamage = KeyRows.Rounded(ProjectileDamage, row.ProjectileDamage, lerp);
        // Speed and range go through Rounded like the counts, although they are floats; only
        // TargetDuration moves smoothly.
        row.ProjectileSpeed = KeyRows.Rounded(ProjectileSpeed, row.ProjectileSpeed, lerp);
        row.ProjectileRange = KeyRows.Rounded(ProjectileRange, row.ProjectileRange, lerp);
        row.TargetDuration = KeyRows.Lerp(TargetDuration, row.TargetDuration, lerp);
        return row;
    }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Multishot")]
internal sealed class MultishotData : StrikeData
{
    public int ProjectileID { get; set; }
    public int ProjectileCount { get; set; }
    public float ProjectileTargetOffset { get; set; }
    public float ProjectileAngleOffset { get; set; }
    public float ProjectileAngle { get; set; }
    public float ProjectileRandomAngleOffset { get; set; }
    public int ProjectileBurstCount { get; set; }
    public float ProjectileBurstInterval { get; set; }
    public int ProjectileHitsToDestroy { get; set; }
    public int ProjectileBounces { get; set; }
    public bool Channelling { get; set; }
    public float AttackRange { get; set; }
    public bool NotAiming { get; set; }
    public bool AimingBursts { get; set; }
    public bool BurstProjectileAngleOffset { get; set; }
    public bool Knockback { get; set; }
    public float KnockbackDistance { get; set; }
    public float KnockbackDuration { get; set; }

    /// <summary>Whether the shots carry a grappling hook.</summary>
    public bool GraplingHook { get; set; }

    public int VFX { get; set; }
    public int Look { get; set; }
    public bool IfFull { get; set; }
    /// <summary>
    /// The one float of this class that does not glide; it comes from the upper row with the ids,
    /// the flags and the damage type.
    /// </summary>
    public float Spins { get; set; }
    public DamageType DamageType { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var row = (MultishotData)base.Lerp(to, lerp);
        // The four counts are whole numbers and are rounded; the offsets, angles, times and
        // distances after them glide.
        row.ProjectileCount = KeyRows.Rounded(ProjectileCount, row.ProjectileCount, lerp);
        row.ProjectileBurstCount = KeyRows.Rounded(ProjectileBurstCount, row.ProjectileBurstCount, lerp);
        row.ProjectileHitsToDestroy = KeyRows.Rounded(ProjectileHitsToDestroy, row.ProjectileHitsToDestroy, lerp);
        row.ProjectileBounces = KeyRows.Rounded(ProjectileBounces, row.ProjectileBounces, lerp);
        row.ProjectileTargetOffset = KeyRows.Lerp(ProjectileTargetOffset, row.ProjectileTargetOffset, lerp);
        row.ProjectileAngleOffset = KeyRows.Lerp(ProjectileAngleOffset, row.ProjectileAngleOffset, lerp);
        row.ProjectileAngle = KeyRows.Lerp(ProjectileAngle, row.ProjectileAngle, lerp);
        row.ProjectileRandomAngleOffset = KeyRows.Lerp(ProjectileRandomAngleOffset, row.ProjectileRandomAngleOffset, lerp);
        row.ProjectileBurstInterval = KeyRows.Lerp(ProjectileBurstInterval, row.ProjectileBurstInterval, lerp);
        row.AttackRange = KeyRows.Lerp(AttackRange, row.AttackRange, lerp);
        row.KnockbackDistance = KeyRows.Lerp(KnockbackDistance, row.KnockbackDistance, lerp);
        row.KnockbackDuration = KeyRows.Lerp(KnockbackDuration, row.KnockbackDuration, lerp);
        return row;
    }
}
