namespace Realm.Game.Resources;

/// <summary>The loading screen. Who loads moves its target; the bar creeps there.</summary>
[OutlivesLogout]
public class StartLoadingView : BaseView<StartLoadingView>
{
    const uint LoginMap = 99999;
    const string LoadEffect = "30040";
    const double StepSeconds = 1.0 / Clocks.FramesPerSecond - 0.001;

    public override string url => "UI/Loading/LoadingView.assetbundle";
    public override Priority Priority => Priority.fastUI;
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override bool MustStay => true;
    public override bool IsFullUI => true;
    public override bool IsCloseCantrol => false;
    public override bool waiting => false;

    [Child("ordinaryLoad")] SceneObject ordinaryLoad;
    [Child("ordinaryLoad/silder")] UISlider silder;
    [Child("ordinaryLoad/silder/icon")] SceneObject? icon;
    [Child("ordinaryLoad/txtinxianshi/loadinglabel")] UILabel loadinglabel;
    [Child("ordinaryLoad/quote")] SceneObject? quote;
    [Child("ordinaryLoad/VersionInfo")] UILabel VersionInfo;
    [Child("ordinaryLoad/bg/bg")] UITexture bg;
    [Child("ordinaryLoad/button")] SceneObject? news;
    [Child("tip")] SceneObject? tip;

    /// <summary>What shows how far it is: {0} is the percentage.</summary>
    // Read when it is shown: the game asks for this view before there are texts.
    static string LOAD_LABEL_TEXT => Word("StartLoadingView_100");
    string? loadText;

    /// <summary>Loads that the bar follows after <see cref="Reset"/>.</summary>
    public readonly List<AssetBundleLoader> loaderList = [];

    /// <summary>A dungeon with an entrance of its own shows that instead.</summary>
    string? LoadEffectName;

    /// <summary>Where the bar stands; hundred fill it.</summary>
    float index, speed = 1;
    double lastStep;
    int maxIndex = 100, showCount, shownPercent;
    bool wholeLoad = true, awaitsPicture;
    SceneObject? loadEffect;
    PictureData? background;
    List<TipVo>? tipsConfigs;

    // ---- opening and closing

    public override void OpenView()
    {
        ResetData();
        LoadEffectName = MapMode.Instance.GetLoadEffectName();
        if (string.IsNullOrEmpty(LoadEffectName)) ShowBg();
        base.OpenView();
        if (!string.IsNullOrEmpty(LoadEffectName)) CopyEnterView.Instance.OpenView(LoadEffectName);
    }

    void ResetData() => (maxIndex, speed) = (20, 1);

    public override void Init()
    {
        GameUtils.AdaptGameObject(bg.Owner);
        silder.value = 0;
        tip?.Active = false;
        news?.Active = false;
        ShowPicture();
        showEffect();
    }

    void showEffect()
    {
        if (icon.Alive() && !loadEffect.Alive()) AssetManager.Instance.LoadAsset<SceneObject>(UrlUtils.GetUIEffectUrl(LoadEffect), EffectLoaded);
    }

    [OutlivesWindow]
    void EffectLoaded(SceneObject? effect)
    {
        if (effect == null || !icon.Alive() || loadEffect.Alive()) return;
        loadEffect = effect.Clone(icon);
        CommonEffectControler.DoGameObject(loadEffect, UrlUtils.GetUIEffectUrl(LoadEffect));
        loadEffect.PlaceLocally(Vector3.Zero, Quaternion.Identity, Vector3.One);
        loadEffect.SetLayer(icon.Layer);
        UIDrawBinding.Bind(loadEffect, null);
    }

    public override void HandleAfterOpenView()
    {
        LoadEffectName = MapMode.Instance.GetLoadEffectName();
        bool ordinary = string.IsNullOrEmpty(LoadEffectName);
        ordinaryLoad.Active = ordinary;
        if (!ordinary) return;
        loadText = null;
        foreach (var view in (IView[])[NpcDialogView.Instance, GuideView.Instance, FlowerDropView.Instance, CopyFailView.Instance])
            if (view.IsOpened) view.CloseView();
        // The screen before this one stays until there is a picture.
        if (!awaitsPicture) UpdateView.Instance.closeView();
        index = 0;
        Show(0);
        VersionInfo.text = Main.VersionStr ?? "";
        if (quote?.GetBelow<UILabel>(includeInactive: true) is { } line) line.text = GetQuoteString();
        AttributeTipsView.Instance.Stop();
    }

    public override void CloseView()
    {
        if (!string.IsNullOrEmpty(LoadEffectName)) CopyEnterView.Instance.PlayerCloseAnimation();
        base.CloseView();
    }

