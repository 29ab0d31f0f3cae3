using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Data;

/// <summary>
/// An ability at one level, a row of the sheet as well. The subclass, and the ability that a character gets, follow from <see cref="ClassType"/>.
/// </summary>
/// <remarks>The class itself is what a block without a class cell is read as; no ability is made of it.</remarks>
internal class AbilityLevelData
{
    [CsvProperty(Name = "Rank")]
    public int Level { get; set; }

    public string ClassType { get; set; } = "";
    public float Cooldown { get; set; }
    public float MinDistanceForCast { get; set; }
    public float MaxDistanceForCast { get; set; }

    /// <summary>Interpolates towards the next key row, which must be of the same class where the class has values of its own.</summary>
    public virtual AbilityLevelData Lerp(AbilityLevelData to, float lerp) => Between<AbilityLevelData>(to, lerp);

    /// <summary>An interpolated row with the values that all abilities share. Its level stays 0: it is no key row.</summary>
    protected T Between<T>(AbilityLevelData to, float lerp)
        where T : AbilityLevelData, new() => new()
        {
            ClassType = ClassType,
            Cooldown = Cooldown,
            MinDistanceForCast = KeyRows.Lerp(MinDistanceForCast, to.MinDistanceForCast, lerp),
            MaxDistanceForCast = KeyRows.Lerp(MaxDistanceForCast, to.MaxDistanceForCast, lerp),
        };
}

/// <summary>What all abilities have that show a blow first, deal it, and rest from it.</summary>
internal abstract class StrikeData : AbilityLevelData
{
    public float DamageMultiplier { get; set; }

    /// <summary>Seconds from the warning to the blow.</summary>
    public float TargetDuration { get; set; }

    public float RestDuration { get; set; }

    public bool IfStays { get; set; }
    public bool IfCutOff { get; set; }
    public bool AtHome { get; set; }
    public int Later { get; set; }
    public float Share { get; set; }
    public bool Leads { get; set; }

