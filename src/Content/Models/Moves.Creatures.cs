/*
 * Holds the tables of movement for creatures, each from a move's name, such as "run" or "hit", to
 * a Clip of poses keyed by rising times. A pose is text: parts parted by semicolons, each with its
 * channels and numbers, and the part names must suit the body, as wingL does a flyer and legL0 a
 * crawler. In a looping clip the last key comes before the loop's length, which leaves time before
 * the first key is due again. The fields are filled in the order they are written, so Beast has to
 * stay above Drill, which takes it as its base. Two helpers at the end write poses that would
 * otherwise be repeated.
 */
namespace Quendal.Content;

internal static partial class Moves
{
    /// <summary>One soft body that squashes and stretches.</summary>
    public static readonly Movements Jelly = new()
    {
        ["idle"] = new Clip(loop: 1.1f, blend: 0.2f) { { 0, "body sx1.04 sy0.94 sz1.04" }, { 0.55f, "body sx0.97 sy1.05 sz0.97" } },
        ["run"] = new Clip(loop: 0.5f)
        {
            { 0, "body sx1.14 sy0.8 sz1.14" },
            { 0.12f, "body sx0.9 sy1.16 sz0.9 py0.12 x6" },
            { 0.25f, "body sx0.95 sy1.08 sz0.95 py0.22" },
            { 0.38f, "body sx0.92 sy1.12 sz0.92 py0.1 x-4" },
        },
        ["attack"] = new Clip
        {
            { 0, "body sx1.2 sy0.7 sz1.2 pz-0.1" },
            { 0.14f, "body sx0.85 sy1.25 sz0.95 pz0.25 py0.1 x18" },
            { 0.3f, "body sx1.1 sy0.9 sz1.1 pz0.1" },
        },
        ["shoot"] = new Clip { { 0, "body sx1.16 sy0.78 sz1.16" }, { 0.12f, "body sx0.86 sy1.24 sz0.86" }, { 0.28f, "body sx1.05 sy0.94 sz1.05" } },
        ["windup"] = new Clip(loop: 0.3f, blend: 0.2f) { { 0, "body sx1.2 sy0.72 sz1.2 pz-0.06" }, { 0.15f, "body sx1.15 sy0.78 sz1.15 pz-0.06 z4" } },
        ["hit"] = new Clip
        {
            { 0, "body sx1.12 sy0.86 sz0.9 pz-0.06 x-8" }, { 0.06f, "body sx1.2 sy0.78 sz0.84 pz-0.12 x-14" }, { 0.12f, "body sx1.04 sy0.95 sz1" },
        },
        ["death"] = new Clip(stays: true, blend: 0.05f)
        {
            { 0, "body sx0.9 sy1.2 sz0.9" },
            { 0.2f, "body sx1.4 sy0.3 sz1.4" },
            { 0.4f, "body sx1.55 sy0.12 sz1.55" },
            { 1.2f, "body sx1.5 sy0.02 sz1.5 py-0.05" },
        },
    };

    /// <summary>A body between two wings.</summary>
    public static readonly Movements Flyer = new()
    {
        ["idle"] = Beats(0),
        ["run"] = Beats(14),
        ["attack"] = new Clip
        {
            { 0, "body x-24 pz-0.15 py0.15; wingL z-40; wingR z40" },
            { 0.14f, "body x30 pz0.3 py-0.2; wingL z34 y-20; wingR z-34 y20" },
            { 0.32f, "body x6 pz0.05; wingL z10; wingR z-10" },
        },
        ["shoot"] = new Clip { { 0, "body x-18 py0.08; wingL z-36; wingR z36" }, { 0.1f, "body x16 pz0.08; wingL z30; wingR z-30" }, { 0.25f, "body x4" } },
        ["windup"] = new Clip(loop: 0.16f, blend: 0.15f)
        {
            { 0, "body x-24 pz-0.12 py0.14; wingL z34; wingR z-34" },
            { 0.08f, "body x-24 pz-0.12 py0.1; wingL z4; wingR z-4" },
        },
        ["winded"] = new Clip(loop: 0.5f, blend: 0.2f)
        {
            { 0, "body x22 py-0.3; wingL z16; wingR z-16" },
            { 0.25f, "body x18 py-0.22; wingL z-30; wingR z30" },
        },
        ["hit"] = new Clip { { 0, "body x-14 pz-0.08; wingL z-20; wingR z20" }, { 0.06f, "body x-34 pz-0.16; wingL z-34; wingR z34" }, { 0.12f, "body x-10" } },
        ["death"] = new Clip(stays: true, blend: 0.05f)
        {
            { 0, "body x-20; wingL z-40; wingR z40" },
            { 0.25f, "body x-70 py-0.45; wingL z-66; wingR z66" },
            { 0.4f, "body x-96 py-0.84; wingL z-8; wingR z8" },
            { 1, "body x-96 py-0.84; wingL z-4; wingR z4" },
            { 1.5f, "body x-96 py-1.3; wingL z-4; wingR z4" },
        },
    };

