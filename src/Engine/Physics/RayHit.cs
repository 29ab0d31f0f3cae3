using System.Numerics;

namespace Quendal.Engine;

/// <summary>Where a ray met a collider; the normal points out of it.</summary>
public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance);
