using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>
/// The rewards popup that reveals the first reward by itself, one more with each press, and then shows them all. It has one look for chests, and one
/// for the rest.
/// </summary>
internal sealed class RewardsAnimatedView : BaseView
{
    private const int NamedDeeds = 4;

    /// <summary>Each shows how many rewards are still to come.</summary>
    internal required Label[] _counts;
    internal required ProductStacksController _productStacksController;
    internal required LocalizeText _title;

    /// <summary>Below the title: the first few things that were done for the rewards, and how many more.</summary>
    internal required Label _deeds;

    /// <summary>Each shows the reward that is being revealed. The claim sequences switch them on.</summary>
    internal required ItemThumbnailController[] _itemThumbnailControllers;

    internal required SceneObject _chestEffectParent, _nonChestEffectParent;
    internal required Node _chestParent, _nonChestParent;

    /// <summary>The intros end in <see cref="IntroDone"/>, the results in <see cref="ResultDone"/>.</summary>
    internal required Feedback _chestIntro, _chestClaim, _chestResult, _nonChestIntro, _nonChestClaim, _nonchestResult;
    internal required SceneObject _skipText, _continueText;

    /// <summary>Gives the chest the look of the one that is opened: <see cref="RewardsController.Chest"/>.</summary>
    internal Action<int?>? _dressChest;

    /// <summary>Called with each reward when the player takes them.</summary>
    internal Action<ProductStack>? _taken;

    [Controller(localTransform: true)] internal RewardsController _controller = null!;

    private bool _resultDone, _resultShowed, _autoClaim;

    /// <summary>The number of rewards revealed so far.</summary>
    private int _index;

    private int Count => _controller.Rewards.Value.Count;

    /// <summary>One reward needs no page with all of them, unless that page says what it is for.</summary>
    private bool IsAlone => Count < 2 && _controller.Title.Value == "";

    public override void Hide()
    {
        base.Hide();
        _controller.Rewards.Value.ForEach(stack => _taken?.Invoke(stack));
        _controller.Accept();
    }

    public void IntroDone()
    {
        if (IsAlone)
            ShowSkip(false);
        if (_autoClaim && !IsAlone)
            UI_Skip();
        else
            UI_Claim(); // nobody has to press for the first thing in an open chest
    }

    public void ResultDone() => _resultDone = true;

    /// <summary>Answers a press anywhere on the popup.</summary>
    public void UI_Claim()
    {
        if (_index < Count)
        {
            Reveal();
            return;
        }

        ShowSkip(false);
        if (_resultDone || IsAlone)
            CloseWindow();
        else if (!_resultShowed)
            ShowResult();
    }

    public void UI_Skip()
    {
        SetIndex(Count);
        UI_Claim();
    }

    /// <summary>Answers the back action, which is in a hurry: the next reward comes at once, and none is passed over.</summary>
    public void UI_Back()
    {
        var revealed = _index;
        _chestIntro.Finish();
        _nonChestIntro.Finish();
        if (_index == revealed)
            UI_Claim();
    }

    protected override void Showed()
    {
        base.Showed();
        _resultDone = _resultShowed = false;

        // only what lies in a chest is a surprise
        _autoClaim = !_controller.IsChestContent || (AppSettings.IsCreated && AppSettings.Instance.RewardsAutoClaim.Value);
        _title.LocID = _controller.Title.Value is { Length: > 0 } title ? title : "ui/rewards";
        _dressChest?.Invoke(_controller.Chest);
        _chestEffectParent.Active = _controller.IsChestContent;
        _nonChestEffectParent.Active = !_controller.IsChestContent;
        _chestParent.Offset = _nonChestParent.Offset = default;
        _skipText.Active = !_autoClaim && Count > 1;
        _continueText.Active = false;
        _productStacksController.SetData([]);
        HideThumbnails();
        SetIndex(0);
        Play(_chestIntro, _nonChestIntro);
    }

    private void Reveal()
    {
        HideThumbnails();
        foreach (var thumbnail in _itemThumbnailControllers)
            thumbnail.SetStack(_controller.Rewards.Value[_index]);
        SetIndex(_index + 1);
        Play(_chestClaim, _nonChestClaim);
    }

    private void ShowResult()
    {
        _resultShowed = true;
        HideThumbnails();
        Play(_chestResult, _nonchestResult);
        _productStacksController.SetData(_controller.Rewards.Value);
        var deeds = _controller.Deeds.Value;
        var named = deeds.Take(NamedDeeds).Select(key => Localization.Get(key));
        _deeds.Text = string.Join("  ·  ", deeds.Count > NamedDeeds ? named.Append($"+{deeds.Count - NamedDeeds}") : named);
    }

    /// <summary>Stops a sequence that is still playing.</summary>
    private void Play(Feedback forChest, Feedback forOthers)
    {
        foreach (var sequence in (Feedback[])[_chestIntro, _chestClaim, _chestResult, _nonChestIntro, _nonChestClaim, _nonchestResult])
            sequence.Stop();
        (_controller.IsChestContent ? forChest : forOthers).Play();
    }

    private void SetIndex(int index)
    {
        _index = index;
        foreach (var label in _counts)
            label.Text = TextFormat.Number(Count - index);
    }

    private void ShowSkip(bool canSkip) => (_skipText.Active, _continueText.Active) = (canSkip, !canSkip);

    private void HideThumbnails()
    {
        foreach (var thumbnail in _itemThumbnailControllers)
            thumbnail.Object.Active = false;
    }
}
