/*
 * Moves the hero to and from a hanging part in a cleared room, and tells by its rotation whether
 * it swings.
 */
using Playing;

namespace Game.Tests.Run;

public sealed class SoundingTests : RealOuting
{
    [Theory]
    [InlineData(3, "Ground 8", "Hanging bell")]
    [InlineData(5, "Ground 12", "Harp strings")]
    public void What_sounds_swings_as_the_hero_comes_by_and_hangs_still_again_until_he_comes_back(int dungeon, string ground, string name)
    {
        Begin(new Outing(dungeon) { Piece = ground });
        ClearRoom();

        // a smaller one hangs behind it
        var part = World.All<Model>().Where(model => model.Figure?.Name == name).MinBy(static model => model.Object.Position.Z)!.Object;
        var foot = part.Position with { Y = 0 };
        // Near is 2.5 towards the middle and 2 in front: a foot at X 4 gives X 1.5.
        var (near, far) = (foot + new Vector3(-2.5f * MathF.Sign(foot.X), 0, -2), Hero.Object.Position);
        Assert.Equal((false, true), (Swings(far), Swings(near)));
        Wait(3);
        // The calls run from left to right and each moves him, so he leaves before the last one.
        Assert.Equal((false, false, true), (Swings(near), Swings(far), Swings(near)));

        bool Swings(Vector3 place)
        {
            Hero.Object.Position = place;
            var before = part.Rotation;
            Wait(0.3f);
            return part.Rotation != before;
        }
    }
}