    /// <summary>Without the end of an entrance.</summary>
    public void CloseImediately()
    {
        CopyEnterView.Instance.CloseView();
        base.CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        Platform.Pacer.Unpaced = false;
        // All may have been loaded before the picture was.
        UpdateView.Instance.closeView();
        ResetProgress();
        loaderList.Clear();
        silder.value = 0;
        base.HandleBeforeCloseView();
    }

    public override void Destroy()
    {
        LoadEffectName = null;
        loaderList.Clear();
        base.Destroy();
    }

    // ---- progress

    /// <summary>Another text under the bar for this time, with {0} for the percentage.</summary>
    public void SetLoadText(string? text)
    {
        loadText = text;
        shownPercent = -1;
    }

    /// <summary>Lets the bar run towards a value, whatever the loads do.</summary>
    public void SetProgress(float speed, int maxValue, bool imediately = false)
    {
        (this.speed, maxIndex, wholeLoad) = (speed, maxValue, false);
        if (imediately) Advance();
    }

    /// <summary>Lets the bar follow the loads.</summary>
    public void Reset() => (wholeLoad, speed, maxIndex) = (true, 1, 100);

    public void ResetProgress() => index = 0;

    /// <summary>The mean of all loads.</summary>
    public float getProgress()
    {
        float sum = 0;
        foreach (var loader in loaderList) sum += loader.progress;
        return loaderList.Count == 0 ? 0 : sum / loaderList.Count;
    }

    public override void Update()
    {
        // However fast the frames follow each other, the bar keeps its speed.
        if (Platform.Clocks.Real - lastStep < StepSeconds && Platform.Clocks.Real > lastStep) return;
        Advance();
    }

    void Advance()
    {
        lastStep = Platform.Clocks.Real;
        if (index < maxIndex) index += speed;
        float value = index / 100, loaded = getProgress();
        if (wholeLoad && loaded >= value)
        {
            value = loaded;
            index = (int)(loaded * maxIndex);
        }
        if (!string.IsNullOrEmpty(LoadEffectName)) CopyEnterView.Instance.UpdateSlider(value);
        else if (gameObject != null && isInited) Show(Math.Min(value, 1));
    }

    void Show(float value)
    {
        silder.value = value;
        if (icon != null && silder.Owner.Get<UIWidget>() is { } track) icon.LocalPosition = new((value - 0.5f) * track.width, 0, 0);
        int percent = (int)(value * 100 + 0.001f);
        if (percent == shownPercent && percent != 0) return;
        shownPercent = percent;
        loadinglabel.text = string.Format(loadText ?? LOAD_LABEL_TEXT, percent);
    }

    // ---- the picture behind it

    public int GetBgNum() => AppNet.main.GetBgNum();

    /// <summary>The first picture at the start, another one for the first map, and any of them after that.</summary>
    void ShowBg()
    {
        int number = showCount++ switch
        {
            0 => 0,
            1 when GetBgNum() > 1 => Platform.Random.Next(1, GetBgNum()),
            _ => MapMode.Instance.lastMapId == LoginMap || MapParser.Instance.MapId == LoginMap ? 0 : -1,
        };
        if (AppNet.main.GetLoadingBgUrl(number) is not { Length: > 0 } path) return;
        awaitsPicture = true;
        AssetManager.Instance.LoadImg(path, PictureLoaded, true);
    }

    void PictureLoaded(PictureData? picture)
    {
        awaitsPicture = false;
        background = picture ?? background;
        ShowPicture();
        if (IsOpened && gameObject != null) UpdateView.Instance.closeView();
    }

    void ShowPicture()
    {
        if (bg.Alive()) bg.mainTexture = background;
    }

    // ---- the line below it

    /// <summary>A hint for the player's level.</summary>
    public string GetQuoteString() => GetTipVoByLevel(MeVo.instance.Level) switch
    {
        { quoteStrings: [_, _, ..] quotes } => quotes[Platform.Random.Next(quotes.Count)],
        { petWords: [var first, ..] } => first,
        _ => "",
    };

    /// <summary>The row for the highest level that the player has reached.</summary>
    public TipVo? GetTipVoByLevel(int level)
    {
        InitConfig();
        return tipsConfigs?.Where(tip => tip.startLevel > 0 && tip.startLevel <= level).MaxBy(static tip => tip.startLevel);
    }

    /// <summary>The screen first shows before the tables are read.</summary>
    public void InitConfig()
    {
        if (BaseDataMgr.instance.inited) tipsConfigs ??= BaseDataMgr.instance.GetDataListByType<SysTipsVo>().ConvertAll(static row => new TipVo(row));
    }
}
