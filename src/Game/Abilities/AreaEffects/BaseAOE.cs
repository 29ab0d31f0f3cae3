using System.Collections;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>Announces itself on the ground, then strikes everything in its circle once, on behalf of its hitter.</summary>
internal sealed class BaseAOE : Component, IDamageSource
{
    /// <summary>The area marker to borrow; negative for none.</summary>
    internal int _areaTargetID = -1;

    /// <summary>Whom it strikes besides those that its hitter is after: an explosion asks nobody whose side he is on.</summary>
    internal Layers? _bystanders;

    /// <summary>Seconds for which it goes on striking whoever stands there, after the first blow: fire stays.</summary>
    internal float _burnsFor;

    /// <summary>The effect's own area marker. If null, it borrows the marker <see cref="_areaTargetID"/> during the announcement.</summary>
    internal BaseAreaTarget? _areaTarget;

    /// <summary>Seconds from one of those blows to the next.</summary>
    private const float Again = 0.5f;

    /// <summary>The blow that lights a wider fire is one of its own. A small flame only burns whoever stands in it, from the beginning.</summary>
    private const float SmallFlame = 1;

    private readonly List<Collider> _near = [];
    private AOEData _data = new();
    private Routine? _lifetime;
    private bool _targetFromPool;
    private float _shownFor;

    public IHitter? Hitter { get; set; }

    /// <summary>Its first sound starts with the announcement.</summary>
    public SoundController? SoundController { get; init; }

    /// <summary>Seconds that the effect stays visible. It always stays until it has struck, however short this is.</summary>
    public float TimeToDestroy { get; init; }

    /// <summary>Called in each frame of the announcement with the seconds until the blow.</summary>
    public Action<float>? Coming { get; set; }

    /// <summary>Called at the moment of the blow, for particles and sounds.</summary>
    public Action? Struck { get; set; }

    public Action? ReturnToPoolAction { get; set; }

    public Actor? Owner { get; set; }

    /// <summary>It is announced, and has not struck yet.</summary>
    public bool IsComing { get; private set; }

    /// <summary>It goes on striking whoever stands there.</summary>
    public bool IsBurning { get; private set; }

    /// <summary>The radius from the last <see cref="ApplyAOE"/>.</summary>
    public float Range => _data.Range;

    public float DamageCoeff => _data.GetDamageCoeff?.Invoke() ?? 1;

    public Vector3 DamageSourcePosition => Object.Position;

    public Vector3 DamageDirection => Vector3.Zero;

    /// <summary>Starts the announcement. Set the hitter first.</summary>
    /// <param name="shownFor">Seconds for which a mark has filled at that place already: this one goes on from there.</param>
    public void ApplyAOE(AOEData data, float shownFor = 0)
    {
        (_data, _shownFor, IsBurning) = (data, shownFor, false);
        _lifetime?.Stop();
        _lifetime = null;
        if (!Enabled)
        {
            ReturnToPoolAction?.Invoke();
            return;
        }

        if (shownFor > 0)
            ShowArea(shownFor / (shownFor + data.ChannellingTime), data.ChannellingTime); // no frame without a mark
        if (TimeToDestroy > data.ChannellingTime)
            _lifetime = Run(IE_Live());
        Run(IE_Channelling());
    }

    private IEnumerator IE_Live()
    {
        yield return After.Seconds(TimeToDestroy);
        ReturnToPoolAction?.Invoke();
    }

    private IEnumerator IE_Channelling()
    {
        SoundController?.PlayDelayed(0);
        IsComing = true;
        var (start, elapsed) = (Clock.Time, 0f);
        while (elapsed < _data.ChannellingTime)
        {
            elapsed = Clock.Time - start;
            ShowArea((_shownFor + elapsed) / (_shownFor + _data.ChannellingTime), _data.ChannellingTime - elapsed);
            Coming?.Invoke(_data.ChannellingTime - elapsed);
            yield return null;
        }

        IsComing = false;
        HideArea();
        ApplyDamage(isOfFloor: _burnsFor > 0 && _data.Range < SmallFlame);
        Struck?.Invoke();
        if (_burnsFor > 0)
            yield return IE_Burn();
        if (_lifetime is null)
            ReturnToPoolAction?.Invoke();
    }

