using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>He throws off what he has carried. It stays where it falls, and he is smaller and faster from then on.</summary>
internal sealed class ShedWeight : OpenTurn
{
    /// <summary>How large he still is, and by how much faster he walks.</summary>
    private const float Size = 0.74f, Haste = 0.7f;

    /// <summary>Metres from his middle at which the first piece lies, and how much farther each of the others.</summary>
    private const float Nearest = 2, Farther = 0.35f;

    /// <summary>How he looks without it.</summary>
    public required Func<Figure> Bare { get; init; }

    public required IReadOnlyList<Template> Thrown { get; init; }

    protected override void Change(EnemyCharacter boss)
    {
        Object.Get<Model>()!.Figure = Bare();
        boss.Controller.GetModule<EnemyGraphicsModule>()!.Grow(Size);
        boss.Controller.GetModule<BonusesModule>()!.AddMod(nameof(ShedWeight), BonusType.MovementSpeed, Haste, adventureOnly: true);
        for (var i = 0; i < Thrown.Count; i++)
        {
            var way = Vector3.Transform(Vector3.UnitX, Turn.ByYaw(360f * i / Thrown.Count + 25));
            if (Ground.Nearest(boss.Object.Position + way * (Nearest + Farther * i), 0.5f, out var place))
                Thrown[i].Create(at: place);
        }
    }
}
