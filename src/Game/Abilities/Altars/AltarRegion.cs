using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Abilities;

/// <summary>
/// Opens an altar's window for the hero who walks up to it, until the altar has given something. Whoever is on his way past it, or has seen it, goes on: it
/// opens then only when he stops beside it, or walks against it. An offer of power-ups stays the same whenever he returns, until he has bought from it. All
/// altars of a kind share one window.
/// </summary>
internal sealed class AltarRegion : Component, IGift
{
    /// <summary>Metres.</summary>
    private const float WellAway = 4.5f, Step = 0.4f;

    /// <summary>Whoever keeps on walking misses its middle by so many metres, and does not touch it.</summary>
    private const float Aside = 1.2f;

    /// <summary>Seconds after which somebody who has come back wants something: from well away, and from a few steps off.</summary>
    private const double Stopping = 0.25, Waiting = 0.9;

    internal AltarObject? _altar;
    internal AltarType _type;
    internal string _altarControllerID = Windows.AttributeAltar;

    /// <summary>A cleansing altar chooses its window itself.</summary>
    internal string _altarWindowID = Windows.AttributeAltar;

    /// <summary>Whether the altar can be used again. An offer of power-ups sells once: the next use brings a new one.</summary>
    internal bool _reusable;

    [Inject] internal WindowManager? _windowManager;
    [Inject] internal CurseModule? _curseModule;
    [Inject] internal PowerUpModule? _powerUpModule;
    [Inject] internal AttributeAltarService? _altarService;

    private bool _used, _offered, _isNear, _asksForSkulls;
    private BaseCurse? _offeredCurse;

    /// <summary>The hero, once he has been here.</summary>
    private SceneObject? _visitor;
    private Standstill _standstill;
    private Push _push;

    /// <summary>Metres between him and the altar, the most since he last had its window before him.</summary>
    private float _farthest = float.PositiveInfinity;

    /// <summary>It has something to give, and the room is quiet enough for it.</summary>
    public bool IsInviting => !IsTaken && Reach is { Enabled: true };

    public Model? Look => Object.Parent?.GetBelow<Model>().FirstOrDefault();

    public bool IsTaken => _used && !_reusable;

    /// <summary>The hero has had its window before him.</summary>
    public bool IsSeen { get; private set; }

    /// <summary>Whoever comes back to this room finds what has been sold once gone.</summary>
    bool IGift.IsTaken => _used && (!_reusable || _type < AltarType.CleanseCurse);

    /// <summary>It heals, and has not done so yet.</summary>
    public bool CanStillHeal => _type == AltarType.Healing && !_used;

    private SphereCollider? Reach => Object.Get<SphereCollider>();

    public void Empty() => Use();

    /// <summary>The next who comes near, or is near when the region is switched on again, finds the window open as on a first visit.</summary>
    public void ForgetVisitor() => (_visitor, IsSeen, _farthest, _asksForSkulls) = (null, false, float.PositiveInfinity, false);

    /// <summary>Whoever has just bought something finds the next offer before him, if his skulls pay for any of it. For murk he has to come and ask.</summary>
    public void OfferAgain()
    {
        ForgetVisitor();
        _asksForSkulls = true;
    }

    /// <summary>For the player who asks for it. False while the hero does not stand beside it, and once it has nothing left to give.</summary>
    public bool TryOpen()
    {
        if (!_isNear || IsTaken || _visitor.OrNull() is null)
            return false;
        Open();
        return true;
    }

    protected override void WhenEntered(Collider collider)
    {
        if (collider.Object.Tag == Tags.Player)
            (_visitor, _isNear) = (collider.Object, true);
    }

    /// <summary>The first altar of all stops everybody: it has something to teach.</summary>
    private bool IsPassedBy(SceneObject hero) => hero.Get<ModulesController>() is { } modules && World.First<AltarTutorialData>() is null
        && (modules.GetModule<PointAndClickMovementModule>()?.LeadsPast(Object.Position, Reach?.Radius ?? 0) == true
            || modules.GetModule<DirectionMovementInputModule>()?.LeadsPast(Object.Position, Aside) == true);

    protected override void EachFrame()
    {
        if (_visitor.OrNull() is not { } hero)
            return;
        var distance = Vector3.Distance(hero.Position, Object.Position);
        _farthest = MathF.Max(_farthest, distance);
        var hasStopped = _standstill.Follow(hero.Position, _farthest > WellAway ? Stopping : Waiting);
        var isPushed = _push.Follow(hero, Object.Position, isAnswered: _windowManager is { FocusedWindow: not null });
        if (_windowManager?.IsOpen(_altarWindowID) == true)
            _farthest = distance; // he goes on for a step or two after it has opened
        else if (_isNear && (isPushed || (hasStopped && distance < _farthest - Step)
            || (!IsSeen && _windowManager is not { FocusedWindow: not null } && !IsPassedBy(hero))))
            Open();
    }

    private void Open()
    {
        var asksForSkulls = _asksForSkulls;
        (IsSeen, _farthest, _asksForSkulls) = (true, Vector3.Distance(_visitor!.Position, Object.Position), false);
        if (IsTaken)
            return;
        if (_type == AltarType.Healing)
            RunScreens.Get<HealAltarController>()?.SetHealCallback(Use);
        else if (_type == AltarType.CleanseCurse)
            _altarWindowID = OfferCleansing();
        else if (RunScreens.Get<AltarController>(_altarControllerID) is { } window)
        {
            Offer(window);
            if (asksForSkulls && !window.TakesSkulls)
                return;
        }

        _windowManager?.Open(_altarWindowID);
    }

    protected override void WhenLeft(Collider collider)
    {
        if (collider.Object.Tag != Tags.Player)
            return;
        _isNear = false;

        // only the altar's own window: a gift to choose, or the offer to get up again, may have opened while he was pushed out of here, and would be lost
        _windowManager?.Close(_altarWindowID);
    }

    /// <summary>Offers to cleanse the newest curse, or the corruption if there is no curse. Returns the identifier of the window to open.</summary>
    private string OfferCleansing()
    {
        if (_curseModule?.Curses is not [.., var newest] curses)
        {
            RunScreens.Get<CleanseCorruptionController>()?.SetCleanseCallback(Use);
            return Windows.CleanseCorruption;
        }

        var window = RunScreens.Get<CleanseCurseController>();

        // a hero who steps away and comes back keeps the older curse that he has rerolled for
        if (newest != _offeredCurse || !curses.Exists(curse => curse.ID == window?.CurseID))
            window?.SetCurse(newest.ID);
        _offeredCurse = newest;
        window?.SetCleanseCallback(Use);
        return Windows.CleanseCurse;
    }

    private void Offer(AltarController window)
    {
        if (_offered)
            window.ReturnTo(this);
        else
        {
            _offered = true;
            var given = World.First<OverrideAltarPowerups>()?.GetOverrideIDs();
            window.SetPowerups(_altarService!.DrawOffer(_powerUpModule!, given), this);
        }

        window.SetBuyCallback(Use);
    }

    private void Use()
    {
        (_used, _offered) = (true, false);
        _altar?.Use();
    }
}

/// <summary>Fixes the power-ups that the altars of this room offer.</summary>
internal sealed class OverrideAltarPowerups : Component
{
    internal required List<int> _powerups;

    public List<int> GetOverrideIDs() => _powerups;
}