    /// <summary>It never strikes after its flames have gone out.</summary>
    private IEnumerator IE_Burn()
    {
        IsBurning = true;
        var (end, wait) = (Clock.Time + _burnsFor, After.Seconds(Again));
        while (Clock.Time + Again <= end)
        {
            yield return wait;
            Physics.Overlap(Object.Position, _data.Range, Layers.Of(GameLayers.Player), _near);
            if (_near.Count > 0)
                ApplyDamage(isOfFloor: true);
        }

        IsBurning = false;
    }

    /// <summary>
    /// The first call only fetches the marker; it is shown from the second call on, unless another one has just been seen there. What is nobody's has none: it
    /// is seen to strike where somebody has announced his blow in another way.
    /// </summary>
    private void ShowArea(float progress, float remaining)
    {
        if (Owner is null && Hitter is null)
            return;
        if (_areaTarget is null)
        {
            Workflow.Instance.DIContainer.Get<TargetFactory>()?.CreateAreaTargetAsync(Object.Position, Object.Rotation, Borrow, _areaTargetID);
            if (_areaTarget is null || _shownFor == 0)
                return;
        }

        (_areaTarget.Range, _areaTarget.Angle, _areaTarget.Progress, _areaTarget.Remaining) = (_data.Range, _data.Angle, progress, remaining);
        if (!_areaTarget.IsShowed)
            _areaTarget.Show();
    }

    private void Borrow(BaseAreaTarget mark)
    {
        (_areaTarget, _targetFromPool, mark.IsGreat, mark.Striker) = (mark, true, Hitter is StrikingAbility { IsGreat: true }, Owner);
        mark.Times = DamageCoeff;
        mark.Object.AttachTo(Object, Keep.Reset);
    }

    private void HideArea()
    {
        if (_areaTarget is null)
            return;
        _areaTarget.Progress = 0;
        _areaTarget.Hide();
        if (!_targetFromPool)
            return;
        _areaTarget.ReturnToPool?.Invoke();
        (_areaTarget, _targetFromPool) = (null, false);
    }

    private void ApplyDamage(bool isOfFloor)
    {
        if (Hitter is not IRangeHitter hitter)
            return;
        var targets = hitter.GetAreaTargets(Object.Position, Object.Forward, _data.Range, _data.Angle);
        if (hitter is RangedWeaponCombatModule && Owner is EnemyCharacter && targets.TrueForAll(IsBesideMark))
            TripOthers();
        AddBystanders(targets);
        foreach (var target in targets)
        {
            if (IsBesideMark(target))
                continue;
            (hitter as StrikingAbility)?.Meet(target);
            if (!target.CanBeHit(hitter) || !hitter.CanHit(target))
                continue;
            var type = _data.GetDamageType?.Invoke() ?? hitter.DamageType;
            hitter.ComputeDamage(this, out var damage, out var isCritical, type);
            var burn = hitter as IDamageOverTime;
            var hit = new Hit(
                hitter, Object.Position, Vector3.UnitY, damage, type, isCritical, burn?.DotDamage ?? 0, burn?.DotCount ?? 0,
                corruption: (hitter as ICorruptionSource)?.Corruption ?? 0);
            hit.IsOfFloor = isOfFloor;
            hitter.HandleHit(target, hit);
        }
    }

    /// <summary>Whoever has walked out of a bomb's mark has left it to those who came after him, or to the thrower.</summary>
    private void TripOthers()
    {
        Physics.Overlap(Object.Position, _data.Range, Layers.Of(GameLayers.Creature), _near);
        foreach (var collider in _near)
            if (collider.Object.Get<EnemyCharacter>() is { } creature)
                creature.Controller.GetModule<DazeModule>()?.Trip();
    }

    private void AddBystanders(List<IHitable> targets)
    {
        if (_bystanders is not { } layers)
            return;
        Physics.Overlap(Object.Position, _data.Range, layers, _near);
        foreach (var collider in _near)
            if (collider.Object.Get<IHitable>() is { } bystander && bystander != Owner && !targets.Contains(bystander))
                targets.Add(bystander);
    }

    /// <summary>Fire has no rim, and there is none between two circles of a row.</summary>
    private bool IsBesideMark(IHitable target) =>
        Rim.Spares(target, Object.Position, Object.Forward, _data.Range, _data.Angle, _burnsFor > 0 ? 0 : Rim.Width)
        && !(Hitter is CircleAbility row && target is Character { Object.Position: var feet } && row.IsOnSeam(feet, this));
}
