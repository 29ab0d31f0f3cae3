using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>Name and picture of the creature that struck the hero down; hidden when it was none.</summary>
internal sealed class LastBlow : Component
{
    /// <summary>With the parameter "creature".</summary>
    internal required LocalizeText _name;

    internal required Image _picture;

    /// <summary>By the number of a body.</summary>
    internal required Func<int, Sprite?> _pictureOf;

    public void Show(CreatureData? striker)
    {
        Object.Active = striker is not null;
        if (striker is null)
            return;
        _name.SetParam("creature", striker.Name, translation: true);
        _picture.Sprite = _pictureOf(striker.BodyID);
    }
}
