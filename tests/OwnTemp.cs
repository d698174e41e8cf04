using System.Runtime.CompilerServices;

namespace Realm.Testing;

/// <summary>Whatever this process, and those that it starts, put into the temporary folder lies in one of its own, and goes with it.</summary>
static class OwnTemp
{
    [ModuleInitializer]
    internal static void Begin()
    {
        var folder = Directory.CreateTempSubdirectory("realm-run");
        foreach (string name in (string[])["TMPDIR", "TMP", "TEMP"]) Environment.SetEnvironmentVariable(name, folder.FullName);
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            try { folder.Delete(recursive: true); }
            // Somebody still writes there. A run does not fail by what it leaves behind.
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
        };
    }
}
