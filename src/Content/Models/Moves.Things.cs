namespace Quendal.Content;

internal static partial class Moves
{
    /// <summary>Chests: shut, and thrown open.</summary>
    public static readonly Movements Lid = new()
    {
        ["idle"] = new Clip(stays: true) { { 0, "lid x0" } },
        ["open"] = new Clip(stays: true, blend: 0)
        {
            { 0, "lid x0; body sy0.92 sx1.04 sz1.04" },
            { 0.12f, "lid x-118; body sy1.06 sx0.98 sz0.98" },
            { 0.24f, "lid x-100; body sy0.98" },
            { 0.36f, "lid x-106" },
        },
        ["hit"] = new Clip { { 0, "body z-4" }, { 0.06f, "body z5; lid x-8" }, { 0.14f, "body z-2" } },
    };

    /// <summary>Doors: two leaves that swing away from the room and get lower as they do, or they would show above the arch.</summary>
    public static readonly Movements Leaves = new()
    {
        ["idle"] = new Clip(stays: true) { { 0, "leafL y0; leafR y0" } },
        ["open"] = new Clip(stays: true, blend: 0)
        {
            { 0, "leafL y0; leafR y0" },
            { 0.55f, "leafL y112 sy0.8; leafR y-112 sy0.8" },
            { 0.75f, "leafL y103 sy0.8; leafR y-103 sy0.8" },
            { 0.9f, "leafL y106 sy0.8; leafR y-106 sy0.8" },
        },
        ["close"] = new Clip(stays: true, blend: 0)
        {
            { 0, "leafL y106 sy0.8; leafR y-106 sy0.8" }, { 0.35f, "leafL y-2; leafR y2" }, { 0.45f, "leafL y0; leafR y0" },
        },
    };

    /// <summary>Traps: at rest, and striking.</summary>
    public static readonly Movements Trap = new()
    {
        ["idle"] = new Clip(stays: true, blend: 0.25f) { { 0, "spikes py-0.75" } },
        ["warn"] = new Clip(stays: true, blend: 0.1f) { { 0, "spikes py-0.48" } },
        ["strike"] = new Clip(stays: true, blend: 0.05f) { { 0, "spikes py0.04 sy1.1" }, { 0.1f, "spikes py0" } },
    };

    /// <summary>Wheels and whatever else turns for ever.</summary>
    public static readonly Movements Turning = new()
    {
        ["idle"] = new Clip(stays: true) { { 0, "wheel z0" } },
        ["turn"] = new Clip(stays: true, blend: 0) { { 0, "wheel z0" }, { 1, "wheel z-360" } },
    };
}
