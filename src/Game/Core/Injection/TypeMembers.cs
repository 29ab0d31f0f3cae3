using System.Collections.Concurrent;
using System.Reflection;

namespace Quendal.Core;

/// <summary>What can be copied by name on one type, found once and cached.</summary>
internal sealed class TypeMembers
{
    private static readonly ConcurrentDictionary<Type, TypeMembers> Known = [];

    private TypeMembers(Type type)
    {
        foreach (var property in type.GetProperties(BindingFlags.Public | BindingFlags.Instance))
            if (property.GetIndexParameters().Length == 0)
                Properties.TryAdd(property.Name, property);
        foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance))
            Fields.TryAdd(field.Name, field);
    }

    /// <summary>Public ones, the most derived first where names repeat.</summary>
    public Dictionary<string, PropertyInfo> Properties { get; } = [];

    /// <summary>Public or not.</summary>
    public Dictionary<string, FieldInfo> Fields { get; } = [];

    public static TypeMembers Of(Type type) => Known.GetOrAdd(type, static type => new TypeMembers(type));
}
