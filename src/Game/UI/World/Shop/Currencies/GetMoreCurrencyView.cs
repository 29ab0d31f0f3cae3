/*
 * Joins a shop section that sells one currency with a line that tells how much of it the player
 * still lacks.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class GetMoreCurrencyView : BaseView
{
    internal required ShopSectionController _sectionController;

    /// <summary>With the parameter "value". Its parent is off while nothing is missing.</summary>
    internal required LocalizeText _requiredCountInfo;

    [Controller(localTransform: true)] internal GetMoreCurrencyController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.ShopSectionData, _sectionController.SetData);
        // For a price of 100 and 30 owned, the controller gives 70 and the line shows; with 100 or
        // more owned it gives 0.
        Bind(_controller.RequiredCount, missing =>
        {
            _requiredCountInfo.SetParam("value", TextFormat.Number(missing));
            _requiredCountInfo.Object.Parent!.Active = missing > 0;
        });
    }
}
