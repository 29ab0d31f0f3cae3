using System.Reflection;
using System.Runtime.CompilerServices;

namespace Quendal.Core;

/// <summary>Fills members marked with <see cref="InjectAttribute"/>, and copies members of the same name between two objects.</summary>
internal static class DI
{
    /// <summary>Every marked member gets what the container holds for it; one that is missing there is reset to its default.</summary>
    public static void Inject(object target, DIContainer container)
    {
        foreach (var member in MarkedMember<InjectAttribute>.Of(target.GetType()))
            member.Set(target, container.Get(member.Type, member.Marker.ID));
    }

    /// <summary>Marked members get the values of the source's public members of the same name.</summary>
    public static void Inject(object target, object source)
    {
        var from = TypeMembers.Of(source.GetType());
        foreach (var member in MarkedMember<InjectAttribute>.Of(target.GetType()))
        {
            if (member.Property is { } property)
                Copy(target, property, source, from);
            if (member.Field is { } field)
                Copy(target, field, source, from);
        }
    }

    /// <summary>Copies the public property of that name, if both have one.</summary>
    public static void Inject(object target, object source, string property)
    {
        if (TypeMembers.Of(target.GetType()).Properties.GetValueOrDefault(property) is { } to)
            Copy(target, to, source, TypeMembers.Of(source.GetType()));
    }

    /// <summary>Sets one property. The overload priority is for a string value, which would fit the overload above too.</summary>
    [OverloadResolutionPriority(1)]
    public static void Inject(object target, PropertyInfo property, object? value) => property.SetValue(target, value);

    [OverloadResolutionPriority(1)]
    public static void Inject(object target, FieldInfo field, object? value) => field.SetValue(target, value);

    /// <summary>
    /// Copies every member that both sides have: property to property and field to field, by name. What only one side has keeps its value,
    /// as does a property that cannot be set.
    /// </summary>
    public static void Map(object target, object source)
    {
        var (to, from) = (TypeMembers.Of(target.GetType()), TypeMembers.Of(source.GetType()));
        foreach (var property in to.Properties.Values)
            Copy(target, property, source, from);
        foreach (var field in to.Fields.Values)
            Copy(target, field, source, from);
    }

    /// <summary>Finds the members of a type ahead of its first use.</summary>
    public static void PreloadCache(Type type) => MarkedMember<InjectAttribute>.Of(type);

    private static void Copy(object target, PropertyInfo property, object source, TypeMembers members)
    {
        if (property.CanWrite && members.Properties.GetValueOrDefault(property.Name) is { CanRead: true } from)
            Inject(target, property, from.GetValue(source));
    }

    private static void Copy(object target, FieldInfo field, object source, TypeMembers members)
    {
        if (members.Fields.GetValueOrDefault(field.Name) is { IsPublic: true } from)
            Inject(target, field, from.GetValue(source));
    }
}
