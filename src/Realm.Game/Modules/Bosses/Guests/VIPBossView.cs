/*
 * Shows the cards of the guests of honour and lets the player go and challenge one. Opening the
 * page only asks the server how things stand; the answer passes through VIPBossControl to
 * VIPBossMode, whose BOSSINFO_UPDATE reaches DataUpdated, and UpdateView then fills the grid. A
 * card is given just the boss's table entry, and reads the attempts left and the VIP level from
 * the shared models when it is drawn or clicked.
 */
namespace Realm.Game.Modules.Bosses.Guests;

/// <summary>The page of the guests of honour: their cards side by side, from that of the player's own VIP level on.</summary>
public sealed class VIPBossView : BaseView<VIPBossView>
{
    const int Refreshed = 1001, InView = 3;

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;
    public override int panelID => Function.VipBoss;

    [Child("list/scrollView")]      UIScrollView scrollView;
    [Child("list/scrollView/grid")] UIGrid grid;

    /// <summary>
    /// Hidden until UpdateView has an answer to show, so that no unfilled cards are seen.
    /// </summary>
    public override void Init() => grid.Owner.Active = false;

    public override void RegisterUpdateHandler() => Listen(VIPBossMode.Instance, DataUpdated);

    public override void HandleAfterOpenView() => VIPBossControl.Instance.RequestBossInfo();

    public override void DataUpdated(object sender, int code)
    {
        if (code == VIPBossMode.BOSSINFO_UPDATE) UpdateView();
    }

    public override void ForgetRows() => grid.ForgetRows();

    public void UpdateView()
    {
        grid.Owner.Active = true;
        var bosses = VIPBossMode.Instance.GetVipBossList();
        grid.Fill<VipBossItem, SysBossFight>(bosses);
        ScrollTo(bosses.FindIndex(static boss => boss.enter == VIPModel.Instance.vipLevel), bosses.Count);
        GuideScriptAction_Wait.WaitHook(Refreshed);
    }

    public void ScrollTo(int index, int total)
    {
        scrollView.InvalidateBounds();
        // The first card in view, held back so that three still fit: of 10 bosses, index 9 becomes
        // 7. A boss that was not found has index -1, which becomes 0.
        grid.Owner.Get<UIList>()?.ScrollTo(Math.Clamp(index, 0, Math.Max(0, total - InView)), instant: true);
    }

    /// <summary>The pictures are large, and shown nowhere else.</summary>
    public void ClearTexture()
    {
        // The call may come before the page was set up, when grid has no cards to go through.
        if (gameObject == null || !isInited) return;
        foreach (var card in grid.Owner.Children) card.Entry<VipBossItem, SysBossFight>()?.ClearTexture();
    }
}

/// <summary>The card of a guest of honour.</summary>
public sealed class VipBossItem : UIEntry<SysBossFight>
{
    [Child("btn_challenge")]         Button btn;
    [Child("openLab")]               UILabel vipLvl;
    [Child("openLab/lab")]           Button btn_go;
    [Child("lab_1")]                 UILabel text;
    [Child("freshTime")]             UILabel freshTime;
    [Child("vipLab")]                UILabel vipLab;
    [Child("item/items/grid_items")] UIGrid grid;
    [Child("item/challenge")]        Button btn_rewards;
    [Child("bossHead")]              UITextureLoader head;

    static VIPBossMode Mode => VIPBossMode.Instance;

    protected override void Init() => (btn.onClick, btn_go.onClick, btn_rewards.onClick) = (OnClickItem, OnVipClick, OnBtnRewardClick);

    protected override void Show()
    {
        text.text = data.name;
        head.Load($"UI/Boss/texture/bossHead/{BaseDataMgr.instance.getSysMonsterVo(data.monster)?.icon}00");
        vipLab.text = Word("VIPBossView_300", data.enter);
        // Just one of three states is shown. At VIP level 3 a boss of level 4 shows openLab; a
        // boss of level 3 shows freshTime with no attempts left, and the challenge button with
        // one.
        bool isInvited = VIPModel.Instance.vipLevel >= data.enter, isBeaten = isInvited && Mode.GetRemainTime(data.monster) < 1;
        (vipLvl.Owner.Active, freshTime.Owner.Active, btn.Owner.Active) = (!isInvited, isBeaten, isInvited && !isBeaten);
        vipLvl.text = Word("VIPBossView_600", data.enter);
        freshTime.text = Word(VIPModel.Instance.vipLevel > data.enter ? "VIPBossView_400" : "VIPBossView_500");
        DropCell.Fill(grid, Mode.GetDrop(data.show_reward));
    }

    void OnClickItem(SceneObject go) => MapMode.Instance.CheckMapAction(() =>
    {
        // Asked again at the click, for the count may have changed since the card was drawn.
        if (Mode.GetRemainTime(data.monster) < 1) MessageManager.Show(Word("VIPBossView_200"));
        else MapMode.Instance.changeScene(data.map);
    }, true);

    void OnVipClick(SceneObject go) => ChapterView.Instance.OpenView();
    void OnBtnRewardClick(SceneObject go) => DropShowView.Instance.OpenView(Mode.GetDrop(data.show_reward2));

    public void ClearTexture()
    {
        if (head.URL != "") AssetManager.Instance.UnloadAsset(head.URL);
    }
}
