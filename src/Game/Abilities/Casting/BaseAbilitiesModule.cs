using Quendal.Characters;
using Quendal.Characters.Tasks;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

// unfinished
/// <summary>The abilities of a character. Those that nobody aims are cast by themselves, one after the other.</summary>
internal abstract class BaseAbilitiesModule : BaseModule
{
    public Character Caster => Controller.Object.Get<Character>()!;

    public List<AbilitySlot> Slots { get; } = [];

    /// <summary>The slot that the player aims.</summary>
    public int? ActiveSlot { get; protected set; }

    public bool IsCasting => false;

    public void SetAbilities(List<AbilityData?> abilitiesData, int level) { }

    public bool CanCast(int slotIndex) => false;

    public bool CanCast() => false;

    public void Cast() { }

    public float GetCooldownTime(int slotIndex) => 0;

    /// <summary>1 right after a cast, 0 when it is ready.</summary>
    public float GetCooldownProgress(int slotIndex) => 0;
}

internal sealed class CreatureAbilitiesModule : BaseAbilitiesModule;
