using System.Collections;

namespace Realm.Game.Resources;

// What is loaded before the login: each step begins when the one before it is done, and a file that is missing holds nobody up.
public sealed partial class AssetManager
{
    const double LongestWaitForScreen = 10;

    static readonly string[] assets = ["UI/Common/common.assetbundle"];
    static readonly string[] assets2 =
    [
        "UI/Font/ImgFont/ImgFont.assetbundle", "UI/Common/common1.assetbundle", "UI/Common/common2.assetbundle", "UI/Common/common3.assetbundle",
    ];

    LoadAssetFinish<object>? initCall;
    int callCount;
    readonly int maxCallCount = 2;

    /// <summary>Starts the queue and loads what the game needs everywhere; calls back once, with nothing.</summary>
    public void init(LoadAssetFinish<object>? callback)
    {
        initCall = callback;
        callCount = 0;
        isInited = true;
        InitBase(assets, InitCommonCallBack);
    }

    /// <summary>Loads atlases one after another, for the whole run.</summary>
    public void InitBase(string[] assets, Action? callBack)
    {
        foreach (string key in (string[])["ImgFont", "common", "common1", "common2", "common3"]) AddUnDestoryList(key, false);
        InitLoadAssets(0, assets, callBack);
    }

    void InitLoadAssets(int index, string[] assets, Action? callBack)
    {
        // The program has read some of them before there was a game.
        while (index < assets.Length && IsReady(assets[index])) index++;
        if (index == assets.Length) callBack?.Invoke();
        else
            LoadAsset<object>(assets[index], asset =>
            {
                if (asset is AtlasData atlas) UIAtlases.Add(atlas);
                InitLoadAssets(index + 1, assets, callBack);
            }, Priority.res);
    }

    static bool IsReady(string address) => UIAtlases.Find(GetAssetKey(address)) != null;

    void InitCommonCallBack()
    {
        StartLoadingView.Instance.OpenView();
        StartLoadingView.Instance.SetProgress(2, 80);
        Platform.Tasks.Start(WaitOpenLoadingView());
    }

    IEnumerator WaitOpenLoadingView()
    {
        double began = Platform.Clocks.Real;
        while (StartLoadingView.Instance.gameObject == null && Platform.Clocks.Real - began < LongestWaitForScreen) yield return null;
        InitBindata();
    }

    void InitBindata() => LoadAsset<FileData>("Xml/BinData.assetbundle", initBindataCallBack, Priority.res);

    void initBindataCallBack(FileData? text) => Platform.Tasks.Start(ParseBinData(text));

    IEnumerator ParseBinData(FileData? text)
    {
        if (text != null)
        {
            var reading = Platform.Tasks.Start(SysDataRead.Read(text.Bytes, BaseDataMgr.instance.init));
            yield return reading;
            if (reading.Broken)
            {
                AppNet.main.StopStart("Main_3400");
                yield break;
            }
            ReleaseCachedAssets("Xml/BinData.assetbundle");
        }
        InitBase(assets2, InitCommonCallBack2);
    }

    void InitCommonCallBack2()
    {
        MessageManager.Init();
        StartLoadingView.Instance.SetProgress(2, 90);
        AtlasManager.Instance.Init(OnAtlasInited);
    }

    void OnAtlasInited()
    {
        InitWaitingView();
        StartLoadingView.Instance.SetProgress(2, 95);
        InitBag();
        ItemManager.Instance.Init(InitOther);
    }

    /// <summary>Every player opens the bag, and reading its layout then would take a whole frame.</summary>
    void InitBag()
    {
        foreach (string address in (string[])[GoodsView.Instance.url, MoneyView.Instance.url])
        {
            AddUnDestoryList(address, true);
            LoadAsset<SceneObject>(address);
        }
    }

    /// <summary>The busy sign must be there at once when it is needed, and so must the dialog that says what went wrong.</summary>
    void InitWaitingView()
    {
        foreach (string address in (string[])[WaitingView.Instance.url, TopMaskView.Instance.url, ConfirmView.URL])
        {
            AddUnDestoryList(address, true);
            LoadAsset<SceneObject>(address);
        }
    }

    void InitOther()
    {
        StartLoadingView.Instance.SetProgress(2, 99);
        Follow(LoadAsset<FileData>("Xml/ActData.assetbundle", initActdataCallBack, Priority.res));
        Follow(LoadAsset<FileData>("Xml/MapData.assetbundle", initMapdataCallBack, Priority.res));

        static void Follow(AssetBundleLoader? loader) { if (loader != null) StartLoadingView.Instance.loaderList.Add(loader); }
    }

    void initActdataCallBack(FileData? text)
    {
        try { if (text != null) ActionMgr.initActData(text.Bytes); }
        finally { InitCountCallBack(); }
    }

    void initMapdataCallBack(FileData? text)
    {
        try { if (text != null) BaseDataMgr.instance.initMapData(MapRead.Read(text.Bytes)); }
        finally { InitCountCallBack(); }
        ReleaseCachedAssets("Xml/MapData.assetbundle");
    }

    void InitCountCallBack()
    {
        if (++callCount < maxCallCount) return;
        StartLoadingView.Instance.Reset();
        var call = initCall;
        initCall = null;
        call?.Invoke(null);
    }
}
