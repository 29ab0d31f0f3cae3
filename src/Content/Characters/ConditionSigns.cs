using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>A row of signs at the head of whoever burns, is poisoned, cursed or slowed. Each shrinks as its time runs out.</summary>
/// <param name="place">Where the row stands; must be an object of the character.</param>
/// <param name="rise">Metres above that.</param>
/// <param name="size">Metres. In a crowd those of creatures are many, and tell little.</param>
internal sealed class ConditionSigns(SceneObject place, float rise, float size) : BaseModule
{
    private const float SmallestShare = 0.4f;

    /// <summary>How many times as large they are over a boss, who is seen from farther away, and alone.</summary>
    private const float OfBoss = 2.2f;

    /// <summary>By the numbers in <see cref="FighterParts.Conditions"/>.</summary>
    private static readonly Sprite[] Pictures = [Icons.Fire, Icons.Poison, Icons.Dark, Icons.Hourglass];

    private readonly List<WorldSprite> _signs = [];
    private readonly Clearness _clearness = new();
    private ConditionModule? _conditions;

    public override void Initialize()
    {
        base.Initialize();
        _conditions = Controller.GetModule<ConditionModule>();
        if (Controller.Object.Get<EnemyCharacter>() is { Boss: true })
            size *= OfBoss;
    }

    protected override void EachFrame()
    {
        var conditions = _conditions?.Conditions ?? [];
        while (_signs.Count < conditions.Count)
        {
            var sign = new WorldSprite();
            _signs.Add(sign);
            place.Children.Add(new SceneObject { Name = "Condition", Components = { sign } });
        }

        var colour = _clearness.At(place.Position);
        for (var i = 0; i < _signs.Count; i++)
        {
            _signs[i].Object.Active = i < conditions.Count;
            if (i >= conditions.Count)
                continue;
            _signs[i].Sprite = Pictures[conditions[i].IconID];
            _signs[i].Color = colour;
            _signs[i].Height = size * (1 - (1 - SmallestShare) * Math.Clamp(conditions[i].Progress, 0, 1));
            _signs[i].Object.Position = place.Position + new Vector3((i - (conditions.Count - 1) / 2f) * size, rise, 0);
        }
    }
}
