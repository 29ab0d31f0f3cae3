namespace Quendal.Core;

/// <summary>
/// For a moment after the game has opened a window by itself, keys and pad press nothing in it, and neither does a mouse that has just steered the hero: what
/// fights also presses in windows, and a player who dies fighting would buy his revival with it. Directions lead the cursor at once. The moment never grows
/// by what is pressed in it: whoever presses on is heard as soon as everybody else. Enter does nothing in a fight, so it counts once the window can be seen.
/// </summary>
internal sealed class KeyGuard
{
    /// <summary>Real seconds that it lasts; longer where the hero has fallen and can be bought or given up.</summary>
    private const float Moment = 0.5f, AfterFall = 1;

    /// <summary>Real seconds until a player has seen what is in the window.</summary>
    private const float SeenAfter = 0.3f;

    /// <summary>In a window that has come into a fight, a key held for so long charges a shot in its player's mind, and presses nothing.</summary>
    private const float Charging = 0.4f;

    /// <summary>Real seconds for which a mouse button that was pressed in the fight counts as steering. Whoever plays with keys clicks on purpose.</summary>
    private const float Steering = 2;

    private double _opened, _ends, _lastFree, _lastSteered = double.NegativeInfinity;
    private bool _isFromFight, _takesEnter, _isOverPage;

    /// <summary>What the guard lets pass.</summary>
    private readonly HashSet<DeviceControl> _harmless = [];

    public KeyGuard() => IsUp = false;

    /// <summary>While true, windows take no press of a key.</summary>
    public static bool IsUp { get => Input.KeysAreGuarded; private set => Input.KeysAreGuarded = value; }

    /// <summary>A window that a click, the back action or the pad's Start has opened is one that the player expects.</summary>
    public void HandleOpened(string window, bool fromFight)
    {
        var actions = InputManager.InputActions;
        var isBack = Input.CancelDown || actions.GUI.BackButton.PressedNow || actions.Gameplay.BackButton.PressedNow;
        var isStart = actions.GUI.PlayButton.PressedNow || actions.Gameplay.PlayButton.PressedNow;
        if (isBack || isStart || (Pointer.WentUp && !fromFight))
            return;

        // a curse's card only wants to be read: however long a button is held, it means to go on
        _isFromFight = fromFight && window != Windows.GainCurse;
        Begin(window == Windows.GameDeath ? AfterFall : Moment, takesEnter: fromFight);
        Input.PointerIsGuarded = fromFight && !CanvasInput.PointerOverCanvas && Clock.RealTime - _lastSteered < Steering;
    }

    /// <summary>
    /// The last of the windows that greet a player has closed. Whoever has sent them all away with one key presses it once too often, and behind them lies what
    /// begins a run.
    /// </summary>
    public void HandleLastGreeting()
    {
        _isOverPage = true;
        Begin(Moment, takesEnter: false);
    }

    /// <summary>Call once a frame.</summary>
    public void Follow(bool hasWindow)
    {
        if (!hasWindow && Pointer.IsHeld)
            _lastSteered = Clock.RealTime;
        if (_takesEnter && Clock.RealTime - _opened >= SeenAfter)
            _harmless.Add(Devices.Of(Key.Enter));
        _isOverPage &= !hasWindow && IsUp;
        if ((!hasWindow && !_isOverPage) || Clock.RealTime >= _ends)
            IsUp = Input.PointerIsGuarded = false;
        _isFromFight &= hasWindow;
        if (!_isFromFight || !Pointer.IsHeld || Input.MouseHeld)
            _lastFree = Clock.RealTime;
        else if (Clock.RealTime - _lastFree >= Charging)
            CanvasInput.DropPress();
    }

    private void Begin(float seconds, bool takesEnter)
    {
        (IsUp, _opened, _ends, _takesEnter) = (true, Clock.RealTime, Clock.RealTime + seconds, takesEnter);
        _harmless.Clear();
        _harmless.UnionWith(InputManager.InputActions.GUI.Directions.SelectMany(direction => direction.Controls));
        Input.Unguarded = _harmless;
    }
}
