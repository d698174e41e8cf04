/*
 * Shows a defeat together with the open functions that can strengthen the hero.
 * HandleAfterOpenView decides from the map whether inspiration is offered, and that one flag picks
 * the visible controls and whether Update counts down. Leaving, by click or by countdown, runs
 * through OnCloseBtnClick, which asks to quit the dungeon. Fighting again and inspiring depend on
 * the map as well, known by its id or by a word in its name.
 */
namespace Realm.Game.Combat.Result;

/// <summary>
/// A defeat, with ways to grow stronger. Where inspiration is offered it waits; elsewhere it leads out after five seconds.
/// </summary>
public sealed class FailView_BraveChallenge : BaseView<FailView_BraveChallenge>
{
    const int Seconds = 5;
    const uint BloodItem = 100119, FighterItem = 100120, SourcePanel = 72;

    public override string url => "UI/SuccussView/FailView_BraveChallenge.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override bool isDestroy => true;

    [Child("bg/mask")]            Button mask;
    [Child("bg/mask/guwu")]       Button guwu;
    [Child("bg/mask/guwu/Label")] UILabel guwuLabel;
    [Child("go_award/grid_")]     UIGrid grid_;
    [Child("go_award/temp_")]     SceneObject temp_;
    [Child("btn_agein")]          Button btn_agein;
    [Child("btn_back")]           Button btn_back;
    [Child("lab_timer")]          UILabel lab_timer;
    [Child("lab_desc")]           UILabel lab_desc;

    readonly SecondBeat timer = new(byRealTime: true);
    int duration;
    bool isShowGuwu;
    uint[][] cacheList = [];

    /// <summary>The functions that make a hero stronger and are open to it.</summary>
    uint[] ways = [];
    static bool IsBraveMap => MapParser.Instance.MapId == MapTypeConst.BraveMap;
    static string MapName => MapParser.Instance.MapVo?.name ?? "";
    /// <summary>
    /// Every string contains the empty one, so without the length check an empty word would match
    /// each map.
    /// </summary>
    static bool IsMapNamed(string words) => words.Length > 0 && MapName.Contains(words, StringComparison.Ordinal);

    public override void Init()
    {
        mask.onClick = btn_back.onClick = OnCloseBtnClick;
        grid_.arrangement = GridArrangement.HorizontalCentered;
        guwu.onClick = OnInspire;
        btn_agein.onClick = FightAgain;
    }

    public override void HandleAfterOpenView()
    {
        duration = Seconds;
        timer.Restart();
        // Set this before ShowTimer and ShowGuwu, as both read it.
        isShowGuwu = IsBraveMap || IsMapNamed(Word("FailView_BraveChallenge_200"));
        ShowTimer();
        ShowGuwu();
        ShowList();
    }

    void ShowTimer() => lab_timer.text = isShowGuwu ? "" : Word("FailView_BraveChallenge_100", duration);

    void ShowGuwu()
    {
        // Where these two are hidden, a click on the mask still leaves, since it shares the
        // handler of btn_back.
        guwu.Owner.Active = btn_back.Owner.Active = isShowGuwu;
        lab_desc.Owner.Active = !isShowGuwu;
        btn_agein.Owner.Active = IsBraveMap || IsMapNamed(Word("FailView_BraveChallenge_700"));
        // The map's own name goes into the label, unless it contains the word of entry 300; then
        // entry 400 stands in for it.
        string place = IsMapNamed(Word("FailView_BraveChallenge_300")) ? Word("FailView_BraveChallenge_400") : MapName;
        guwuLabel.text = Word("FailView_BraveChallenge_500") + place + Word("FailView_BraveChallenge_600");
    }

    void ShowList()
    {
        cacheList = BraveChallengeModel.Instance.FightVUpList ?? [];
        // Only the first row of the list counts. A missing list or row gives no ways, and a
        // function that is still closed to the player is left out.
        ways = Array.FindAll(cacheList.FirstOrDefault() ?? [], static id => OpenLevelLimitManager.CheckOpenState((int)id));
        grid_.Owner.BuildGFLoader(temp_, ways.Length, minIndex: 0, pFrameNum: 1, OnItemShow).Boot();
    }

    void OnItemShow(SceneObject item, int index, int firstIndex, bool reposition)
    {
        // An index past the end yields id 0 instead of an exception, and a cell whose id has no
        // table row is hidden.
        var way = BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(ways.ElementAtOrDefault(index));
        item.Active = way != null;
        if (way != null)
        {
            item.Find("icon")?.Get<UISprite>()?.SetCommon(way.show_icon);
            item.Find("lab_")?.Get<UILabel>()?.text = way.name;
        }
        if (reposition) grid_.Reposition();
    }

    public override void Update()
    {
        // From 5 the beats show 4, 3, 2, 1 and 0, and the beat that reaches 0 also leaves.
        if (isShowGuwu || !lab_timer.Alive() || !timer.IsDue()) return;
        duration--;
        ShowTimer();
        if (duration < 1) OnCloseBtnClick(null);
    }

    void FightAgain(SceneObject go)
    {
        var ladder = BraveChallengeModel.Instance;
        // The named map is tried before the brave one. On the brave map nothing is sent if the
        // current index has no stage.
        if (IsMapNamed(Word("FailView_BraveChallenge_700"))) BloodRuinMode.Instance.RetryBloodRuin(0);
        else if (IsBraveMap && ladder.GetChallengeInfoByIndex(ladder.GetCurIndex()) is { } stage)
            BraveChallengeControl.Instance.Request_169_2(stage.stage);
    }

    void OnInspire(SceneObject go)
    {
        if (!IsBraveMap && !IsMapNamed(Word("FailView_BraveChallenge_800"))) return;
        // The buff and the item belong together: both are the fighter's on the brave map, and both
        // the blood ones elsewhere.
        var (buffId, itemId) = IsBraveMap ? (BuffMode.BUFFID_FIGHTER, FighterItem) : (BuffMode.BUFFID_BLOOD, BloodItem);
        // The order matters: a running global buff only brings a message, an item already owned
        // opens the window to use it, and only without one does the confirmation come. That last
        // step needs the table rows of both item and buff, else the click does nothing.
        if (MeVo.instance.FindtBuffAll(buff => buff.id == buffId && VoUtils.IsGlobalBuff(buff.pBuff)).Count > 0)
            MessageManager.Show(Word("FailView_BraveChallenge_900"));
        else if (GoodsMode.Instance.GetPGoodsByGoodsId(itemId) != null) UseInspireItemView.Instance.OpenViewById(itemId);
        else if (BaseDataMgr.instance.getGoodsVo(itemId) is { } item && BaseDataMgr.instance.GetSysBuffVo(buffId, 1) is { } buff)
            ConfirmView6.Instance.InitOpenView(itemId, Word("FailView_BraveChallenge_1000", item.name, buff.name, buff.desc),
                SourcePanel, 0);
    }

    void OnCloseBtnClick(SceneObject? go)
    {
        CopyMode.Instance.ApplyQuitCopy();
        CloseView();
    }

    public override void OnEscape() => OnCloseBtnClick(null);
    /// <summary>
    /// Return fights again where that button is shown, and otherwise leaves through the mask.
    /// Escape leaves in either case.
    /// </summary>
    public override void OnReturn() => (btn_agein.Owner.Active ? btn_agein : mask).PressByKey();
}
