using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Tour;

/// <summary>A full measure of corruption in a real run: the slot that opens, the curse of the next room, and where it stays.</summary>
internal sealed class Curses : Stop
{
    public override void Visit(Guide guide)
    {
        FirstDungeon.Enter(guide, dungeon: 2);
        World.First<PlayerCharacter>()!.CurseModule!.TryCorrupt(100);
        guide.Run(1.5f);
        guide.Picture("open", 1280, 720);
        FirstDungeon.Clear(guide);
        guide.Run(2);
        FirstDungeon.Leave(guide);
        var windows = Workflow.Instance.DIContainer.Get<WindowManager>()!;
        guide.Until(() => windows.IsFocusedWindow(Windows.GainCurse));
        guide.Run(1);
        guide.Picture("gained", 1280, 720);
        windows.CloseFocusedWindow(tryOpenDefault: true, tryOpenClose: false);
        guide.Run(1);
        guide.Picture("kept", 1280, 720);
    }
}
