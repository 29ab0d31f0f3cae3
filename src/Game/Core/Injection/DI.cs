namespace Quendal.Core;

/// <summary>Fills members marked with <see cref="InjectAttribute"/>, and copies members of the same name between two objects.</summary>
internal static class DI
{
    /// <summary>Every marked member gets what the container holds for it; one that is missing there is emptied.</summary>
    public static void Inject(object target, DIContainer container)
    {
        var members = TypeMembers.Of(target.GetType());
        foreach (var (property, marker) in members.MarkedProperties)
            property.SetValue(target, container.Get(property.PropertyType, marker.ID));
        foreach (var (field, marker) in members.MarkedFields)
            field.SetValue(target, container.Get(field.FieldType, marker.ID));
    }

    /// <summary>Marked members get the values of the source's public members of the same name.</summary>
    public static void Inject(object target, object source)
    {
        var members = TypeMembers.Of(target.GetType());
        foreach (var (property, _) in members.MarkedProperties)
            CopyProperty(target, source, property.Name);
        foreach (var (field, _) in members.MarkedFields)
            CopyField(target, source, field.Name);
    }

    /// <summary>
    /// Copies every member that both sides have: property to property and field to field, by name. What only one side has keeps its value,
    /// as does a property that cannot be set.
    /// </summary>
    public static void Map(object target, object source)
    {
        var members = TypeMembers.Of(target.GetType());
        foreach (var name in members.Properties.Keys)
            CopyProperty(target, source, name);
        foreach (var name in members.Fields.Keys)
            CopyField(target, source, name);
    }

    /// <summary>Finds the members of a type ahead of its first use.</summary>
    public static void PreloadCache(Type type) => TypeMembers.Of(type);

    private static void CopyProperty(object target, object source, string name)
    {
        if (TypeMembers.Of(target.GetType()).Properties[name] is { CanWrite: true } to
            && TypeMembers.Of(source.GetType()).Properties.GetValueOrDefault(name) is { CanRead: true } from)
            to.SetValue(target, from.GetValue(source));
    }

    private static void CopyField(object target, object source, string name)
    {
        if (TypeMembers.Of(source.GetType()).Fields.GetValueOrDefault(name) is { IsPublic: true } from)
            TypeMembers.Of(target.GetType()).Fields[name].SetValue(target, from.GetValue(source));
    }
}
