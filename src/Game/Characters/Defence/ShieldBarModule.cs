/*
 * Puts a bar with the shield's hit points on a creature and keeps it in step with its
 * ShieldModule. Play and ShieldModule call Activate, which makes the bar and fills it at once;
 * OnHPChanged then moves it. An empty shield, the bearer's end or a call from ShieldModule takes
 * it away through Deactivate. _active remembers a Deactivate that came before Play, so that Play
 * brings up no bar.
 */
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Characters;

/// <summary>Shows what a creature's shield still holds.</summary>
internal sealed class ShieldBarModule : BaseModule
{
    internal Template? _hpBarTemplate;
    internal SceneObject? _hpBarPositionParent;

    private HPBarController? _hpBarController;
    private ReviveModule? _reviveModule;
    private ShieldModule? _shieldModule;
    private bool _active = true;

    public override void Initialize()
    {
        base.Initialize();
        var attributesModule = Controller.GetModule<AttributesModule>();
        _reviveModule = Controller.GetModule<ReviveModule>();
        var deathModule = Controller.GetModule<DeathModule>();
        _shieldModule = Controller.GetModule<ShieldModule>();
        // A creature with a ReviveModule keeps the bar through its death and loses it only when no
        // revival follows.
        if (_reviveModule is not null)
            Listen(_reviveModule, Deactivate, (it, h) => it.OnNotRevived += h, (it, h) => it.OnNotRevived -= h);
        else
            Listen(attributesModule, Deactivate, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
        Listen(deathModule, Deactivate, (it, h) => it.OnCharacterDestroyed += h, (it, h) => it.OnCharacterDestroyed -= h);
        Listen(_shieldModule, HandleHPChanged, (it, h) => it.OnHPChanged += h, (it, h) => it.OnHPChanged -= h);
    }

    public override void Play()
    {
        base.Play();
        if (_active && _shieldModule is not null)
            Activate();
    }

    public void Activate()
    {
        _active = true;
        if (_hpBarController is null && _hpBarTemplate is not null)
            _hpBarController = RunScreens.Get<HPBarsManager>()?.InstantiateHPBar(_hpBarTemplate, _hpBarPositionParent ?? Controller.Object);
        // ShieldModule may call this while it initialises, when _shieldModule can still be null
        // here; the bar then gets its values when Play calls again.
        if (_shieldModule is not null)
            Show(_shieldModule.HP, _shieldModule.Share, instant: true);
    }

    /// <summary>May be called before the module is initialised.</summary>
    public void Deactivate()
    {
        _active = false;
        if (_hpBarController is not null)
            RunScreens.Get<HPBarsManager>()?.DestroyHPBar(_hpBarController);
        _hpBarController = null;
    }

    private void HandleHPChanged(float hits, float share)
    {
        // Without a bar the change is dropped; nothing is lost, as Activate reads the current
        // values itself.
        if (_hpBarController is null)
            return;
        Show(hits, share, instant: false);
        if (hits <= 0)
            Deactivate();
    }

    private void Show(float hits, float share, bool instant)
    {
        _hpBarController?.SetNumber(hits);
        _hpBarController?.SetProgress(BarType.Heath, share, instant);
    }
}
