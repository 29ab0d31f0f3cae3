/*
 * Holds the moves of a two-legged body as a table from a move's name to its Clip, a list of times
 * with the pose for each. A pose is written as a string, its body parts separated by semicolons,
 * and becomes a Pose where the clip takes it. Poses that more than one key needs are constants,
 * which lets a blow start in the very pose its wind-up held. Fall builds both ways of falling from
 * the same keys while the table is being filled.
 */
namespace Quendal.Content;

/// <summary>
/// How the kinds of bodies move. All creatures know "idle", "run", "windup", "attack", "shoot", "hit" and "death".
/// </summary>
internal static partial class Moves
{
    /// <summary>
    /// Fills the first two keys of "shoot", so the body holds it until 0.14. The release at 0.17
    /// repeats its hips and legs, so a change to those belongs in both places.
    /// </summary>
    private const string Drawn =
        "hips y-30; body x4 y-24; head y48 x2; armL x-88 y50; foreL x-4; armR x-86 y38 z12; foreR x-20 y-96; legL x-16 z10; legR x18 z-10; cape x14 z-6";

    /// <summary>
    /// The single key of "windup", which stays in it, and the first two of "attack". Sharing it
    /// lets the blow begin without a jump.
    /// </summary>
    private const string WindUp =
        "hips pz-0.05; body x-14 y34; head y-26 x8; armR x-165 z-22; foreR x-42; armL x-40 z14; foreL x-44; legL x-26; legR x24; cape x8";

    /// <summary>
    /// Ends the shared fall at 0.45. The last key of "death" is this string with hips py-0.86 for
    /// py-0.36, so the two must change together, or the body shifts while it sinks.
    /// </summary>
    private const string Dead =
        "hips py-0.36 pz-0.42 x-88; body x2; head x6; armL z92 x8; foreL x-6; armR z-92 x8; foreR x-6; legL z10 x-4; legR z-12 x4";

