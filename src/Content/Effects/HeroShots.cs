namespace Quendal.Content;

/// <summary>Stands on a hero's body: what becomes of a lamp's light in his hands. His shots are told from those of the others as he is.</summary>
internal sealed class HeroShots : Component
{
    internal required Figure _bolt, _charged;
    internal required Color _light;

    /// <summary>What his charged shots shed.</summary>
    internal required EffectShape _bits;

    /// <summary>Of <see cref="HitEffects"/>, where his plain shots strike.</summary>
    internal required int _hits;

    /// <summary>Makes them before he throws the first.</summary>
    public void Prepare()
    {
        _bolt.Prepare();
        _charged.Prepare();
    }

    public static HeroShots Ore() =>
        new() { _bolt = ShotModels.Ore, _charged = ShotModels.ChargedOre, _light = "#3fe0f4", _bits = EffectShape.Crystal, _hits = HitEffects.OreHits };

    public static HeroShots Peal() =>
        new() { _bolt = ShotModels.Peal, _charged = ShotModels.ChargedPeal, _light = "#a9b4ff", _bits = EffectShape.Ring, _hits = HitEffects.PealHits };
}