    protected new T Between<T>(AbilityLevelData to, float lerp)
        where T : StrikeData, new()
    {
        var (row, upper) = (base.Between<T>(to, lerp), (StrikeData)to);
        row.DamageMultiplier = KeyRows.Lerp(DamageMultiplier, upper.DamageMultiplier, lerp);
        row.TargetDuration = KeyRows.Lerp(TargetDuration, upper.TargetDuration, lerp);
        row.RestDuration = KeyRows.Lerp(RestDuration, upper.RestDuration, lerp);
        (row.IfStays, row.IfCutOff, row.AtHome) = (upper.IfStays, upper.IfCutOff, upper.AtHome);
        (row.Later, row.Share, row.Leads) = (upper.Later, upper.Share, upper.Leads);
        return row;
    }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.FrostNova")]
internal sealed class FrostNovaData : AbilityLevelData
{
    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp) => Between<FrostNovaData>(to, lerp);
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.WaveOfForce")]
internal sealed class WaveOfForceData : AbilityLevelData
{
    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp) => Between<WaveOfForceData>(to, lerp);
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Charge")]
internal sealed class ChargeData : StrikeData
{
    public float Distance { get; set; }
    public float Duration { get; set; }
    public float Width { get; set; }
    public int Rushes { get; set; } = 1;
    public bool MakesRounds { get; set; }
    public bool InRow { get; set; }
    public int Look { get; set; }
    public int Track { get; set; }
    public bool Returns { get; set; }
    public float Push { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var upper = (ChargeData)to;
        var row = Between<ChargeData>(to, lerp);
        row.Distance = KeyRows.Lerp(Distance, upper.Distance, lerp);
        row.Duration = KeyRows.Lerp(Duration, upper.Duration, lerp);
        row.Width = KeyRows.Lerp(Width, upper.Width, lerp);
        row.Rushes = KeyRows.Rounded(Rushes, upper.Rushes, lerp);
        (row.MakesRounds, row.InRow) = (upper.MakesRounds, upper.InRow);
        (row.Look, row.Track) = (upper.Look, upper.Track);
        (row.Returns, row.Push) = (upper.Returns, upper.Push);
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
    public float IfStands { get; set; }
    public float IfKeptOff { get; set; }
    public float Slide { get; set; }
    public bool Bursts { get; set; }
    public int Abreast { get; set; } = 1;
    public int Leaps { get; set; } = 1;

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var upper = (LeapData)to;
        var row = Between<LeapData>(to, lerp);
        row.AreaEffectID = upper.AreaEffectID;
        row.VFX = upper.VFX;
        (row.Bursts, row.Abreast, row.Leaps) = (upper.Bursts, upper.Abreast, upper.Leaps);
        (row.IfStands, row.IfKeptOff) = (upper.IfStands, upper.IfKeptOff);
        row.Height = KeyRows.Lerp(Height, upper.Height, lerp);
        row.Slide = KeyRows.Lerp(Slide, upper.Slide, lerp);
        row.Range = KeyRows.Lerp(Range, upper.Range, lerp);
        row.Distance = KeyRows.Lerp(Distance, upper.Distance, lerp);
        row.Duration = KeyRows.Lerp(Duration, upper.Duration, lerp);
        return row;
    }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Beam")]
internal sealed class BeamData : StrikeData
{
    public int Look { get; set; }
    public float Width { get; set; }
    public float Duration { get; set; }
    public float Speed { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var upper = (BeamData)to;
        var row = Between<BeamData>(to, lerp);
        row.Look = upper.Look;
        row.Width = KeyRows.Lerp(Width, upper.Width, lerp);
        row.Duration = KeyRows.Lerp(Duration, upper.Duration, lerp);
        row.Speed = KeyRows.Lerp(Speed, upper.Speed, lerp);
        return row;
    }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Crosswise")]
internal sealed class CrosswiseData : StrikeData
{
    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp) => Between<CrosswiseData>(to, lerp);
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Prowl")]
internal sealed class ProwlData : StrikeData
{
    public int AreaEffectID { get; set; }
    public float Range { get; set; }
    public float Duration { get; set; }
    public float Speed { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var upper = (ProwlData)to;
        var row = Between<ProwlData>(to, lerp);
        row.AreaEffectID = upper.AreaEffectID;
        row.Range = KeyRows.Lerp(Range, upper.Range, lerp);
        row.Duration = KeyRows.Lerp(Duration, upper.Duration, lerp);
        row.Speed = KeyRows.Lerp(Speed, upper.Speed, lerp);
        return row;
    }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Wings")]
internal sealed class WingsData : StrikeData
{
    public int AreaEffectID { get; set; }
    public float Range { get; set; }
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
        var upper = (WingsData)to;
        var row = Between<WingsData>(to, lerp);
        (row.AreaEffectID, row.Wings, row.Abreast, row.Gap, row.TurnsBack) =
            (upper.AreaEffectID, upper.Wings, upper.Abreast, upper.Gap, upper.TurnsBack);
        row.Range = KeyRows.Lerp(Range, upper.Range, lerp);
        row.Stride = KeyRows.Lerp(Stride, upper.Stride, lerp);
        row.Steps = KeyRows.Rounded(Steps, upper.Steps, lerp);
        row.Interval = KeyRows.Lerp(Interval, upper.Interval, lerp);
        row.Turning = KeyRows.Lerp(Turning, upper.Turning, lerp);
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
        var upper = (FireRunData)to;
        var row = Between<FireRunData>(to, lerp);
        row.AreaEffectID = upper.AreaEffectID;
        row.Range = KeyRows.Lerp(Range, upper.Range, lerp);
        row.Radius = KeyRows.Lerp(Radius, upper.Radius, lerp);
        row.Arc = KeyRows.Lerp(Arc, upper.Arc, lerp);
        row.Speed = KeyRows.Lerp(Speed, upper.Speed, lerp);
        row.Height = KeyRows.Lerp(Height, upper.Height, lerp);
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
    public int Abreast { get; set; } = 1;
    public float Spread { get; set; }
    public int Gap { get; set; }
    public bool Closes { get; set; }
    public float From { get; set; }
    public bool Returns { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var upper = (TremorData)to;
        var row = Between<TremorData>(to, lerp);
        (row.Closes, row.From, row.Returns) = (upper.Closes, upper.From, upper.Returns);
        row.AreaEffectID = upper.AreaEffectID;
        row.Range = KeyRows.Lerp(Range, upper.Range, lerp);
        row.Rows = KeyRows.Rounded(Rows, upper.Rows, lerp);
        row.Interval = KeyRows.Lerp(Interval, upper.Interval, lerp);
        row.Stride = KeyRows.Lerp(Stride, upper.Stride, lerp);
        row.Turning = KeyRows.Lerp(Turning, upper.Turning, lerp);
        row.Growth = KeyRows.Lerp(Growth, upper.Growth, lerp);
        row.Abreast = KeyRows.Rounded(Abreast, upper.Abreast, lerp);
        row.Spread = KeyRows.Lerp(Spread, upper.Spread, lerp);
        row.Gap = KeyRows.Rounded(Gap, upper.Gap, lerp);
        return row;
    }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Lanes")]
internal sealed class LanesData : StrikeData
{
    public int Look { get; set; }
    public int AreaEffectID { get; set; }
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
    public int Most { get; set; }
    public int Growth { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var upper = (LanesData)to;
        var row = Between<LanesData>(to, lerp);
        (row.Look, row.AreaEffectID, row.AimsAgain, row.TurnsBack) = (upper.Look, upper.AreaEffectID, upper.AimsAgain, upper.TurnsBack);
        (row.Count, row.Most, row.Growth, row.Spread, row.Apart) = (upper.Count, upper.Most, upper.Growth, upper.Spread, upper.Apart);
        row.Length = KeyRows.Lerp(Length, upper.Length, lerp);
        row.Width = KeyRows.Lerp(Width, upper.Width, lerp);
        row.Waves = KeyRows.Rounded(Waves, upper.Waves, lerp);
        row.Interval = KeyRows.Lerp(Interval, upper.Interval, lerp);
        row.Burns = KeyRows.Lerp(Burns, upper.Burns, lerp);
        row.Turning = KeyRows.Lerp(Turning, upper.Turning, lerp);
        return row;
    }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Verse")]
internal sealed class VerseData : StrikeData
{
    public int Look { get; set; }
    public int AreaEffectID { get; set; }
    public int Bars { get; set; }
    public float Interval { get; set; }
    public float Length { get; set; }
    public float Width { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var upper = (VerseData)to;
        var row = Between<VerseData>(to, lerp);
        (row.Look, row.AreaEffectID, row.Bars) = (upper.Look, upper.AreaEffectID, upper.Bars);
        row.Interval = KeyRows.Lerp(Interval, upper.Interval, lerp);
        row.Length = KeyRows.Lerp(Length, upper.Length, lerp);
        row.Width = KeyRows.Lerp(Width, upper.Width, lerp);
        return row;
    }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Seats")]
internal sealed class SeatsData : StrikeData
{
    public int AreaEffectID { get; set; }
    public int SeatID { get; set; }
    public float Range { get; set; }
    public int Rounds { get; set; }
    public float Interval { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var upper = (SeatsData)to;
        var row = Between<SeatsData>(to, lerp);
        (row.AreaEffectID, row.SeatID, row.Range) = (upper.AreaEffectID, upper.SeatID, upper.Range);
        row.Rounds = KeyRows.Rounded(Rounds, upper.Rounds, lerp);
        row.Interval = KeyRows.Lerp(Interval, upper.Interval, lerp);
        return row;
    }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Slices")]
internal sealed class SlicesData : StrikeData
{
    public int AreaEffectID { get; set; }
    public float Range { get; set; }
    public int Count { get; set; }
    public int Rounds { get; set; }
    public float Interval { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var upper = (SlicesData)to;
        var row = Between<SlicesData>(to, lerp);
        (row.AreaEffectID, row.Range, row.Count) = (upper.AreaEffectID, upper.Range, upper.Count);
        row.Rounds = KeyRows.Rounded(Rounds, upper.Rounds, lerp);
        row.Interval = KeyRows.Lerp(Interval, upper.Interval, lerp);
        return row;
    }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Gaze")]
internal sealed class GazeData : StrikeData
{
    public int AreaEffectID { get; set; }
    public float Range { get; set; }
    public float Duration { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var upper = (GazeData)to;
        var row = Between<GazeData>(to, lerp);
        (row.AreaEffectID, row.Range) = (upper.AreaEffectID, upper.Range);
        row.Duration = KeyRows.Lerp(Duration, upper.Duration, lerp);
        return row;
    }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Sidings")]
internal sealed class SidingsData : StrikeData
{
    public float Speed { get; set; }
    public float Width { get; set; }
    public int Rushes { get; set; }
    public int Look { get; set; }
    public int VFX { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var upper = (SidingsData)to;
        var row = Between<SidingsData>(to, lerp);
        (row.Speed, row.Width) = (KeyRows.Lerp(Speed, upper.Speed, lerp), KeyRows.Lerp(Width, upper.Width, lerp));
        (row.Rushes, row.Look, row.VFX) = (upper.Rushes, upper.Look, upper.VFX);
        return row;
    }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Refuge")]
internal sealed class RefugeData : StrikeData
{
    public int AreaEffectID { get; set; }
    public float Range { get; set; }
    public int Tables { get; set; }
    public bool Dances { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var upper = (RefugeData)to;
        var row = Between<RefugeData>(to, lerp);
        (row.AreaEffectID, row.Range, row.Tables, row.Dances) = (upper.AreaEffectID, upper.Range, upper.Tables, upper.Dances);
        return row;
    }
}

[SheetClass("Quendal.DataModel.GoogleSpreadsheets.Chain")]
internal sealed class ChainData : StrikeData
{
    public float Duration { get; set; }
    public float Slack { get; set; }
    public float Drag { get; set; }

    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var upper = (ChainData)to;
        var row = Between<ChainData>(to, lerp);
        row.Duration = KeyRows.Lerp(Duration, upper.Duration, lerp);
        row.Slack = KeyRows.Lerp(Slack, upper.Slack, lerp);
        row.Drag = KeyRows.Lerp(Drag, upper.Drag, lerp);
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
        var upper = (ParcelData)to;
        var row = Between<ParcelData>(to, lerp);
        row.Duration = KeyRows.Lerp(Duration, upper.Duration, lerp);
        row.Range = KeyRows.Lerp(Range, upper.Range, lerp);
        return row;
    }
}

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
        var upper = (LightningNovaData)to;
        var row = Between<LightningNovaData>(to, lerp);
        row.ProjectileGraphicsID = upper.ProjectileGraphicsID;
        row.ProjectileHitEffectID = upper.ProjectileHitEffectID;
        row.ProjectilesCount = KeyRows.Rounded(ProjectilesCount, upper.ProjectilesCount, lerp);
        row.ProjectileDamage = KeyRows.Rounded(ProjectileDamage, upper.ProjectileDamage, lerp);
        row.ProjectileSpeed = KeyRows.Rounded(ProjectileSpeed, upper.ProjectileSpeed, lerp);
        row.ProjectileRange = KeyRows.Rounded(ProjectileRange, upper.ProjectileRange, lerp);
        row.TargetDuration = KeyRows.Lerp(TargetDuration, upper.TargetDuration, lerp);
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
    public float Spins { get; set; }
    public DamageType DamageType { get; set; }

