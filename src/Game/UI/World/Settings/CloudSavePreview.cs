using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>One side of a conflict between two saves. A save of a newer game cannot be picked.</summary>
internal sealed class CloudSavePreview : Component
{
    /// <summary>With the parameter "created".</summary>
    internal required LocalizeText _saved;

    internal required Label _level;
    internal required Label _coins;
    internal required Label _gems;
    internal required SceneObject _invalidVersionInfo;
    internal required SceneObject _button;

    public void SetMetaData(CloudSaveMetaData summary)
    {
        _saved.SetParam("created", summary.Saved == DateTime.MinValue ? "" : TextFormat.Moment(summary.Saved));
        _level.Text = TextFormat.Number(summary.AccountLevel + 1);
        _coins.Text = TextFormat.Number(summary.Coins);
        _gems.Text = TextFormat.Number(summary.Gems);
        _invalidVersionInfo.Active = summary.IsInvalidVersion;
        _button.Active = !summary.IsInvalidVersion;
    }
}
