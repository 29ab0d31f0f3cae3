namespace Quendal.Core;

internal sealed class ControllerLocator : Locator<IBaseController>
{
    /// <summary>
    /// The controller of that class on the component's own object; where there are several, the one with the identifier. The registry plays no part,
    /// so it finds the controllers of list entries too.
    /// </summary>
    public static IBaseController? Get(Component component, Type type, string id = "")
    {
        var (count, last, named) = (0, default(IBaseController), default(IBaseController));
        foreach (var candidate in component.Object.Components)
        {
            if (!type.IsInstanceOfType(candidate) || candidate is not IBaseController controller)
                continue;
            (count, last) = (count + 1, controller);
            if (controller.ID == id)
                named ??= controller;
        }
        return count == 1 ? last : named;
    }

    public static T? Get<T>(Component component, string id = "") where T : class => Get(component, typeof(T), id) as T;

    /// <summary>Fills every member marked with <see cref="ControllerAttribute"/>; what is not found is set to null.</summary>
    public void InjectControllers(object target)
    {
        foreach (var member in MarkedMember<ControllerAttribute>.Of(target.GetType()))
        {
            var (id, local) = (member.Marker.ID, member.Marker.LocalTransform);
            member.Set(target, local && target is Component component ? Get(component, member.Type, id) : Get(member.Type, id));
        }
    }
}