    /// <summary>Switches and identifiers are those of the upper row, also on a key level.</summary>
    public override AbilityLevelData Lerp(AbilityLevelData to, float lerp)
    {
        var upper = (MultishotData)to;
        var row = Between<MultishotData>(to, lerp);
        row.ProjectileID = upper.ProjectileID;
        row.Channelling = upper.Channelling;
        row.NotAiming = upper.NotAiming;
        row.AimingBursts = upper.AimingBursts;
        row.BurstProjectileAngleOffset = upper.BurstProjectileAngleOffset;
        row.Knockback = upper.Knockback;
        row.GraplingHook = upper.GraplingHook;
        (row.VFX, row.Look) = (upper.VFX, upper.Look);
        (row.DamageType, row.IfFull, row.Spins) = (upper.DamageType, upper.IfFull, upper.Spins);
        row.ProjectileCount = KeyRows.Rounded(ProjectileCount, upper.ProjectileCount, lerp);
        row.ProjectileBurstCount = KeyRows.Rounded(ProjectileBurstCount, upper.ProjectileBurstCount, lerp);
        row.ProjectileHitsToDestroy = KeyRows.Rounded(ProjectileHitsToDestroy, upper.ProjectileHitsToDestroy, lerp);
        row.ProjectileBounces = KeyRows.Rounded(ProjectileBounces, upper.ProjectileBounces, lerp);
        row.ProjectileTargetOffset = KeyRows.Lerp(ProjectileTargetOffset, upper.ProjectileTargetOffset, lerp);
        row.ProjectileAngleOffset = KeyRows.Lerp(ProjectileAngleOffset, upper.ProjectileAngleOffset, lerp);
        row.ProjectileAngle = KeyRows.Lerp(ProjectileAngle, upper.ProjectileAngle, lerp);
        row.ProjectileRandomAngleOffset = KeyRows.Lerp(ProjectileRandomAngleOffset, upper.ProjectileRandomAngleOffset, lerp);
        row.ProjectileBurstInterval = KeyRows.Lerp(ProjectileBurstInterval, upper.ProjectileBurstInterval, lerp);
        row.AttackRange = KeyRows.Lerp(AttackRange, upper.AttackRange, lerp);
        row.KnockbackDistance = KeyRows.Lerp(KnockbackDistance, upper.KnockbackDistance, lerp);
        row.KnockbackDuration = KeyRows.Lerp(KnockbackDuration, upper.KnockbackDuration, lerp);
        return row;
    }
}
