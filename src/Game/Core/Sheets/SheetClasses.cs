using System.Reflection;

namespace Quendal.Core;

/// <summary>The one table of classes that a sheet may name; nothing outside it can be made from data.</summary>
internal static class SheetClasses
{
    private static readonly Dictionary<string, Type> ByName = [];

    static SheetClasses() => AddFrom(typeof(SheetClasses).Assembly);

    public static Type? Find(string fullName) => ByName.GetValueOrDefault(fullName);

    /// <summary>Takes in every marked class of an assembly; the game's own are there from the start.</summary>
    public static void AddFrom(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes())
            if (type.GetCustomAttribute<SheetClassAttribute>(false) is { } marker)
                ByName[marker.Name ?? type.FullName!] = type;
    }
}
