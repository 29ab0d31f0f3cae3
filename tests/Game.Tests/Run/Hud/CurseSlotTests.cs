/*
 * Checks the row of five curse slots against a CurseModule that is put into the scene before the
 * stage opens. Open sets the number of opened slots and plays the module again; Slots and States
 * then read the row afresh, so every assertion sees the present state.
 */
using Quendal.Abilities;
using Quendal.UI;

namespace Game.Tests.Run;

public class CurseSlotTests
{
    [Fact]
    public void Slots_are_seen_once_they_wait_for_a_curse_or_have_one()
    {
        var curses = new CurseModule();
        using var run = new RunStage(scene => scene.Set(curses));
        Assert.Equal(["Fill", "Inactive", "Inactive", "Inactive", "Inactive"], States());

        Open(3);
        curses.AddCurse(new Itch(), show: false);
        curses.AddCurse(new Itch(), show: false);
        // Two curses take two of the three opened slots, the third waits, and the first unopened
        // one shows Fill.
        Assert.Equal(["Cursed", "Cursed", "WaitingForCurse", "Fill", "Inactive"], States());
        Assert.Equal([true, true, true, false, false], Slots().Select(slot => slot.Object.ActiveInScene));

        curses.Corruption.Value = 40;
        // A corruption of 40 reads as 0.4 in the filling slot; those before it are at 1, the one
        // after at 0.
        Assert.Equal([1, 1, 1, 0.4f, 0], Slots().Select(slot => slot.Progress.Value));

        // a hidden slot goes on listening
        Open(5);
        Assert.All(Slots(), slot => Assert.True(slot.Object.ActiveInScene));
        Assert.Equal(5, CurseSlotController.CurseSlotTransforms.Count);

        void Open(int slots)
        {
            curses.OpenedCurseSlotsOnStartup = slots;
            curses.Play();
        }

        CurseSlotController[] Slots() => [.. run.Part("Curses").GetBelow<CurseSlotController>(inactiveToo: true)];
        IEnumerable<string> States() => Slots().Select(slot => slot.State.Value.ToString());
    }

    private sealed class Itch : BaseCurse
    {
        public override void Activate() { }

        public override void Deactivate() { }
    }
}
