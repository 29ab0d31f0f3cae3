using Quendal.Core;

namespace Quendal.Meta;

/// <summary>Boosters that are running, in the order of their activation.</summary>
internal abstract class ActiveBoosterList
{
    /// <summary>Always the same list: additions and removals notify its listeners.</summary>
    public ObservableProperty<List<BaseBooster>> ActiveBoosters { get; } = new() { Value = [] };

    public void DeactivateBooster(BaseBooster? booster)
    {
        if (booster is null)
            return;
        if (booster.IsEffectApplied)
            booster.RemoveEffect();
        if (ActiveBoosters.Value.Remove(booster))
            ActiveBoosters.NotifyChange();
        booster.StopMonitor();
    }

    protected void Append(BaseBooster booster)
    {
        ActiveBoosters.Value.Add(booster);
        ActiveBoosters.NotifyChange();
    }
}
