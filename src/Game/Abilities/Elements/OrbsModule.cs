/*
 * Creates orbs as the hero gains orb power-ups and keeps them turning around him. Play subscribes
 * to each orb type's bonus, and CreateOrbs adds a pair under _orbsParent and then spreads all
 * pairs evenly again. EachFrame turns only _rotator, which carries the pairs with it. The orbs
 * deal their blows themselves; this module supplies their weapon and bonuses and tells them when a
 * round ends.
 */
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>Circles the hero with pairs of orbs; each level of an orb power-up brings one more pair.</summary>
internal sealed class OrbsModule : BaseModule
{
    internal float _orbitRadius, _angularSpeed;

    /// <summary>The rotating parent of the orbs; it has to be moved along with the hero.</summary>
    internal SceneObject? _rotator;

    internal SceneObject? _orbsParent;
    internal List<OrbData> _orbs = [];

    private readonly List<SceneObject> _orbsParents = [];
    private readonly List<BaseOrb> _orbInstances = [];
    private BonusesModule? _bonuses;
    private WeaponCombatModule? _combatModule;
    private float _speedMultiplier = 1;

    public override void Initialize()
    {
        base.Initialize();
        _combatModule = Controller.GetBow();
        // Detached from its parent, the rotator is left for Deinitialize to destroy.
        _rotator?.AttachTo(null);
        _bonuses = Controller.GetModule<BonusesModule>();
        // Computed from the whole bonus and not from the change, so repeated calls do not add up:
        // a bonus of 0.5 gives 1.5 times the speed.
        _bonuses?.Follow(BonusType.OrbsSpeed, _ => _speedMultiplier = 1 + _bonuses.GetBonusValue(BonusType.OrbsSpeed));
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        _rotator.OrNull()?.Destroy();
    }

    public override void Play()
    {
        base.Play();
        var powerUps = Controller.GetModule<PowerUpModule>();
        foreach (var orb in _orbs)
        {
            // A positive change brings one pair, whatever its size, and a negative one removes
            // none. The loop below starts at 1, so for three levels it creates two pairs and
            // leaves one to this handler.
            _bonuses?.Follow(orb.OrbType, change =>
            {
                if (change > 0)
                    CreateOrbs(orb);
            });

            // a continued run brings all levels back at once
            for (var level = 1; level < powerUps?.CountLevels(orb.OrbType); level++)
                CreateOrbs(orb);
        }
    }

    public override void RoundEnded()
    {
        base.RoundEnded();
        _orbInstances.ForEach(orb => orb.RoundEnd());
    }

    protected override void EachFrame()
    {
        if (_rotator is not null && _orbsParents.Count > 0)
            _rotator.LocalRotation *= Turn.ByYaw(_angularSpeed * _speedMultiplier * Clock.Delta);
    }

    private void CreateOrbs(OrbData data)
    {
        var pair = new SceneObject { Name = $"{data.OrbType}" };
        pair.AttachTo(_orbsParent, Keep.Reset);
        _orbsParents.Add(pair);
        // The two orbs of a pair stand opposite each other, at plus and minus the radius.
        foreach (var side in (float[])[_orbitRadius, -_orbitRadius])
        {
            var orb = data.Template.Create(pair, pair.ToWorld(new Vector3(0, 0, side)));
            if (orb is ElementalOrb elemental)
                (elemental.CombatModule, elemental.BonusesModule) = (_combatModule, _bonuses);
            _orbInstances.Add(orb);
        }

        ValidateAngles();
    }

    private void ValidateAngles()
    {
        // A pair looks the same after half a turn, so 180 degrees are shared out, not 360: three
        // pairs stand at 0, 60 and 120, which puts an orb every 60 degrees.
        for (var i = 0; i < _orbsParents.Count; i++)
            _orbsParents[i].LocalRotation = Turn.ByYaw(i * 180f / _orbsParents.Count);
    }
}

internal sealed record OrbData(BonusType OrbType, ITemplate<BaseOrb> Template);
