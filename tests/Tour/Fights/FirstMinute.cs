using Playing;
using Quendal.Core;
using Quendal.Dungeon;

namespace Tour;

/// <summary>A newcomer who touches nothing: his first hint, and the same room a minute later. Then the hints that follow, and the help.</summary>
internal sealed class FirstMinute : OutingStop
{
    public override void Visit(Guide guide)
    {
        if (Choice.IsMade)
            Begin(guide, new Outing(1)); // newcomers have no choice
        else
            Past.StartGame();
        guide.Until(() => MapEventsModule.IsRoomPrepared, most: 20);
        guide.Pass(1);
        guide.TallAndWide("begun");
        guide.Pass(60);
        guide.Picture("after-60-s", 1280, 720);
        Console.WriteLine($"  health after a minute with hands off: {Health(Hero).Value} of {Health(Hero).MaxValue}");

        FirstDungeon.Clear(guide);
        guide.Pass(1);
        guide.Picture("doors", 1280, 720);
        FirstDungeon.Leave(guide);
        Play(guide, 2);
        guide.Picture("charge", 1280, 720);
        LetGo();
        Session.Get<WindowManager>().Open(Windows.Help);
        guide.Pass(0.8f);
        guide.Picture("help", 1280, 720);
    }
}
