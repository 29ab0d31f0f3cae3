/*
 * Lets a scripted Player live through a whole run and home again, then sends him down a second
 * time to die. Play is the motor: it gives the player one turn after another until the awaited
 * event has happened, and Visit strings such waits together with pictures between them. Between
 * the two runs only the player's two flags change.
 */
using Playing;
using Quendal.Core;
using Quendal.Dungeon;

namespace Tour;

/// <summary>A new player's first evening: through the first dungeon and home, and then down again to die.</summary>
internal sealed class Journey : Stop
{
    private readonly Player _player = new();

    public override void Visit(Guide guide)
    {
        Past.StartGame();
        for (var room = 1; room <= 4; room++)
        {
            Play(guide, () => MapEventsModule.IsRoomPrepared);
            var underWay = Clock.RealTime + 2.5f;
            Play(guide, () => Clock.RealTime > underWay);
            guide.Picture($"{room}-fight", 1280, 720);
            if (room == 1)
                Pause(guide);
            // A room can end at its altar, by being left, or with the result. After an altar the
            // wait below lets the player finish there; otherwise its condition is already met.
            Play(guide, () => !MapEventsModule.IsRoomPrepared || IsOpen(Windows.AttributeAltar) || IsOpen(Windows.GameResult));
            if (IsOpen(Windows.AttributeAltar))
            {
                guide.Run(0.5f);
                // A hint may lie over the altar, so the player first plays on until it is gone.
                Play(guide, () => !IsOpen(Windows.Hint));
                Show(guide, $"{room}-altar");
            }

            Play(guide, () => !MapEventsModule.IsRoomPrepared || IsOpen(Windows.GameResult));
        }

        Show(guide, "5-result", 4);
        Play(guide, () => Session.IsInTown);
        guide.Picture("6-home", 1280, 720);

        (_player.IsTiredOfLife, _player.ClingsToLife) = (true, false);
        Play(guide, () => IsOpen(Windows.GameDeath));
        Show(guide, "7-death");
        Play(guide, () => IsOpen(Windows.GameResult));
        Show(guide, "8-lost", 4);
        Play(guide, () => Session.IsInTown);
        guide.Picture("9-home", 1280, 720);
    }

    /// <summary>
    /// Answers false instead of failing while there is no workflow or no window manager yet, as can
    /// happen between two scenes.
    /// </summary>
    private static bool IsOpen(string window) => Workflow.IsCreated && Workflow.Instance.DIContainer.Get<WindowManager>()?.IsFocusedWindow(window) == true;

    /// <summary>
    /// The event is checked before the turn, so the player makes no further move once it has
    /// happened.
    /// </summary>
    private void Play(Guide guide, Func<bool> happened) => guide.Until(() =>
    {
        if (happened())
            return true;
        _player.Turn();
        return false;
    }, most: 300);

    private static void Pause(Guide guide)
    {
        // The key is held while the game runs for a moment, so that the press is noticed, and then
        // let go, or it would stay down for the rest of the journey. The pause window is left for
        // the player to close.
        Devices.Of(Key.Escape).IsPressed = true;
        guide.Run(0.1f);
        Devices.Of(Key.Escape).IsPressed = false;
        Show(guide, "1-pause");
    }

    /// <summary>Takes a picture of the window once it has opened.</summary>
    private static void Show(Guide guide, string window, float after = 1)
    {
        guide.Run(after);
        guide.Picture(window, 1280, 720);
    }
}
