namespace Realm.Game.Ui;

/// <summary>
/// What a help button shows: <c>RulesView.instance.ShowWindow(panelID)</c> takes the text from the function's row. It is on no list
/// of windows and lies over all of them; its object is made once and only hidden.
/// </summary>
public class RulesView
{
    public delegate void ClosedCallback();

    public const string url = "UI/Rules/RulesView.assetbundle";
    const int Depth = 60001;
    /// <summary>Brown, for the parchment that the text stands on.</summary>
    const string Ink = "[402D27]", NoRules = "0";

    public static readonly RulesView instance = new();

    [Child("")]               UIPanel panel;
    [Child("btn_close")]      Button btnClose;
    [Child("title_bg/title")] UILabel labTitle;
    [Child("tip")]            UIScrollView tipScrollview;
    [Child("tip")]            UIPanel scrollPanel;
    [Child("tip/tip")]        UILabel labTips;

    SceneObject? layout;
    /// <summary>Where the text stood before anybody scrolled it.</summary>
    Vector2 Initpos;
    Vector3 InitScrollPos;
    /// <summary>It was opened and not closed since, also while its layout is loading.</summary>
    bool wanted;

    public SceneObject? gameObject { get => field.Alive() ? field : null; private set; }
    public int PanelId { get; set; }
    public string? Title { get; set; }
    public string? Text { get; set; }
    public ClosedCallback? ViewClosedCallback { get; set; }
    public bool visible { get => gameObject is { Active: true }; set => gameObject?.Active = value; }

    public void ShowWindow(int panel, ClosedCallback? callback = null) => ShowWindow(null, panel, callback);

    public void ShowWindow(string? title, int panel, ClosedCallback? callback = null)
    {
        PanelId = panel;
        ShowWindow(title, "", callback);
    }

    public void ShowWindow(string? title, string content, ClosedCallback? callback = null)
    {
        (Title, Text, ViewClosedCallback) = (title, content, callback);
        OpenView();
    }

    public virtual void OpenView()
    {
        wanted = true;
        if (gameObject == null) LoadView();
        else
        {
            visible = true;
            (scrollPanel.clipOffset, tipScrollview.Owner.Position) = (Initpos, InitScrollPos);
            UpdateText();
        }
    }

    public virtual void LoadView()
    {
        if (layout.Alive()) CreateView();
        else AssetManager.Instance.LoadAsset<SceneObject>(url, LoadViewCallBack);
    }

    public virtual void LoadViewCallBack(SceneObject? layout)
    {
        this.layout = layout;
        if (wanted && gameObject == null) CreateView();
    }

    public virtual void CreateView()
    {
        if (layout?.Clone(ViewTree.go) is not { } window) return;
        gameObject = window;
        window.SetLayer(Layers.TopUI);
        window.Active = true;
        Init();
    }

    public virtual void Init()
    {
        Binder.Bind(this, gameObject!);
        panel.depth = Depth;
        scrollPanel.depth = Depth + 1;
        (Initpos, InitScrollPos) = (scrollPanel.clipOffset, tipScrollview.Owner.Position);
        btnClose.onClick = OnClickClose;
        gameObject!.ClosesOnEscape(CloseView);
        UpdateText();
    }

    void UpdateText()
    {
        bool own = !string.IsNullOrEmpty(Text);
        string text = own ? Text! : BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(PanelId)?.rules ?? "";
        labTips.text = text.Length == 0 || !own && text == NoRules ? "" : Ink + text.Replace(@"\n", "\n");
        labTitle.text = own || !string.IsNullOrEmpty(Title) ? Title ?? "" : Word("RulesView_100");
        tipScrollview.ResetPosition();
    }

    void OnClickClose(SceneObject go) => CloseView();

    public virtual void CloseView()
    {
        (Title, Text, wanted, visible) = (null, null, false, false);
        var closed = ViewClosedCallback;
        ViewClosedCallback = null;
        closed?.Invoke();
    }

    /// <summary>At logout: whoever waited for it to close is gone.</summary>
    public void Clear()
    {
        ViewClosedCallback = null;
        CloseView();
    }
}
