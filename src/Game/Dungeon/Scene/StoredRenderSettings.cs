namespace Quendal.Dungeon;

/// <summary>Applies the lighting of a room or of an added scene. It stays until other lighting is applied.</summary>
internal sealed class StoredRenderSettings : Component
{
    public required Lighting Lighting { get; set; }

    /// <summary>Takes over the light that the scene has now.</summary>
    public void Store() => Lighting = Lighting.Current;

    public void Restore() => Lighting.Current = Lighting;

    protected override void WhenCreated() => Restore();
}
