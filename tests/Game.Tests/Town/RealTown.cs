using Playing;
using Quendal.Content;
using Quendal.Data;
using Quendal.Meta;

namespace Game.Tests.Town;

/// <summary>The real town, started from a save that a player could have.</summary>
public abstract class RealTown : RealGame
{
    /// <param name="past">A beginner's, unless another is given.</param>
    /// <param name="dismiss">Closes the windows that greet the player; false for tests about those.</param>
    private protected RealTown(Past? past = null, bool dismiss = true, DateTime? utc = null) : base(utc)
    {
        (past ?? Past.Beginner).Save(Host);
        Arrive(dismiss);
    }

    private protected static void Give(int product, int count, ItemRarity rarity = ItemRarity.Common, int level = 0) =>
        Get<InventoryService>().Grant(new ProductStack(product, count, rarity, level));

    private protected static void Own(int product, int count) => Get<ProductService>().AddProduct(product, count - Count(product));

    /// <summary>Opens a window on top, as its button would, and waits until it listens to keys too.</summary>
    private protected void Open(string window)
    {
        Manager.OpenWithouthCloseFocussed(window);
        Wait(0.7f);
    }

    /// <summary>The program is gone from one frame to the next, and is started again.</summary>
    private protected void Kill(bool dismiss = true)
    {
        Host.Kill();
        Arrive(dismiss);
    }

    /// <summary>The player closes the game and comes back later.</summary>
    private protected void ComeBack(TimeSpan later = default, bool dismiss = true)
    {
        Host.CloseWindow();
        Host.Restart();
        Host.Sleep(later);
        Arrive(dismiss);
    }

    /// <summary>Loads the town anew, as after a run.</summary>
    private protected void VisitAgain()
    {
        Scenes.Load(GameScenes.MainMenu);
        Host.Step(2);
        WaitFor(GameScenes.MainMenu);
    }

    /// <summary>Presses Play, and waits for the first room.</summary>
    private protected void Play()
    {
        Click("ui/play");
        WaitFor(GameScenes.Run);
    }

    /// <summary>Gives up the run that the town asks for, and means it.</summary>
    private protected void GiveUpRun()
    {
        Click("ui/give_up_run");
        Wait(0.5f);
        Click("ui/give_up_run");
    }

    /// <summary>Closes one window after the other until none is left. A question stays: it wants an answer.</summary>
    private protected void Dismiss()
    {
        for (var most = 200; Manager is { FocusedWindow: not null, IsDialogOpened: false }; most--)
        {
            Assert.True(most > 0, $"{Focused} comes back for ever");
            Manager.Close(Manager.FocusedWindow);
            Wait(0.6f); // the town's next greeting may take half a second
        }
    }

    /// <summary>Runs before each start of the game, the first one included: the place for this machine's settings.</summary>
    private protected virtual void BeforeStart()
    {
    }

    private void Arrive(bool dismiss)
    {
        BeforeStart();
        Past.StartGame();
        WaitFor(GameScenes.MainMenu);
        if (dismiss)
            Dismiss();
    }
}
