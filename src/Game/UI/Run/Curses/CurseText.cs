using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>A curse's name and description, in the player's language.</summary>
internal abstract class CurseText : BaseController
{
    internal required SpriteStorage _icons;

    public ObservableProperty<Sprite?> Icon { get; } = new();

    public ObservableProperty<string> Title { get; } = new();

    public ObservableProperty<string> Description { get; } = new();

    public void SetCurse(CurseData curse)
    {
        Icon.Value = _icons.Get(curse.IconID);
        Title.Value = Localization.Get(curse.Name);
        var price = new Dictionary<string, string> { ["{value}"] = TextFormat.Percent(Injury(curse), 0) };
        Description.Value = Localization.Get(curse.Description, price);
    }

    /// <summary>The share of his health that it takes each time.</summary>
    private static float Injury(CurseData curse) => curse switch
    {
        ItHurtsCurseData hurts => hurts.Injury,
        DeathThroesCurseData leak => leak.Injury,
        _ => 0,
    };
}

/// <summary>A curse as an entry of a list.</summary>
internal sealed class CurseController : CurseText;

/// <summary>The popup that tells of a new curse, or of one that the player asks about.</summary>
internal sealed class GainCurseController : CurseText
{
    /// <summary>The popup flies out of one place and into another; null is the middle of the screen.</summary>
    public void SetDestinations(SceneObject? from, SceneObject? to)
    {
        foreach (var transition in Object.GetBelow<GainCurseTransition>(inactiveToo: true))
            transition.Destination = transition is OpenGainCurseViewTransition ? from : to;
    }
}
