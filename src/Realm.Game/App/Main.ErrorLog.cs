using System.Collections;

namespace Realm.Game.App;

public sealed partial class Main
{
    /// <summary>Sends one report to the error service. Its answer does not matter.</summary>
    public static void DoCommitErrorLog(string msg) => Platform.Tasks.Start(Send($"{GameConst.UPLOAD_ERROR_URL}?cmd=set{msg}"));

    static IEnumerator Send(string address)
    {
        using var request = WebRequest.Get(address, timeOut: 10);
        yield return new WaitUntil(() => request.Done);
        // A warning: an error would be captured and sent again.
        if (request.Error != null)
            Log.Warning($"The error report was not sent: {request.Error}");
    }
}
