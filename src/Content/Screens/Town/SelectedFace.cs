using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Content;

/// <summary>Shows the face of the selected hero, in the skin that he wears.</summary>
internal sealed class SelectedFace : Component
{
    private HeroSkin? _shown;

    internal required Image Face { get; init; }

    protected override void EachFrame()
    {
        if (Workflow.Instance.DIContainer.Get<HeroService>()?.SelectedHero.Value?.CurrentSkin is not { } skin || skin == _shown)
            return;
        _shown = skin;
        (Face.Sprite, Face.Enabled) = (HeroFaces.All.Get(skin.SkinData.PortraitID), true);
    }
}
