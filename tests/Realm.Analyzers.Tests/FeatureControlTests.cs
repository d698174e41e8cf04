/*
 * Runs the FeatureControls generator over a small planted game, then checks the statement it
 * writes and that the game still compiles with it.
 */
using Microsoft.CodeAnalysis.CSharp;

namespace Realm.Analyzers.Tests;

public class FeatureControlTests
{
    /// <summary>
    /// Of the three classes in the Postcard namespace only PostcardControl is to be named:
    /// StampControl carries MadeAtFirstUse, and PostcardView derives from List instead of
    /// BaseControl.
    /// </summary>
    const string Game = """
        namespace Realm.Game.App
        {
            public static partial class AppFacde { static partial void MakeOthers(); }
            public class MadeAtFirstUseAttribute : Attribute;
            public class BaseControl<T> { public static T Instance => default!; }
        }
        namespace Realm.Game.Modules.Postcard
        {
            using Realm.Game.App;
            class PostcardControl : BaseControl<PostcardControl>;
            [MadeAtFirstUse] class StampControl : BaseControl<StampControl>;
            class PostcardView : List<PostcardView>;
        }
        """;

    [Fact]
    public void A_new_feature_is_written_down_unless_it_waits_for_its_first_use()
    {
        var ran = CSharpGeneratorDriver.Create(new FeatureControls())
            .RunGeneratorsAndUpdateCompilation(Planted.Compile(Game), out var whole, out _).GetRunResult();
        // Single throws unless exactly one tree was generated. Keeping the trimmed "_ = " lines
        // leaves the rest of that tree and its indentation out of the comparison.
        string[] made = [.. ran.GeneratedTrees.Single().ToString().Split('\n').Where(line => line.Contains("_ = ")).Select(line => line.Trim())];
        Assert.Equal(["_ = global::Realm.Game.Modules.Postcard.PostcardControl.Instance;"], made);
        Assert.Empty(whole.GetDiagnostics().Where(found => found.Severity == Microsoft.CodeAnalysis.DiagnosticSeverity.Error));
    }
}
