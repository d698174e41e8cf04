using System.Collections;
using Realm.Engine.Packages;

namespace Realm.Game.Login;

/// <summary>Stands behind the channel's own login, with a button to start it once more. It is up before there are windows, so it is none.</summary>
public sealed class SDKLoginView : Singleton<SDKLoginView>
{
    public const string url = "UI/Login/SDKLoginView.assetbundle";

    [Child("btn_login")] UIButton login;
    [Child("bg")] UITexture background;

    Action<string>? clicked;

    public SceneObject? gameObject { get; private set; }

    /// <summary>The advertising number that a phone reports.</summary>
    public string idfa = "";

    public bool IsOpen() => gameObject is { Destroyed: false, ActiveInTree: true };

    public void SetClickDelegate(Action<string> callback) => clicked = callback;

    /// <summary>Reads its layout and opens it; a fault is logged and leaves it closed.</summary>
    public IEnumerator Load(string? picturePath)
    {
        var layout = Platform.Loads.Load(url, int.MaxValue);
        yield return layout;
        if (layout.Package == null)
        {
            MyDebug.LogError("获取本地加载文件View失败");
            yield break;
        }
        using var picture = picturePath == null ? null : WebRequest.GetPicture(picturePath);
        if (picture != null) yield return picture;
        if (picture?.Error != null) MyDebug.LogWarning("获取登陆背景图失败");
        openView(PackagedObject.Read(layout.Package, layout.Package.AssetNames[0]).Make(), picture?.Picture);
    }

    public void openView(SceneObject layout, PictureData? bg)
    {
        closeView();
        gameObject = layout.Clone(ViewTree.go);
        Binder.Bind(this, gameObject, nameof(SDKLoginView));
        if (bg != null) background.mainTexture = bg;
        login.onClick = OnClickLogin;
    }

    void OnClickLogin(SceneObject button) => clicked?.Invoke("");

    public void closeView()
    {
        if (gameObject.Alive()) gameObject.Destroy();
        gameObject = null;
    }
}
