namespace Playing;

/// <summary>One thing in a <see cref="DressedRoom"/>; <see cref="Foot"/> is half the width that it shades the floor with.</summary>
internal readonly record struct RoomProp(Figure Figure, float X, float Z, float Yaw = 180, float Scale = 1, float Foot = 0.35f, float Y = 0);
