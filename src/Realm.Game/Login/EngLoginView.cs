/*
 * Leads the player through three panels of one layout: login, register and a tip after a fast
 * login. The buttons check the input and call EngAndroidSDKManager, which talks to the service
 * and, after a fast login, returns through ShowBindTip. IsFastLogin and binds remember the way
 * taken, because the register panel serves both for a new account and for naming the device's
 * account. Load must bring the layout before the panels can be used, and openView then wires them.
 */
using System.Collections;

namespace Realm.Game.Login;

/// <summary>The overseas edition's first screen: an account with a name, one that knows only this device, or the social network's.</summary>
public sealed class EngLoginView : LoginScreen<EngLoginView>
{
    public const string url = "UI/Login/EngLoginView.assetbundle";

    [Child("login")]                        SceneObject loginObj;
    [Child("login/bg/btn_close")]           Button btnCloseLogin;
    [Child("login/inp_account")]            UIInput inpUserName;
    [Child("login/inp_psw")]                UIInput inpPassword;
    [Child("login/btn_login")]              Button btnLogin;
    [Child("login/btn_fastlogin")]          Button btnFastLogin;
    [Child("login/btn_facebookLogin")]      Button btnFbLogin;
    [Child("login/btn_register")]           Button btnToRegister;
    [Child("register")]                     SceneObject registerObj;
    [Child("register/bg/btn_close")]        Button btnCloseReg;
    [Child("register/bg/biaoti/title_bg/title")] UILabel regTitle;
    [Child("register/inp_username")]        UIInput inpRegUserName;
    [Child("register/inp_psw")]             UIInput inpRegNewPsw;
    [Child("register/inp_psw_confirm")]     UIInput inpRegNewPsw1;
    [Child("register/btn_register")]        Button btnRegister;
    [Child("tip")]                          SceneObject _tipObj;
    [Child("tip/tanchuang1/btn_one")]       Button btnTipOk;
    [Child("tip/tanchuang1/btn_two")]       Button btnTipCancel;

    /// <summary>The account knows only this device yet.</summary>
    public bool IsFastLogin;

    /// <summary>The register panel gives that account a name, in place of making one.</summary>
    bool binds;

    /// <summary>
    /// Looked up at each use. With another channel, or none, it throws at once, so nothing here
    /// runs on without the account service.
    /// </summary>
    static EngAndroidSDKManager Manager => EngAndroidSDKManager.GetInstance() ?? throw new InvalidOperationException("Only the overseas edition has these accounts");

    public IEnumerator Load() => LoadLayout(url, openView);

    public void openView(SceneObject view)
    {
        // The screen is reached through one shared Instance, so the mark of an earlier fast login
        // must go, or closing the register panel would sign in without asking.
        IsFastLogin = false;
        var screen = Build(view, depth: 10);
        _tipObj.Active = registerObj.Active = false;
        loginObj.Active = true;
        btnCloseLogin.onClick = _ => Platform.Window.CloseAsked = true;
        btnLogin.onClick = OnClickLogin;
        btnFastLogin.onClick = _ => Manager.CallFastLoginApi(Platform.Machine.Id);
        btnFbLogin.onClick = _ => Manager.FacebookLogin();
        btnToRegister.onClick = _ => ShowRegister(binds: false);
        btnRegister.onClick = OnClickRegister;
        btnCloseReg.onClick = OnClickCloseRegister;
        btnTipOk.onClick = _ => ShowRegister(binds: true);
        btnTipCancel.onClick = OnClickTipCancel;
        // The cross quits at once; a key that is pressed by habit asks first.
        loginObj.ClosesOnEscape(() => AppNet.main.ShowQuitView(""), btnLogin.PressByKey);
        registerObj.ClosesOnEscape(btnCloseReg.PressByKey, btnRegister.PressByKey);
        _tipObj.ClosesOnEscape(btnTipCancel.PressByKey, btnTipOk.PressByKey);
        SetLastLogin();
        SDKLoginView.Instance.HideButtons();
        // Shown last, when the panels, the handlers and the remembered account are in place, so
        // that the player never sees a half-prepared screen.
        screen.Active = true;
    }

    public void SetLastLogin()
    {
        Manager.GetLastAccount(out string name, out string password);
        // Both are needed: a name without its password would hide the fast login and still leave
        // the player to type.
        if (name.Length == 0 || password.Length == 0) return;
        (inpUserName.value, inpPassword.value) = (name, password);
        // Keeps the move below from happening twice. With the buttons at x = -100 and x = 100 the
        // remaining one goes to 0; a second run would push it on, halfway to the hidden one.
        if (!btnFastLogin.Owner.Active) return;
        btnFastLogin.Owner.Active = false;
        // Alone, the other button stands in the middle of their room.
        btnFbLogin.Owner.LocalPosition = (btnFbLogin.Owner.LocalPosition + btnFastLogin.Owner.LocalPosition) / 2;
    }

    // ---- signing in

    void OnClickLogin(SceneObject go)
    {
        if (inpUserName.value.Length == 0) Manager.ShowTip(Word("EngLoginView.NoName"));
        else if (inpPassword.value.Length == 0) Manager.ShowTip(Word("EngLoginView.NoPassword"));
        else Manager.CallLoginApi(inpUserName.value, inpPassword.value);
    }

    /// <summary>The fast login has worked: the player may give the account a name, or play.</summary>
    public void ShowBindTip()
    {
        // The answer comes later than the click, and the screen may have been closed by then.
        if (!IsOpen()) return;
        // The mark outlives the tip: if the player goes on to the register panel and closes it,
        // OnClickCloseRegister still knows that an account is ready.
        _tipObj.Active = IsFastLogin = true;
    }

    void OnClickTipCancel(SceneObject go)
    {
        _tipObj.Active = false;
        // The fast login has already set userid, so this enters the game with the nameless account
        // without asking the service again.
        Manager.CallLoginCallback();
    }

    // ---- a new account, or a name for the present one

    void ShowRegister(bool binds)
    {
        // Kept for OnClickRegister, which decides by it whether the same button binds a name or
        // makes an account.
        this.binds = binds;
        _tipObj.Active = loginObj.Active = false;
        registerObj.Active = true;
        regTitle.text = binds ? Word("EngLoginView.Bind") : Word("EngLoginView.Register");
        btnRegister.text = binds ? Word("EngLoginView.BindNow") : Word("EngLoginView.RegisterNow");
    }

    void OnClickRegister(SceneObject go)
    {
        // The password is taken from the confirmation field. It is sent only after the comparison
        // with the first field, so either would do.
        string name = inpRegUserName.value, password = inpRegNewPsw1.value;
        if (name.Length == 0) Manager.ShowTip(Word("EngLoginView.NoNewName"));
        else if (inpRegNewPsw.value.Length == 0 || password.Length == 0) Manager.ShowTip(Word("EngLoginView.NoNewPassword"));
        else if (inpRegNewPsw.value != password) Manager.ShowTip(Word("EngLoginView.PasswordsDiffer"));
        else if (binds) Manager.CallBindUserApi(name, password);
        else Manager.CallRegisterApi(name, password);
    }

    void OnClickCloseRegister(SceneObject go)
    {
        loginObj.Active = true;
        registerObj.Active = false;
        // Closing the panel after a fast login means playing without a name. Without a fast login
        // the player is simply back at the login panel.
        if (IsFastLogin) Manager.CallLoginCallback();
    }
}
