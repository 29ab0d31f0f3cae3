using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>From a full measure of murk until the curse that it brings, the rim of the picture pulses in violet.</summary>
internal sealed class CurseOmen : BaseModule
{
    private CurseModule? _curses;

    public override void Initialize()
    {
        base.Initialize();
        _curses = Controller.GetModule<CurseModule>();
        Listen(_curses, Show, (it, h) => it.OnCursesChanged += h, (it, h) => it.OnCursesChanged -= h);
    }

    private void Show()
    {
        if (!CurseVignetteEffect.IsCreated)
            return;
        if (_curses is { AnyUnussedSlot: true })
            CurseVignetteEffect.Instance.StartCursed();
        else
            CurseVignetteEffect.Instance.StopCursed();
    }
}
