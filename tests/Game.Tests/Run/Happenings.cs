using System.Reflection;

namespace Game.Tests.Run;

/// <summary>Lets a module of the hero tell the display something, without playing until it happens.</summary>
internal static class Happenings
{
    public static void Raise(this object module, string happening, params object[] details) =>
        (module.GetType().GetField(happening, BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(module) as Delegate)?.DynamicInvoke(details);

    public static void Set(this object module, string property, object value) => module.GetType().GetProperty(property)!.SetValue(module, value);
}
