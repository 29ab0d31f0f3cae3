using System.Collections.Concurrent;

namespace Quendal.Engine;

/// <summary>Work beside the frames that may take long, one piece after the other.</summary>
public sealed class Errands
{
    private readonly ConcurrentQueue<Action> _reports = [];
    private readonly Lock _gate = new();
    private Task _last = Task.CompletedTask;
    private Piece? _newest;

    private static readonly TimeSpan UsualPatience = TimeSpan.FromSeconds(10);

    static Errands() => Statics.OnReset(() => (Disk.IsPrompt, Cloud._last, Patience) = (false, Task.CompletedTask, UsualPatience));

    /// <summary>All writing to the user folder while the game is played: a slow disk must not stop the picture.</summary>
    public static Errands Disk { get; } = new();

    /// <summary>Meetings with the cloud, which may keep one waiting for ever.</summary>
    internal static Errands Cloud { get; } = new();

    /// <summary>How long the player has to wait for a disk before he may leave without it: one on a network may never answer.</summary>
    public static TimeSpan Patience { get; internal set; } = UsualPatience;

    public bool IsBusy => !_last.IsCompleted;

    /// <summary>For tests, whose frames must not depend on the machine's pace: each piece is done before <see cref="Send"/> returns.</summary>
    internal bool IsPrompt { get; set; }

    /// <param name="file">The file that the work replaces. While it waits, it gives way to the next piece if that replaces the same file.</param>
    public Task Send(Action work, string? file = null)
    {
        var piece = new Piece(work, file);
        lock (_gate)
        {
            if (file is not null && _newest?.File == file)
                _newest.LeaveOut();
            _newest = piece;
            if (!IsPrompt)
                return _last = _last.ContinueWith(_ => piece.Do(), TaskScheduler.Default);
        }

        piece.Do();
        TellReports();
        return _last;
    }

    /// <summary>For the work itself: tells the game, on its own thread, what came of it.</summary>
    public void Report(Action tell)
    {
        _reports.Enqueue(tell);
        News.Post(TellReports);
    }

    /// <summary>Returns when all that was sent is done and reported. Whoever reads the files, or promises that they hold something, calls it first.</summary>
    public void Finish() => Finish(Timeout.InfiniteTimeSpan);

    /// <summary>False if something takes longer than that. It goes on all the same.</summary>
    public bool Finish(TimeSpan limit)
    {
        do
        {
            if (!_last.Wait(limit))
                return false;
            TellReports(); // which may send more
        }
        while (IsBusy);
        return true;
    }

    /// <summary>Like <see cref="Finish"/>, for other threads than the game's.</summary>
    internal void Wait() => _last.Wait();

    /// <summary>Waits no longer than that. What takes longer is not waited for again.</summary>
    internal void Settle(TimeSpan limit)
    {
        if (!_last.Wait(limit))
            _last = Task.CompletedTask;
    }

    private void TellReports()
    {
        while (_reports.TryDequeue(out var tell))
            tell();
    }

    private sealed class Piece(Action work, string? file)
    {
        private volatile bool _isLeftOut;

        public string? File => file;

        public void LeaveOut() => _isLeftOut = true;

        public void Do()
        {
            if (_isLeftOut)
                return;
            try
            {
                work();
            }
            catch (Exception failure)
            {
                Log.Error("On an errand", failure);
            }
        }
    }
}
