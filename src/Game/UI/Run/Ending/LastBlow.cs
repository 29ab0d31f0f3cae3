using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>Who struck the hero down, a creature or a trap, and how near he came to beating the boss; hidden when it was neither.</summary>
internal sealed class LastBlow : Component
{
    /// <summary>With the parameter "creature".</summary>
    internal required LocalizeText _name;

    /// <summary>With the parameters "creature" and "share"; or that he fell, too.</summary>
    internal required LocalizeText _bossLeft;

    internal required Image _picture;

    /// <summary>By the number of a body.</summary>
    internal required Func<int, Sprite?> _pictureOf;

    internal required Sprite _trap;

    /// <summary>As "Glint: shot", over the hero's head.</summary>
    /// <param name="means">The key of the word for what he did it with; empty for his bare hands.</param>
    public static string Told(string striker, string means) => Localization.Get("combat/struck_by")
        .Replace("{name}", striker).Replace("{means}", Localization.Get(means == "" ? "ui/blow" : means));

    /// <summary>As "Glint, shot", or "Glint the Echo, shot" for an elite.</summary>
    /// <param name="trait">The key of what an elite is called, to tell him from others of his kind.</param>
    public static string Named(string striker, string means, string trait = "")
    {
        var name = trait == "" ? striker : $"{striker} {Localization.Get(trait)}";
        return means == "" ? name : $"{name}, {Localization.Get(means)}";
    }

    /// <param name="means">The key of the word for what he did it with; empty for his bare hands.</param>
    public void Show(CreatureData? striker, bool wasTrap, string means, string trait = "")
    {
        Object.Active = striker is not null || wasTrap;
        if (!Object.Active)
            return;
        _name.ValidateText = text => Named(text, means, striker is null ? "" : trait);
        _name.SetParam("creature", striker?.Name ?? "ui/trap", translation: true);
        _picture.Sprite = striker is null ? _trap : _pictureOf(striker.BodyID);

        var boss = World.All<EnemyCharacter>().Find(creature => creature is { Boss: true });
        _bossLeft.Object.Active = boss is not null;
        _bossLeft.LocID = boss is { IsAlive: false } ? "ui/boss_fell" : "ui/boss_left";
        if (boss is not { IsAlive: true })
            return;
        _bossLeft.SetParam("creature", boss.Controller.GetModule<HPBarModule>()!.Title, translation: true);
        _bossLeft.SetParam("share", $"{MathF.Ceiling(100 * boss.Controller.GetModule<AttributesModule>()!.Hits.Progress)}");
    }
}