    /// <summary>Six legs, moved in two sets of three.</summary>
    public static readonly Movements Crawler = new()
    {
        ["idle"] = new Clip(loop: 1.4f, blend: 0.2f) { { 0, "body py0" }, { 0.7f, "body py-0.03; legL0 y6; legR0 y-6" } },
        ["run"] = new Clip(loop: 0.32f, walks: true)
        {
            { 0, "body y3; legL0 y16 z12; legL1 y-14; legL2 y16 z12; legR0 y14; legR1 y-16 z-12; legR2 y14" },
            { 0.16f, "body y-3 py0.02; legL0 y-14; legL1 y16 z12; legL2 y-14; legR0 y-16 z-12; legR1 y14; legR2 y-16 z-12" },
        },
        ["attack"] = new Clip
        {
            { 0, "body x-24 pz-0.12 py0.06; legL0 z34 y20; legR0 z-34 y-20" },
            { 0.12f, "body x16 pz0.28 py0.02; legL0 z10 y34; legR0 z-10 y-34" },
            { 0.28f, "body x4 pz0.06" },
        },
        ["shoot"] = new Clip { { 0, "body x-26" }, { 0.1f, "body x12 pz0.05" }, { 0.25f, "body x2" } },
        ["windup"] = new Clip(loop: 0.24f, blend: 0.15f)
        {
            { 0, "body x-22 pz-0.12 py0.05; legL0 z30 y14; legR0 z-30 y-14" },
            { 0.12f, "body x-25 pz-0.14 py0.06; legL0 z40 y18; legR0 z-40 y-18" },
        },
        ["hit"] = new Clip { { 0, "body x-8 pz-0.06" }, { 0.06f, "body x-20 pz-0.14 py0.06" }, { 0.12f, "body x-6 pz-0.04" } },
        ["death"] = new Clip(stays: true, blend: 0.05f)
        {
            { 0, "body py0.1 z30" },
            { 0.25f, Curled("py0.1 z150") },
            { 0.4f, Curled("py-0.06 z180") },
            { 1, Curled("py-0.06 z180") },
            { 1.5f, Curled("py-0.7 z180") },
        },
    };

