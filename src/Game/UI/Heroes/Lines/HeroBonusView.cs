/*
 * Binds a hero's bonus to its widgets: the title goes out as a text key, the description as
 * finished text.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class HeroBonusView : BaseView
{
    internal LocalizeText? _title;
    internal Label? _description;

    [Controller(localTransform: true)] internal HeroBonusController _controler = null!;

    protected override void Initialize()
    {
        Bind(_controler.Title, key => _title?.LocID = key);
        Bind(_controler.Description, text => _description?.Text = text);
    }
}
