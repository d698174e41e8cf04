/*
 * Passes requests of the game to the native side through the bridge, and takes what comes back as
 * plain strings, which are split here and handed on to the view, manager or preference that uses
 * them. Nothing here ties such a string to an earlier request, so each handler works from its text
 * alone. The push values are static and ClearData leaves them as they are, so they outlast a
 * change of account.
 */
using System.Globalization;

namespace Realm.Game.App;

// What the system around the game is asked, and what it tells: each call by name, with one text.
public sealed partial class Main
{
    public static string PushUserId = "none", PushChannelId = "none";
    public static bool CustomPushOpen;

    const int AvatarImage = 14;             // event of the roles: an avatar has another picture

    public void CallJniMethod(string myClass, string method, params object[] args) => Bridge.Call(myClass, method, args);

    public void Recognizer() => CallJniMethod(ActivityClass, "StartSound");
    public void StopRecognizer(string url) => CallJniMethod(ActivityClass, "StopSound", url);

    public void SetAudioVolume(int max)
    {
        // A failure of the bridge ends here with a log entry, so the caller goes on without the
        // new volume.
        try { CallJniMethod(ActivityClass, "SetAudioVolume", max); }
        catch (Exception error) { MyDebug.LogError("set audioVolume exception:" + error.Message); }
    }

    public void CopyToClickboard(string clickName) => CallJniMethod(ActivityClass, "CopyToClipboard", clickName);

    /// <summary>Opens the invitation in the program of its network.</summary>
    public void GoQQInvite(string url)
    {
        MyDebug.Log("start QQInvite now...");
        CallJniMethod(ActivityClass, "startActivity", "android.intent.action.VIEW", url);
    }

    /// <summary>
    /// Goes to the bridge directly because CallJniMethod drops the result; null or another type
    /// becomes an empty list.
    /// </summary>
    public List<string> GetInstalledPackages() => Bridge.Call(ActivityClass, "getInstalledPackages") as List<string> ?? [];

    public void StartDownloadApk() => Platform.Tasks.Start(ApkUpdateManager.DownloadFromHttp());

    public void SetPushInfo(string value)
    {
        // "a|b|c" sets a and b and ignores the rest; with fewer than two parts both values stay as
        // they were.
        if (value.Split('|') is [var user, var channel, ..]) (PushUserId, PushChannelId) = (user, channel);
    }

    public void SetBattery(string value) => PingView.Instance.SetCurrentBattery(value);
    public void SetMemoryInfo(string value) { }
    public void SetVersion(string value) { }

    /// <summary>Takes "length-text" of something that was spoken.</summary>
    public void SetRecognizer(string temp)
    {
        string[] parts = temp.Split('-');
        // "12-abc" hands on the number 12 and the text "abc".
        ChatSpeakSender.Instance.USpeakOnSerializeAudio(int.Parse(parts[0], CultureInfo.InvariantCulture), parts[1]);
    }

    public void SetCustomPushOpen(string temp)
    {
        CustomPushOpen = true;
        MyDebug.Log("SetCustomPushOpen:" + temp);
    }

    public void onGetSound(string fileName) => SoundMgr.Instance.PlaySoundData(fileName);

    public void GetIdfaFromXCode(string msg)
    {
        SDKLoginView.Instance.idfa = msg;
        MyDebug.Log("SDKLoginView.Instance.idfa:" + msg);
    }

    public void ScreenAdaptation(string data)
    {
        MyDebug.Log("屏幕适配数据：" + data);
        GameUtils.InitScreenAdaptationData(data);
    }

    /// <summary>Takes "file#tag" of an avatar that has arrived; the file is named after its player.</summary>
    public void OnDownloadAvatarResult(string parm)
    {
        if (parm.Length == 0)
        {
            MyDebug.Log("下载头像失败");
            return;
        }
        MyDebug.Log("下载头像成功：" + parm);
        string[] parts = parm.Split('#');
        string key = parts[0].Split('.')[0];
        // From "x_123.png#abc" the key is first "x_123", then "123", and "abc" is stored under it.
        if (key.Contains('_')) key = key.Split('_')[1];
        Platform.Preferences.Set(key + LocalVarConst.AVATAR_ETAG, parts[1]);
        // Comes after the tag is stored, so whoever reacts to the event finds the new one.
        RoleMode.Instance.DataUpdateWithParam(AvatarImage, key);
    }
}
