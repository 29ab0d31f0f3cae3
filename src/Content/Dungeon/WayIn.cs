using Quendal.Characters;

namespace Quendal.Content;

/// <summary>The shut door at a side through which the hero has come.</summary>
internal sealed class WayIn : Component
{
    /// <summary>So many metres away he has left it behind, and looks for something else.</summary>
    private const float Near = 5;

    public bool IsBehindHero => World.First<PlayerCharacter>() is { Object.Position: var hero } && Vector3.Distance(hero, Object.Position) < Near;
}
