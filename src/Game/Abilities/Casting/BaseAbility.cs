using System.Collections;
using Quendal.Characters;
using Quendal.Characters.Tasks;

namespace Quendal.Abilities;

// unfinished
/// <summary>Something that a character can cast. Its values come from its design record by name; the caster is set before <see cref="Initialize"/>.</summary>
internal abstract class BaseAbility
{
    public Actor Caster { get; set; } = null!;
    public int IconID { get; set; }
    public float Cooldown { get; set; }
    public float MinDistanceForCast { get; set; }
    public float MaxDistanceForCast { get; set; }
    public bool Targetable { get; set; }
    public bool IsTargetShowed { get; private set; }

    public virtual void Initialize() { }

    /// <summary>A running cast is dropped, and its callback never comes.</summary>
    public void Cast(Action callback) { }

    public virtual void StopCasting() { }

    public virtual void ShowTarget() => IsTargetShowed = true;

    public virtual void HideTarget() => IsTargetShowed = false;

    public virtual void UpdateTarget() { }

    public virtual bool CanCast() => true;

    public bool InCastDistance(Vector3 position) => false;

    /// <summary>Ends with the callback and <see cref="StopCasting"/>.</summary>
    protected abstract IEnumerator IE_Cast(Action callback);
}
