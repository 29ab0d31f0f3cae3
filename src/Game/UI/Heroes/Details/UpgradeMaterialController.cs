using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>A material that an upgrade needs. The material's own count is what the player has.</summary>
internal sealed class UpgradeMaterialController : BaseController
{
    public ObservableProperty<MaterialItem?> Material { get; } = new();

    public ObservableProperty<int> RequiredCount { get; } = new();

    public ObservableProperty<bool> IsMissing { get; } = new();

    public void SetData(MaterialItem material, int requiredCount)
    {
        // the same item may have another count by now
        Material.SetValueLaudly(material);
        RequiredCount.Value = requiredCount;
        IsMissing.Value = material.Count < requiredCount;
    }
}
