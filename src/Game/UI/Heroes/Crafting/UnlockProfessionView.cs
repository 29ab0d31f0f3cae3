/*
 * Shows the profession on offer, with its picture, texts and price. The values arrive through
 * bindings when the controller's SetProfession fills them.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class UnlockProfessionView : BaseView
{
    internal required PerkThumbnailController _thumbnail;
    internal required LocalizeText _title;
    internal required LocalizeText _description;
    internal required PaymentPriceController _price;

    [Controller(localTransform: true)] internal UnlockProfessionController _controller = null!;

    public void UI_Unlock() => _controller.UnlockCommand();

    protected override void Initialize()
    {
        Bind(_controller.Profession, _thumbnail.SetData);
        // The controller gives keys and not finished texts, so they go to LocID.
        Bind(_controller.Title, key => _title.LocID = key);
        Bind(_controller.Description, key => _description.LocID = key);
        Bind(_controller.UnlockPrice, _price.SetPayment);
    }
}
