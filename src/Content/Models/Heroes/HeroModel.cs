using Quendal.Characters;

namespace Quendal.Content;

/// <summary>A hero in one of his skins, and in whatever he wears over it.</summary>
internal sealed class HeroModel(string name, Measures measures, Func<Clothes, Figure> build)
{
    private (Outfit Outfit, Figure Figure)? _last;
    private bool _liesOverArmour;

    public string Name => name;

    /// <summary>In the clothes of his skin alone.</summary>
    public Figure Plain => field ??= Build(Outfit.None);

    public static implicit operator Figure(HeroModel hero) => hero.Plain;

    /// <summary>Whoever has earned such clothes wants to be seen in them: hats and armour are worn underneath.</summary>
    public HeroModel OverArmour()
    {
        _liesOverArmour = true;
        return this;
    }

    /// <summary>All his figures have the same parts. The last one is kept: every screen that shows him asks for the same.</summary>
    public Figure In(Outfit outfit)
    {
        if (_liesOverArmour)
            outfit = outfit with { Helmet = null, Armor = null };
        if (outfit == Outfit.None)
            return Plain;
        if (_last?.Outfit != outfit)
            _last = (outfit, Build(outfit));
        return _last.Value.Figure;
    }

    private Figure Build(Outfit outfit) => build(new Clothes(outfit, measures));
}
