namespace Quendal.Dungeon;

/// <summary>Brings the light of a room or of an added scene along. It stays until something else brings another.</summary>
internal sealed class StoredRenderSettings : Component
{
    public required Lighting Lighting { get; set; }

    /// <summary>Takes over the light that the scene has now.</summary>
    public void Store() => Lighting = Lighting.Current;

    public void Restore() => Lighting.Current = Lighting;

    protected override void WhenCreated() => Restore();
}
