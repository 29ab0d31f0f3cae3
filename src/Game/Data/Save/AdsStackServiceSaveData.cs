namespace Quendal.Data;

/// <summary>Where the player stands on the ladder of rewarded adverts.</summary>
internal sealed class AdsStackServiceSaveData : SaveRecord<AdsStackServiceSaveData>
{
    public DateTime LastClaimDateTime;

    /// <summary>-1 before the first claim of a row.</summary>
    public int LastClaimedRewardIndex = -1;

    public int StackIndex;

    protected override void Pass(SaveForm form)
    {
        form.Pass(ref LastClaimDateTime);
        form.Pass(ref LastClaimedRewardIndex);
        form.Pass(ref StackIndex);
    }
}
