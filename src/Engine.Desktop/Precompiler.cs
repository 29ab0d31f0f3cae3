using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Quendal.Engine.Desktop;

/// <summary>
/// Compiles the game's methods on spare processors. Otherwise each is compiled when it is first called, which holds up the frame of every first meeting.
/// None of them is run, nor any static constructor. Not for the start itself: compiling takes locks that the start would wait for.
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
        var threads = Math.Clamp(Environment.ProcessorCount - 2, 0, MostThreads);
        return Task.WhenAll(Enumerable.Range(0, threads).Select(_ => Task.Factory.StartNew(() => Work(types.Value), TaskCreationOptions.LongRunning)));
    }

    private static void Work(ConcurrentQueue<Type> types)
    {
        while (types.TryDequeue(out var type))
        {
            if (type.IsSubclassOf(typeof(Delegate)))
                continue;
            foreach (var method in type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared)))
                if (IsWorthIt(method))
                    RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }
    }

    /// <summary>
    /// Calls into native libraries may be meant for another system. The generated equality and printing methods of records are hardly ever called.
    /// </summary>
    private static bool IsWorthIt(MethodBase method) =>
        method is { IsAbstract: false, ContainsGenericParameters: false }
        && !method.Attributes.HasFlag(MethodAttributes.PinvokeImpl)
        && method.Name is not ("ToString" or "PrintMembers" or "Equals" or "GetHashCode" or "op_Equality" or "op_Inequality" or "Deconstruct");
}
