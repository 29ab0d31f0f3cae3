using Quendal.Characters;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Abilities;

/// <summary>On a trap of thorns, once they are awake: a boss who comes up from below in their midst, and strikes nobody, is caught in them.</summary>
internal sealed class Snare : Component
{
    /// <summary>Metres from its middle to his.</summary>
    private const float Radius = 1.3f;

    /// <summary>Called as the thorns close.</summary>
    public required Action Closed { get; init; }

    private bool IsAwake => Object.Get<ActivateTrapModule>() is { CanActivate: true };

    /// <returns>Whether they hold him: he minds them for a while.</returns>
    public static bool TryCatch(Character boss)
    {
        var found = World.All<Snare>().Find(one => one.IsAwake && ((one.Object.Position - boss.Object.Position) with { Y = 0 }).Length() < Radius);
        if (found is null || boss.Controller.GetModule<BossStarsModule>()?.RunOver() != true)
            return false;
        found.Closed();
        if (boss.Controller.GetModule<InjuryModule>() is { } injuries)
            RunScreens.Get<InjuriesController>()?.ShowWord(injuries.Anchor, "combat/in_thorns");
        return true;
    }
}
