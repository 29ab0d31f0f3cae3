namespace Quendal.Core;

/// <summary>The actions of the input file, by name. An action that the file lacks fails at once, not when the player needs it.</summary>
internal sealed class GameControllerInputActions
{
    public GameControllerInputActions(string json)
    {
        var actions = InputActions.FromJson(json);
        GUI = new GUIActions(actions["GUI"]);
        Gameplay = new GameplayActions(actions["Gameplay"]);
    }

    public GUIActions GUI { get; }

    public GameplayActions Gameplay { get; }
}

/// <summary>Menus, by pad and keyboard.</summary>
internal sealed class GUIActions(InputMap map)
{
    public bool Enabled
    {
        get => map.Enabled;
        set => map.Enabled = value;
    }

    /// <summary>Whatever leads the cursor, and presses nothing.</summary>
    public IEnumerable<InputAction> Directions =>
        [MoveCursorFree, MoveCursorToNextButtonUp, MoveCursorToNextButtonDown, MoveCursorToNextButtonLeft, MoveCursorToNextButtonRight];

    public InputAction PrimaryButton { get; } = map[nameof(PrimaryButton)];
    public InputAction MoveCursorFree { get; } = map[nameof(MoveCursorFree)];
    public InputAction MoveCursorToNextButtonUp { get; } = map[nameof(MoveCursorToNextButtonUp)];
    public InputAction MoveCursorToNextButtonDown { get; } = map[nameof(MoveCursorToNextButtonDown)];
    public InputAction MoveCursorToNextButtonLeft { get; } = map[nameof(MoveCursorToNextButtonLeft)];
    public InputAction MoveCursorToNextButtonRight { get; } = map[nameof(MoveCursorToNextButtonRight)];
    public InputAction ScrollUpDown { get; } = map[nameof(ScrollUpDown)];
    public InputAction ScrollUp { get; } = map[nameof(ScrollUp)];
    public InputAction ScrollDown { get; } = map[nameof(ScrollDown)];
    public InputAction MovePageLeft { get; } = map[nameof(MovePageLeft)];
    public InputAction MovePageRight { get; } = map[nameof(MovePageRight)];
    public InputAction PlayButton { get; } = map[nameof(PlayButton)];
    public InputAction BackButton { get; } = map[nameof(BackButton)];
}

/// <summary>The actions of a run.</summary>
internal sealed class GameplayActions(InputMap map)
{
    public bool Enabled
    {
        get => map.Enabled;
        set => map.Enabled = value;
    }

    public InputAction Movement { get; } = map[nameof(Movement)];
    public InputAction MovementUp { get; } = map[nameof(MovementUp)];
    public InputAction MovementDown { get; } = map[nameof(MovementDown)];
    public InputAction MovementLeft { get; } = map[nameof(MovementLeft)];
    public InputAction MovementRight { get; } = map[nameof(MovementRight)];

    /// <summary>Points at somebody.</summary>
    public InputAction Aim { get; } = map[nameof(Aim)];

    /// <summary>Charges a shot when held, and strikes with the blade when tapped.</summary>
    public InputAction Charge { get; } = map[nameof(Charge)];

    public InputAction ChargedShot { get; } = map[nameof(ChargedShot)];
    public InputAction Blade { get; } = map[nameof(Blade)];

    /// <summary>One for each of the hero's own abilities, in their order.</summary>
    public InputAction[] Abilities { get; } = [map["FirstAbility"], map["SecondAbility"]];

    public InputAction GameSpeed { get; } = map[nameof(GameSpeed)];
    public InputAction PlayButton { get; } = map[nameof(PlayButton)];
    public InputAction BackButton { get; } = map[nameof(BackButton)];
}
