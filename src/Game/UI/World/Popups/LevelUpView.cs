using Quendal.Core;

namespace Quendal.UI;

internal sealed class LevelUpView : BaseView
{
    internal required Label[] _levels;
    internal required ProductStacksController _rewards;
    internal SoundSource? _soundEffect;

    [Controller(localTransform: true)] internal LevelUpController _controller = null!;

    /// <summary>Every way of closing the popup claims the level.</summary>
    public override void Hide()
    {
        base.Hide();
        _controller.Claim();
    }

    protected override void Showed()
    {
        base.Showed();
        foreach (var label in _levels)
            label.Text = TextFormat.Number(_controller.Level + 1);
        _rewards.SetData(_controller.Rewards);
        _soundEffect?.Play();
    }
}
