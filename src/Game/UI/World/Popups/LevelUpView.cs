using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

internal sealed class LevelUpView : BaseView
{
    internal required Label[] _levels;
    internal required ProductStacksController _rewards;
    internal SoundSource? _soundEffect;

    /// <summary>Names a challenge that the level has opened, with the parameter "dungeon".</summary>
    internal required LocalizeText _challenge;

    /// <summary>What the level has opened, and what the next ones will, with the parameters "perks" and "level".</summary>
    internal required LocalizeText _perks, _nextPerks;

    /// <summary>Shows how the rewards get to the player's purse.</summary>
    internal Action<ProductStack>? _taken;

    [Controller(localTransform: true)] internal LevelUpController _controller = null!;

    /// <summary>Every way of closing the popup claims the level.</summary>
    public override void Hide()
    {
        _controller.Rewards.ForEach(reward => _taken?.Invoke(reward));
        base.Hide();
        _controller.Claim();
    }

    protected override void Showed()
    {
        base.Showed();
        foreach (var label in _levels)
            label.Text = TextFormat.Number(_controller.Level + 1);
        _rewards.SetData(_controller.Rewards);
        _challenge.SetParam("dungeon", _controller.OpenedChallenges);
        _challenge.Object.Active = _controller.OpenedChallenges != "";
        _perks.SetParam("perks", _controller.OpenedPerks);
        _perks.Object.Active = _controller.OpenedPerks != "";
        _nextPerks.SetParam("perks", _controller.NextPerks?.Perks ?? "");
        _nextPerks.SetParam("level", TextFormat.Number((_controller.NextPerks?.Level ?? 0) + 1));
        _nextPerks.Object.Active = _controller.NextPerks is not null;
        _soundEffect?.Play();
    }
}
