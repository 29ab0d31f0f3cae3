using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Dungeon;

namespace Tour;

/// <summary>Strips of what rewards the player: kills at 0.1 s; ice and a door that breaks; a cleared room and a power-up.</summary>
internal sealed class Payoff : OutingStop
{
    private const int Picker = 202, DoorBearer = 204;

    public override void Visit(Guide guide)
    {
        using Film kills = new(3, 640, 360), moments = new(3, 640, 360);
        Begin(guide, new Outing(3));
        Play(guide, 2.5f);
        foreach (var creature in Living.Where((_, i) => i % 2 == 0))
            Health(creature).Value = 0;
        guide.Shoot(kills, 6, 0.1f);
        kills.Save(Path.Combine("out", "tour", "payoff-kills.png"));

        var isCleared = false;
        MapEventsModule.OnRoomCleared += () => isCleared = true;
        LetGo();
        guide.Until(() =>
        {
            Living.ForEach(creature => Health(creature).Value = 0);
            return isCleared;
        });
        guide.Shoot(moments, 3, 0.23f);
        guide.Run(2);

        Session.Get<PowerUpModule>().AddPowerUp(new PowerUpID(1000, 0), ignoreAnalytics: true);
        guide.Shoot(moments, 1, 0.2f);
        var side = Hero.Object.Position.X > 0 ? -1 : 1;
        var (bearer, picker) = (Summon(DoorBearer, side * 2.6f, 2), Summon(Picker, -side * 3, 1));
        picker.Controller.GetModule<FrostBurnModule>()!.ApplyFrostBurn();
        guide.Shoot(moments, 1, 0.3f);
        bearer.Controller.GetModule<ShieldModule>()!.GetHit(new Hit(null, default, Vector3.UnitY, 999, DamageType.Physical), out _);
        guide.Shoot(moments, 1, 0.2f);
        moments.Save(Path.Combine("out", "tour", "payoff-moments.png"));
    }
}
