namespace Quendal.Engine;

/// <summary>What a way leads round, if that is not much longer.</summary>
[Flags]
internal enum Detours
{
    None = 0,
    Queues = 1,
    Hazards = 2,
}
