using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>
/// Whoever helps all of his wave does so from where he has come, far from the hero, and strikes nobody from there: who wants him has to cross the room. Who
/// fells him there has all others before him, reeling. Once there is hardly anybody left to help he gives it up, and fights like all others: no fight ends with
/// a way to him.
/// </summary>
internal sealed class PostModule : Occupation
{
    /// <summary>Metres to the hero at which he defends himself, and seconds for which he waits for others who come with him.</summary>
    private const float Cornered = 2.5f, Patience = 0.8f;

    /// <summary>Seconds for which all others see small stars once he has fallen at his post.</summary>
    private const float Dismay = 2.5f;

    /// <summary>For fewer he does not stay there.</summary>
    private const int Fewest = 2;

    /// <summary>So near to his place he stands still.</summary>
    private const float There = 0.6f;

    private MovementModule? _feet;
    private Vector3? _place;
    private float _aloneFor;

    public PostModule() => Hear(Dismiss, (AttributesModule it, Action h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);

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
        _aloneFor = !HasCompany() ? _aloneFor + Clock.Delta : 0;
        IsKept = _aloneFor < Patience;
    }

    private void Dismiss()
    {
        if (!IsKept)
            return;
        IsKept = false;
        foreach (var one in Everybody.Here)
            if (WaveRole.CanBeHelped(one))
                one.Controller.GetModule<DazeModule>()?.Stumble(Dismay);
    }

    private static bool HasCompany()
    {
        var others = 0;
        foreach (var one in Everybody.Here)
            others += one is EnemyCharacter { Boss: true, IsAlive: true } ? Fewest : WaveRole.CanBeHelped(one) ? 1 : 0;
        return others >= Fewest;
    }
}
