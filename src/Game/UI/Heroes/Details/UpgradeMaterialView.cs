/*
 * Shows one material of an upgrade: its thumbnail, its title, the count needed and the count
 * owned. UpgradeMaterialController decides whether it is missing, and that flag picks the colours,
 * the wording and whether the owned count is seen.
 */
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

internal sealed class UpgradeMaterialView : BaseView
{
    internal required ItemThumbnailController _thumbnail;
    internal required LocalizeText _title;

    /// <summary>With the parameters "current" and "max".</summary>
    internal required LocalizeText _counts;

    /// <summary>With the parameter "count". Only what is missing is told as "12/19": "619/19" looked like a full store.</summary>
    internal required LocalizeText _owned;

    internal required Color _normalColor;
    internal required Color _normalTitleColor;
    internal required Color _missingColor;

    [Controller(localTransform: true)] internal UpgradeMaterialController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Material, UpdateMaterial);
        Bind(_controller.RequiredCount, count => _counts.SetParam("max", TextFormat.Number(count)));
        Bind(_controller.IsMissing, isMissing => _counts.Text?.Color = isMissing ? _missingColor : _normalColor);
        // With 12 of 19 the text uses "ui/current_max"; with 19 of 19 nothing is missing, so it
        // uses "ui/needed" and the owned count appears beside it.
        Bind(_controller.IsMissing, isMissing => _counts.LocID = isMissing ? "ui/current_max" : "ui/needed");
        Bind(_controller.IsMissing, isMissing => _owned.Object.Active = !isMissing);
        Bind(_controller.IsMissing, isMissing => _title.Text?.Color = isMissing ? _missingColor : _normalTitleColor);
    }

    private void UpdateMaterial(MaterialItem? material)
    {
        if (material is null)
            return;
        _thumbnail.SetData(material);
        _title.LocID = material.Title;
        // The count is read here and not bound, so a new one shows only when the controller sets
        // Material again.
        _counts.SetParam("current", TextFormat.Number(material.Count));
        _owned.SetParam("count", TextFormat.Number(material.Count));
    }
}