    /// <summary>
    /// No looping clip has a key at its very end: the time after the last one is left for the way
    /// back to the first. "run" has keys at 0, 0.12, 0.24 and 0.36 in a loop of 0.48, four equal
    /// steps. Its second half is the first with left and right swapped and the signs of y and z
    /// turned, so a change to one key needs its mirror two keys later.
    /// </summary>
    public static readonly Movements Biped = new()
    {
        ["idle"] = new Clip(loop: 1.2f, blend: 0.18f)
        {
            { 0, "armL z10 x4; foreL x-16; armR z-10 x4; foreR x-16; legL z3; legR z-3" },
            { 0.6f, "hips py-0.02; body x3 sy0.98; head x-3; armL z15 x2; foreL x-20; armR z-15 x2; foreR x-20; legL z4; legR z-4" },
        },
        ["run"] = new Clip(loop: 0.48f, walks: true)
        {
            { 0, "hips py-0.02; body x13 y-14; head x-8 y12; armL x44 z8; foreL x-40; armR x-46 z-6; foreR x-62; legL x-52; legR x42; cape x26" },
            { 0.12f, "hips py0.07; body x11 y-4; head x-6 y4; armL x12 z10; foreL x-50; armR x-14 z-10; foreR x-56; legL x-14; legR x10 py0.08; cape x34" },
            { 0.24f, "hips py-0.02; body x13 y14; head x-8 y-12; armR x44 z-8; foreR x-40; armL x-46 z6; foreL x-62; legR x-52; legL x42; cape x26" },
            { 0.36f, "hips py0.07; body x11 y4; head x-6 y-4; armR x12 z-10; foreR x-50; armL x-14 z10; foreL x-56; legR x-14; legL x10 py0.08; cape x34" },
        },
        ["attack"] = new Clip
        {
            { 0, WindUp },
            { 0.06f, WindUp },
            { 0.16f, "hips pz0.12 py-0.05; body x24 y-30; head y22 x-14; armR x-58 z18; foreR x-8; armL x30 z22; foreL x-40; legL x-44; legR x40; cape x40" },
            { 0.34f, "hips pz0.05 py-0.02; body x12 y-16; head y12 x-8; armR x-30 z8; foreR x-26; armL x10 z16; foreL x-30; legL x-26; legR x22; cape x16" },
        },
        ["windup"] = new Clip(stays: true, blend: 0.25f) { { 0, WindUp } },
        ["winded"] = new Clip(loop: 0.7f, blend: 0.15f)
        {
            { 0, "hips py-0.06; body x30; head x14; armL x-34 z6; foreL x-10; armR x-34 z-6; foreR x-10; legL x-14 z8; legR x-14 z-8; cape x-6" },
            { 0.35f, "hips py-0.02; body x20 sy1.04; head x2; armL x-26 z10; foreL x-16; armR x-26 z-10; foreR x-16; legL x-10 z8; legR x-10 z-8; cape x2" },
        },
        ["shoot"] = new Clip
        {
            { 0, Drawn },
            { 0.14f, Drawn },
            {
                0.17f,
                "hips y-30; body x0 y-20; head y46; armL x-92 y50; foreL x-4; armR x-60 y70 z30; foreR x-50 y-60; legL x-16 z10; legR x18 z-10; cape x20"
            },
            { 0.3f, "hips y-12; body x2 y-8; head y18; armL x-50 y20; foreL x-20; armR x-30 z-16; foreR x-40; legL x-8 z6; legR x8 z-6; cape x8" },
        },
        ["cast"] = new Clip(stays: true, blend: 0.12f)
        {
            { 0, "hips py-0.04; body x-10; head x-6; armL x-30 z30; foreL x-70; armR x-30 z-30; foreR x-70; legL x-8; legR x8" },
            { 0.12f, "hips py-0.05; body x-14; head x-8; armL x-20 z34; foreL x-84; armR x-20 z-34; foreR x-84; legL x-12; legR x10" },
            { 0.22f, "hips py0.03 pz0.04; body x12; head x-8; armL x-104 z8; foreL x-6; armR x-104 z-8; foreR x-6; legL x-16; legR x14; cape x30" },
            { 0.42f, "hips; body x8; head x-4; armL x-80 z12; foreL x-16; armR x-80 z-12; foreR x-16; legL x-8; legR x8; cape x14" },
        },
        ["hit"] = new Clip
        {
            { 0, "hips pz-0.04; body x-10 y5; head x-8; armL x-12 z24; foreL x-24; armR x-12 z-24; foreR x-24; legL x-10; legR x-14" },
            { 0.06f, "hips pz-0.12; body x-24 y10; head x-20; armL x-30 z46; foreL x-30; armR x-30 z-46; foreR x-30; legL x-18; legR x-30; cape x-8" },
            { 0.12f, "hips pz-0.08; body x-12 y5; head x-10; armL x-14 z26; foreL x-20; armR x-14 z-26; foreR x-20; legL x-10; legR x-14" },
        },
        ["fallen"] = Fall(),
        ["death"] = Fall(
            (1, Dead),
            (1.5f, "hips py-0.86 pz-0.42 x-88; body x2; head x6; armL z92 x8; foreL x-6; armR z-92 x8; foreR x-6; legL z10 x-4; legR z-12 x4")),
        ["proud"] = new Clip(loop: 2.8f, blend: 0.3f)
        {
            {
                0,
                "hips px-0.02; body y-6 z-2; head y4 x-3 z3; armL z24 x-8; foreL x-40 y10; "
                + "armR z-46 x16; foreR x-18 z72; legL z8 x-4; legR z-8 x4; cape x10 z5"
            },
            {
                1.4f,
                "hips px-0.02 py-0.012; body y-6 z-2 x2 sy0.985; head y2 x0 z2; armL z26 x-8; foreL x-40 y10; "
                + "armR z-48 x16; foreR x-18 z72; legL z8.5 x-4; legR z-8.5 x4; cape x14 z3"
            },
        },
        ["spin"] = new Clip(loop: 0.2f, blend: 0.08f)
        {
            { 0, "hips py-0.04; body x10 z3; armL x-8 z84; armR x-8 z-84; foreL x-6; foreR x-6; legL z12; legR z-12; cape x52" },
            { 0.1f, "hips py-0.02; body x10 z-3; armL x-8 z90; armR x-8 z-90; foreL x-6; foreR x-6; legL z12; legR z-12; cape x60" },
        },
        ["cheer"] = new Clip(loop: 0.7f)
        {
            { 0, "hips py-0.05; body x-4; head x-6; armL x-150 z24; foreL x-20; armR x-150 z-24; foreR x-20; legL x-10; legR x-10; cape x4" },
            { 0.35f, "hips py0.1; body x-8; head x-12; armL x-168 z14; foreL x-6; armR x-168 z-14; foreR x-6; legL x8 z6; legR x8 z-6; cape x20" },
        },
    };

    /// <summary>Onto the back. A hero stays there, since he may get up again; creatures then make room.</summary>
    private static Clip Fall(params ReadOnlySpan<(float Time, Pose Pose)> then)
    {
        // Hips tip by 10 in the first 0.1 and by 42 in the next 0.2, so the fall gathers speed
        // before it ends in Dead.
        var fall = new Clip(stays: true, blend: 0.06f)
        {
            { 0, "hips py-0.04 x-6; body x-12; head x-16; armL z40 x-20; foreL x-30; armR z-40 x-20; foreR x-30; legL x14; legR x10" },
            { 0.1f, "hips py-0.12 x-16; body x-18; head x-22; armL z60 x-20; foreL x-30; armR z-60 x-20; foreR x-30; legL x30; legR x24" },
            { 0.3f, "hips py-0.3 pz-0.25 x-58; body x-8; head x-10; armL z78; foreL x-20; armR z-78; foreR x-20; legL x-18; legR x10" },
            { 0.45f, Dead },
        };
        // These keys go on from 0.45. "fallen" passes none and ends there; "death" adds 1 and 1.5,
        // so the body rests and then sinks by 0.5. Each call fills a new clip, so neither sees the
        // other's keys.
        foreach (var (time, pose) in then)
            fall.Add(time, pose);
        return fall;
    }
}
