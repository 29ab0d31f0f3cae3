namespace Quendal.Data;

internal sealed class BoosterSaveData : SaveRecord<BoosterSaveData>
{
    public int BoosterID;
    public int BoosterLevel;

    /// <summary>-1 for none, 0 for those of the daily quests, the booster's own identifier for potions.</summary>
    public int Group;

    public DateTime Activated;

    /// <summary><see cref="DateTime.MaxValue"/> for never.</summary>
    public DateTime Expire;

    /// <summary>The player has switched it off.</summary>
    public bool IgnoreEffect;

    protected override void Pass(SaveForm form)
    {
        form.Pass(ref BoosterID);
        form.Pass(ref BoosterLevel);
        form.Pass(ref Group);
        form.PassPeriod(ref Activated, ref Expire);
        form.Pass(ref IgnoreEffect);
    }
}

/// <summary>A booster taken into a run.</summary>
internal sealed class AdventureBoosterSaveData : SaveRecord<AdventureBoosterSaveData>
{
    public int BoosterID, BoosterLevel;

    protected override void Pass(SaveForm form)
    {
        form.Pass(ref BoosterID);
        form.Pass(ref BoosterLevel);
    }
}
