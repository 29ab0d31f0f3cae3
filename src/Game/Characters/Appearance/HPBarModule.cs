using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Characters;

// unfinished
/// <summary>Keeps the bars of a character: the one above its head, and the shared one of minions or bosses.</summary>
internal sealed class HPBarModule : BaseModule
{
    [Inject] internal MapDataModule? _mapDataModule;
    internal Template? _hpBarTemplate;
    internal SceneObject? _hpBarPositionParent;

    public CreatureQuality CreatureQuality { get; set; }

    public void Marktargeted(IHitter? hitter, bool isTargeted) { }
}
