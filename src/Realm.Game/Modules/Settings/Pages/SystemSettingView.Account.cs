/*
 * Reads, shows and sends the push switches as a string of digits, and checks a change of password
 * before handing it on. SetPushToggles asks the server while no setting is known; the reply goes
 * through OnPushSetting, which stores a setting and calls SetPushToggles again to paint the
 * toggles. When the page closes, CheckCommitPush builds the digits anew and sends them if they
 * differ from the stored ones.
 */
using System.Text.Json;

namespace Realm.Game.Modules.Settings.Pages;

// Two panels that stay hidden until the script of an edition shows them: push notices, and a change of the password.
public sealed partial class SystemSettingView
{
    const string LastPushSetting = "LastPushSetting", AllOn = "11111111", SwitchName = "ckb";
    const float PushTimeout = 20;

    [Child("push")]                     SceneObject objPush;
    [Child("password")]                 SceneObject passwordObj;
    [Child("password/inp_oldpsw")]      UIInput inpOldPsw;
    [Child("password/inp_psw")]         UIInput inpNewPsw;
    [Child("password/inp_psw_confirm")] UIInput inpNewPsw1;
    [Child("password/btn_change")]      Button btnConfirmChgPsw;
    [Child("password/bg/btn_close")]    Button btnClosePassword;

    /// <summary>A digit for each switch, as last read or sent; empty before.</summary>
    string pushSetting = "";
    List<UIToggle> pushSets = [];

    void InitAccountPanels()
    {
        passwordObj.Active = objPush.Active = false;
        (btnConfirmChgPsw.onClick, btnClosePassword.onClick) = (ConfirmChgPswOnClick, _ => passwordObj.Active = false);
        // The order of the children becomes the order of the digits that are sent, while painting
        // goes by the number in the name. So ckb1, ckb2 and so on must stand in that order, and
        // what is left without the prefix must be a number.
        pushSets = [.. objPush.Children.Where(child => child.Name.Contains(SwitchName)).Select(child => child.Get<UIToggle>()!)];
        pushSetting = "";
    }

    public string GetPushDeviceId() => AppStart.IsDebug() ? "" : Platform.Machine.Id;

    public void SetPushToggles()
    {
        // Empty means not asked yet. OnPushSetting puts AllOn in place of an empty answer, so its
        // call back into this method paints instead of asking again.
        if (pushSetting == "")
        {
            WaitingView.Instance.OpenView(true, null);
            Post(GameConst.GET_PUSH_SETTING_URL, ["imei"], [GetPushDeviceId()], OnPushSetting);
            return;
        }
        foreach (var toggle in pushSets)
        {
            int number = int.Parse(toggle.Owner.Name.Replace(SwitchName, ""));
            // Numbers start at 1: with 11011111, ckb3 reads the digit at index 2 and goes off. A
            // switch beyond the end of the string is off too.
            toggle.value = pushSetting.Length >= number && pushSetting[number - 1] == '1';
        }
    }

    void OnPushSetting(string reply)
    {
        WaitingView.Instance.CloseView();
        // The reply comes later, when the page may be gone; the waiting window is closed before
        // this check so that it goes away in either case.
        if (gameObject == null) return;
        string told = SettingIn(reply) ?? Platform.Preferences.GetString(LastPushSetting, AllOn);
        pushSetting = told == "" ? AllOn : told;
        SetPushToggles();
    }

    static string? SettingIn(string reply)
    {
        try
        {
            using var json = JsonDocument.Parse(reply);
            // TryGetProperty throws on anything but an object, and the catch below would not take
            // that exception, so the kind is tested first. ToString accepts the code as number or
            // as text: {"code":1,"msg":"11011111"} gives 11011111.
            return json.RootElement is { ValueKind: JsonValueKind.Object } answer && answer.TryGetProperty("code", out var code)
                && code.ToString() == "1" && answer.TryGetProperty("msg", out var digits) ? digits.ToString() : null;
        }
        catch (JsonException)
        {
            // A failed request answers with nothing.
            return null;
        }
    }

    public void CheckCommitPush()
    {
        if (GetPushDeviceId() == "" || !objPush.Active) return;
        string chosen = string.Concat(pushSets.Select(toggle => toggle.value ? '1' : '0'));
        if (chosen == pushSetting) return;
        Log.Warning($"CheckCommitPush:{pushSetting},{chosen}");
        Post(GameConst.SET_PUSH_SETTING_URL, ["setting", "imei", "channel"], [chosen, GetPushDeviceId(), Main.MySDKManager?.SDKType ?? ""]);
        // Kept without waiting for an answer; this copy is what OnPushSetting falls back on when a
        // later request fails.
        Platform.Preferences.Set(LastPushSetting, pushSetting = chosen);
    }

    static void Post(string url, List<string> keys, List<string> values, RequestCommonAuthCallback? onReply = null) =>
        Main.Session.Start(LoginControl.Instance.HttpRequestPost(url, keys, values, onReply, PushTimeout));

    public void ConfirmChgPswOnClick(SceneObject go)
    {
        if (inpOldPsw.value == "") MessageManager.Show(Word("SystemSettingView.NoOldPassword"));
        else if (inpNewPsw.value == "" || inpNewPsw1.value == "") MessageManager.Show(Word("SystemSettingView.NoNewPassword"));
        else if (inpNewPsw.value != inpNewPsw1.value) MessageManager.Show(Word("SystemSettingView.PasswordsDiffer"));
        else EngAndroidSDKManager.GetInstance()?.CallChgPswApi(inpOldPsw.value, inpNewPsw.value);
    }
}
