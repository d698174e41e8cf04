/*
 * Restores and saves the last chosen server, and in debug builds the typed account, through
 * Platform.Preferences. It also runs the testers' path: enough taps in TempOnClick reveal an
 * input, OnCheckTestMode sends its text for checking, and a reply of "ok" leads to DoTestMode,
 * which flips ServerListInfo.IsTest and reloads the list. The update mode is a separate switch
 * with its own preference, and the last methods make up random names.
 */
using System.Collections;
using System.Globalization;

namespace Realm.Game.Login;

// What the login screen remembers, and its switches for testers.
public partial class LoginView
{
    const float _clickTotalTime = 5;
    const int _clickTotalNum = 6;

    bool _isClick;
    int _clickNum;
    /// <summary>
    /// The time of the first tap in a round, not of the latest one.
    /// </summary>
    float _currentTime;

    /// <summary>
    /// The SDK type is part of the key, so each type keeps its own setting; with no SDK the bare
    /// prefix is used.
    /// </summary>
    static string UpdateModeKey => "Is_Test_Update_Mode" + Main.MySDKManager?.SDKType;

    // ---- the last choice

    public void LoadSetting()
    {
        var kept = Platform.Preferences;
        // On a relogin 0 skips the restore below. Saved takes its Id from serverId, so this must
        // be set first.
        serverId = isRelogin ? 0 : kept.GetInt("UserServer");
        if (serverId != 0 && Saved() is { } server)
        {
            Info = server;
            SetCurrentServerInfo();
        }
        if (!AppStart.IsDebug()) return;
        accountInput.value = kept.GetString("UserName");
        MyDebug.Log("获取本地用户：" + accountInput.value);
    }

    /// <summary>Stands in until the list has come. Nothing when a value is missing or damaged.</summary>
    ServerInfo? Saved()
    {
        var kept = Platform.Preferences;
        string name = kept.GetString("UserServerName"), ip = kept.GetString("UserServerIP"), opens = kept.GetString("UserServerOpenTime");
        // The fallback of -1 tells a missing number from a stored 0, which is accepted.
        int showId = kept.GetInt("UserServerShowId", -1), port = kept.GetInt("UserServerPort", -1), state = kept.GetInt("UserServerState", -1);
        if (IsNull(name) || IsNull(ip) || IsNull(opens) || showId < 0 || port < 0 || state < 0) return null;
        // StateDesc is not among the checked values, so an empty description does not discard the
        // server.
        return new() { Id = serverId, ShowId = showId, Name = name, IP = ip, Port = port, State = state, StateDesc = kept.GetString("UserServerStateDesc"), OpenTime = opens };
    }

    public void SaveSetting()
    {
        // With no server chosen, the values saved earlier stay, and the account name is not saved
        // either.
        if (Info is not { } server) return;
        var kept = Platform.Preferences;
        // These keys must match the ones read in LoadSetting and Saved; a key renamed on one side
        // only makes the restore fail or lose that value.
        kept.Set("UserServer", server.Id);
        kept.Set("UserServerShowId", server.ShowId);
        kept.Set("UserServerName", server.Name);
        kept.Set("UserServerIP", server.IP);
        kept.Set("UserServerPort", server.Port);
        kept.Set("UserServerState", server.State);
        kept.Set("UserServerStateDesc", server.StateDesc);
        kept.Set("UserServerOpenTime", server.OpenTime);
        // An empty input does not overwrite the name kept before.
        if (!AppStart.IsDebug() || accountInput.value.Length == 0) return;
        kept.Set("UserName", accountInput.value);
        MyDebug.Log("存储本地用户：" + accountInput.value);
    }

    public static bool IsNull(string? value) => string.IsNullOrEmpty(value);

    // ---- test switches

