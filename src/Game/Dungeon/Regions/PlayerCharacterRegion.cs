/*
 * Forwards the three visitor callbacks of its base region to settable actions, so the behaviour
 * comes from outside; an action left null is skipped, and none is told who came.
 */
using Quendal.Characters;

namespace Quendal.Dungeon;

/// <summary>Calls its actions when the hero comes, stays and goes.</summary>
internal class PlayerCharacterRegion : BaseRegion<PlayerCharacter>
{
    public Action? OnPlayerEnter { get; set; }
    public Action? OnPlayerExit { get; set; }
    public Action? OnPlayerStay { get; set; }

    protected override void OnEnter(PlayerCharacter visitor) => OnPlayerEnter?.Invoke();

    protected override void OnExit(PlayerCharacter visitor) => OnPlayerExit?.Invoke();

    protected override void OnStay(PlayerCharacter visitor) => OnPlayerStay?.Invoke();
}
