using System.Collections;
using Quendal.Abilities;

namespace Quendal.Characters;

/// <summary>
/// Chooses the nearest enemy in sight, whenever one comes or goes and a few times a second. The hero, who has somebody to choose from, leaves sleepers to the
/// player, and looks all the time while he has nobody.
/// </summary>
internal sealed class NearestEnemyModule : BaseEnemyModule
{
    internal List<string> _enemyTags = [];
    internal float _updateInterval = 0.2f;

    /// <summary>If null, enemies are sensed through walls.</summary>
    internal LineOfSight? _LOS;

    private readonly List<Collider> _colliders = [];
    private Collider? _targeted;
    private Func<Collider, float>? _preference;
    private Predicate<Collider>? _isChoice;
    private float _lastSeen, _farther;

    /// <summary>Seconds for which there has been nobody whom it could strike.</summary>
    public float IdleFor => RoundIsActive && Enemy is null ? Clock.Time - _lastSeen : 0;

    /// <summary>At once, or he would be told in that moment that a boss who sees stars is too far away.</summary>
    public override float Reach => base.Reach + (_preference is null ? 0 : BossStarsModule.Farther - _farther);

    public override void Initialize()
    {
        base.Initialize();
        if (Controller.GetModule<PreferenceModule>() is { } preference)
        {
            _preference = one => one.Object.Get<Character>() is { } enemy ? preference.ShareFor(enemy) : 1;
            _isChoice = one => one.Object.Get<Character>() is not { } enemy || !preference.LetsSleep(enemy);
        }

        Listen(Forget, h => Character.OnCharacterDeath += h, h => Character.OnCharacterDeath -= h);
        Listen(Forget, h => Character.OnCharacterDestroyed += h, h => Character.OnCharacterDestroyed -= h);
        Run(IE_Update());
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        _lastSeen = Clock.Time;
        LookFarther(0);
        if (Controller.GetModule<BonusesModule>() is { } bonuses)
            DetectionRange = Math.Max(DetectionRange, SightFor(bonuses.GetBonusValue(BonusType.RangedAttackRadius)));
        FindAndApplyNearestEnemy();
    }

    public void FindAndApplyNearestEnemy()
    {
        if (!RoundIsActive)
            return;
        if (_preference is not null)
            LookFarther(BossStarsModule.Farther);
        _targeted = NearestCollider.Find(_colliders, Controller.Object.Position, Reach * Reach, _LOS, _isChoice, _preference);
        Enemy = _targeted?.Object.Get<Character>();
        if (Enemy is not null)
            _lastSeen = Clock.Time;
    }

    protected override void WhenEntered(Collider collider)
    {
        if (!_enemyTags.Contains(collider.Object.Tag))
            return;
        _colliders.Add(collider);
        FindAndApplyNearestEnemy();
    }

    protected override void WhenLeft(Collider collider)
    {
        if (_colliders.Remove(collider) && collider == _targeted)
            FindAndApplyNearestEnemy();
    }

    /// <summary>Than his shots reach at other times.</summary>
    private void LookFarther(float metres)
    {
        if (metres != _farther)
            DetectionRange += metres - _farther;
        _farther = metres;
    }

    private void Forget(Character gone)
    {
        for (var i = _colliders.Count - 1; i >= 0; i--)
            if (_colliders[i].Object.Get<Character>() == gone)
                _colliders.RemoveAt(i);
        if (Enemy == gone)
            FindAndApplyNearestEnemy();
    }

    private IEnumerator IE_Update()
    {
        var wait = After.Seconds(_updateInterval);
        while (true)
        {
            yield return _preference is not null && RoundIsActive && Enemy is null ? null : wait;
            FindAndApplyNearestEnemy();
        }
    }
}
