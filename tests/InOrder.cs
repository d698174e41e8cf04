using Realm.Testing;
using Xunit.Sdk;
using Xunit.v3;

[assembly: TestCollectionOrderer(typeof(InOrder))]
[assembly: TestMethodOrderer(typeof(InOrder))]
[assembly: TestCaseOrderer(typeof(InOrder))]

namespace Realm.Testing;

/// <summary>
/// Classes, tests and their cases run in the order of their names, so that a run can be repeated in any folder. TEST_ORDER=number
/// shuffles them: what a test leaves behind then meets others.
/// </summary>
public sealed class InOrder : ITestCollectionOrderer, ITestMethodOrderer, ITestCaseOrderer
{
    public IReadOnlyCollection<T> OrderTestCollections<T>(IReadOnlyCollection<T> collections) where T : ITestCollection =>
        Order(collections, collection => collection.TestCollectionDisplayName);

    public IReadOnlyCollection<T?> OrderTestMethods<T>(IReadOnlyCollection<T?> methods) where T : notnull, ITestMethod => Order(methods, method => method?.MethodName);

    public IReadOnlyCollection<T> OrderTestCases<T>(IReadOnlyCollection<T> cases) where T : notnull, ITestCase => Order(cases, one => one.TestCaseDisplayName);

    static T[] Order<T>(IReadOnlyCollection<T> all, Func<T, string?> name)
    {
        T[] order = [.. all.OrderBy(name, StringComparer.Ordinal)];
        if (int.TryParse(Environment.GetEnvironmentVariable("TEST_ORDER"), out int seed)) new Random(seed).Shuffle(order);
        return order;
    }
}
