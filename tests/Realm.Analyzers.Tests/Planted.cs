using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Realm.Analyzers.Tests;

/// <summary>A feature of the game that somebody might write, and what the build says to it.</summary>
static class Planted
{
    const string Usings = "using System; using System.Collections.Generic; using System.Linq; using Realm.Core; ";

    static readonly MetadataReference[] references =
        [.. ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator).Select(path => MetadataReference.CreateFromFile(path))];

    public static Compilation Compile(string code, string project = "Realm.Game") => CSharpCompilation.Create(project,
        [CSharpSyntaxTree.ParseText(Usings + code, path: $"/src/{project}/Modules/Postcard/PostcardView.cs")], references,
        new(OutputKind.DynamicallyLinkedLibrary, nullableContextOptions: NullableContextOptions.Enable));

    /// <summary>The messages of one rule; code that does not even compile is the test's own fault.</summary>
    public static string[] Messages(DiagnosticAnalyzer rule, string code, string project = "Realm.Game")
    {
        var compilation = Compile(code, project);
        Assert.Empty(compilation.GetDiagnostics().Where(found => found.Severity == DiagnosticSeverity.Error));
        return [.. compilation.WithAnalyzers(ImmutableArray.Create(rule)).GetAnalyzerDiagnosticsAsync().Result
            .OrderBy(found => found.Location.SourceSpan.Start).Select(found => found.GetMessage())];
    }
}
