namespace Quendal.Content;

/// <summary>How the halls of the sunk court are floored.</summary>
internal enum CastleFloor
{
    Lozenges,
    Squares,
    Parquet,
}
