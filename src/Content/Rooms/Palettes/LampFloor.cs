namespace Quendal.Content;

/// <summary>How the marble among the lamps is laid.</summary>
internal enum LampFloor
{
    Scales,
    Stars,
    Slabs,
}