    /// <summary>Four legs and a head that goes first.</summary>
    public static readonly Movements Beast = new()
    {
        ["idle"] = new Clip(loop: 1.6f, blend: 0.2f) { { 0, "head x2" }, { 0.8f, "body sy0.98; head x-3 py-0.02" } },
        ["run"] = new Clip(loop: 0.42f, walks: true)
        {
            { 0, "body x7 py0.02; head x-6; legL0 x-44; legR0 x-30; legL1 x36; legR1 x46" },
            { 0.11f, "body x2 py0.08; head x0; legL0 x-6; legR0 x8; legL1 x6; legR1 x-6" },
            { 0.21f, "body x-6 py0.03; head x6; legL0 x42; legR0 x32; legL1 x-36; legR1 x-46" },
            { 0.32f, "body x-2 py0.07; head x2; legL0 x4; legR0 x-8; legL1 x-6; legR1 x8" },
        },
        ["attack"] = new Clip
        {
            { 0, "body x-12 pz-0.14; head x-16; legL0 x-30; legR0 x-10" },
            { 0.14f, "body x10 pz0.24; head x26 pz0.05; legL0 x24; legR0 x30; legL1 x30; legR1 x30" },
            { 0.32f, "body pz0.06; head x4" },
        },
        ["windup"] = new Clip(loop: 0.4f, blend: 0.2f)
        {
            { 0, "body x12 pz-0.16; head x24; legL0 x-34; legR0 x8; legL1 x-10; legR1 x-10" },
            { 0.2f, "body x12 pz-0.18; head x28; legL0 x18; legR0 x8; legL1 x-10; legR1 x-10" },
        },
        ["winded"] = new Clip(loop: 0.6f, blend: 0.15f)
        {
            { 0, "body x14 py-0.06; head x30 py-0.05; legL0 x-16 z8; legR0 x-16 z-8; legL1 x8 z8; legR1 x8 z-8" },
            { 0.3f, "body x5 sy1.07; head x10; legL0 x-14 z8; legR0 x-14 z-8; legL1 x6 z8; legR1 x6 z-8" },
        },
        ["shoot"] = new Clip { { 0, "body x-8; head x-22" }, { 0.12f, "body x4 pz0.04; head x10 pz0.06" }, { 0.28f, "head x2" } },
        ["hit"] = new Clip
        {
            { 0, "body x-6 pz-0.06; head x-8" }, { 0.06f, "body x-14 pz-0.14 py0.05; head x-26; legL0 x-20; legR0 x-20" }, { 0.12f, "body x-4" },
        },
        ["death"] = new Clip(stays: true, blend: 0.06f)
        {
            { 0, "body z10; head x-16" },
            { 0.25f, "body z64 py-0.12; head x-10; legL0 x-26; legR0 x20; legL1 x20; legR1 x-16" },
            { 0.4f, "body z88 py-0.2; head x8; legL0 x-10; legR0 x14; legL1 x8; legR1 x-10" },
            { 1, "body z88 py-0.2; head x8; legL0 x-10; legR0 x14; legL1 x8; legR1 x-10" },
            { 1.5f, "body z88 py-1; head x8; legL0 x-10; legR0 x14; legL1 x8; legR1 x-10" },
        },
    };

    /// <summary>A beast whose head is a drill: before a blow it turns up to speed.</summary>
    public static readonly Movements Drill = new(Beast)
    {
        ["windup"] = new Clip(stays: true, blend: 0.15f)
        {
            { 0, "body x4 pz-0.06; head x6" },
            { 0.2f, "body x9 pz-0.14; head x12; bit z60; legL0 x-20; legR0 x-20" },
            { 0.45f, "body x10 pz-0.2; head x14; bit z360; legL0 x-24; legR0 x-24" },
            { 1.2f, "body x10 pz-0.22; head x14; bit z2160; legL0 x-24; legR0 x-24" },
        },

        // it sticks in the floor, and she goes round it as a top does until she falls over
        ["death"] = new Clip(stays: true, blend: 0.05f)
        {
            { 0, "body x-12 py0.05; bit z90" },
            { 0.1f, "body x-36 py0.25 pz-0.1; bit z360; legL0 x-40; legR0 x-40" },
            { 0.2f, "body x88 py0.5 pz0.3; bit z720; legL0 z40; legR0 z-40; legL1 z40; legR1 z-40" },
            { 0.74f, "body x80 y1260 py0.48 pz0.3; bit z720; legL0 z60; legR0 z-60; legL1 z60; legR1 z-60" },
            { 0.88f, "body x6 y1350 z96 pz0.3; bit z720; legL0 z20; legR0 z-60; legL1 z20; legR1 z-60" },
            { 0.94f, "body x2 y1356 z84 pz0.3 py0.06; bit z720; legL0 z30; legR0 z-40; legL1 z30; legR1 z-40" },
            { 1, "body x4 y1358 z92 pz0.3; bit z720; legL0 z10; legR0 z-20; legL1 z10; legR1 z-20" },
        },
    };

