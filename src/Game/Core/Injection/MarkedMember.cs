using System.Collections.Concurrent;
using System.Reflection;

namespace Quendal.Core;

/// <summary>A member that carries <typeparamref name="TMarker"/>: a public property, or any field but a private one of a base class.</summary>
internal sealed record MarkedMember<TMarker>(TMarker Marker, PropertyInfo? Property, FieldInfo? Field) where TMarker : Attribute
{
    private static readonly ConcurrentDictionary<Type, MarkedMember<TMarker>[]> Known = [];
    private static readonly NullabilityInfoContext Nullability = new();

    public Type Type => Property?.PropertyType ?? Field!.FieldType;

    public string Name => Property?.Name ?? Field!.Name;

    /// <summary>Whether the member is declared non-nullable, so that its class cannot do without it.</summary>
    public bool IsNeeded => (Property is null ? Nullability.Create(Field!) : Nullability.Create(Property)).ReadState == NullabilityState.NotNull;

    /// <summary>Properties first, each kind in the order of its class.</summary>
    public static MarkedMember<TMarker>[] Of(Type type)
    {
        if (Known.TryGetValue(type, out var marked))
            return marked;

        var members = TypeMembers.Of(type);
        marked =
        [
            .. from property in members.Properties.Values
               let marker = property.GetCustomAttribute<TMarker>()
               where marker is not null && property.CanWrite
               select new MarkedMember<TMarker>(marker, property, null),
            .. from field in members.Fields.Values
               let marker = field.GetCustomAttribute<TMarker>()
               where marker is not null
               select new MarkedMember<TMarker>(marker, null, field),
        ];
        return Known[type] = marked;
    }

    public object? Get(object target) => Property is null ? Field!.GetValue(target) : Property.GetValue(target);

    public void Set(object target, object? value)
    {
        Property?.SetValue(target, value);
        Field?.SetValue(target, value);
    }
}
