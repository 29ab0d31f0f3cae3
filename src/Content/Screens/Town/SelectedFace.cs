using Quendal.Characters;
using Quendal.Data;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>Shows the face of a hero in his skin, below the hat that he wears.</summary>
internal sealed class SelectedFace : Component
{
    private (HeroSkinData?, Outfit?) _shown;

    internal required Image Face { get; init; }

    internal required HeroUIRenderController Hero { get; init; }

    protected override void EachFrame()
    {
        if (Hero.HeroSkin.Value is not { } skin || (skin, Hero.Outfit.Value) == _shown)
            return;
        _shown = (skin, Hero.Outfit.Value);
        (Face.Sprite, Face.Enabled) = (HeroFaces.Dressed(skin.PortraitID, Hero.Outfit.Value), true);
    }
}
