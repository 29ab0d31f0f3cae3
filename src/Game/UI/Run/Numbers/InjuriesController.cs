using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>Where characters report what numbers are to rise from them.</summary>
internal sealed class InjuriesController : BaseController
{
    public event Action<SceneObject, float, DamageType, InjuryType>? OnShowInjury;

    public event Action<SceneObject>? OnShowDodge;

    public event Action<SceneObject>? OnShowSidestep;

    public event Action<SceneObject, string>? OnShowWord;

    public event Action? OnOrderEnded;

    public event Action<SceneObject, int>? OnShowDeed;

    public event Action<SceneObject, float>? OnShowHeal;

    public event Action<SceneObject, float>? OnShowCorruption;

    public event Action<SceneObject>? OnShowFreeze;

    /// <summary>On which side of the hero his wounds are told: 1 for the right, -1 for the left.</summary>
    public int WoundSide { get; set; } = 1;

    /// <summary>Whether a number of what the hero has dealt is still seen.</summary>
    public bool TellsBlows { get; set; }

    /// <summary>
    /// What else is read there and covered by no number: who has struck him, the key that strikes first, and what waits behind a door. Active while seen.
    /// </summary>
    public List<Node> Signs { get; } = [];

    public void Show(SceneObject target, float value, DamageType damageType, InjuryType injuryType) =>
        OnShowInjury?.Invoke(target, value, damageType, injuryType);

    /// <summary>A blow has missed by luck.</summary>
    public void ShowDodge(SceneObject target) => OnShowDodge?.Invoke(target);

    /// <summary>The player has led the hero out of it in time.</summary>
    public void ShowSidestep(SceneObject target) => OnShowSidestep?.Invoke(target);

    /// <summary>Sentences are told by <see cref="CaptionController"/>.</summary>
    /// <param name="key">Of the text.</param>
    public void ShowWord(SceneObject target, string key) => OnShowWord?.Invoke(target, key);

    /// <summary>What he was bidden to do would hurt him now, or is done.</summary>
    public void EndOrder() => OnOrderEnded?.Invoke();

    /// <param name="felled">How many a single charged shot has felled until now.</param>
    public void ShowDeed(SceneObject target, int felled) => OnShowDeed?.Invoke(target, felled);

    public void ShowHeal(SceneObject target, float value) => OnShowHeal?.Invoke(target, value);

    public void ShowCorruption(SceneObject target, float value) => OnShowCorruption?.Invoke(target, value);

    public void ShowFreeze(SceneObject target) => OnShowFreeze?.Invoke(target);
}
