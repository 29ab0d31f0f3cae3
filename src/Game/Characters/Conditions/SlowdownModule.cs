using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

// unfinished
/// <summary>How fast the character is for now. Each slowdown is a bonus that runs out.</summary>
internal sealed class SlowdownModule : BaseModule, ISpeedModifier, ISlowndownable
{
    internal int _conditionIconID;

    public event Action<float>? OnSpeedMultiplierChanged;

    public float SpeedMultiplier { get; private set; } = 1;

    public bool CanBeSlowdown(ISlowdowner? slowdowner) => false;

    public void Slowdown(string id, ISlowdowner slowdowner) { }

    public void Slowdown(string id, float ratio, float duration) { }
}
