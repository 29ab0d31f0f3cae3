using System.Collections.Concurrent;
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Quendal.Engine.Desktop;

/// <summary>
/// Compiles the game's methods on spare processors. Otherwise each is compiled when it is first called, which holds up the frame of every first meeting.
/// None of the game's own is run, nor any static constructor. Not for the start itself: compiling takes locks that the start would wait for.
/// </summary>
public static class Precompiler
{
    private const int MostThreads = 2;

    private const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    /// <summary>The window's own code, then these assemblies in order. Returns at once; the task ends when all is compiled.</summary>
    public static Task Begin(params Assembly[] assemblies)
    {
        var types = new Lazy<ConcurrentQueue<Type>>(() => new(assemblies.Prepend(typeof(Precompiler).Assembly).SelectMany(assembly => assembly.GetTypes())));
        var collections = new ConcurrentDictionary<Type, bool>();
        var threads = Math.Clamp(Environment.ProcessorCount - 2, 0, MostThreads);
        return Task.WhenAll(Enumerable.Range(0, threads).Select(
            _ => Task.Factory.StartNew(() => Work(types.Value, collections), TaskCreationOptions.LongRunning)));
    }

    /// <summary>
    /// What uses the widest instructions of this very processor is compiled nowhere else, and has no name by which it could be prepared. So it is done once:
    /// otherwise the first fight waits for it.
    /// </summary>
    private static void Rehearse()
    {
        var turn = Quaternion.Identity;
        foreach (var angle in (ReadOnlySpan<float>)[0.1f, 1, 10, 1e6f])
            turn *= Quaternion.CreateFromYawPitchRoll(angle, angle, angle);
        Array.Fill(new Vector3[64], new Vector3(turn.W));
    }

    private static void Work(ConcurrentQueue<Type> types, ConcurrentDictionary<Type, bool> collections)
    {
        Rehearse();
        while (types.TryDequeue(out var type))
        {
            if (type.IsSubclassOf(typeof(Delegate)) || StandIns(type.GetGenericArguments()) is not { } ofType)
                continue;
            foreach (var method in type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared)))
                if (IsWorthIt(method) && StandIns(method.IsGenericMethod ? method.GetGenericArguments() : []) is { } own)
                    Compile(method, [.. ofType, .. own]);
            foreach (var field in type.GetFields(Declared))
                if (IsCollectionOfValues(field.FieldType) && collections.TryAdd(field.FieldType, true))
                    CompileCollection(field.FieldType);
        }
    }

    /// <summary>Their code is compiled anew for each kind of value, and belongs to no type of the game: a field that holds one tells of it.</summary>
    private static bool IsCollectionOfValues(Type type) =>
        type is { IsConstructedGenericType: true, ContainsGenericParameters: false }
        && (type.GetGenericTypeDefinition() == typeof(List<>) || type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
        && type.GenericTypeArguments.Any(part => part.IsValueType);

    private static void CompileCollection(Type collection)
    {
        RuntimeTypeHandle[] parts = [.. collection.GenericTypeArguments.Select(part => part.TypeHandle)];
        var steps = collection.GetNestedType("Enumerator")!.MakeGenericType(collection.GenericTypeArguments);
        foreach (var type in (ReadOnlySpan<Type>)[collection, steps])
            foreach (var method in type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared)))
                if (!method.IsGenericMethod && !(method.IsVirtual && method.IsPrivate)) // not what only an interface knows
                    RuntimeHelpers.PrepareMethod(method.MethodHandle, parts);
    }

    private static void Compile(MethodBase method, RuntimeTypeHandle[] types)
    {
        // the runtime passes over what is called only through an interface, as all steps of routines are, until somebody has asked for its address
        if (method.IsVirtual && types.Length == 0)
            method.MethodHandle.GetFunctionPointer();
        RuntimeHelpers.PrepareMethod(method.MethodHandle, types);
    }

    /// <summary>
    /// All classes share the code that is compiled for one of them, so each parameter is filled with the class that it asks for. Null where that is not enough.
    /// </summary>
    private static RuntimeTypeHandle[]? StandIns(Type[] parameters)
    {
        var found = new RuntimeTypeHandle[parameters.Length];
        for (var i = 0; i < found.Length; i++)
        {
            var (asked, demands) = (parameters[i].GetGenericParameterConstraints(), parameters[i].GenericParameterAttributes);
            var one = asked is [] ? typeof(object) : asked[0];
            if (asked.Length > 1 || one.ContainsGenericParameters || demands.HasFlag(GenericParameterAttributes.NotNullableValueTypeConstraint))
                return null;
            if (demands.HasFlag(GenericParameterAttributes.DefaultConstructorConstraint) && !CanBeMade(one))
                one = Array.Find(one.Assembly.GetTypes(), type => type.IsAssignableTo(one) && CanBeMade(type));
            if (one is null)
                return null;
            found[i] = one.TypeHandle;
        }
        return found;

        static bool CanBeMade(Type type) =>
            type is { IsClass: true, IsAbstract: false, ContainsGenericParameters: false } && type.GetConstructor([]) is not null;
    }

    /// <summary>
    /// Calls into native libraries may be meant for another system. The generated equality and printing methods of records are hardly ever called.
    /// </summary>
    private static bool IsWorthIt(MethodBase method) =>
        !method.IsAbstract
        && !method.Attributes.HasFlag(MethodAttributes.PinvokeImpl)
        && method.Name is not ("ToString" or "PrintMembers" or "Equals" or "GetHashCode" or "op_Equality" or "op_Inequality" or "Deconstruct");
}
