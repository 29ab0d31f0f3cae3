/*
 * Lays seven pins four units before the hero in a cleared room, holds one key for 0.8 seconds, and
 * counts the pins that have fallen.
 */
using Playing;
using Quendal.Content;

namespace Game.Tests.Run;

public sealed class SkittlesTests : RealOuting
{
    [Theory]
    [InlineData(Key.W, 7)]
    [InlineData(Key.Space, 7)]
    [InlineData(Key.S, 0)]
    public void Skittles_fall_before_whoever_runs_or_shoots_into_them(Key key, int falling)
    {
        Begin(new Outing(3));
        ClearRoom();
        Hero.Object.Rotation = Quaternion.Identity;
        var place = Hero.Object.Position + new Vector3(0, 0, 4);
        var alley = World.Add(new SceneObject { Position = place, Children = { PastimeLandmarks.Skittles(0, 0).About!() } });
        var pins = alley.GetBelow<Model>(inactiveToo: false).Select(pin => pin.Object).Where(pin => pin.Name == "Pin").ToList();
        Assert.Equal(7, pins.Count);
        Hold(key, 0.8f);
        Wait(1.5f);
        // The pin's upward axis has a Y of 1 while it stands and 0 when it lies flat, so less than
        // 0.2 counts as fallen.
        Assert.Equal(falling, pins.Count(static pin => Vector3.Transform(Vector3.UnitY, pin.Rotation).Y < 0.2f));
    }
}
