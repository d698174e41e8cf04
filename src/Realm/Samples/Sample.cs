namespace Realm.Samples;

/// <summary>Something that <c>realm show</c> opens by its class name.</summary>
abstract class Sample
{
    public abstract void Open();

    /// <summary>Logic frames until a picture shows it at rest.</summary>
    public virtual int FramesToSettle => 30;

    public static Sample? Find(string name) =>
        typeof(Sample).Assembly.GetTypes().FirstOrDefault(type => type.IsSubclassOf(typeof(Sample)) && !type.IsAbstract && type.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) is { } type
            ? (Sample)Activator.CreateInstance(type)!
            : null;

    public static IEnumerable<string> Names =>
        typeof(Sample).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Sample)) && !type.IsAbstract).Select(type => type.Name).Order();
}
