/*
 * Takes typed orders once the access code has been given. SendOnClick compares the input with the
 * code first; after that, ChatMode.CheckGm tries an order and ChatControl.SenGM gets it if CheckGm
 * returns false. The static havePwd carries the unlocked state from one opening to the next, and
 * ShowLock fits the texts and the hidden input to it.
 */
namespace Realm.Game.Modules.Chat;

/// <summary>The console of orders for testers. It asks for its access code once in a run.</summary>
public sealed class GMView : BaseView<GMView>
{
    /// <summary>The variable of the environment that names another access code.</summary>
    public const string CodeSetting = "REALM_CONSOLE_CODE";

    const string UsualCode = "quartzfen", LastOrderKey = "LAST_GM";
    /// <summary>The last of the clicks that opened it must not close it again.</summary>
    const double LeastSecondsOpen = 1;

    [OutlivesLogout]
    public static bool havePwd;

    public override string url => "UI/GMView/GMView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;

    [Child("input")]          UILabel ipt;
    [Child("inp_msg")]        UIInput send;
    [Child("inp_msg/prompt")] UILabel prompt;
    [Child("btn_send")]       Button btn_send;

    double openTime;

    /// <summary>
    /// The help text holds its line breaks as a backslash and an n, which become real ones here.
    /// </summary>
    public string str = Word("GMView.Help").Replace(@"\n", "\n");

    /// <summary>
    /// An unset variable and an empty one both lead to the usual code.
    /// </summary>
    static string AccessCode => Environment.GetEnvironmentVariable(CodeSetting) is { Length: > 0 } code ? code : UsualCode;

    public override void Init()
    {
        btn_send.onClick = SendOnClick;
        send.onSubmit = _ => OnReturn();
        // That key opens and closes the console.
        send.filter = static letter => letter != '`';
    }

    public override void HandleAfterOpenView()
    {
        AddGm();
        openTime = Platform.Clocks.Real;
        ShowLock();
        send.isSelected = true;
    }

    /// <summary>For scripts.</summary>
    public void AddGm() { }

    void ShowLock()
    {
        ipt.text = havePwd ? str : Word("GMView.Locked");
        prompt.text = Word(havePwd ? "GMView.Order" : "GMView.Code");
        send.password = !havePwd;
    }

    public void ShowMsg(string text)
    {
        // Callers may set the text while the input does not exist; it is then dropped.
        if (send.Alive()) send.value = text;
    }

    public void SetLastSendMsg() => ShowMsg(Platform.Preferences.GetString(LastOrderKey));

    public override void OnReturn()
    {
        // The submit of the input leads here too, so this one condition guards both ways.
        if (ChatBar.ReturnWentDown) btn_send.PressByKey();
    }

    public void SendOnClick(object? sender)
    {
        string order = send.value.Trim();
        send.isSelected = true;
        // Leading # signs are ignored. This test comes before the order branch, so the code itself
        // is neither stored as the last order nor passed on, even when already unlocked.
        if (order.TrimStart('#') == AccessCode)
        {
            (havePwd, send.value) = (true, "");
            ShowLock();
        }
        else if (havePwd && order != "")
        {
            bool done = ChatMode.Instance.CheckGm(order);
            Platform.Preferences.Set(LastOrderKey, order);
            if (!done) ChatControl.Instance.SenGM(order);
        }
    }

    public override void CloseView()
    {
        // A close 0.4 seconds after opening is ignored. A window that is not initialised has no
        // opening time to respect and passes straight on.
        if (!isInited || Platform.Clocks.Real - openTime >= LeastSecondsOpen) base.CloseView();
    }
}
