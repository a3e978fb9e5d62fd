using System.Reflection;
using Autofac;
using Autofac.Builder;

namespace GoldenApples.Composition;

/// <summary>One line of an installer's list.</summary>
public sealed class Binding
{
    private readonly ConstructorInfo _constructor;
    private readonly List<(Type Type, Func<IComponentContext, object> Find)> _own = [];

    // Not generic in the service, which saves a new scene half of the time it takes to open.
    internal Binding(ContainerBuilder builder, Type service)
    {
        _constructor = service.GetConstructors().MaxBy(c => c.GetParameters().Length)
            ?? throw new ArgumentException($"{service.Name} has no public constructor");
        Registration = RegistrationBuilder.ForDelegate(service, (context, _) => Make(context)).As(service);
        builder.RegisterCallback(registry => RegistrationBuilder.RegisterSingleComponent(registry, Registration));
    }

    internal IRegistrationBuilder<object, SimpleActivatorData, SingleRegistrationStyle> Registration { get; }

    /// <summary>Lets the service be found under another type too.</summary>
    public Binding As<TContract>()
        where TContract : notnull => As(typeof(TContract));

    public Binding As(params Type[] contracts)
    {
        Registration.As(contracts);
        return this;
    }

    /// <summary>Hands the service an object of its own: it wins over any binding of that type.</summary>
    public Binding With<TArgument>(TArgument argument)
        where TArgument : notnull
    {
        _own.Add((typeof(TArgument), _ => argument));
        return this;
    }

    /// <summary>Hands the service a list of all <typeparamref name="T"/> bound under a key, in binding order.</summary>
    internal Binding WithAll<T>(object key)
        where T : notnull
    {
        _own.Add((typeof(IReadOnlyList<T>), context => context.ResolveKeyed<IEnumerable<T>>(key).ToArray()));
        return this;
    }

    private object Make(IComponentContext context)
    {
        var parameters = _constructor.GetParameters();
        var arguments = new object?[parameters.Length];
        for (var i = 0; i < parameters.Length; i++)
        {
            arguments[i] = context.Find(parameters[i], _own);
        }

        return _constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }
}

internal static class Arguments
{
    /// <summary>What a constructor or method asks for; a parameter with a default value may be left out.</summary>
    public static object? Find(this IComponentContext context, ParameterInfo parameter, List<(Type Type, Func<IComponentContext, object> Find)>? own = null)
    {
        foreach (var (type, find) in own ?? [])
        {
            if (parameter.ParameterType == type)
            {
                return find(context);
            }
        }

        return parameter.HasDefaultValue
            ? context.ResolveOptional(parameter.ParameterType) ?? parameter.DefaultValue
            : context.Resolve(parameter.ParameterType);
    }
}
