using System.Text.Json;

namespace Quendal.Engine;

/// <summary>All input maps of a game, read from its input file. Maps begin switched off.</summary>
public sealed class InputActions
{
    private readonly Dictionary<string, InputMap> _maps = [];

    private InputActions() { }

    /// <summary>A map that is not there is an error.</summary>
    public InputMap this[string map] => _maps.TryGetValue(map, out var found) ? found : throw new KeyNotFoundException($"There is no input map {map}");

    internal Dictionary<string, InputMap>.ValueCollection Maps => _maps.Values;

    /// <summary>Throws a <see cref="FormatException"/> that says what is wrong. Devices that this machine does not know are passed over.</summary>
    public static InputActions FromJson(string text)
    {
        var made = new InputActions();
        foreach (var (name, scope, actions) in Read(text).Maps)
        {
            var map = new InputMap(name, scope);
            if (!made._maps.TryAdd(name, map))
                throw new FormatException($"The input file has the map {name} twice");
            foreach (var action in actions)
                map.Add(action.Name, action.Kind, action.Bindings, action.CountsWhenHeld);
        }
        Input.Listen(made);
        return made;
    }

    /// <summary>Reads the text and keeps nothing, on any thread: the first reading of a kind of JSON takes far longer than all later ones.</summary>
    public static void Rehearse(string text) => Read(text);

    private static Written Read(string text)
    {
        try
        {
            return Json.ReadComplete<Written>(text);
        }
        catch (JsonException failure)
        {
            throw new FormatException($"The input file cannot be read: {failure.Message}", failure);
        }
    }

    private sealed record Written(List<WrittenMap> Maps);

    private sealed record WrittenMap(string Name, InputScope Scope, List<WrittenAction> Actions);

    private sealed record WrittenAction(string Name, InputKind Kind, List<string> Bindings, bool CountsWhenHeld = false);
}
