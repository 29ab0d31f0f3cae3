/*
 * Shows one message of the news by binding each label and the gift area to the controller, so a
 * row given another message repaints itself.
 */
using Quendal.Core;

namespace Quendal.UI;

internal sealed class NewsMessageView : BaseView
{
    internal required Label _title;
    internal required Label _message;
    internal required Label _released;
    internal required ProductStacksController _rewards;

    /// <summary>Holds the rewards and the button.</summary>
    internal required SceneObject _giftParent;

    internal required SceneObject _claimParent;

    [Controller(localTransform: true)] internal NewsMessageController _controller = null!;

    public void UI_Claim() => _controller.ClaimCommand();

    protected override void Initialize()
    {
        Bind(_controller.Title, title => _title.Text = Label.Literal(title));
        Bind(_controller.Message, message => _message.Text = Label.Literal(message));
        Bind(_controller.Released, released => _released.Text = TextFormat.Day(released));
        // A message without a gift counts as claimed, so its button is hidden as well.
        Bind(_controller.Claimed, claimed => _claimParent.Active = !claimed);
        Bind(_controller.Rewards, rewards =>
        {
            // Null hides the whole gift area, and the empty list replaces the rewards of the
            // message shown before.
            _giftParent.Active = rewards is not null;
            _rewards.SetData(rewards ?? []);
        });
    }
}
