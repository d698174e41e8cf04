/*
 * Tests what the game keeps on disk between two runs: the local values of LocalVarManager and the
 * errors that QVLog holds until they are uploaded. Each test works in a temporary folder of its
 * own, and Restart starts the platform on that same folder again, so that only what was written
 * there can come back. The managers are static, which is why the constructor resets them and
 * Dispose undoes every setting that a test may have made.
 */
using System.Web;
using Realm.Engine.Resources;
using Realm.Game.Common.Diag;

namespace Realm.Game.Tests.Common.Util;

public sealed class DiagTests : IDisposable
{
    /// <summary>
    /// Serves as both folders of the platform. xUnit makes a new instance for each test, so no two
    /// tests share it.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("diag").FullName;

    public DiagTests()
    {
        GameData.Reset();
        Restart();
    }

    public void Dispose()
    {
        // The handler, the switch and the web hook are static and would otherwise reach into
        // whichever test runs next.
        Log.Written -= QVLog.CaptureLog;
        GameConfig.NoUploadError = false;
        WebRequest.Stand = null;
        // Comes before the deletion, so that the platform no longer works on the folder when it
        // goes.
        Platform.Start();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>The program was killed and starts again.</summary>
    void Restart()
    {
        Platform.Start(folders: new(folder, folder));
        QVLog.Init();
    }

    [Fact]
    public void Values_belong_to_a_character_or_to_the_world_and_outlive_the_program()
    {
        LocalVarManager.SetInt("seen", 5, isWorld: true);
        // The same name is kept twice: the world's value is 5, while the character has none and
        // gets the default of -1.
        Assert.Equal((5, -1), (LocalVarManager.GetInt("seen", isWorld: true), LocalVarManager.GetInt("seen", -1)));
        LocalVarManager.SetBool("guide", true);
        LocalVarManager.SetFloat("volume", 0.25f);
        LocalVarManager.SetString("list", "1,2\n\t[3]");
        // Set like the others before ResetData, yet it reads as false after the restart, whereas
        // "guide" survives.
        LocalVarManager.SetBool(LocalVarConst.NEWBIE_STEP_SEND + 10440, true);
        LocalVarManager.ResetData();

        // The file is cut off in its last line and has a line that somebody typed into it.
        string file = Path.Combine(folder, "preferences.txt");
        // Started without the folder, the platform lets go of it, and the file can be changed as
        // if from outside.
        Platform.Start();
        // One line has no equals sign; the other has no name before it and no line break at its
        // end. Neither may disturb the values around them.
        File.AppendAllText(file, "what is this\n=half a li");
        Restart();

        Assert.Equal((5, true, 0.25f, "1,2\n\t[3]"), (LocalVarManager.GetInt("seen", isWorld: true), LocalVarManager.GetBool("guide"), LocalVarManager.GetFloat("volume"), LocalVarManager.GetString("list")));
        Assert.False(LocalVarManager.GetBool(LocalVarConst.NEWBIE_STEP_SEND + 10440));
        // Another id is another character, for whom "guide" was never set.
        MeVo.instance.Id++;
        Assert.False(LocalVarManager.GetBool("guide"));
    }

    [Fact]
    public void The_first_default_holds_and_a_value_of_another_kind_reads_as_none()
    {
        // The first call leaves "A" as the value, so the default "B" of the second call no longer
        // counts.
        Assert.Equal(("A", "A"), (LocalVarManager.GetString("name", "A"), LocalVarManager.GetString("name", "B")));
        // "name" holds a string by now; read as a number or a flag, it gives the default of that
        // call.
        Assert.Equal((7, 0.5f, false), (LocalVarManager.GetInt("name", 7), LocalVarManager.GetFloat("name", 0.5f), LocalVarManager.GetBool("name")));
    }

    [Fact]
    public void Only_the_last_ten_errors_wait_also_through_the_end_of_the_program()
    {
        Log.Warning("a warning");
        for (int i = 1; i <= 11; i++)
            MyDebug.LogError("error " + i);
        // Eleven errors and this exception make twelve, so errors 1 and 2 drop out and error 3
        // comes first. Each of the 5000 characters takes nine when escaped (three bytes of UTF-8
        // as %XX), 45,000 in all, so the entry has to be cut to stay within 700.
        MyDebug.LogException(new InvalidOperationException(new string('错', 5000)));
        Restart();

        Assert.Equal(10, QVLog.Waiting.Count);
        Assert.Contains("\nerror 3 \n", QVLog.Waiting[0]);
        Assert.Contains("InvalidOperationException", QVLog.Waiting[^1]);
        Assert.All(QVLog.Waiting, entry => Assert.InRange(Uri.EscapeDataString(entry).Length, 1, 700));

        // With the switch on, a new error is not queued: the exception remains the last entry.
        GameConfig.NoUploadError = true;
        MyDebug.LogError("kept to ourselves");
        Assert.Contains("InvalidOperationException", QVLog.Waiting[^1]);
    }

    [Fact]
    public void Waiting_errors_are_sent_together_every_ten_seconds()
    {
        List<Uri> asked = [];
        // Answers each request with 200 and an empty body, and notes its address.
        WebRequest.Stand = call =>
        {
            asked.Add(new(call.Address));
            return new(200, []);
        };
        MyDebug.LogError("first");
        // Ten seconds have not passed yet, so this call sends nothing and the error goes on
        // waiting.
        QVLog.UploadLog();
        Assert.Single(QVLog.Waiting);
        Platform.Frame(10);
        // The ampersand would split the query if it were not escaped; the message would then end
        // at "second ".
        MyDebug.LogError("second & last");
        QVLog.UploadLog();
        Assert.Empty(QVLog.Waiting);

        var request = Assert.Single(asked);
        var query = HttpUtility.ParseQueryString(request.Query);
        Assert.Equal(("/client_error_msg", "set", "20000001"), (request.AbsolutePath, query["cmd"], query["role_id"]));
        Assert.Equal(["cmd", "server_id", "role_id", "platform", "os", "device", "msg"], query.AllKeys);
        Assert.Matches(@"(?s)^\nTime:.*first \n.*\nTime:.*second & last \n.*\n\n$", query["msg"]);

        // Only three seconds have passed since the last upload, so the third error has to wait.
        MyDebug.LogError("third");
        Platform.Frame(3);
        QVLog.UploadLog();
        Assert.Single(QVLog.Waiting);
    }
}
