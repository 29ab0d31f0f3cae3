using Playing;
using Quendal.Dungeon;

namespace Game.Tests.Run;

/// <summary>What a place adds to its rooms: a light for the hero, colours, and what lies far below them.</summary>
public class PlaceLookTests : RealOuting
{
    [Theory]
    [InlineData(3, false, false)]
    [InlineData(4, true, true)]
    [InlineData(6, false, true)]
    public void The_hero_carries_a_light_where_it_is_dark_and_colours_are_graded_where_the_place_says_so(int dungeon, bool isLit, bool isGraded)
    {
        Begin(new Outing(dungeon));
        for (var room = 0; room < 2; room++)
        {
            Assert.Equal(isLit, Hero.Object.GetBelow<Light>().Any(light => light.Intensity > 0));
            Assert.Equal(isGraded, Camera.Main!.Object.Get<PostEffects>() is { LUT: true, SourceLut: not null });
            ClearRoom();
            LeaveRoom();
        }
    }

    [Theory]
    [InlineData(1280, 720, true)]
    [InlineData(720, 1280, false)]
    public void In_a_wide_window_the_lamps_below_the_last_dungeon_move_along_with_the_view(int width, int height, bool areThere)
    {
        Begin(new Outing(6));
        ClearRoom();
        Quendal.Engine.Screen.Size = new Vector2(width, height);
        LeaveRoom();
        if (!areThere)
        {
            Assert.Null(World.First<EnvironmentBackground>());
            return;
        }

        var (lamps, view) = (World.First<EnvironmentBackground>()!.Object, World.ByName("LookAt")!);
        var (lampsBefore, viewBefore) = (lamps.Position.Z, view.Position.Z);
        Hero.Object.Position += Vector3.UnitZ * 6;
        Wait(2);
        Assert.InRange((lamps.Position.Z - lampsBefore) / (view.Position.Z - viewBefore), 0.3f, 0.6f);
    }
}
