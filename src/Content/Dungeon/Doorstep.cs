namespace Quendal.Content;

/// <summary>A piece between the ground of a room and its doors. Its stones follow that ground, so nobody knows them before the room is chosen.</summary>
/// <param name="stones">What lies there without a ground before it.</param>
internal sealed class Doorstep(string name, Func<PlannedChunk> stones, Func<PlannedChunk, SceneObject> build)
    : Template(name, () => build(Behind(GroundDesign.Current, stones())))
{
    private PlannedChunk Stones => stones();

    /// <summary>Begins them for the next room, as long as the screen is dark.</summary>
    public static void GetAhead(Template ground, IEnumerable<Template> behind) =>
        PlannedChunk.GetAhead(behind.OfType<Doorstep>().Select(step => Behind((ground as PlannedTemplate)?.Design, step.Stones)));

    private static PlannedChunk Behind(PlannedChunk? ground, PlannedChunk step) => ground?.Behind(step) ?? step;
}
