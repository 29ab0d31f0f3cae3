using Quendal.SaveTorture;

namespace SaveTorture.Tests;

/// <summary>
/// A short version of the tool, which by hand does thousands of rounds. Apart from the other tests, because every kill takes a process of its own.
/// </summary>
public sealed class SaveTortureTests : IDisposable
{
    private readonly TextWriter? _output = Log.Output;

    public SaveTortureTests() => Log.Output = null;

    public void Dispose() => Log.Output = _output;

    [Fact]
    public void A_killed_game_loses_no_save() => Assert.Empty(Kills.Run(200, seed: 1).Faults);

    [Fact]
    public void A_damaged_save_never_takes_the_game_down() => Assert.Empty(Damage.Run(Accidents.Several, 25, seed: 1).Faults);

    [Fact]
    public void A_turned_bit_never_costs_the_good_backup() => Assert.Empty(Damage.Run(Accidents.OneBit, 25, seed: 1).Faults);
}
