namespace Game.Tests.Run;

internal static class Happenings
{
    /// <summary>Puts a module into a state that it would only reach in a whole run.</summary>
    public static void Set(this object module, string property, object value) => module.GetType().GetProperty(property)!.SetValue(module, value);
}
