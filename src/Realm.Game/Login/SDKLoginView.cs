using System.Collections;

namespace Realm.Game.Login;

/// <summary>Stands behind the channel's own login: a picture, and the buttons of the channel or the page of a publisher.</summary>
public sealed class SDKLoginView : LoginScreen<SDKLoginView>
{
    public const string url = "UI/Login/SDKLoginView.assetbundle";
    const string GameId = "463";

    [Child("bg/bg")]    UITexture texBg;
    [Child("logo")]     UITexture logo;
    [Child("btn_qq")]   Button btn_qq;
    [Child("btn_wx")]   Button btn_wx;
    [Child("btn_login")] Button btn_login;
    [Child("btn_quit")] Button btn_quit;
    [Child("webview")]  SceneObject webNode;

    PictureData? _bgTexture, logoPicture;

    /// <summary>The advertising number that a phone reports.</summary>
    public string idfa = "";

    /// <summary>Shared with the publisher's service, which signs with it who has logged in on its page. A setting of the deployment.</summary>
    public static string app_secret = "0f1e2d3c4b5a69788796a5b4c3d2e1f0";

    /// <summary>The picture of an install that names none.</summary>
    public static string SDKLoginBg => AppStart.clientUpdate.login_bg is { Length: > 0 } name
        ? $"EffectResource/VIREQ/UI/30015/{name}0.assetbundle" : "EffectResource/VIREQ/UI/30015/300150.assetbundle";

    /// <summary>Reads picture and layout, and opens.</summary>
    public IEnumerator Load(string? picturePath)
    {
        var name = Platform.Loads.Load(UrlUtils.GetLogoUrl(), int.MaxValue);
        PictureData? picture = null;
        if (picturePath != null)
        {
            using var file = WebRequest.GetPicture(picturePath);
            yield return file;
            picture = file.Picture;
        }
        else
        {
            var package = Platform.Loads.Load(SDKLoginBg, int.MaxValue);
            yield return package;
            picture = package.Package?.Load<PictureData>();
        }
        // The buttons are worth more than the picture.
        if (picture == null) MyDebug.LogWarning("获取登陆背景图失败");
        yield return name;
        logoPicture = name.Package?.Load<PictureData>();
        yield return LoadLayout(url, view => openView(view, picture));
    }

    public void openView(SceneObject view, PictureData? bgTexture)
    {
        var screen = Build(view, depth: 1);
        _bgTexture = bgTexture;
        ShowBg();
        (logo.mainTexture, logo.Owner.Active) = (logoPicture, logoPicture != null);
        btn_qq.onClick = _ => clickDelegate?.Invoke("qq");
        btn_wx.onClick = _ => clickDelegate?.Invoke("wx");
        btn_login.onClick = _ => clickDelegate?.Invoke("other");
        btn_quit.onClick = _ => Platform.Window.CloseAsked = true;
        bool chooses = GameConst.IsYingYongBao(), onPage = GameConst.IsVerso_iOS();
        btn_qq.Owner.Active = btn_wx.Owner.Active = chooses;
        btn_login.Owner.Active = btn_quit.Owner.Active = !chooses && !onPage && !GameConst.IsZentraTw();
        webNode.Active = false;
        screen.Active = true;
        AppStart.Setlog("a4", 1, "", GameConst.LOAD_STEP_URL, true);
        if (onPage) ShowWebView(screen);
    }

    public override void closeView()
    {
        base.closeView();
        _bgTexture = null;
    }

    /// <summary>Another screen in front of this one asks for the same, and needs the room.</summary>
    public void HideButtons()
    {
        if (IsOpen()) btn_login.Owner.Active = btn_quit.Owner.Active = logo.Owner.Active = false;
    }

    void ShowBg()
    {
        texBg.mainTexture = _bgTexture;
        if (_bgTexture == null) return;
        texBg.MakePixelPerfect();
        var cover = texBg.Owner.GetOrAdd<CoverScreen>();
        (cover.width, cover.height) = (_bgTexture.Width, _bgTexture.Height);
        cover.Fit();
    }

    // ---- signing in on the publisher's page

    /// <summary>What the page says of who has signed in.</summary>
    sealed record UniMessage(string user_id, string time, string random_str, string inner_extra);

    void ShowWebView(SceneObject root)
    {
        bool again = AppNet.main.GetIsLogin();
        string sign = GameUtils.GetMD5FromString($"game_id={GameId}&idfa={idfa}{(again ? "&logOut=1" : "")}{app_secret}");
        var page = webNode.GetOrAdd<WebPage>();
        page.OnReceivedMessage = OnReceivedMessage;
        page.Load($"{GameConst.WEB_LOGIN_URL}?idfa={Uri.EscapeDataString(idfa)}&game_id={GameId}{(again ? "&logOut=1" : "")}&sign={sign}");
    }

    /// <param name="path">Percent-encoded JSON.</param>
    void OnReceivedMessage(WebPage page, string path)
    {
        if (LooseJson.ReadObject(Uri.UnescapeDataString(path)) is not { } json) return;
        var message = new UniMessage(json.Text("user_id"), json.Text("time"), json.Text("random_str"), json.Text("inner_extra"));
        if (GameUtils.GetMD5FromString(message.user_id + message.time + app_secret) != message.random_str) return;
        Main.MySDKManager?.extFunc("SendUserId", message.user_id);
        (LoginMode.Instance.inner_extra, LoginMode.Instance.user_id) = (message.inner_extra, message.user_id);
        clickDelegate?.Invoke("other");
    }
}
