namespace Quendal.Engine;

/// <summary>What happens around the game: its window, the machine, and the services it asks.</summary>
public sealed partial class TestHost
{
    private readonly ManualResetEventSlim _disk = new(initialState: true);

    /// <summary>Pages that would have opened in a browser.</summary>
    public List<string> Links { get; } = [];

    /// <summary>Skip the advert on the screen here, or let its seconds pass.</summary>
    public PanelAdverts Adverts => (PanelAdverts)Outside.Adverts;

    /// <summary>Bind its dialog to answer for the player; without one he agrees.</summary>
    public SimulatedStore Store => (SimulatedStore)Outside.Store;

    public bool AdvertsFail { set => Adverts.Fails = value; }

    public bool StoreFails { set => Store.Fails = value; }

    /// <summary>How long requests wait for a server, in the machine's time.</summary>
    public TimeSpan HttpTimeLimit { set => Http.TimeLimit = value; }

    /// <summary>Assets asked for are not done until this is off again.</summary>
    public bool HoldAssets { set => Assets.Held = value; }

    /// <summary>The disk keeps everybody waiting until this is off again.</summary>
    public bool HoldDisk
    {
        set
        {
            if (value)
            {
                _disk.Reset();
                Errands.Disk.IsPrompt = false;
                Errands.Disk.Send(_disk.Wait);
                return;
            }
            _disk.Set();
            Errands.Disk.Finish();
            Errands.Disk.IsPrompt = true;
        }
    }

    /// <summary>How long the game waits for such a disk before it goes on without it, in the machine's time.</summary>
    public TimeSpan DiskPatience { set => Errands.Patience = value; }

    /// <summary>What the dice are seeded from when the game asks for it; unset, they go on from the host's seed.</summary>
    public Func<ulong> Chance { set => Dice.Chance = value; }

    /// <summary>Sets a machine setting as if the environment named it.</summary>
    public void Set(string setting, string value)
    {
        _isUsed = true;
        Host.Set(setting, value);
    }

    public void Focus(bool focused)
    {
        Host.Focused = focused;
        Step();
    }

    /// <summary>Minimises or restores the window.</summary>
    public void Pause(bool paused)
    {
        Host.Minimised = paused;
        Step();
    }

    /// <summary>Simulates the machine sleeping for that time.</summary>
    public void Sleep(TimeSpan time)
    {
        _clock.UtcNow += time;
        Step();
    }

    public void CloseWindow()
    {
        Host.Close();
        Step();
    }
}
