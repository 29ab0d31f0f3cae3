namespace Quendal.Content;

/// <summary>What only bosses do: each dies in a way of his own, within a second that flows slowly (<see cref="LastMoment"/>).</summary>
internal static partial class Moves
{
    /// <summary>His arms are two halves of a gate.</summary>
    public static Movements Gate => field ??= new(Biped)
    {
        ["death"] = new Clip(stays: true, blend: 0.05f)
        {
            { 0, "body x-8; armL z12; foreL y-30; armR z-12; foreR y30" },
            { 0.12f, "body x-4; armL z64; foreL z24; armR z-64; foreR z-24" },
            { 0.28f, "armL z40; foreL px0.2 z50; armR z-56; foreR z-40" },
            { 0.5f, "foreL px0.5 py-0.75 z92; armR z-40; foreR px-0.2 z-50; head z-4" },
            { 0.62f, "foreL px0.54 py-0.75 z90; foreR px-0.5 py-0.75 z-92; head z6 px0.06" },
            { 0.7f, "foreL px0.54 py-0.75 z90; foreR px-0.54 py-0.75 z-90; head x10 pz0.3 py0.05" },
            { 0.86f, "foreL px0.54 py-0.75 z90; foreR px-0.54 py-0.75 z-90; head x24 pz0.85 py-1.4" },
            { 0.92f, "foreL px0.54 py-0.75 z90; foreR px-0.54 py-0.75 z-90; head pz0.9 py-1.46" },
        },
    };

    /// <summary>He holds his hollow shut, and then opens it.</summary>
    public static Movements Hollow => field ??= new(Biped)
    {
        ["death"] = new Clip(stays: true, blend: 0.05f)
        {
            { 0, "body x8; armL x-30 z8; foreL x-50; armR x-30 z-8; foreR x-50" },
            { 0.16f, "hips py-0.08; body x24; head x10; armL x-50 z-14; foreL x-80; armR x-50 z14; foreR x-80" },
            { 0.32f, "hips py0.03; body x-26; head x-10; armL x-10 z125; foreL x-20; armR x-10 z-125; foreR x-20" },
            { 0.8f, "hips py-0.02; body x-20; head x-6; armL x-10 z105; foreL x-10; armR x-10 z-105; foreR x-10" },
            { 1, "hips py-0.18; body x10; head x20; armL z14; armR z-14" },
        },
    };

    /// <summary>He bows as he did all his life, and his coat sinks down with the crown on it.</summary>
    public static Movements Steward => field ??= new(Biped)
    {
        ["death"] = new Clip(stays: true, blend: 0.05f)
        {
            { 0, "body x-6; head x-6; armL z20; armR z-20" },
            { 0.1f, "body x-6; head x-6; armL x-50 z-20; foreL x-80; armR x10 z-50; foreR x-10" },
            { 0.28f, "hips pz-0.08; body x62; head x20; armL x-40 z-24; foreL x-90; armR x40 z-40; legL x-8; legR x10" },
            { 0.5f, "hips pz-0.08; body x64; head x24; armL x-40 z-24; foreL x-90; armR x44 z-40; legL x-8; legR x10" },
            { 0.62f, "hips py-0.42 sx1.35 sy0.25 sz1.35; head sx0.74 sy3.2 sz0.74; armL z60 s0.6; armR z-60 s0.6; legL sy0.1; legR sy0.1" },
            { 0.7f, "hips py-0.42 sx1.3 sy0.3 sz1.3; head sx0.77 sy3.2 sz0.77 py0.5; armL z70 s0.6; armR z-64 s0.6; legL sy0.1; legR sy0.1" },
            { 0.8f, "hips py-0.42 sx1.4 sy0.2 sz1.4; head sx0.72 sy5 sz0.72; armL z80 s0.6; armR z-70 s0.6; legL sy0.1; legR sy0.1" },
        },
    };

    /// <summary>He flares up, and hangs there dead.</summary>
    public static Movements Lamp => field ??= new(Ghost)
    {
        ["death"] = new Clip(stays: true, blend: 0.05f)
        {
            { 0, "body x-12 py0.06; armL z40; armR z-40" },
            { 0.2f, "body x-18 py0.2 sy1.08; head py0.08; armL x-20 z120; armR x-20 z-120" },
            { 0.4f, "body x10 py-0.1; head x8; armL z8; armR z-8" },
            { 0.85f, "body x18 z8 py-0.34; head x14 z6; armL z2; armR z-2" },
        },
    };
}
