using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>A named bonus of a hero or a skin.</summary>
internal sealed class HeroBonusController : BaseController
{
    internal required BonusStorage _bonusHelper;

    /// <summary>The key of a text.</summary>
    public ObservableProperty<string> Title { get; } = new() { Value = "" };

    /// <summary>Translated already.</summary>
    public ObservableProperty<string> Description { get; } = new() { Value = "" };

    /// <summary>Null changes nothing.</summary>
    public void SetData(HeroBonusData? bonus)
    {
        if (bonus is null)
            return;
        var text = _bonusHelper.Describe(bonus.BonusType, bonus.Value);
        Title.Value = bonus.Title;
        Description.Value = bonus.AllHeroes ? BonusText.ForAllHeroes(text) : text;
    }
}
