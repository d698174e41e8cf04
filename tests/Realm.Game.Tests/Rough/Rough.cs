namespace Realm.Game.Tests.Rough;

/// <summary>
/// How rough the treatment is. Each run of the tests takes a small part; <c>TEST_ROUGH=10</c> takes ten times as much, and
/// <c>TEST_SEED</c> another part. A failure names its seed.
/// </summary>
static class Rough
{
    public static int Share { get; } = Setting("TEST_ROUGH", 1);
    public static int Seed { get; } = Setting("TEST_SEED", 1);

    /// <summary>How far a long run has come: <c>-diagnostics</c> shows it.</summary>
    public static void Tell(string what) => TestContext.Current.SendDiagnosticMessage("{0}", what);

    static int Setting(string name, int usual) => int.TryParse(Environment.GetEnvironmentVariable(name), out int value) ? value : usual;
}
