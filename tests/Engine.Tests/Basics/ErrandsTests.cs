/*
 * Checks the queue of disk work while TestHost holds the disk: its order, the replacing of
 * outdated pieces, and that a failure does not stop the next piece. Letting go of the disk carries
 * out the waiting work before the assignment returns, so the asserts follow without a step.
 */
namespace Engine.Tests;

public sealed class ErrandsTests : IDisposable
{
    private readonly TestHost _host = new();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Work_for_a_busy_disk_keeps_its_order_and_leaves_out_what_the_next_piece_replaces()
    {
        List<string> written = [], told = [];
        _host.HoldDisk = true;
        // The first word is the key. Neighbours with the same key replace one another: save 2
        // drops save 1 but survives save 5, because settings 1 stands between them.
        foreach (var work in (string[])["save 1", "save 2", "settings 1", "save 3", "save 4", "save 5"])
            Errands.Disk.Send(() => Write(work), work.Split(' ')[0]);
        _host.Step();
        Assert.Equal((true, 0, 0), (Errands.Disk.IsBusy, written.Count, told.Count));

        _host.HoldDisk = false;
        Assert.Equal(["save 2", "settings 1", "save 5"], written);
        Assert.Equal(written, told);

        void Write(string work)
        {
            written.Add(work);
            Errands.Disk.Report(() => told.Add(work));
        }
    }

    [Fact]
    public void Work_that_fails_is_logged_and_the_next_is_done()
    {
        _host.ExpectError("the disk is gone");
        var isDone = false;
        _host.HoldDisk = true;
        Errands.Disk.Send(() => throw new InvalidOperationException("the disk is gone"));
        Errands.Disk.Send(() => isDone = true);

        _host.HoldDisk = false;

        Assert.True(isDone);
    }
}
