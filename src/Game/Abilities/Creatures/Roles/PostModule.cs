using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>
/// Whoever helps all of his wave does so from where he has come, far from the hero, and strikes nobody from there: who wants him has to cross the room. Once
/// there is nobody left to help he gives it up, and fights like all others.
/// </summary>
internal sealed class PostModule : Occupation
{
    /// <summary>Metres to the hero at which he defends himself, and seconds for which he waits for others to help.</summary>
    private const float Cornered = 2.5f, Patience = 1.5f;

    /// <summary>So near to his place he stands still.</summary>
    private const float There = 0.6f;

    private MovementModule? _feet;
    private Vector3? _place;
    private float _aloneFor;

    public bool IsKept { get; set; }

    public override bool GoesOn => IsKept && World.First<PlayerCharacter>() is { } hero
        && Vector3.Distance(hero.Object.Position, Controller.Object.Position) > Cornered;

    public override void Initialize()
    {
        base.Initialize();
        _feet = Controller.GetModule<MovementModule>();
    }

    public override void Act()
    {
        if (_feet is not { } feet || !feet.CanMove() || World.First<PlayerCharacter>() is not { } hero)
            return;
        var here = Controller.Object.Position;
        var place = _place ??= here;
        if (Vector3.Distance(here, place) > There)
            feet.MoveTo(place);
        else
            feet.Stay();
        feet.LookTo(hero.Object.Position);
    }

    protected override void EachFrame()
    {
        if (!IsKept || WaveRole.Rests(Controller))
            return;
        _aloneFor = IsAlone() ? _aloneFor + Clock.Delta : 0;
        IsKept = _aloneFor < Patience;
    }

    private bool IsAlone()
    {
        foreach (var one in Everybody.Here)
            if (WaveRole.CanBeHelped(one) || one is EnemyCharacter { Boss: true, IsAlive: true })
                return false;
        return true;
    }
}
