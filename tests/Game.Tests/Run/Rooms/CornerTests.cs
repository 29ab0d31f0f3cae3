using Game.Tests.Characters;
using Playing;

namespace Game.Tests.Run;

public sealed class CornerTests : RealOuting
{
    private const int Vault = 1000;

    /// <summary>Beside a heap of gold in the vault's last room the ground leans towards the side that is shut.</summary>
    [Theory]
    [InlineData(-1, 10.1f)]
    [InlineData(1, 10.1f)]
    public void Whoever_holds_a_key_gets_round_what_he_runs_into(float x, float z)
    {
        Begin(new Outing(Vault) { Piece = "Hoard" });
        Hero.At(x, z);
        for (var i = 0; i < 90; i++)
            Hero.Object.Get<GroundAgent>()!.Steer(new Vector3(-0.09f * MathF.Sign(x), 0, 0));
        Assert.True(Hero.Object.Position.X * x < 0, $"{Hero.Object.Position}");
    }
}
