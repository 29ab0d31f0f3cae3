/*
 * Measures what the health bars and the injury numbers allocate on this thread while eighty
 * creatures shake and are struck. Fight plays the same frames first to warm up and then to be
 * measured, and the average may not exceed 64 bytes a frame.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.UI;

namespace Game.Tests.Run;

public class GarbageTests
{
    /// <summary>Eighty creatures that move and bleed, each struck four times a second.</summary>
    [Fact]
    public void A_crowd_s_bars_and_numbers_leave_no_garbage()
    {
        using var run = new RunStage();
        var (bars, numbers) = (RunStage.Get<HPBarsManager>(), RunStage.Get<InjuriesController>());
        var creatures = Enumerable.Range(0, 80).Select(i => RunStage.Anchor(i % 10 - 5, i / 10 - 4)).ToArray();
        var shown = Array.ConvertAll(creatures, creature => bars.InstantiateHPBar(Hud.CreatureBar, creature));
        for (var i = 0; i < shown.Length; i++)
            shown[i].Weight = 1 + i % 3;
        // Whatever is created once, on first use, is created here and stays out of the measured
        // hundred frames.
        Fight(300);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Fight(100);
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / 100, 0, 64);

        void Fight(int frames)
        {
            for (var frame = 0; frame < frames; frame++)
            {
                for (var i = 0; i < creatures.Length; i++)
                {
                    creatures[i].Position += new Vector3(frame % 2 == 0 ? 0.1f : -0.1f, 0, 0);
                    // Adding the index spreads the blows: creature 0 is struck in frames 0, 12 and
                    // 24, creature 1 in frames 11 and 23.
                    if ((frame + i) % 12 != 0)
                        continue;
                    shown[i].SetProgress(BarType.Heath, (frame + i) % 9 / 9f, instant: false);
                    numbers.Show(creatures[i], 10 + i % 7, DamageType.Fire, InjuryType.Damage);
                }

                run.Host.Step();
            }
        }
    }
}
