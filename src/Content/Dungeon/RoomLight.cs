namespace Quendal.Content;

/// <summary>Brings the light of a place for as long as its room stands.</summary>
internal sealed class RoomLight : Component
{
    public required Lighting Lighting { get; init; }

    public static AssetRef<Template> Of(Lighting lighting) =>
        new Template("Light", () =>
            new SceneObject { Components = { new RoomLight { Lighting = lighting }, new Motes { Size = new Vector3(20, 2.4f, 36), Count = 60 } } });

    protected override void WhenActive() => Lighting.Current = Lighting;
}
