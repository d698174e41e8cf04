namespace Realm.Game.Tests.Cases;

/// <summary>For one window, <c>realm show WINDOW --headless</c> says the same.</summary>
public sealed class WalkTests : CaseTest
{
    [Fact]
    public void Every_window_is_sound_in_every_case()
    {
        var walk = new Walk(Stage);
        List<Finding> findings = [.. CaseFile.All().SelectMany(file => walk.Through(file))];
        Assert.True(findings.Count == 0, string.Join('\n', findings));
    }
}
