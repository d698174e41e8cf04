/*
 * Shows the targets of the current chapter and, on a second page, the VIP gifts. OpenTheView notes
 * which gift to jump to, and HandleAfterOpenView picks the page and draws it. Later changes arrive
 * through UpdateHandle, which redraws everything or just the gift state. The player's VIP level is
 * also the index of the chapter in progress, so a claim that raises it brings the next chapter.
 * OnClickGet remembers the claimed chapter until the answer starts the celebration.
 */
namespace Realm.Game.Modules.Story.Chapters;

/// <summary>The targets of the chapter in progress, and on a second page the gifts of the VIP levels.</summary>
public sealed partial class ChapterView : BaseView<ChapterView>
{
    public override string url => "UI/Chapter/ChapterView.assetbundle";
    public override int panelID => Function.Chapters;
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool IsHideMainView => true;
    public override bool isDestroy => true;

    [Child("go")]                      SceneObject go;
    [Child("go/btn_close")]            Button btn_close;
    [Child("go/lvl")]                  UILabel lab_vip;
    [Child("go/lvlDesc")]              UILabel lab_lvlDesc;
    [Child("go/desc")]                 UILabel lab_taskDesc;
    [Child("go/slider")]               UISlider slider;
    [Child("go/slider/value")]         UILabel lab_value;
    [Child("go/btn_change")]           Button btn_change;
    [Child("go/btn_change/hhhd")]      SceneObject go_changeHhhd;
    [Child("go/task")]                 SceneObject go_task;
    [Child("go/task/scrollview/grid")] UIGrid gri_task;
    [Child("go/task/qi")]              SceneObject go_qi;
    [Child("go/task/qi/story")]        UILabel lab_story;
    [Child("go/task/qi/rewards")]      RewardRow rewards;
    [Child("go/task/max")]             SceneObject go_max;
    [Child("go/task/btn_get")]         Button btn_get;

    SysChapterVo? curChapter;
    bool isTask = true;
    /// <summary>The jump that chooses a gift at this opening; 0 is a plain opening.</summary>
    int openId;
    /// <summary>The chapter whose claim is not answered yet.</summary>
    byte? claimed;

    static ChapterMode Chapters => ChapterMode.Instance;
    static int Vip => MeVo.instance.vip;

    /// <summary>
    /// Goes through OpenTheView so that a jump from an earlier opening is forgotten.
    /// </summary>
    public override void OpenView() => OpenTheView(0);

    public void OpenTheView(int panelId)
    {
        // Set before opening, because HandleAfterOpenView reads it.
        openId = panelId;
        base.OpenView();
    }

