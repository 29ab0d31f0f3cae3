using Quendal.Characters;

namespace Quendal.Content;

/// <summary>A picture overhead of what an elite does. Who leads a room has his crown, and what he does is read at his wide bar.</summary>
internal sealed class DeedSign : Component
{
    private readonly Clearness _clearness = new();
    private EnemyCharacter? _elite;

    internal required WorldSprite _picture;

    protected override void EachFrame()
    {
        _elite ??= Object.GetAbove<EnemyCharacter>();
        _picture.Enabled = _elite is not { LeadsTheRoom: true };
        _picture.Color = _clearness.At(Object.Position);
    }
}
