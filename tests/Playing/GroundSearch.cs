using Quendal.Content;

namespace Playing;

/// <summary>Finds a ground by what lies in it: numbers change with each new ground.</summary>
internal static class GroundSearch
{
    /// <summary>
    /// The ground of a dungeon in which such a trap or bridge has the most free floor around it, or before it where it strikes along its row. Of bridges
    /// only those are meant that sink, and that have room for two.
    /// </summary>
    public static string GroundWith(int dungeon, char trap)
    {
        var grounds = CampaignPlaces.All[dungeon - 2].Chunks.Grounds.ConvertAll(faces => faces[0].Asset!);
        return grounds.FindAll(ground => Has(PlanOf(ground))).MaxBy(ground => Room(PlanOf(ground)))!.Name;

        bool Has(Plan plan) => plan.Find(trap).Any() && (trap != Signs.Bridge || (plan.HasLooseBridges && plan.Find(trap).Count() > 2));

        static Plan PlanOf(Template ground) => ((PlannedTemplate)ground).Design.Plan;

        int Room(Plan plan) => plan.Find(trap).First() is var at && MathF.Abs(at.X) > Plan.Side * Plan.Cell - 0.1f ? plan.Lane(at).Count()
            : plan.Floor.Count(cell => Vector2.Distance(Plan.Middle(cell.Column, cell.Row), at) < 2.3f * Plan.Cell);
    }
}