    /// <summary>Body and hat on two short feet.</summary>
    public static readonly Movements Hopper = new()
    {
        ["idle"] = new Clip(loop: 1.2f, blend: 0.2f) { { 0, "cap py0" }, { 0.6f, "body sy0.95; cap py-0.01 x3" } },
        ["run"] = new Clip(loop: 0.4f, walks: true)
        {
            { 0, "body x8 z6; cap z-5; legL x-40; legR x34" },
            { 0.1f, "body x8 py0.08 sy1.06; cap py0.02" },
            { 0.2f, "body x8 z-6; cap z5; legR x-40; legL x34" },
            { 0.3f, "body x8 py0.08 sy1.06; cap py0.02" },
        },
        ["attack"] = new Clip
        {
            { 0, "body x-22 sy0.86; cap x-10 py-0.03" },
            { 0.12f, "body x38 pz0.2 py0.06 sy1.1; cap x12" },
            { 0.3f, "body x8 pz0.05" },
        },
        ["shoot"] = new Clip { { 0, "body sy0.8 sx1.1 sz1.1; cap py-0.05" }, { 0.12f, "body sy1.12; cap py0.12 x-10" }, { 0.28f, "cap py0.02" } },
        ["windup"] = new Clip(loop: 0.22f, blend: 0.15f) { { 0, "body x-16 sy0.84 z2; cap py-0.02" }, { 0.11f, "body x-18 sy0.8 z-2; cap py-0.03" } },
        ["hit"] = new Clip { { 0, "body x-10 pz-0.05; cap x-8" }, { 0.06f, "body x-24 pz-0.12; cap x-20 py0.05" }, { 0.12f, "body x-8" } },
        ["death"] = new Clip(stays: true, blend: 0.05f)
        {
            { 0, "body x-20; cap py0.1" },
            { 0.3f, "body x-88 pz-0.1 py0.12; cap py0.18 x-14; legL x-20; legR x12" },
            { 1, "body x-88 pz-0.1 py0.12; cap py0.18 x-14; legL x-20; legR x12" },
            { 1.5f, "body x-88 pz-0.1 py-0.4; cap py0.18 x-14; legL x-20; legR x12" },
        },
    };

    /// <summary>A pair of scales on two legs: its beam sways, and the needle on its dial runs into the red before it strikes.</summary>
    public static readonly Movements Scales = new(Biped)
    {
        ["idle"] = new Clip(loop: 1.8f, blend: 0.2f)
        {
            { 0, "body z1; head x-2; beam z7; needle x-4 y-22 z-20; armL z12; foreL x-16; armR z-12; foreR x-16" },
            { 0.9f, "body z-1 sy0.98; head x2; beam z-7; needle x-2 y-15 z-13; armL z16; foreL x-20; armR z-16; foreR x-20" },
        },
        ["run"] = new Clip(loop: 0.6f, walks: true)
        {
            { 0, "hips py-0.02 z4; body x8 z3; beam z-10; needle y7 z7; armL x30 z14; foreL x-40; armR x-30 z-14; foreR x-50; legL x-44; legR x36" },
            { 0.15f, "hips py0.06; body x7; needle x-2 y-15 z-13; armL z16; foreL x-46; armR z-16; foreR x-46; legL x-10; legR x8 py0.08" },
            { 0.3f, "hips py-0.02 z-4; body x8 z-3; beam z10; needle y7 z7; armR x30 z-14; foreR x-40; armL x-30 z14; foreL x-50; legR x-44; legL x36" },
            { 0.45f, "hips py0.06; body x7; needle x-2 y-15 z-13; armR z-16; foreR x-46; armL z16; foreL x-46; legR x-10; legL x8 py0.08" },
        },
        ["windup"] = new Clip(loop: 0.16f, blend: 0.25f)
        {
            { 0, "hips py-0.05; body x-12 z2; head x-6; beam z14; needle x-19 y48 z42; armL x-150 z20; foreL x-30; armR x-150 z-20; foreR x-30" },
            { 0.08f, "hips py-0.05; body x-12 z-2; head x-6; beam z10; needle x-12 y39 z34; armL x-156 z16; foreL x-30; armR x-156 z-16; foreR x-30" },
        },
        ["cast"] = new Clip(loop: 0.2f, blend: 0.15f)
        {
            { 0, "body x-6 z2; head x-4; beam z-16; needle x-19 y48 z42; armL x-70 z40; foreL x-30; armR x-20 z-30; foreR x-60" },
            { 0.1f, "body x-6 z-2; head x-4; beam z-12; needle x-12 y39 z34; armL x-76 z36; foreL x-30; armR x-24 z-26; foreR x-60" },
        },
        ["winded"] = new Clip(loop: 0.9f, blend: 0.15f)
        {
            { 0, "hips py-0.06; body x16 z4; head x12 z6; beam z22; needle x-19 y-48 z-42; armL x-20 z8; armR x-20 z-8; legL z8; legR z-8" },
            { 0.45f, "hips py-0.03; body x12 z-4; head x6 z-6; beam z-22; needle x-4 y22 z20; armL x-14 z12; armR x-14 z-12; legL z8; legR z-8" },
        },

        // its dial falls off, and spins on the floor until it lies flat
        ["death"] = new Clip(stays: true, blend: 0.05f)
        {
            { 0, "body x-10; head x-8; beam z12; armL z30; armR z-30" },
            { 0.12f, "head x-20 pz0.3 py0.25; beam z-16; armL x-80 z10; armR x-80 z-10" },
            { 0.3f, "head y40 pz1.2 py-0.7; beam z10; armL x-90 z16; foreL x-20; armR x-60 z-16; foreR x-20" },
            { 0.86f, "head x-36 y1200 pz1.4 py-1; beam z24; armL x-30 z6; armR x-30 z-6" },
            { 0.94f, "head x-42 y1240 pz1.4 py-1.12; beam z28 py-0.1; armL x-10; armR x-10" },
        },
    };

