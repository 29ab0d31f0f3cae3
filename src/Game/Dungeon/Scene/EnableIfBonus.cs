using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>
/// Shows something only to a hero with a certain bonus. It must not be on the object that it hides, or it could not hear when the room begins.
/// </summary>
internal sealed class EnableIfBonus : Component
{
    internal required SceneObject _object;
    internal required BonusType _ifBonusType;

    protected override void WhenCreated() => MapEventsModule.OnRoomCreated += Switch;

    protected override void WhenDestroyed() => MapEventsModule.OnRoomCreated -= Switch;

    private void Switch() =>
        _object.Active = Workflow.Instance.DIContainer.Get<BonusesModule>(DIConstants.Player) is { } bonuses && bonuses.GetBonusValue(_ifBonusType) != 0;
}
