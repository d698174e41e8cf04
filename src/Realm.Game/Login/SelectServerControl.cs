/*
 * Fetches the account's roles and stores them in SelectServerMode, which then tells its listeners.
 * RequestLoginedServerList starts the request and OnServerList handles the reply, so callers get
 * their answer through that notice and not as a return value.
 */
using System.Text.Json;

namespace Realm.Game.Login;

/// <summary>Asks on which servers the account has roles.</summary>
[MadeAtFirstUse]
public class SelectServerControl : BaseControl<SelectServerControl>
{
    public void RequestLoginedServerList()
    {
        string address = LoginMode.Instance.LoginedServerListUrl;
        if (SelectServerMode.Instance.GetLoginServerInfo || address == "")
        {
            // Roles that are known already, or a missing address, send no request, but listeners
            // still get the notice that they wait for.
            SelectServerMode.Instance.DoUpdateLoginServerList();
            return;
        }
        WaitingView.Instance.OpenView(true, null);
        CoroutineManager.StartCoroutine(LoginControl.Instance.RequestCommonAuth(address, OnServerList));
    }

    void OnServerList(string reply)
    {
        WaitingView.Instance.CloseView();
        if (reply == "")
        {
            MessageManager.Show(Word("SelectServerView_400"));
            SelectServerMode.Instance.DoUpdateLoginServerList();
            return;
        }
        try
        {
            using var json = JsonDocument.Parse(reply);
            if (json.RootElement is not { ValueKind: JsonValueKind.Object } answer) return;
            bool good = answer.TryGetProperty("result", out var result) && result.TryGetInt32(out int code) && code == 0;
            // Null leaves GetLoginServerInfo false, so a failed answer is asked for again next
            // time.
            SelectServerMode.Instance.SetLoginServers(good && answer.TryGetProperty("data", out var data) ? data.Deserialize<List<SelectServerMode.ServerRoleInfo>>() : null);
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException)
        {
            MyDebug.LogWarning("the account's servers: " + fault.Message);
        }
    }
}
