/*
 * Spreads the previewed hero over the skin, level, stats and skin selector widgets, any of which
 * may be absent. The hero fills the selector, and the skin then sets its index. A choice made in
 * the selector goes to the controller, which may refuse it, and returns as the worn skin.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

internal sealed class HeroPreviewView : BaseView
{
    internal HeroSkinController? _skinController;
    internal HeroCommonInfoController? _commonInfoController;
    internal HeroStatsInfoController? _statsInfoController;
    internal HeroSkinSelectorController? _skinSelectorController;

    [Controller(localTransform: true)] internal HeroPreviewController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Hero, UpdateHero);
        Bind(_controller.Skin, UpdateSkin);
        if (_skinSelectorController is { } selector)
            Listen(_controller.SelectHeroSkinCommand, h => selector.OnSkinChanged += h, h => selector.OnSkinChanged -= h);
    }

    private void UpdateHero(Hero? hero)
    {
        // Null leaves the widgets with what they showed before.
        if (hero is null)
            return;
        _commonInfoController?.SetHero(hero);
        _statsInfoController?.SetHero(hero);
        _skinSelectorController?.SetData(hero.Skins, hero.SkinID);
    }

    private void UpdateSkin(HeroSkin? skin)
    {
        if (skin is null)
            return;
        _skinController?.SetSkin(skin);
        // The selector's index and the SkinID are the same number, as in the controller's choice.
        _skinSelectorController?.SelectedIndex.Value = skin.SkinID;
    }
}