    public override void Init()
    {
        btn_close.onClick = OnClickClose;
        btn_change.onClick = OnClickChange;
        btn_get.onClick = OnClickGet;
        InitGifts();
        InitCelebration();
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Chapters, UpdateHandle);
        Listen(RoleMode.Instance, UpdateHandle);
        Listen(VIPModel.Instance, UpdateHandle);
        Listen(MallMode.Instance, UpdateHandle);
    }

    public override void HandleAfterOpenView()
    {
        if (FightVUpView.Instance.IsOpened) FightVUpView.Instance.CloseView();
        EndEffect();
        // Must precede the choice of a title, since that can redraw through OnSelect, which reads
        // isTask.
        isTask = openId == 0;
        UpdateGiftTitleList();
        UpdateInfo();
    }

    public void UpdateHandle(object sender, int code)
    {
        switch (sender, code)
        {
            case (ChapterMode, ChapterMode.UPDATE_INFO or ChapterMode.UPDATE_GET or ChapterMode.UPDATE_CHAPTER):
            case (RoleMode, RoleMode.PLAYER_UPGRADE_INFO):
                UpdateInfo();
                break;
            // The celebration waits until the list of finished chapters holds the claimed one.
            // Clearing claimed first keeps a repeated notice from starting it again.
            case (ChapterMode, ChapterMode.UPDATE_GET_REWARD) when claimed is { } chapter && Chapters.overList.Contains(chapter):
                claimed = null;
                ShowEffect();
                break;
            case (MallMode, MallMode.UPDATE_GOODSINFO or MallMode.UPDATE_LIMIT_INFO):
            case (VIPModel, VIPModel.UPDATE_BUYVIPCLICKRECORD or VIPModel.UPDATE_VIP_INFO):
                UpdateCurVipAwardState();
                break;
        }
    }

    // ---- drawing

    public void UpdateInfo()
    {
        ShowNewLevel();
        // VIP 0 gives the first chapter. Past the end of the list the result is null, which means
        // that all chapters are done.
        curChapter = Chapters.sysInfoList.ElementAtOrDefault(Vip);
        var targets = curChapter == null ? [] : Chapters.TargetsOf(curChapter);
        // Not those that the server has listed: at a new chapter that list comes later.
        int done = Chapters.overNum, all = targets.Count;
        // With 3 of 5 targets done the list is shown; with 5 of 5 the story, the rewards and the
        // claim button take its place. Without a chapter the button stays hidden.
        bool works = curChapter != null && done != targets.Count;
        (go_qi.Active, go_max.Active, btn_get.Owner.Active) = (!works, curChapter == null, curChapter != null && !works);
        UpdateTaskInfo(works ? targets : []);
        if (curChapter == null)
        {
            (lab_vip.text, lab_value.text, slider.value) = ($"{Vip}", Word("ChapterView.Max"), 1);
            (lab_lvlDesc.text, lab_taskDesc.text) = (Word("ChapterView_500", Vip), Word("ChapterView_400"));
        }
        else
        {
            (lab_vip.text, lab_value.text, slider.value) = ($"{curChapter.chapter}", $"{Math.Min(done, all)}/{all}", done / (float)Math.Max(all, 1));
            lab_lvlDesc.text = Word("ChapterView.Named", Word("ChapterView_1000", curChapter.chapter), curChapter.name);
            // Never names fewer than one target left, even if the count of finished ones runs
            // ahead of the list.
            lab_taskDesc.text = works ? $"{Word("ChapterView_800")} {Math.Max(1, all - done)} {Word("ChapterView_900")}" : Word("ChapterView_700");
            btn_get.text = Word("ChapterView_600");
        }
        lab_story.text = curChapter?.reward_desc.FirstOrDefault() ?? "";
        // The reward list is flat and taken two entries at a time, so four entries make two
        // rewards.
        rewards.Show([.. curChapter?.reward.Chunk(2) ?? []]);
        ShowPage();
    }

    /// <summary>
    /// The state adds a step of 100 to the target's own sort: with sort 7, a reached target gets 7,
    /// one under way 107 and one above the player's level 207. The groups stay apart as long as
    /// sort is below 100. Equal numbers keep their order.
    /// </summary>
    void UpdateTaskInfo(List<SysChapterTargetVo> curChapterTargetList) =>
        gri_task.Fill<ChapterTargetItem, SysChapterTargetVo>([.. curChapterTargetList.OrderBy(GetSortNum)]);

    /// <summary>What can be claimed, what is under way, what waits for a level, what waits for other targets, what is done.</summary>
    static uint GetSortNum(SysChapterTargetVo target) => target.sort + Chapters.RecordOf(target).state switch
    {
        _ when Chapters.overNum + Chapters.canGetNum < target.task_limit.Length => 300u,
        ChapterMode.Reached => 0u,
        ChapterMode.UnderWay => MeVo.instance.Level < target.lvl ? 200u : 100u,
        _ => 400u,
    };

    void ShowPage()
    {
        (go_task.Active, go_gift.Active) = (isTask, !isTask);
        btn_change.text = Word(isTask ? "ChapterView_100" : "ChapterView_200");
        // Needed at each change of page, because the rights and the dot on the change button
        // depend on isTask.
        UpdateCurVipAwardState();
    }

    // ---- clicks

    void OnClickChange(SceneObject sender)
    {
        isTask = !isTask;
        ShowPage();
    }

    void OnClickGet(SceneObject sender)
    {
        if (curChapter == null) return;
        // Noted before the request, so that the answer finds it. The cast holds chapter numbers up
        // to 255.
        claimed = (byte)curChapter.chapter;
        ChapterControl.Instance.Request_150_6(claimed.Value);
    }

    public override void OnReturn()
    {
        // The page is hidden only during the celebration; the key then counts as a click on the
        // overlay, which is ignored until the overlay has appeared.
        if (go.Active) btn_get.PressByKey();
        else OnClickEffect(go_effect);
    }

    public override void OnEscape()
    {
        if (go.Active) CloseView();
        else OnClickEffect(go_effect);
    }

    public override void HandleBeforeCloseView()
    {
        // The first close sets the flag that ends the dots for gifts that are merely for sale.
        if (!ChapterMode.isOpenView)
        {
            ChapterMode.isOpenView = true;
            VIPModel.Instance.SetShowHHHDState();
        }
        DisposeModel();
        base.HandleBeforeCloseView();
    }
}
