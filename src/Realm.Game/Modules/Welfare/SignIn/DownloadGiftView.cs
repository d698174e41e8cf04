/*
 * Shows the progress of GameDownLoadingManager, lets the player start or stop it, and asks
 * LoginAwardMode for the gift once it has finished. Update polls the manager at short intervals
 * for buttons and progress, but drives the download on each call. The server's answer about the
 * gift arrives through DataUpdated.
 */
namespace Realm.Game.Modules.Welfare.SignIn;

/// <summary>How far a small install is with its download, and the gift that waits at its end.</summary>
public sealed class DownloadGiftView : BaseView<DownloadGiftView>
{
    const int GiftList = 1000048;
    /// <summary>
    /// Seconds between two looks at the download state.
    /// </summary>
    const float Look = 0.3f;

    public override string url => "UI/DownloadGift/DownloadGiftView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;
    public override int panelID => Function.DownloadGift;

    [Child("body/grid")]       RewardRow m_Grid;
    [Child("body/slider")]     UISlider sli_slider;
    [Child("body/lab_name")]   UILabel lab_name;
    [Child("body/lab_txt")]    UILabel lab_txt;
    [Child("body/lab_gettxt")] UILabel lab_gettxt;
    [Child("body/btn_down")]   Button btn_down;
    [Child("body/btn_stop")]   Button btn_stop;
    [Child("body/btn_get")]    Button btn_get;

    /// <summary>
    /// The game clock time from which the next look is due.
    /// </summary>
    double f_UpdateTime;

    static GameDownLoadingManager Files => GameDownLoadingManager.instance;

    public override void Init()
    {
        btn_down.onClick = _ => Files.StartDownload();
        btn_stop.onClick = _ => Files.StopDownload();
        btn_get.onClick = static _ => LoginAwardMode.Instance.ApplyDownloadGift(GiftList);
        // Shows the first goods entry of the first gift in the list. If there is no gift, or its
        // goods are missing or empty, the row stays empty.
        m_Grid.Show(BaseDataMgr.instance.GetGiftListByID(GiftList) is [{ goods: [var goods, ..] }, ..] ? goods : []);
    }

    public override void RegisterUpdateHandler()
    {
        base.RegisterUpdateHandler();
        Listen(LoginAwardMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        // Makes the first Update refresh at once, whatever was left from an earlier opening.
        f_UpdateTime = 0;
        UpdateState();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == LoginAwardMode.UPDATE_SPLIT_REWARD) UpdateState();
    }

    /// <summary>
    /// Download and stop exclude each other and both vanish at the end, when the gift button takes
    /// their place until the gift is taken. The taken label depends on the server's word alone.
    /// </summary>
    void UpdateState()
    {
        bool finished = Files.GetDownloadFinish(), runs = Files.IsDownloading(), taken = LoginAwardMode.Instance.SplitStatus;
        btn_down.Owner.Active = !finished && !runs;
        btn_stop.Owner.Active = !finished && runs;
        btn_get.Owner.Active = finished && !taken;
        lab_gettxt.Owner.Active = taken;
    }

    public override void Update()
    {
        if (Platform.Clocks.Game >= f_UpdateTime)
        {
            f_UpdateTime = Platform.Clocks.Game + Look;
            UpdateState();
            ShowProgress();
        }
        // It also goes on where the main screen does not drive it.
        Files.DownLoad();
    }

    void ShowProgress()
    {
        int total = Files.totalCount, done = Files.DownCount();
        // No files at all counts as complete, which also avoids a division by zero. The cast comes
        // before the division, as whole numbers would give 0 until the end: 50 of 200 gives 0.25,
        // shown as 25.
        float ratio = total == 0 ? 1 : (float)done / total;
        string file = Files.GetCurrentItemUrl();
        // Cuts the path after its last slash. Without a slash LastIndexOf gives -1, so the cut
        // starts at 0 and the whole text is shown.
        lab_name.text = Files.GetDownloadFinish() ? Word("DownloadGiftView_100") : Word("DownloadGiftView_200", file[(file.LastIndexOf('/') + 1)..]);
        lab_txt.text = Word("DownloadGiftView_300", total, done, (int)(ratio * 100), Files.ErrorCount());
        sli_slider.value = ratio;
    }
}
