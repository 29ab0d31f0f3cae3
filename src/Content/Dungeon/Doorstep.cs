namespace Quendal.Content;

/// <summary>
/// A piece before the ground of a room, or between it and the doors. Its stones follow that ground, so nobody knows them before the room is chosen.
/// </summary>
/// <param name="stones">What lies there without a ground beside it.</param>
/// <param name="ground">Finds the ground; without it, that is the one which stands already.</param>
internal sealed class Doorstep(string name, Func<PlannedChunk> stones, Func<PlannedChunk, SceneObject> build, Func<PlannedChunk?>? ground = null)
    : Template(name, () => build(Behind(ground is null ? GroundDesign.Current : ground(), stones())))
{
    private PlannedChunk Stones => stones();

    /// <summary>Begins them for the next room, as long as the screen is dark.</summary>
    public static void GetAhead(Template ground, IEnumerable<Template> beside) =>
        PlannedChunk.GetAhead(beside.OfType<Doorstep>().Select(step => Behind((ground as PlannedTemplate)?.Design, step.Stones)));

    private static PlannedChunk Behind(PlannedChunk? ground, PlannedChunk step) => ground?.Behind(step) ?? step;
}
