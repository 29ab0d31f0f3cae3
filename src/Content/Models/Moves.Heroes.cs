namespace Quendal.Content;

/// <summary>How the heroes stand and run: from behind, one is told from the other by it.</summary>
internal static partial class Moves
{
    /// <summary>Bent forward under a load, with short steps and arms that keep the balance.</summary>
    public static Movements Laden => field ??= new Movements(Biped)
    {
        ["idle"] = new Clip(loop: 1.5f, blend: 0.18f)
        {
            { 0, "hips py-0.03; body x15; head x-13; armL z26 x8; foreL x-30; armR z-26 x8; foreR x-30; legL z9; legR z-9" },
            { 0.75f, "hips py-0.06; body x19 sy0.98; head x-16; armL z30 x8; foreL x-34; armR z-30 x8; foreR x-34; legL z11; legR z-11" },
        },
        ["run"] = new Clip(loop: 0.42f, walks: true)
        {
            { 0, "hips py-0.05 z-6; body x26 y-10 z-5; head x-20 y8; armL x34 z30; foreL x-50; armR x-36 z-26; foreR x-70; legL x-44 z6; legR x38 z-6" },
            { 0.105f, "hips py0.04; body x23; head x-18; armL x8 z32; foreL x-60; armR x-10 z-32; foreR x-64; legL x-10 z6; legR x8 py0.07 z-6" },
            { 0.21f, "hips py-0.05 z6; body x26 y10 z5; head x-20 y-8; armR x34 z-30; foreR x-50; armL x-36 z26; foreL x-70; legR x-44 z-6; legL x38 z6" },
            { 0.315f, "hips py0.04; body x23; head x-18; armR x8 z-32; foreR x-60; armL x-10 z32; foreL x-64; legR x-10 z-6; legL x8 py0.07 z6" },
        },
    };

    /// <summary>Upright, chest out, with long steps.</summary>
    public static Movements Stately => field ??= new Movements(Biped)
    {
        ["idle"] = new Clip(loop: 1.6f, blend: 0.18f)
        {
            { 0, "body x-5; head x3; armL z22 x6; foreL x-10; armR z-22 x6; foreR x-10; legL z7; legR z-7; cape x8" },
            { 0.8f, "hips py-0.015; body x-3 sy0.985; head x1; armL z25 x6; foreL x-14; armR z-25 x6; foreR x-14; legL z7.5; legR z-7.5; cape x12" },
        },
        ["run"] = new Clip(loop: 0.54f, walks: true)
        {
            { 0, "hips py-0.03; body x3 y-18; head x0 y16; armL x40 z16; foreL x-24; armR x-44 z-14; foreR x-50; legL x-58; legR x46; cape x34" },
            { 0.135f, "hips py0.05; body x1 y-5; head x1 y5; armL x10 z18; foreL x-34; armR x-12 z-18; foreR x-44; legL x-16; legR x10 py0.08; cape x44" },
            { 0.27f, "hips py-0.03; body x3 y18; head x0 y-16; armR x40 z-16; foreR x-24; armL x-44 z14; foreL x-50; legR x-58; legL x46; cape x34" },
            { 0.405f, "hips py0.05; body x1 y5; head x1 y-5; armR x10 z-18; foreR x-34; armL x-12 z18; foreL x-44; legR x-16; legL x10 py0.08; cape x44" },
        },
    };
}
