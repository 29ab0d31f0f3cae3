namespace Quendal.Dungeon;

/// <summary>A view of an <see cref="OrbitalCamera"/>; angles in degrees.</summary>
/// <param name="Zoom">The distance, or without perspective half of the height that is seen. Null leaves it as it is.</param>
internal sealed record OrbitalSettings(float Elevate, float Polar, float? Zoom = null, bool Orthographic = false);
