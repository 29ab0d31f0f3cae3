using System.Diagnostics.CodeAnalysis;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// A piece before the ground of a room, or between it and the doors. Its stones follow that ground, so nobody knows them before the room is chosen.
/// </summary>
/// <param name="stones">What lies there beside that ground, or without one.</param>
internal sealed class Doorstep(string name, Func<PlannedChunk?, PlannedChunk> stones, Func<PlannedChunk, SceneObject> build)
    : Template(name, () => build(Beside(GroundDesign.Current, stones)))
{
    /// <summary>What stands where the hero comes in, in place of the whole piece: some grounds have a gate or a near edge of their own.</summary>
    public Func<Plan, IEnumerable<SceneObject>>? AtEntrance { get; init; }

    /// <summary>The beginning of a room with that ground, which is built after it; null for a room where nobody fights.</summary>
    public static Template Before(Template? ground, Template start) => start is Doorstep step ? step.Before((ground as PlannedTemplate)?.Design) : start;

    /// <summary>Begins them for the next room, as long as the screen is dark.</summary>
    public static void GetAhead(Template ground, IEnumerable<Template> beside)
    {
        var design = (ground as PlannedTemplate)?.Design;
        PlannedChunk.GetAhead(beside.OfType<Doorstep>().Where(step => step.AtEntrance is null || !HasEntrance(design)).Select(step => step.Beside(design)));
    }

    private static bool HasEntrance([NotNullWhen(true)] PlannedChunk? ground) => ground?.Plan is { Near: RoomEnd.Closed, IsGround: true };

    private PlannedChunk Beside(PlannedChunk? ground) => Beside(ground, stones);

    private static PlannedChunk Beside(PlannedChunk? ground, Func<PlannedChunk?, PlannedChunk> stones) => ground?.Behind(stones(ground)) ?? stones(null);

    private Template Before(PlannedChunk? ground) => new(Name, () =>
    {
        if (AtEntrance is null || !HasEntrance(ground))
            return build(Beside(ground));
        var next = new SceneObject { Name = "Next" };
        return new SceneObject { Name = Name, Components = { new MapChunk { NextChunkSpawnPoint = next } }, Children = { next, AtEntrance(ground.Plan) } };
    });
}
