/*
 * Plays a real run in dungeon 2: it fills the corruption, wins the first room and goes through its
 * door, then photographs the curse window before and after closing. A further curse is then added
 * by number and the creatures are felled by hand, to picture their corpses at two moments.
 * FirstDungeon does the entering, clearing and leaving.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Tour;

/// <summary>A full measure of corruption in a real run: the slot that opens, the curse of the next room, and where it stays.</summary>
internal sealed class Curses : Stop
{
    private const int BadFarewell = 6;

    public override void Visit(Guide guide)
    {
        FirstDungeon.Enter(guide, dungeon: 2);
        var curses = World.First<PlayerCharacter>()!.CurseModule!;
        curses.TryCorrupt(100);
        guide.Run(1.5f);
        guide.Picture("open", 1280, 720);
        FirstDungeon.Clear(guide);
        guide.Run(2);
        FirstDungeon.Leave(guide);
        var windows = Session.Get<WindowManager>();
        guide.Until(() => windows.IsFocusedWindow(Windows.GainCurse));
        guide.Run(1);
        guide.Picture("gained", 1280, 720);
        windows.CloseFocusedWindow(tryOpenDefault: true, tryOpenClose: false);
        guide.Run(1);
        guide.Picture("kept", 1280, 720);

        curses.AddCurse(Session.Get<CurseService>().GetCurse(BadFarewell), show: false);
        // FirstDungeon.Clear would not do here: it runs on in steps of 0.5 until the room is won,
        // and the pictures need to fall 0.7 and 1.1 after the blow.
        foreach (var creature in World.All<EnemyCharacter>())
            creature.Controller.GetModule<AttributesModule>()!.Hits.Value = 0;
        guide.Run(0.7f);
        guide.Picture("corpses", 1280, 720);
        guide.Run(0.4f);
        guide.Picture("corpses-burst", 1280, 720);
    }
}
