using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;

namespace Game.Tests.Run;

/// <summary>What a blow does to the body that it meets.</summary>
public sealed class FallTests : RealOuting
{
    /// <summary>Its place in the fight never changes: whoever comes back to life stands there.</summary>
    [Theory]
    [InlineData(false, 0, 0.01f)]
    [InlineData(true, 0.3f, 2)]
    public void Whoever_is_struck_comes_back_and_whoever_is_felled_lies_where_the_blow_has_thrown_him(bool isFelled, float least, float most)
    {
        EnterAlone(new Outing(5) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        var struck = Dummy(Hero.Object.Position + 3 * Vector3.UnitZ);
        var blade = Hero.Module<MeleeWeaponCombatModule>();
        struck.GetHit(new Hit(blade, default, default, 1, damageSource: blade, isInstantKill: isFelled), out _);
        Wait(0.1f);
        Assert.True(Thrown() > 0.05f, $"{Thrown()} m");
        Wait(0.6f);
        Assert.InRange(Thrown(), least, most);

        float Thrown() => (struck.Module<RecoilModule>()._graphicsParent.Position - struck.Object.Position).Z;
    }
}
