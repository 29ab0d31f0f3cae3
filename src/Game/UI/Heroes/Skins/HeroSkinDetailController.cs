using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The window that shows a skin and sells it. It closes when its skin is unlocked.</summary>
internal sealed class HeroSkinDetailController : BaseController
{
    [Inject] internal HeroService _heroService = null!;
    [Inject] internal ProductService _productService = null!;

    public ObservableProperty<HeroSkin?> Skin { get; } = new();

    /// <summary>The key of a text.</summary>
    public ObservableProperty<string> Description { get; } = new() { Value = "" };

    public void SetData(HeroSkin skin)
    {
        Skin.Value = skin;
        Description.Value = _productService.GetProductData(skin.SkinData.ProductID)?.Description ?? "";
    }

    protected override void Initialize() =>
        Listen(HeroService_OnHeroSkinUnlocked, h => _heroService.OnHeroSkinUnlocked += h, h => _heroService.OnHeroSkinUnlocked -= h);

    private void HeroService_OnHeroSkinUnlocked(HeroSkin skin)
    {
        if (skin == Skin.Value)
            CloseWindow();
    }
}
