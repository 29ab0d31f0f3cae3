/*
 * Gives the townsfolk their standing movements, each a table with a single looping "idle" clip.
 * Those on two legs start from Biped and are built on the first read, then kept for later ones;
 * the one with a tail has no base and is made when the class is initialised. Within a clip the
 * keys rise in time and stop short of the loop's length, and that rest is the way back to the
 * first pose: the hammering ends its keys at 3.6 of 4.2 seconds.
 */
namespace Quendal.Content;

/// <summary>What those do who live before the gate, over and over.</summary>
internal static partial class Moves
{
    /// <summary>
    /// Top of the hammer swing. Hammering lists it at 0 and again at 0.3, which holds the arm up
    /// before the first blow; the two later blows start from a single key and so have no such
    /// pause.
    /// </summary>
    private const string Raised = "body x-6 y14; head x8 y-10; armR x-158 z-10; foreR x-44; armL x-34 z10; foreL x-40; legL x-8 z6; legR x8 z-6";
    /// <summary>
    /// Bottom of the swing: the right arm goes from x-158 to x-66, 92 degrees in 0.12 seconds. It
    /// is keyed twice for each blow, as at 0.42 and 0.56, so that the hammer rests on the iron
    /// before it rises.
    /// </summary>
    private const string Struck = "hips py-0.03; body x22 y-6; head x-4 y4; armR x-66 z8; foreR x-12; armL x-40 z10; foreL x-44; legL x-14 z6; legR x10 z-6";

    /// <summary>Three blows, and a look at the iron.</summary>
    public static Movements Hammering => field ??= new Movements(Biped)
    {
        ["idle"] = new Clip(loop: 4.2f)
        {
            { 0, Raised },
            { 0.3f, Raised },
            { 0.42f, Struck },
            { 0.56f, Struck },
            { 1, Raised },
            { 1.12f, Struck },
            { 1.26f, Struck },
            { 1.7f, Raised },
            { 1.82f, Struck },
            { 2, Struck },
            { 2.6f, "body x14 y4; head x14; armR x-20 z-22; foreR x-40; armL x-52 z6; foreL x-50; legL z6; legR z-6" },
            { 3.6f, "body x16 y6; head x18; armR x-18 z-22; foreR x-44; armL x-56 z6; foreL x-54; legL z6; legR z-6" },
        },
    };

    /// <summary>Waves customers nearer, then shows what there is.</summary>
    public static Movements Offering => field ??= new Movements(Biped)
    {
        ["idle"] = new Clip(loop: 5)
        {
            { 0, "body z-2; head z3; armL z12; foreL x-30; armR x-20 z-128; foreR z-20; legL z4; legR z-4" },
            { 0.3f, "body z-3; head z4; armL z12; foreL x-30; armR x-20 z-140; foreR z24; legL z4; legR z-4" },
            { 0.6f, "body z-2; head z3; armL z12; foreL x-30; armR x-20 z-128; foreR z-20; legL z4; legR z-4" },
            { 0.9f, "body z-3; head z4; armL z12; foreL x-30; armR x-20 z-140; foreR z24; legL z4; legR z-4" },
            { 1.7f, "body x4; head x4; armL x-40 z34; foreL x-20 y-30; armR x-40 z-34; foreR x-20 y30; legL z4; legR z-4" },
            { 3.6f, "body x6 sy0.985; head x2 y-8; armL x-44 z38; foreL x-24 y-30; armR x-44 z-38; foreR x-24 y30; legL z4; legR z-4" },
        },
    };

    /// <summary>On a staff that stands at the right hand.</summary>
    public static Movements Leaning => field ??= new Movements(Biped)
    {
        ["idle"] = new Clip(loop: 3.4f)
        {
            { 0, "body x4 z-2; head x-4 z2; armR x-22 z-38; foreR x-16; armL z12; foreL x-18; legL z4; legR z-4" },
            { 1.7f, "body x5 z-3 sy0.985; head x-5 y10 z2; armR x-22 z-38; foreR x-18; armL z15; foreL x-22; legL z4; legR z-4" },
        },
    };

    /// <summary>
    /// Two jumps, then a look to either side. The hips go from py-0.05 to py0.16 at 0.2 and again
    /// at 0.6, with the arms flung out to z96 at the top, and the feet are down again by 0.8. From
    /// there the head turns to y24 and then y-24, much more slowly.
    /// </summary>
    public static Movements Hopping => field ??= new Movements(Biped)
    {
        ["idle"] = new Clip(loop: 3.2f)
        {
            { 0, "hips py-0.05; body x6; head x-8; armL z20; foreL x-30; armR z-20; foreR x-30; legL x-10; legR x-10" },
            { 0.2f, "hips py0.16; body x-4; head x-10; armL z96; foreL z20; armR z-96; foreR z-20; legL x8 z8; legR x8 z-8" },
            { 0.4f, "hips py-0.05; body x6; head x-8; armL z20; foreL x-30; armR z-20; foreR x-30; legL x-10; legR x-10" },
            { 0.6f, "hips py0.16; body x-4; head x-10; armL z96; foreL z20; armR z-96; foreR z-20; legL x8 z8; legR x8 z-8" },
            { 0.8f, "hips py-0.04; body x4; head x-6; armL z14; foreL x-20; armR z-14; foreR x-20; legL z3; legR z-3" },
            { 1.8f, "body z4; head y24 z-6; armL z12; foreL x-16; armR z-12; foreR x-16; legL z3; legR z-3" },
            { 2.6f, "body z-4; head y-24 z6; armL z12; foreL x-16; armR z-12; foreR x-16; legL z3; legR z-3" },
        },
    };

    /// <summary>
    /// The arms take turns at talking: the left is furthest forward at 0.8 with x-44, the right at
    /// 1.9 with x-40. The keys are unevenly spaced so that the gestures don't tick like a clock,
    /// and the legs are the same in all three, which keeps the stance still.
    /// </summary>
    public static Movements Chatting => field ??= new Movements(Biped)
    {
        ["idle"] = new Clip(loop: 3)
        {
            { 0, "body x2; head y10; armL x-30 z16; foreL x-64; armR z-12; foreR x-20; legL z4; legR z-4" },
            { 0.8f, "body x4; head x6 y-6; armL x-44 z22; foreL x-40; armR x-24 z-16; foreR x-60; legL z4; legR z-4" },
            { 1.9f, "body x-4; head x-10 y8; armL x-26 z14; foreL x-70; armR x-40 z-24; foreR x-40; legL z4; legR z-4" },
        },
    };

    /// <summary>
    /// Tail and head swing to opposite sides, y-16 against y16 at 1 and y18 against y-20 at 3. Keys
    /// a second apart in a loop of 4 leave the same second for the way back, so the sway is even,
    /// and the body swells twice in each round.
    /// </summary>
    public static Movements Purring { get; } = new()
    {
        ["idle"] = new Clip(loop: 4)
        {
            { 0, "tail y0 z0; head y0" },
            { 1, "tail y-16 z12; head y16 z5; body sy1.02" },
            { 2, "tail y0 z-4; head y4 x6" },
            { 3, "tail y18 z12; head y-20 z-4; body sy1.02" },
        },
    };
}
