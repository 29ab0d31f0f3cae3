/*
 * Presents one hero with his figure, description and name, next to a learn button and a play
 * button. A new hero from the controller goes through UpdateHero, while ShowButtons sets both
 * buttons from the controller's flags.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

internal sealed class NewHeroView : BaseView
{
    internal required HeroUIRenderController _render;
    internal required HeroDescriptionController _description;
    internal required LocalizeText _name;
    internal required SceneObject _playButton;

    /// <summary>Seen while the hero should learn first.</summary>
    internal required SceneObject _upgradeButton;

    [Controller(localTransform: true)] internal NewHeroController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Hero, UpdateHero);
        Bind(_controller.IsToLearn, _ => ShowButtons());
    }

    protected override void Showed()
    {
        base.Showed();
        // CanPlay is not bound, so showing the view picks up a change that left IsToLearn as it
        // was.
        ShowButtons();
    }

    private void ShowButtons() => (_upgradeButton.Active, _playButton.Active) = (_controller.IsToLearn.Value, _controller.CanPlay);

    private void UpdateHero(Hero? hero)
    {
        // Without a hero the last one stays on show.
        if (hero is null)
            return;
        _render.SetSkin(hero.CurrentSkin.SkinData);
        _description.SetHero(hero);
        _name.LocID = hero.HeroData.Name;
    }
}
