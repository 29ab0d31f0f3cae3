using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>What clings to the hero, wherever he goes.</summary>
internal abstract class ClingingAbility : AskingAbility
{
    private ReactionModule? _body;

    /// <summary>The one that the hero has to get rid of now.</summary>
    public static ClingingAbility? Now => Current as ClingingAbility;

    /// <summary>Seconds for which it clings.</summary>
    public float Duration { get; set; }

    public override void Initialize()
    {
        base.Initialize();
        _body = Caster.Controller.GetModule<ReactionModule>();
    }

    public override void StopCasting()
    {
        base.StopCasting();
        _body?.IsAiming = false;
    }

    /// <summary>He raises his arms, and has no guard as long as he does.</summary>
    protected void Aim(bool isAiming)
    {
        _animator?.SetCasting(isAiming);
        _body?.IsAiming = isAiming;
    }
}