    /// <summary>Some quick taps on the logo show the way to the test servers.</summary>
    public void TempOnClick(SceneObject? obj)
    {
        float now = (float)Platform.Clocks.Game;
        // A round runs from its first tap. After a tap at 10, a sixth tap at 15 still opens the
        // test input, while one at 15.5 starts a new round and counts as its first.
        if (!_isClick || now - _currentTime > _clickTotalTime) (_isClick, _clickNum, _currentTime) = (true, 0, now);
        if (++_clickNum < _clickTotalNum) return;
        (_isClick, _clickNum) = (false, 0);
        testInput.Owner.Active = true;
        btnTestMode.SetActive(true);
    }

    public void TempOnPress(SceneObject? obj, bool state) { }

    public void OnCheckTestMode(SceneObject? go)
    {
        string address = $"{GameConst.TEST_MODE_CHECK_URL}?key={Uri.EscapeDataString(testInput.value)}&accname={Uri.EscapeDataString(LoginMode.Instance.Suid)}";
        Opening.Start(LoginControl.Instance.RequestCommonAuth(address, OnTestModeChecked));
    }

    void OnTestModeChecked(string reply)
    {
        // The reply may come after the screen has gone, and then there are no widgets to change.
        if (gameObject == null) return;
        if (reply != "ok")
        {
            MessageManager.Show(Word("LoginView_2700") + UILabel.Literal(reply));
            return;
        }
        DoTestMode();
        testInput.Owner.Active = false;
        btnTestMode.SetActive(false);
    }

    public void DoTestMode()
    {
        // A toggle, so a second successful check leaves test mode again. It is flipped before the
        // list is fetched and the message chosen, as the message names the new state.
        ServerListInfo.IsTest = !ServerListInfo.IsTest;
        serverList?.GetServerInfo(true);
        string message = Word("LoginView_800") + LanguageManager.GetWord(ServerListInfo.IsTest ? "LoginView_900" : "LoginView_1000")
            + Word("LoginView_1100");
        // With a version file the message waits for the read in RequestVersionInfo; otherwise it
        // is shown at once.
        if (Platform.Folders.Packages.FindFile("app_version.txt") is { } file) Opening.Start(RequestVersionInfo(file, message));
        else MessageManager.ShowError(message);
        ShowModeInfo();
        ShowUpdateMode();
    }

    public IEnumerator RequestVersionInfo(string url, string msg)
    {
        using var request = WebRequest.Get(url);
        yield return request;
        // A failed read only drops the version; the message itself still appears.
        MessageManager.ShowError(request.Error == null ? $"{msg}（version：{request.Text}）" : msg);
    }

    /// <summary>Which updates the next start takes.</summary>
    public void ShowUpdateMode()
    {
        updateMode.Active = true;
        string channel = ApkUpdateManager.SubChannelId;
        updateModeLabel.text = string.Format(Word("LoginView_2400"),
            LanguageManager.GetWord(Platform.Preferences.GetInt(UpdateModeKey) == 1 ? "LoginView_2500" : "LoginView_2600"), channel == "" ? "" : $"({channel})");
    }

    public void ChgUpdate(SceneObject? go)
    {
        // 0 becomes 1 and anything else becomes 0. The label is redrawn from the stored value, so
        // storing comes first.
        Platform.Preferences.Set(UpdateModeKey, Platform.Preferences.GetInt(UpdateModeKey) == 0 ? 1 : 0);
        ShowUpdateMode();
    }

    // ---- names for visitors

    public void OnVisitorModeClick(SceneObject? go)
    {
        // A capital letter and a number without padding, such as K507. It is put into the input
        // before ConnectServer runs.
        accountInput.value = (char)('A' + Platform.Random.Next(26)) + Platform.Random.Next(99999).ToString(CultureInfo.InvariantCulture);
        ConnectServer();
    }

    /// <summary>
    /// Ten separate draws are joined as text, so leading zeros stay, as in 0381726405.
    /// </summary>
    public string IOSCheckRandomName() => string.Concat(Enumerable.Range(0, 10).Select(_ => Platform.Random.Next(9)));
}
