using System.Collections;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>
/// A bonus for some hours, or for ever. It counts only while its effect is applied: players may switch a booster off, and one that is paid for with adverts
/// rests while the machine is offline.
/// </summary>
internal abstract class BaseBooster
{
    private readonly BoosterLevelData _row;
    private Routine? _monitor;

    protected BaseBooster(BoosterLevelData row)
    {
        _row = row;
        ForceOn.OnValueChanged += HandleForceOn;
    }

    /// <summary>Null for boosters of a run and for those made only to be shown.</summary>
    public BoosterService? BoosterService { get; set; }

    public int ID { get; set; }

    public string Title => _row.Title;

    public string Description => _row.Description;

    public int IconID => _row.IconID;

    /// <summary>In hours; 0 for ever.</summary>
    public float Duration => _row.Duration;

    public int Level { get; set; }

    /// <summary>-1 for none, 0 for those of the daily quests, the booster's own identifier for potions.</summary>
    public int Group { get; set; }

    public DateTime Activated { get; set; }

    /// <summary><see cref="DateTime.MaxValue"/> for never.</summary>
    public DateTime Expire { get; private set; }

    /// <summary>The player has switched it off.</summary>
    public bool IgnoreEffect { get; set; }

    /// <summary>Keeps the effect on, whatever the player chose.</summary>
    public ObservableProperty<bool> ForceOn { get; } = new();

    public bool IsEffectApplied { get; private set; }

    /// <summary>Such a booster needs the network.</summary>
    protected virtual bool PaidByAdverts => false;

    public abstract Dictionary<BonusType, float> GetBonusMods();

    public abstract float GetBonusValue(BonusType type);

    /// <summary>The values for the description's placeholders, in order.</summary>
    public abstract List<string> GetDescriptionValues(BonusStorage bonusHelper);

    public bool IsValidToApplyEffect() => !PaidByAdverts || Outside.Network.IsReachable;

    public void TryToApplyEffect()
    {
        if (IsValidToApplyEffect())
            ApplyEffect();
        if (PaidByAdverts && _monitor is not { IsRunning: true })
            _monitor = QuendalApp.Instance.Run(IE_FollowNetwork());
    }

    public virtual void ApplyEffect()
    {
        IsEffectApplied = true;
        BoosterService?.NotifyApplyEffectState(this, true);
    }

    public virtual void RemoveEffect()
    {
        IsEffectApplied = false;
        BoosterService?.NotifyApplyEffectState(this, false);
        if (IgnoreEffect)
            StopMonitor();
    }

    /// <summary>Without a given end it lasts as long as its design says.</summary>
    public void InitializeExpire(DateTime? expireTime) =>
        Expire = expireTime ?? (Duration == 0 ? DateTime.MaxValue : Activated.AddHours(Duration));

    public void StopMonitor() => _monitor?.Stop();

    private void HandleForceOn(bool forced)
    {
        if (forced && !IsEffectApplied)
            TryToApplyEffect();
        else if (!forced && IgnoreEffect && IsEffectApplied)
            RemoveEffect();
    }

    private IEnumerator IE_FollowNetwork()
    {
        var wait = After.Seconds(10);
        while (!IgnoreEffect || ForceOn.Value)
        {
            yield return wait;
            var valid = IsValidToApplyEffect();
            if (valid && !IsEffectApplied)
                ApplyEffect();
            else if (!valid && IsEffectApplied)
                RemoveEffect();
        }
    }
}
