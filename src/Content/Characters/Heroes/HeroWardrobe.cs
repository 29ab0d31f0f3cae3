using Quendal.Characters;

namespace Quendal.Content;

/// <summary>Changes a hero's figure for one in other clothes; he goes on moving meanwhile.</summary>
internal sealed class HeroWardrobe : Wardrobe
{
    internal required HeroModel _hero;
    internal required Model _body;

    private Outfit? _wanted, _worn;

    /// <summary>Raised when he changes his clothes before the player's eyes, not for those that he comes in.</summary>
    public event Action? OnChanged;

    /// <summary>One piece replaces another in two steps, so the change waits for the end of the frame.</summary>
    public override void Wear(Outfit outfit)
    {
        _wanted = outfit;
        if (_worn is null)
            Change();
    }

    protected override void EachFrameLate()
    {
        if (_wanted == _worn)
            return;
        Change();
        OnChanged?.Invoke();
    }

    private void Change()
    {
        _worn = _wanted;
        _body.Figure = _hero.In(_wanted!);
    }
}
