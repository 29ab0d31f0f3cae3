/*
 * Follows the window for a new curse from its opening, through a click, to its flight into the
 * slot. The curse and the destination are set on the controller before the window opens, and the
 * test then counts host steps.
 */
using Game.Tests.Core;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.UI;

namespace Game.Tests.Run;

public class GainCurseTests
{
    /// <summary>The game stands still meanwhile.</summary>
    [Fact]
    public void A_new_curse_is_told_in_the_middle_and_flies_into_its_slot()
    {
        using var host = new TestHost();
        var slot = new Node { Name = "Slot" }.Sized(60, 60).At(Anchor.TopLeft);
        Stage.Open(host, [slot, GainCurseWindow.Build()]);
        var (windows, popup) = (Workflow.Instance.DIContainer.Get<WindowManager>()!, RunStage.Get<GainCurseController>());
        var content = (Node)popup.Object.Children[0];
        var panel = (Node)popup.Object.GetBelow<Image>(inactiveToo: true).First(image => image.Object.Name == "Panel").Object;
        // With the clock at a standstill, the window has to open and fly without scaled time.
        Clock.Scale = 0;

        popup.SetCurse(new CurseData { IconID = 1, Name = "curses/itch", Description = "curses/itch_description" });
        popup.SetDestinations(from: null, to: slot);
        windows.Open(Windows.GainCurse);
        host.Step(30);
        Assert.Equal(Screen.Size / 2, panel.Corners.Center);
        Assert.Contains("curses/itch", content.GetBelow<Label>(inactiveToo: false).Select(label => label.Text));

        host.Click(content);
        host.Step(10);
        Assert.True(content.Active);
        // Ten steps after the click the panel is still on its way, left of and above the middle,
        // because the slot is at the top left and Y grows upwards.
        Assert.True(panel.Position.X < Screen.Size.X / 2 && panel.Position.Y > Screen.Size.Y / 2);
        host.Step(20);
        Assert.False(content.Active);
    }
}
