using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

internal sealed class NewHeroView : BaseView
{
    internal required HeroUIRenderController _render;
    internal required HeroDescriptionController _description;
    internal required LocalizeText _name;
    internal required SceneObject _playButton;

    [Controller(localTransform: true)] internal NewHeroController _controller = null!;

    protected override void Initialize() => Bind(_controller.Hero, UpdateHero);

    protected override void Showed()
    {
        base.Showed();
        _playButton.Active = _controller.CanPlay;
    }

    private void UpdateHero(Hero? hero)
    {
        if (hero is null)
            return;
        _render.SetSkin(hero.CurrentSkin.SkinData);
        _description.SetHero(hero);
        _name.LocID = hero.HeroData.Name;
    }
}
