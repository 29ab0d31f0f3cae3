using Playing;
using Quendal.Content;

namespace Tour;

/// <summary>What a player has at his feet who has beaten every boss.</summary>
internal sealed class Trophies : Stop
{
    public override void Visit(Guide guide)
    {
        Gallery.Show(guide, "models", [.. TrophyModels.All], Gallery.Front, fit: true);
        guide.Town(Past.Veteran);
        guide.Pass(0.5f);
        guide.TallAndWide("town");
    }
}
