namespace Quendal.Data;

/// <summary>Replaces the drop chance of one product until it has dropped so many times.</summary>
internal sealed class DropBoost : SaveRecord<DropBoost>
{
    public int ProductID;
    public float DropChance;
    public int SuccessfulRollCount;

    protected override void Pass(SaveForm form)
    {
        form.Pass(ref ProductID);
        form.Pass(ref DropChance);
        form.Pass(ref SuccessfulRollCount);
    }
}
