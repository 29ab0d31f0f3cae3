namespace Quendal.Core;

/// <summary>
/// Blocks keys and pad for a moment in a window that the game opens by itself, and the mouse as well where it has just steered the hero. What fights and walks
/// also presses in windows, and a player who dies fighting would buy his revival with it. Enter does nothing in a fight, so it is meant for the window and
/// counts as soon as that can be seen; a fresh direction only leads the cursor, and always counts.
/// </summary>
internal sealed class KeyGuard
{
    /// <summary>Real seconds since the window opened, and since the last key or button was let go.</summary>
    private const float LeastTime = 0.6f, LeastRest = 0.3f;

    /// <summary>The same rest where a revival can be bought: whoever strikes on twice a second has not looked up yet.</summary>
    private const float PatientRest = 0.6f;

    /// <summary>Real seconds until a player has seen what is in the window.</summary>
    private const float SeenAfter = 0.3f;

    /// <summary>
    /// Real seconds after which any fresh press is meant for the window, whatever else is still held. Where gems can be spent to get up, nothing but rest
    /// counts.
    /// </summary>
    private const float MostTime = 1;

    /// <summary>In a window that has come into a fight, a key held for so long charges a shot in its player's mind, and presses nothing.</summary>
    private const float Charging = 0.4f;

    /// <summary>Real seconds for which a mouse button that was pressed in the fight counts as steering. Whoever plays with keys clicks on purpose.</summary>
    private const float Steering = 2;

    private double _opened, _lastKey, _lastFree, _lastSteered = double.NegativeInfinity;
    private bool _isPatient, _isFromFight, _takesEnter, _isOverPage;

    /// <summary>What the guard lets pass.</summary>
    private readonly HashSet<DeviceControl> _harmless = [];

    public KeyGuard() => IsUp = false;

    /// <summary>While true, windows take no key.</summary>
    public static bool IsUp { get => Input.KeysAreGuarded; private set => Input.KeysAreGuarded = value; }

    /// <summary>A window that a click, the back action or the pad's Start has opened is one that the player expects.</summary>
    public void HandleOpened(string window, bool fromFight)
    {
        _isPatient = window == Windows.GameDeath;
        var actions = InputManager.InputActions;
        var isBack = Input.CancelDown || actions.GUI.BackButton.PressedNow || actions.Gameplay.BackButton.PressedNow;
        var isStart = actions.GUI.PlayButton.PressedNow || actions.Gameplay.PlayButton.PressedNow;
        if (isBack || isStart || (Pointer.WentUp && !fromFight))
            return;

        // a curse's card only wants to be read: however long a button is held, it means to go on
        (IsUp, _opened, _isFromFight) = (true, Clock.RealTime, fromFight && window != Windows.GainCurse);
        _harmless.Clear();
        if (!_isPatient)
            _harmless.UnionWith(InputManager.InputActions.GUI.Directions.SelectMany(direction => direction.Controls));
        Input.Unguarded = _harmless;
        _takesEnter = fromFight;
        Input.PointerIsGuarded = fromFight && !CanvasInput.PointerOverCanvas && Clock.RealTime - _lastSteered < Steering;
    }

    /// <summary>
    /// The last of the windows that greet a player has closed. Whoever has sent them all away with one key presses it once too often, and behind them lies what
    /// begins a run.
    /// </summary>
    public void HandleLastGreeting()
    {
        (IsUp, _opened, _isOverPage, _isPatient, _takesEnter) = (true, Clock.RealTime, true, false, false);
        _harmless.Clear();
        _harmless.UnionWith(InputManager.InputActions.GUI.Directions.SelectMany(direction => direction.Controls));
        Input.Unguarded = _harmless;
    }

    /// <summary>Call once a frame.</summary>
    public void Follow(bool hasWindow)
    {
        if (Devices.KeysHeld || (Input.PointerIsGuarded && Pointer.IsHeld))
            _lastKey = Clock.RealTime;
        if (!hasWindow && Pointer.IsHeld)
            _lastSteered = Clock.RealTime;
        var open = Clock.RealTime - _opened;
        if (_takesEnter && open >= SeenAfter)
            _harmless.Add(Devices.Of(Key.Enter));
        _isOverPage &= !hasWindow && IsUp;
        var hasRested = open >= LeastTime && Clock.RealTime - _lastKey >= (_isPatient ? PatientRest : LeastRest);
        if ((!hasWindow && !_isOverPage) || hasRested || (open >= MostTime && !_isPatient))
            IsUp = Input.PointerIsGuarded = false;
        _isFromFight &= hasWindow;
        if (!_isFromFight || !Pointer.IsHeld || Input.MouseHeld)
            _lastFree = Clock.RealTime;
        else if (Clock.RealTime - _lastFree >= Charging)
            CanvasInput.DropPress();
    }
}