    /// <summary>What floats: body, head and arms.</summary>
    public static readonly Movements Ghost = new()
    {
        ["idle"] = new Clip(loop: 2, blend: 0.25f)
        {
            { 0, "body py0 x2; armL z8; armR z-8; head x-2" },
            { 1, "body py0.07 x-1; armL z16 x-6; armR z-16 x-6; head x3" },
        },
        ["run"] = new Clip(loop: 1.2f, blend: 0.25f)
        {
            { 0, "body x20; head x-14; armL x30 z14; armR x30 z-14" },
            { 0.6f, "body x24 py0.05; head x-16; armL x38 z10; armR x38 z-10" },
        },
        ["attack"] = new Clip
        {
            { 0, "body x-14 y16; head x6 y-10; armL x-60 z30; armR x-120 z-20" },
            { 0.14f, "body x24 pz0.2 y-18; head x-14 y10; armL x-20; armR x-30 z20" },
            { 0.32f, "body x8; armR x-20" },
        },
        ["shoot"] = new Clip
        {
            { 0, "body x-10; armL x-40 z30; armR x-40 z-30" }, { 0.14f, "body x14; armL x-70; armR x-70" }, { 0.3f, "body x4; armL x-30; armR x-30" },
        },
        ["cast"] = new Clip(stays: true, blend: 0.15f)
        {
            { 0, "body x-12; armL x-90 z40; armR x-90 z-40" }, { 0.3f, "body x-16 py0.1; armL x-130 z20; armR x-130 z-20" },
        },
        ["windup"] = new Clip(loop: 0.5f, blend: 0.2f)
        {
            { 0, "body x-12 py0.08; armL x-110 z34; armR x-110 z-34; head x-8" },
            { 0.25f, "body x-14 py0.12; armL x-124 z24; armR x-124 z-24; head x-10" },
        },
        ["hit"] = new Clip { { 0, "body x-12 pz-0.06" }, { 0.06f, "body x-28 pz-0.14; head x-16; armL z40; armR z-40" }, { 0.12f, "body x-8" } },
        ["death"] = new Clip(stays: true, blend: 0.05f)
        {
            { 0, "body x-14 py0.1 sy1.1; armL z60; armR z-60" },
            { 0.4f, "body x-10 py-0.1 sx1.2 sy0.5 sz1.2; armL z80; armR z-80; head x-30" },
            { 1, "body py-0.3 sx1.3 sy0.06 sz1.3" },
        },
    };

