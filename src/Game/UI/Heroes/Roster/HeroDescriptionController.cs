using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>How a hero fights, and the power-up that he begins each run with.</summary>
internal sealed class HeroDescriptionController : BaseController
{
    [Inject] internal HeroTalentsService _heroTalentsService = null!;
    [Inject] internal ProductService _productService = null!;

    /// <summary>The key of a text.</summary>
    public ObservableProperty<string> Description { get; } = new() { Value = "" };

    /// <summary>Null before the first hero; identifier 0 for a hero without one.</summary>
    public ObservableProperty<PowerUpID?> Powerup { get; } = new();

    public void SetHero(Hero hero)
    {
        Description.Value = _productService.GetProductData(hero.HeroData.HeroProductID)?.Description ?? "";
        Powerup.Value = _heroTalentsService.GetHeroTalentPowerup(hero.HeroID);
    }
}
