using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// The badge of a place where there is always something to do. It goes once the player has looked there, and comes again with the next start of the game.
/// </summary>
internal sealed class InvitingBadge : Node
{
    private static readonly HashSet<string> Seen = [];

    static InvitingBadge() => Statics.OnReset(Seen.Clear);

    /// <param name="place">A name that no other such badge has.</param>
    public InvitingBadge(string place, BaseBadgeController controller)
    {
        (Name, Active) = (place, !Seen.Contains(place));
        this.Over().Holding(Widgets.Badge(controller, counts: false));
    }

    public void Look()
    {
        Seen.Add(Name);
        Active = false;
    }
}
