using System.Globalization;

namespace Realm.Game.Login.Channel;

/// <summary>The program that the phone has started, and what it knows of the phone.</summary>
public sealed class GameActivity : PhoneClass
{
    const string ThisGame = "com.realm.game";
    readonly long created = Platform.Clocks.Device().ToUnixTimeMilliseconds();

    public void getSDKType() => Bridge.Answer(Bridge.Driver, nameof(AppStart.SetSDKType), SDKType.GetValue() ?? SDKType.Default);
    public string getOncreateTime() => created.ToString(CultureInfo.InvariantCulture);
    public string getOperators() => "";

    // A desktop counts no memory for the game, is pushed nothing and has no battery to speak of: it says nothing.
    public void getSystemMemory() { }
    public void getApkVersionAndName() { }
    public void getPushInfo() { }
    public void RegisterBattery() { }

    // The game records by itself.
    public void StartSound() { }
    public void StopSound(string url) { }
    public void SetAudioVolume(int max) { }

    public void CopyToClipboard(string text) => Platform.Devices.Clipboard = text;

    /// <summary>Only the game itself is installed here.</summary>
    public List<string> getInstalledPackages() => [ThisGame];

    /// <summary>Hands a file to the program that opens files of its type.</summary>
    public void startActivity(string action, string address, string type) => SimulatedInstaller.Install(address);

    /// <summary>Another program would open the address; there is none.</summary>
    public void startActivity(string action, string address) => TipView.Say(Word("Channel.NoProgram"));
}

/// <summary>Small signs that the phone shows over the game.</summary>
public sealed class PhoneUtils : PhoneClass
{
    public void startProgress(string text) => ProgressView.Instance.OpenView(text);
    public void dimssProgress() => ProgressView.Instance.CloseView();
    public void showTip(string text) => TipView.Say(text);
}
