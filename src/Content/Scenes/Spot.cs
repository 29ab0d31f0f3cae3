namespace Quendal.Content;

/// <summary>Where something stands before the gate, in metres and degrees. At 180 it faces the viewer.</summary>
internal readonly record struct Spot(float X, float Z, float Yaw = 180, float Y = 0)
{
    public void Put(SceneObject thing) => (thing.Position, thing.Rotation) = (new Vector3(X, Y, Z), Turn.ByYaw(Yaw));
}
