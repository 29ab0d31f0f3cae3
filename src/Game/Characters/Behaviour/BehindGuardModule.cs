using Quendal.Abilities;

namespace Quendal.Characters;

/// <summary>
/// As long as others keep blows from him, a captain stays behind them, some steps from the hero: so it is seen who guards him, and where the hero stands. Once
/// they have fallen he comes.
/// </summary>
internal sealed class BehindGuardModule : AloofLeader
{
    /// <summary>Metres to the hero at which he likes to stand, and those at which he looks for another place.</summary>
    private const float Away = 5.2f, Near = 3.8f, Far = 6.5f;

    /// <summary>What a place must be worth for each metre of the way there, and what it loses before the hero, where the picture soon ends.</summary>
    private const float Laziness = 0.3f, OutOfPicture = 3;

    private CrownModule? _crown;
    private Vector3? _place;

    public override bool GoesOn => Places.Count > 0 && _crown is { IsCovered: true };

    public override void Initialize()
    {
        base.Initialize();
        _crown = Controller.GetModule<CrownModule>();
    }

    public override void Act()
    {
        if (Feet is not { } feet || !feet.CanMove() || World.First<PlayerCharacter>() is not { Object.Position: var hero })
            return;
        if (_place is not { } chosen || Vector3.Distance(chosen, hero) is < Near or > Far)
            _place = chosen = Places.MaxBy(Worth);
        const float there = 0.3f;
        if (Vector3.Distance(Controller.Object.Position, chosen) > there)
            feet.MoveTo(chosen);
        else
            feet.Stay();
        feet.LookTo(hero);
        StrikeIfDue();

        float Worth(Vector3 place) => -Math.Abs(Vector3.Distance(place, hero) - Away) - Laziness * Vector3.Distance(place, Controller.Object.Position)
            - (place.Z < hero.Z ? OutOfPicture : 0);
    }
}
