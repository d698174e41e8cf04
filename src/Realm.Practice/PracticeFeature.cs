namespace Realm.Practice;

/// <summary>
/// A part of the practice world. A class in the folder Features that implements this takes part by itself: it asks for its
/// requests, adds its console commands and its pages, and keeps its data in its own fields.
/// </summary>
public interface IPracticeFeature
{
    void Register(PracticeWorld world);
}

static class PracticeFeatures
{
    public static IEnumerable<IPracticeFeature> All() =>
        typeof(PracticeFeatures).Assembly.GetTypes()
            .Where(type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IPracticeFeature)))
            .OrderBy(type => type.FullName, StringComparer.Ordinal)
            .Select(type => (IPracticeFeature)Activator.CreateInstance(type)!);
}
