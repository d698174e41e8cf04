using Realm.Testing;
using Xunit.Sdk;
using Xunit.v3;

[assembly: TestCollectionOrderer(typeof(InOrder))]

namespace Realm.Testing;

/// <summary>
/// Test classes run in the order of their names, so that a run can be repeated. TEST_ORDER=number shuffles them: what a test leaves
/// behind then meets others.
/// </summary>
public sealed class InOrder : ITestCollectionOrderer
{
    public IReadOnlyCollection<T> OrderTestCollections<T>(IReadOnlyCollection<T> collections) where T : ITestCollection
    {
        T[] order = [.. collections.OrderBy(collection => collection.TestCollectionDisplayName, StringComparer.Ordinal)];
        if (int.TryParse(Environment.GetEnvironmentVariable("TEST_ORDER"), out int seed)) new Random(seed).Shuffle(order);
        return order;
    }
}
