using System.Globalization;
using Realm.Engine.Devices;

namespace Realm.Game.Resources.Update;

/// <summary>
/// The screen while the game starts and updates itself: one line of text, a bar, and a question when there is one. It stands before
/// there are windows, so it is none.
/// </summary>
public sealed class UpdateView
{
    public const string url = "UI/Loading/LoadingView.assetbundle";
    public const int BgCount = 5;
    const float WideMargin = 0.02f;

    static UpdateView? instance;

    [Child("ordinaryLoad/silder")] UISlider slider;
    [Child("ordinaryLoad/txtinxianshi/loadinglabel")] UILabel labelLoading;
    [Child("ordinaryLoad/txtinxianshi/percent")] UILabel percentLabel;
    [Child("ordinaryLoad/VersionInfo")] UILabel _versionInfo;
    [Child("ordinaryLoad/bg/bg")] UITexture texBg;
    [Child("ordinaryLoad/button")] UIButton button;
    [Child("ordinaryLoad/button/lab_tips")] UILabel labNew;
    [Child("ordinaryLoad/txtinxianshi")] SceneObject status;
    [Child("ordinaryLoad/quote")] SceneObject quote;
    [Child("tip")] SceneObject _tipObj;
    [Child("tip/tanchuang1/tip")] UILabel labTip;
    [Child("tip/tanchuang1/btn_one")] UIButton btnOne;
    [Child("tip/tanchuang1/btn_two")] UIButton btnTwo;

    SceneObject? obj;
    Action? oneCallBack, twoCallBack;
    WebRequest? curWWW;
    int curBytes;
    long dowlodSize, totalSize;
    string _info = "";

    public static UpdateView Instance => instance ??= new();

    /// <summary>Whether the screen stands; most calls then do nothing, so that whoever reports need not ask.</summary>
    public bool IsOpen => obj.Alive();
    public SceneObject? gameObject => obj;

    public void openView(SceneObject view)
    {
        obj = view.Clone();
        obj.Active = false;
        Binder.Bind(this, obj, nameof(UpdateView));
        slider.value = 0;
        _tipObj.Active = false;
        percentLabel.Owner.Active = false;
        labNew.text = Word("UpdateView.NewContent");
        button.Owner.Active = false;
        button.onClick = AppStart.clientUpdate.OnButtonClick;
        labelLoading.text = Word("UpdateView.CheckUpdateInfo");
        setLasetVersion("");
        btnOne.onClick = ButtonOneClick;
        btnTwo.onClick = ButtonTwoClick;
        obj.Active = true;
    }

    public void closeView()
    {
        if (obj.Alive()) obj.Destroy();
        instance = null;
    }

    public void ShowBg(PictureData? texture)
    {
        if (texture == null || !IsOpen) return;
        texBg.mainTexture = texture;
        AdaptGameObject(texBg.Owner);
    }

    /// <summary>Makes a background cover a screen that is wider than it was painted for.</summary>
    public static void AdaptGameObject(SceneObject go)
    {
        float wide = (float)Platform.Window.Width / Math.Max(1, Platform.Window.Height);
        float factor = wide / (1440 / UIRoot.Height);
        if (go.GetBelow<UITexture>(includeInactive: true) is { width: > 0, height: > 0 } texture)
            factor = wide / ((float)texture.width / texture.height);
        if (factor > 1) go.LocalScale = new(factor + WideMargin);
    }

    // ---- progress

    public void SetInfo(string info)
    {
        if (IsOpen) labelLoading.text = info;
    }

    public void SetDataInfo(string info, float percent)
    {
        ShowProgress(percent);
        SetInfo(info);
    }

    public void ShowProgress(float percent)
    {
        if (!IsOpen) return;
        slider.value = percent;
        status.Active = slider.Owner.Active = true;
    }

    public void setSize(long bytes)
    {
        _info = Word("UpdateView.DataSize") + getBytesDes(bytes);
        (totalSize, dowlodSize, curBytes, curWWW) = (bytes, 0, 0, null);
        SetDataInfo($"{_info}{Word("UpdateView.DownloadSize")}0.00%", 0);
    }

    /// <summary>A file begins, or with nothing has ended.</summary>
    public void SetDownLoading(WebRequest? www, int bytes)
    {
        dowlodSize += curBytes;
        (curWWW, curBytes) = (www, bytes);
        UpdateDownLoadSize();
    }

    public void UpdateDownLoadSize()
    {
        if (!IsOpen || curWWW == null || totalSize <= 0) return;
        double percent = Math.Truncate((dowlodSize + Math.Truncate(curWWW.Progress * (double)curBytes)) / totalSize * 10000) / 100;
        slider.value = (float)(percent / 100);
        labelLoading.text = string.Create(CultureInfo.InvariantCulture, $"{_info}{Word("UpdateView.DownloadSize")}{percent}%");
    }

    public static string getBytesDes(long bytes) => bytes < 1024 ? $"{bytes}B" : bytes < 1024 * 1024 ? $"{bytes / 1024}KB"
        : string.Create(CultureInfo.InvariantCulture, $"{Math.Truncate(bytes / 1024.0 / 1024 * 100) / 100}MB");

    public void setCurrentVersion(string version)
    {
        MyDebug.Log("currentVersion:" + version);
        setLasetVersion(version);
    }

    public void setLasetVersion(string version)
    {
        _versionInfo.text = version;
        _versionInfo.Owner.Active = false;
    }

    /// <summary>The game's own loading begins: only the picture stays.</summary>
    public void HideUIElement()
    {
        if (IsOpen) slider.Owner.Active = status.Active = quote.Active = _versionInfo.Owner.Active = false;
    }

    /// <summary>Fonts and atlases of the start are those of the game; there is nothing to let go.</summary>
    public static void ClearOldFont() { }

    // ---- the question

    public void ShowTip(string message, string one, string two, Action? onOne, Action? onTwo)
    {
        labTip.text = message;
        btnOne.text = one;
        btnTwo.text = two;
        btnTwo.Owner.Active = two.Length > 0;
        // A single button stands in the middle.
        btnOne.Owner.LocalPosition = btnOne.Owner.LocalPosition with { X = two.Length > 0 ? -btnTwo.Owner.LocalPosition.X : 0 };
        (oneCallBack, twoCallBack) = (onOne, onTwo);
        _tipObj.Active = true;
    }

    public void CloseTip()
    {
        if (IsOpen) _tipObj.Active = false;
    }

    void ButtonOneClick(SceneObject go) => Answer(oneCallBack);
    void ButtonTwoClick(SceneObject go) => Answer(twoCallBack);

    /// <summary>Before there are windows, only the question has a use for keys: Return is its main button, Escape the way out.</summary>
    public void AnswerByKey()
    {
        if (!IsOpen || !_tipObj.Active) return;
        if (Platform.Input.WentDown(Key.Enter) || Platform.Input.WentDown(Key.PadEnter)) Answer(oneCallBack);
        else if (Platform.Input.WasPressed(Key.Escape)) Answer(btnTwo.Owner.Active ? twoCallBack : oneCallBack);
    }

    void Answer(Action? callback)
    {
        CloseTip();
        oneCallBack = twoCallBack = null;
        callback?.Invoke();
    }

    public void SetNewApkVersion()
    {
        string text = Word("UpdateView.NewApkVersion");
        SetInfo(text);
        ShowTip(text, Word("ConfirmView.Ok"), Word("ConfirmView.Cancel"), () => button.onClick?.Invoke(button.Owner), null);
    }

    public static void SetLayer(SceneObject go, int layer) => go.SetLayer(layer);
}
