/*
 * Works out what one curse slot shows from its index, the number of opened slots and the list of
 * curses. HandleState runs at the start and again when the curses or the language change; it
 * writes the observable properties that the view binds to. Only the slot being filled also follows
 * the corruption itself. The slots share a static dictionary from index to scene object, in which
 * each enters itself on initialization and from which it is taken at the end.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>Room for one curse. The slots fill one after the other, and only those that wait for a curse or have one are seen.</summary>
internal sealed class CurseSlotController : BaseController
{
    public enum States { Inactive, Fill, WaitingForCurse, Cursed }

    [Inject] internal CurseModule? _curseModule;
    [Inject] internal CurseService? _curseService;
    [Inject] internal WindowManager? _windowManager;
    [Controller] internal GainCurseController? _gainCurseController;

    /// <summary>From 0.</summary>
    internal int _slotIndex;

    internal required SpriteStorage _curseIcons;

    private bool _registeredCorruption;
    private BaseCurse? _curse;

    static CurseSlotController() => Statics.OnReset(CurseSlotTransforms.Clear);

    /// <summary>Where a new curse flies to.</summary>
    public static Dictionary<int, SceneObject> CurseSlotTransforms { get; } = [];

    /// <summary>0 to 1.</summary>
    public ObservableProperty<float> Progress { get; } = new();

    public ObservableProperty<float> Corruption { get; } = new();

    public ObservableProperty<States> State { get; } = new();

    public ObservableProperty<Sprite?> Icon { get; } = new();

    /// <summary>What the slot holds, for whoever points at it.</summary>
    public ObservableProperty<string> Title { get; } = new() { Value = "" };

    /// <summary>Opens the curse's description.</summary>
    public Action? ClickedCommand { get; private set; }

    protected override void Initialize()
    {
        CurseSlotTransforms[_slotIndex] = Object;
        ClickedCommand = Clicked;
        // Hidden before the module is checked, so that without a curse module the slot stays out
        // of sight.
        Object.Active = false;
        if (_curseModule is not { } module)
            return;
        Listen(HandleState, h => module.OnCursesChanged += h, h => module.OnCursesChanged -= h);
        Listen((string _) => HandleState(), h => Localization.OnCurrentLanguageChanged += h, h => Localization.OnCurrentLanguageChanged -= h);
        HandleState();
    }

    /// <summary>
    /// The corruption handler is added by hand and not through Listen, so it is taken off here. The
    /// dictionary entry goes only if it is still this object, because another slot with the same
    /// index may have replaced it.
    /// </summary>
    protected override void Deinitialize()
    {
        FollowCorruption(false);
        if (CurseSlotTransforms.GetValueOrDefault(_slotIndex) == Object)
            CurseSlotTransforms.Remove(_slotIndex);
    }

    /// <summary>
    /// Needs the curse module, so it is called only after Initialize has found one.
    /// </summary>
    private void HandleState()
    {
        var module = _curseModule!;
        var state = FindState(module);
        Title.Value = Localization.Get("hints/curse");
        if (state == States.Cursed)
        {
            _curse = module.Curses[_slotIndex];
            var data = _curseService?.GetCurseData(_curse.ID);
            Icon.Value = data is null ? null : _curseIcons.Get(data.IconID);
            if (data is not null)
                Title.Value += $": {Localization.Get(data.Name)}";
        }

        // A filling slot gets both numbers from the corruption, through FollowCorruption below;
        // the others have fixed ones, full or zero.
        if (state != States.Fill)
        {
            var isFull = state != States.Inactive;
            Progress.Value = isFull ? 1 : 0;
            Corruption.Value = isFull ? module.Corruption.MaxValue : 0;
        }

        State.Value = state;
        FollowCorruption(state == States.Fill);
        Object.Active = state is States.WaitingForCurse or States.Cursed;
    }

    /// <summary>
    /// With 2 opened slots and 1 curse, slot 0 is Cursed, slot 1 WaitingForCurse, slot 2 Fill and
    /// slot 3 Inactive.
    /// </summary>
    private States FindState(CurseModule module)
    {
        if (_slotIndex == module.OpenedCurseSlots)
            return States.Fill;
        if (_slotIndex < module.Curses.Count)
            return States.Cursed;
        return _slotIndex < module.OpenedCurseSlots ? States.WaitingForCurse : States.Inactive;
    }

    /// <summary>
    /// The flag keeps the handler from being added twice when HandleState runs again in the same
    /// state. On starting, the handler is called once by hand, so the values are right before the
    /// next change.
    /// </summary>
    private void FollowCorruption(bool follow)
    {
        if (_registeredCorruption == follow || _curseModule is not { Corruption: var corruption })
            return;
        _registeredCorruption = follow;
        if (!follow)
        {
            corruption.OnValueChanged -= Corruption_OnValueChanged;
            return;
        }

        corruption.OnValueChanged += Corruption_OnValueChanged;
        Corruption_OnValueChanged(corruption, default);
    }

    private void Corruption_OnValueChanged(Trait corruption, TraitValueChangeEventArgs args)
    {
        Progress.Value = corruption.Progress;
        Corruption.Value = corruption.Value;
    }

    /// <summary>
    /// The state is checked as well as the curse, since _curse keeps its last value when the slot
    /// is no longer Cursed. The popup is filled and given its places before it opens; it flies out
    /// of this slot and back into it.
    /// </summary>
    private void Clicked()
    {
        if (_curse is null || State.Value != States.Cursed || _curseService?.GetCurseData(_curse.ID) is not { } data || !_gainCurseController.Exists())
            return;
        _gainCurseController.Preinitialize();
        _gainCurseController.SetCurse(data);
        _gainCurseController.SetDestinations(from: Object, to: Object);
        _windowManager?.OpenWithouthCloseFocussed(Windows.GainCurse);
    }
}
