/*
 * Fills an object by calling its marked methods with arguments found in the container, caching the
 * reflection search per concrete type.
 */
using System.Collections.Concurrent;
using System.Reflection;
using Autofac;

namespace GoldenApples.Composition;

internal static class Injection
{
    private static readonly ConcurrentDictionary<Type, MethodInfo[]> InjectMethods = new();

    /// <summary>Calls the object's methods marked <see cref="InjectAttribute"/>, those of its base classes first.</summary>
    public static void Inject(this IComponentContext context, object target)
    {
        foreach (var method in InjectMethods.GetOrAdd(target.GetType(), FindInjectMethods))
        {
            var arguments = method.GetParameters().Select(parameter => context.Find(parameter)).ToArray();
            // DoNotWrapExceptions lets an exception from the method surface as itself, not inside
            // a TargetInvocationException.
            method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        }
    }

    private static MethodInfo[] FindInjectMethods(Type type)
    {
        // DeclaredOnly keeps inherited methods out, as the recursion visits each base class
        // itself, which also reaches their private methods.
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var marked = type.GetMethods(own).Where(method => method.IsDefined(typeof(InjectAttribute), false));
        return type.BaseType is { } above ? [.. FindInjectMethods(above), .. marked] : [.. marked];
    }
}
