using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// Spikes or thorns that show their tips, strike and sink again. Their plate is part of the floor. Stripes mean that they are about to rise, and nothing else.
/// </summary>
internal sealed class SpikeBed
{
    /// <summary>The trigger is smaller than the plate by the width of the hero's body: it strikes him when his middle is on the mark, and no sooner.</summary>
    private const float Body = 0.8f;

    private readonly Model _spikes;
    private readonly BoxCollider _trigger;
    private readonly GroundMark _mark;
    private readonly SceneObject _warning;
    private readonly Timeline _sinking;

    /// <param name="side">The side length of its plate.</param>
    /// <param name="spikes">What rises; null for nine of iron.</param>
    /// <param name="isFloor">It is one of many that the hero has to find his way over: he sees its mark from afar.</param>
    /// <param name="isRound">Its plate is a pit.</param>
    /// <param name="isHarmless">It touches only the hero: a creature would take notice of a blow that does nothing.</param>
    public SpikeBed(float side, Figure? spikes = null, bool isHarmless = false, bool isFloor = false, bool isRound = false)
    {
        _spikes = new Model(spikes ?? PropModels.Spikes) { Enabled = false, CastsShadow = false };
        _trigger = new BoxCollider { IsTrigger = true, Enabled = false, Size = new Vector3(side - Body, 2, side - Body) };
        _mark = new GroundMark { Shape = isRound ? EffectShape.Zone : EffectShape.Solid, Radius = side / 2, Add = 0.3f, Order = 1 };
        _warning = TrapParts.Mark(_mark);
        _warning.Get<TrapMark>()!.IsSeenFromAfar = isFloor;
        // sunk spikes are not drawn at all: a grate has dozens
        _sinking = new Timeline { Effects = { new CallEffect { At = 0.25f, Call = () => _spikes.Enabled = false } } };
        var edge = isHarmless ? TrapParts.Edge(_trigger, Tags.Player) : TrapParts.Edge(_trigger);
        Object = new SceneObject { Name = "Spikes", Components = { _spikes, _sinking }, Children = { _warning, edge } };
    }

    public SceneObject Object { get; }

    public void Warn()
    {
        _sinking.Stop();
        _spikes.Enabled = true;
        _spikes.Rig!.Play("warn");
        (_mark.IsStriped, _mark.Color) = (true, TrapParts.Danger.Fade(0.8f));
        _warning.Active = true;
    }

    public void Strike()
    {
        _spikes.Rig!.Play("strike");
        (_mark.IsStriped, _mark.Color) = (false, TrapParts.Danger.Fade(0.25f));
        _trigger.Enabled = true;
    }

    /// <summary>They are up, and hurt nobody: somebody is caught in them.</summary>
    public void Hold()
    {
        _sinking.Stop();
        _spikes.Enabled = true;
        _spikes.Rig!.Play("strike");
    }

    public void Rest()
    {
        _spikes.Rig!.Play("idle");
        _warning.Active = false;
        _trigger.Enabled = false;
        _sinking.Play();
    }
}
