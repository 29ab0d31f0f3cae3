using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>What costs the hero health or speed is seen all over him for as long as it lasts: flames, bubbles of poison, murk, or cold.</summary>
internal sealed class Ailments : BaseModule
{
    /// <summary>By the numbers in <see cref="FighterParts.Conditions"/>.</summary>
    internal required Particles[] _signs;

    /// <summary>Seconds for which he is seen to burn after each blow of a floor that does: the next one comes before that.</summary>
    private const float Burning = 0.7f;

    /// <summary>The sign of fire.</summary>
    private const int Fire = 1;

    private ConditionModule? _conditions;
    private float _burnsUntil;
    private int _shown;

    public static SceneObject On(Vector3 place)
    {
        var flames = Bursts.Fire(0.6f, isLit: false);
        (flames.Rate, flames.Size, flames.Add, flames.OverBodies) = (34, (0.34f, 0.56f), 0.1f, true);
        Particles[] signs =
        [
            flames, Rising(EffectShape.Ring, "#a8ff5c", "#3cb02800"), Rising(EffectShape.Smoke, "#8a3cf0c0", "#2a085000"),
            Rising(EffectShape.Crystal, "#e4f8ff", "#78c8ff00"),
        ];
        return new SceneObject { Name = "Ailments", Position = place, Components = { new Ailments { _signs = signs }, signs } };
    }

    public override void Initialize()
    {
        base.Initialize();
        _conditions = Controller.GetModule<ConditionModule>();
        Listen(Controller.GetModule<HitableModule>(), Burn, (it, h) => it.OnHit += h, (it, h) => it.OnHit -= h);
    }

    protected override void EachFrame()
    {
        var suffered = Clock.Time < _burnsUntil ? Fire : 0;
        for (var i = 0; i < _conditions?.Conditions.Count; i++)
            suffered |= 1 << _conditions.Conditions[i].IconID;
        for (var icon = 0; icon < _signs.Length; icon++)
        {
            var bit = 1 << icon;
            if ((suffered & ~_shown & bit) != 0)
                _signs[icon].Play();
            else if ((_shown & ~suffered & bit) != 0)
                _signs[icon].Stop();
        }

        _shown = suffered;
    }

    private void Burn(Hit hit)
    {
        if (hit.IsOfFloor)
            _burnsUntil = Clock.Time + Burning;
    }

    private static Particles Rising(EffectShape shape, Color colour, Color end) => new()
    {
        PlaysAtOnce = false,
        OverBodies = true,
        Loop = true,
        Rate = 22,
        Radius = 0.65f,
        Shape = shape,
        Color = colour,
        EndColor = end,
        Add = 0,
        Direction = Vector3.UnitY,
        Speed = (0.3f, 0.9f),
        Life = (0.5f, 0.9f),
        Size = (0.2f, 0.34f),
        EndSize = 0.6f,
        Tilt = 20,
        Pull = default,
    };
}
