using System.Collections;
using Quendal.Characters;
using Quendal.Dungeon;

namespace Quendal.Abilities;

/// <summary>Strikes the whole floor but a circle of light round the caster. Whoever comes into it stands beside him as he gets his breath back.</summary>
internal sealed class RefugeAbility : BiddingAbility
{
    /// <summary>Metres from the caster up to which the floor is struck: no room is larger.</summary>
    public const float Farthest = 18;

    /// <summary>Seconds that somebody needs to see it and to make up his mind.</summary>
    private const float Reaction = 0.7f;

    /// <summary>What is seen to strike: so many round the hero, in rings so far from each other, in metres.</summary>
    private const int Blows = 7, Rings = 3;

    private const float RingToRing = 2.3f, BlowSize = 0.9f;

    /// <summary>Seconds for which the floor is seen to have been struck.</summary>
    private const float Flash = 0.35f;

    protected override string Word => "combat/come_close";

    protected override int LightID => 18;

    public override void Initialize()
    {
        base.Initialize();
        _areas?.Prepare(AreaEffectID, Blows * Rings);
    }

    /// <summary>Whether he is safe there.</summary>
    public bool Spares(Vector3 place) => ((place - Caster.Object.Position) with { Y = 0 }).Length() < Range + Rim.Width;

    /// <summary>He can be there in time, nothing stands in his way, and nothing else strikes there.</summary>
    protected override bool Suits(PlayerCharacter hero)
    {
        var (here, there) = (hero.Object.Position, Caster.Object.Position);
        var pace = hero.Controller.GetModule<MovementModule>()?.MovementSpeed ?? 0;
        return ((here - there) with { Y = 0 }).Length() < Range + pace * (TargetDuration - Reaction)
            && hero.Object.Get<GroundAgent>()?.CanRunTo(there, near: Range) != false
            && Warnings.CountAround(there, Range) == 0 && !Warnings.IsTrap(there, Range);
    }

    protected override IEnumerator IE_Cast(Action callback)
    {
        if (_enemyModule?.Enemy is PlayerCharacter hero)
        {
            _movementModule?.Stay();
            _movementModule?.LookTo(hero.Object.Position);
            _animator?.SetCasting(true);
            Bid(hero, TargetDuration);
            var start = Clock.Time;
            yield return IE_Announce(TargetDuration, () =>
            {
                Light?.Object.Position = Caster.Object.Position with { Y = 0 };
                Light?.Share = (Clock.Time - start) / TargetDuration;
            });
            Light?.BeDue();
            ShowBlows(hero.Object.Position);
            if (!Spares(hero.Object.Position))
                Strike(hero);
            _isSpent = true;
            _animator?.SetCasting(false);
            yield return After.Seconds(Flash);
            HideLight();
            yield return IE_Rest(RestDuration, mistake: DazeModule.ShortSeconds);
        }

        Finish(callback);
    }

    private void ShowBlows(Vector3 hero)
    {
        for (var ring = 0; ring < Rings; ring++)
            for (var i = 0; i < (ring == 0 ? 1 : Blows); i++)
            {
                var place = hero + Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(360f * i / Blows + 25 * ring)) * (RingToRing * ring);
                if (!Spares(place + Turn.Unit((Caster.Object.Position - place) with { Y = 0 }) * BlowSize) && Ground.Nearest(place, BlowSize / 2, out _))
                    ShowBlow(place, BlowSize);
            }
    }
}
