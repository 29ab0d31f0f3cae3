using Playing;
using Quendal.Dungeon;

namespace Game.Tests.Town;

/// <summary>A player by keys whom the gate offers a dungeon above his level.</summary>
public sealed class PreparationTests() : RealTown(Past.Beginner with { Dungeons = 2, More = services => services.Get<DungeonService>()!.SelectDungeon(3) })
{
    [Fact]
    public void The_cursor_begins_where_he_can_grow_stronger_until_he_has_looked_there()
    {
        Assert.Equal("ui/page_heroes", Start());

        Host.Press(Key.Enter);
        Wait(0.8f);
        Host.Press(Key.Escape);
        Wait(0.8f);
        Assert.Equal("ui/play", CanvasInput.Hovered!.Object.Name);

        Get<DungeonService>().SelectDungeon(1);
        Assert.Equal("ui/play", Start());
    }

    /// <summary>What the cursor points at when he comes to the town.</summary>
    private string Start()
    {
        VisitAgain();
        Dismiss();
        Host.Press(Key.F1);
        Wait(1);
        return CanvasInput.Hovered!.Object.Name;
    }
}