    /// <summary>A fish out of water: it wags along on its front fins.</summary>
    public static readonly Movements Fish = new()
    {
        ["idle"] = new Clip(loop: 1.3f, blend: 0.2f) { { 0, "body y3; tail y-14" }, { 0.65f, "body y-3 sy1.04; tail y14" } },
        ["run"] = new Clip(loop: 0.44f, walks: true)
        {
            { 0, "body y9 z8 py0.02; tail y-36; legL x-40; legR x36" },
            { 0.11f, "body py0.07; tail y0" },
            { 0.22f, "body y-9 z-8 py0.02; tail y36; legL x36; legR x-40" },
            { 0.33f, "body py0.07; tail y0" },
        },
        ["attack"] = new Clip
        {
            { 0, "body x-26 pz-0.1 py0.05; tail x24" },
            { 0.13f, "body x16 pz0.3 py0.04; tail x-20" },
            { 0.3f, "body x2 pz0.06" },
        },
        ["shoot"] = new Clip { { 0, "body x-20" }, { 0.12f, "body x8 pz0.06; tail x-10" }, { 0.28f, "body x2" } },
        ["windup"] = new Clip(loop: 0.16f, blend: 0.15f)
        {
            { 0, "body x-30 py-0.06 sz0.92; tail y26 x30; legL x-30; legR x-30" },
            { 0.08f, "body x-30 py-0.08 sz0.92; tail y-26 x30; legL x-30; legR x-30" },
        },
        ["below"] = new Clip(loop: 0.4f, blend: 0.25f)
        {
            { 0, "body py-0.8 y7; fin sx2 sy4.2 sz1.2 z14" }, { 0.2f, "body py-0.8 y-7; fin sx2 sy4.2 sz1.2 z-14" },
        },
        ["winded"] = new Clip(loop: 0.5f, blend: 0.15f)
        {
            { 0, "body z82 py-0.12 y8; tail y34 x-20; legL z-30; legR z20" },
            { 0.14f, "body z70 py0.04 y-8; tail y-40 x20; legL z20; legR z-30" },
            { 0.25f, "body z82 py-0.12; tail y-16" },
        },
        ["hit"] = new Clip { { 0, "body x-8 pz-0.05" }, { 0.06f, "body x-18 y12 pz-0.14 py0.05; tail y-30" }, { 0.12f, "body x-6" } },
        ["death"] = new Clip(stays: true, blend: 0.05f)
        {
            { 0, "body py0.16 z30; tail y30" },
            { 0.2f, "body py0.1 z110; tail y-30" },
            { 0.4f, "body py-0.16 z170; tail y16" },
            { 1, "body py-0.16 z176; tail y0" },
            { 1.5f, "body py-0.9 z176; tail y0" },
        },
    };

    /// <summary>
    /// Makes the wing beat for both standing and flying on; only the body's x angle differs, so
    /// Beats(14) starts with "body x14 py0.03". The second key lies at half of the 0.25 loop, which
    /// makes the up and down halves equally long, and the body's height changes sign against the
    /// wings' z angle. Left and right wings carry opposite signs in y and z, so a change to one
    /// needs the mirrored change to the other. Lean is a whole number, so no culture can put a
    /// decimal comma into the pose text. Each call makes a new Clip.
    /// </summary>
    private static Clip Beats(int lean) => new(loop: 0.25f)
    {
        { 0, $"body x{lean} py0.03; wingL z26 y-10; wingR z-26 y10" },
        { 0.125f, $"body x{lean} py-0.03; wingL z-24 y-8; wingR z24 y8" },
    };

    /// <summary>
    /// Puts the same curled legs behind whatever the body does. The argument holds only the body's
    /// channels, without the part's name: "py0.1 z150" becomes "body py0.1 z150; legL0 z40; ..."
    /// and so on through all six legs. The crawler's death uses it for its last four keys, so the
    /// legs stay drawn in while the body rolls from z150 to z180, lies still from 0.4 to 1 and
    /// sinks to py-0.7 by 1.5. A changed angle here changes all four keys at once. The right legs
    /// mirror the left by sign, and the slightly different angles keep the three of a side from
    /// lying exactly alike.
    /// </summary>
    private static Pose Curled(string body) =>
        $"body {body}; legL0 z40; legL1 z44; legL2 z42; legR0 z-40; legR1 z-44; legR2 z-42";
}
