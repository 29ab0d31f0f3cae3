using Quendal.UI;

namespace Quendal.Content;

internal static partial class Widgets
{
    /// <summary>A hero on a pedestal, alive and with the player's weapons; <c>Look.Hero.Hop()</c> cheers.</summary>
    /// <param name="isSelectedHero">He follows the player's choice of hero and skin by himself. False where the screen sets the skin.</param>
    public static Widget<HeroUIRenderController, FigureNode> Figure(float side, bool isSelectedHero = true)
    {
        var figure = Kit.Figure(side);
        var render = new HeroUIRenderController();
        return new("Figure", render, figure, figure.Hero.ShownBy(render, isSelectedHero, figure.Camera));
    }

    /// <summary>The selected hero's face.</summary>
    public static DiscNode Face(float size)
    {
        var portrait = Kit.Portrait(null, size);
        var hero = new HeroUIRenderController();
        return portrait.With(
            hero, new HeroOutfitController { _render = hero, _showsSelectedHero = true }, new SelectedFace { Face = portrait.Picture, Hero = hero });
    }
}
