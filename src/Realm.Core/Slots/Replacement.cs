namespace Realm.Core.Slots;

/// <summary>
/// What stands in a filled slot and runs in the method's place. The build writes the calls to <c>Act</c> and
/// <c>Ask</c> into every replaceable method; nobody else calls them.
/// </summary>
public abstract class Replacement
{
    /// <summary>
    /// Takes the object (unless the method is static) and every argument that carries a value in; answers the
    /// method's own result, if it has one, followed by its ref and out parameters in order.
    /// </summary>
    public abstract object?[] Run(params object?[] arguments);

    /// <summary>Turns an answer of another type into the one that the method promises; throws when it can't.</summary>
    protected abstract object? Convert(object? answer, Type promised);

    /// <summary>One answer in its promised type. A missing answer is the type's empty value.</summary>
    public T Take<T>(object?[] answers, int index)
    {
        var answer = index < answers.Length ? answers[index] : null;
        return answer switch
        {
            null => default!,
            T fits => fits,
            _ => (T)Convert(answer, typeof(T))!,
        };
    }

    // One generic call each keeps the woven part of a method so short that the JIT still inlines small methods.
    public void Act() => Run();
    public void Act<A>(A a) => Run(a);
    public void Act<A, B>(A a, B b) => Run(a, b);
    public void Act<A, B, C>(A a, B b, C c) => Run(a, b, c);
    public void Act<A, B, C, D>(A a, B b, C c, D d) => Run(a, b, c, d);
    public void Act<A, B, C, D, E>(A a, B b, C c, D d, E e) => Run(a, b, c, d, e);
    public R Ask<R>() => Take<R>(Run(), 0);
    public R Ask<A, R>(A a) => Take<R>(Run(a), 0);
    public R Ask<A, B, R>(A a, B b) => Take<R>(Run(a, b), 0);
    public R Ask<A, B, C, R>(A a, B b, C c) => Take<R>(Run(a, b, c), 0);
    public R Ask<A, B, C, D, R>(A a, B b, C c, D d) => Take<R>(Run(a, b, c, d), 0);
    public R Ask<A, B, C, D, E, R>(A a, B b, C c, D d, E e) => Take<R>(Run(a, b, c, d, e), 0);
}
