namespace Realm.Game.Modules.Bosses.Stars;

/// <summary>The page of the fallen stars, and what star gear each of them asks for.</summary>
public sealed class StarBossView : BossPage<StarBossView>
{
    const int InView = 4;
    const string Short = "[ff0000]";

    public override int panelID => Function.StarBoss;

    [Child("go_copy/sv_")]                  UIScrollView sv_copy;
    [Child("go_copy/sv_/grid_")]            UIGrid grid_copy;
    [Child("go_info")]                      SceneObject go_info;
    [Child("go_info/btn_challenge")]        Button btn_challenge;
    [Child("go_info/go_title/lab_title")]   UILabel lab_title;
    [Child("go_info/go_condition/lab_lvl")] UILabel lab_lvl;
    [Child("go_info/go_condition/lab_score")] UILabel lab_score;
    [Child("go_info/go_condition/lab_desc")] UILabel lab_desc;
    [Child("go_info/lab_resetDesc")]        UILabel lab_resetDesc;
    [Child("go_tickets/btn_add")]           Button btn_add;
    [Child("go_tickets/btn_add/hhhd")]      SceneObject hhhd;
    [Child("go_tickets/buyTips")]           UILabel buyTips;
    [Child("go_tickets/lab_num")]           UILabel lab_num;
    [Child("go_setting")]                   Button go_setting;

    readonly SecondBeat timer = new(byRealTime: true);
    readonly List<StarBossItem> items = [];
    /// <summary>The monster's number of the chosen one; 0 for none.</summary>
    uint curSelectIndex;

    static StarBossModel Mode => StarBossModel.Instance;
    static uint Tickets => Mode.GetCostGoodsId() is not 0 and var ticket ? GoodsMode.Instance.getGoodsCountInBag(ticket, -1) : 0;
    static int PurchasesLeft => (int)Misc.Num(GameConst.BuyTimes_StarBoss, column: 1) - Mode.GetBuyTimes();

    // ---- opening

    public override void Init()
    {
        (btn_challenge.onClick, btn_add.onClick) = (OnChallengeBtnClick, OnTicketsAddBtnClick);
        lab_resetDesc.text = Word("StarBossView_100");
        go_setting.text = Word("StarBossView_200");
        go_setting.onClick = static _ => BossResurgenceRemindSettingView.Instance.OpenView(BossRemindMode.BossType.StarBoss);
        // Each hero has stars of its own: nobody else takes them, and there is no need to wait for them.
        go_setting.Owner.Active = false;
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
        Listen(ActivityMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        timer.Restart();
        ShowRemainTimes();
        ShowCopyList(Mode.GetCurList());
        ShowDefaultCopy();
        StarBossControl.Instance.RequestStarBossInfo();
        UpdateAddHHHD();
    }

    public override void HandleBeforeCloseView()
    {
        curSelectIndex = 0;
        items.Clear();
        base.HandleBeforeCloseView();
    }

    public override void DataUpdated(object sender, int code)
    {
        switch (sender, code)
        {
            case (StarBossModel, StarBossModel.UPDATE_STARBOSS_INFO):
                if (!Mode.isNumAdd) ShowRemainTimes();
                ShowCopyList(Mode.GetCurList());
                ShowInfo(curSelectIndex);
                break;
            case (GoodsMode, _):
                ShowRemainTimes();
                if (code == GoodsMode.UPDATE_GOODS) ShowInfo(curSelectIndex);
                break;
            case (ActivityMode, ActivityMode.UPDATE_TICKESTS_BUYSUCC): ShowRemainTimes(); break;
        }
        UpdateAddHHHD();
    }

    // ---- attempts

    public void ShowRemainTimes()
    {
        lab_num.text = Word("StarBossView_700", Mode.GetRemainTimes());
        ShowBuyTips();
    }

    public void ShowBuyTips()
    {
        bool isOut = Mode.GetRemainTimes() == 0, hasTicket = isOut && Tickets > 0;
        buyTips.text = Word(hasTicket ? "GalaxyBossView_100" : "GalaxyBossView_200");
        buyTips.Owner.Active = hasTicket || isOut && PurchasesLeft > 0;
    }

    public void UpdateAddHHHD() => hhhd.SetActive_EX(Mode.GetRemainTimes() == 0 && Tickets > 0);

    public void OnTicketsAddBtnClick(SceneObject go)
    {
        if (Tickets > 0) GoodsControl.Instance.UseGoodsMany(GoodsMode.Instance.GetIdByGoodsId(Mode.GetCostGoodsId()), 1);
        else ConfirmView3.Instance.InitOpenView(Mode.GetBuyTimes(), GameConst.BuyTimes_StarBoss, 0, panelId: (uint)panelID);
    }

    // ---- the list

    public void ShowCopyList(List<SysBossFight> list)
    {
        list.StableSort(static (a, b) => a.monster.CompareTo(b.monster));
        items.Clear();
        grid_copy.Fill<StarBossItem, SysBossFight>(list);
        foreach (var row in grid_copy.Owner.Children)
        {
            if (!row.Active || row.Entry<StarBossItem, SysBossFight>() is not { } item) continue;
            item.chosen = OnCopyItemBtnClick;
            items.Add(item);
        }
        timer.Restart();
    }

    /// <summary>The last that the player can challenge now, or else the first.</summary>
    public void ShowDefaultCopy()
    {
        var best = Mode.GetCurList().FindLast(static boss => Mode.IsCan(boss.monster, false));
        int index = Math.Max(0, items.FindIndex(item => item.data.monster == best?.monster));
        go_info.Active = items.Count > 0;
        if (items.Count == 0) return;
        items[index].toggle.ForceOn();
        if (index < InView) sv_copy.ResetPosition();
        else Opening.After(0, () => grid_copy.Owner.Get<UIList>()?.ScrollTo(index, instant: false));
    }

    void OnCopyItemBtnClick(SysBossFight boss)
    {
        if (boss.monster == curSelectIndex) return;
        curSelectIndex = boss.monster;
        ShowInfo(curSelectIndex);
        ShowBoss(boss, boss.show_reward.FirstOrDefault());
    }

    public void ShowInfo(uint id)
    {
        if (id == 0) return;
        var boss = BaseDataMgr.instance.GetDataById<SysBossFight>(id);
        go_info.SetActive_EX(boss != null);
        if (boss == null) return;
        var zone = BaseDataMgr.instance.GetDataById<SysStarZone>(id);
        uint power = StarEquipMode.Instance.GetAllFight();
        lab_title.text = boss.name;
        lab_lvl.text = $"{(power < boss.score ? Short : "")}{power:N0}/{boss.score:N0}";
        lab_score.text = zone?.shield ?? "";
        lab_desc.text = zone == null ? "" : Word("StarBossView_900", zone.recommend_equipment);
    }

    public override void Update()
    {
        base.Update();
        if (timer.IsDue()) UpdateCopyCD();
    }

    /// <summary>One that is due is asked for; the others wait for the answer.</summary>
    public void UpdateCopyCD()
    {
        foreach (var item in items)
        {
            if (!item.IsDue) item.ShowTime();
            else
            {
                StarBossControl.Instance.RequestStarBossInfo();
                item.ShowBack();
                return;
            }
        }
    }

    // ---- the way there

    public void OnChallengeBtnClick(SceneObject go) => MapMode.Instance.CheckMapAction(Challenge, true);

    void Challenge()
    {
        if (BaseDataMgr.instance.GetDataById<SysBossFight>(curSelectIndex) is not { } boss) return;
        if (Mode.IsCan(boss.monster, false)) MapMode.Instance.changeScene(boss.map, true, 0, 0, 0, null, false, false, true);
        else if (Mode.GetRemainTimes() == 0) MessageManager.ShowError(Word("BloolBossView_Challenge_NotTimes_Desc"));
        else if (Mode.IsResting(boss.monster)) MessageManager.ShowError(Word("BloodBossView_Challenge_CDing1_Desc"));
        else MessageManager.ShowError(Word(Mode.GetBossInfo(boss.monster) != null ? "StarBossView_400" : "StarBossView_600"));
    }
}

/// <summary>A fallen star in the list.</summary>
public sealed class StarBossItem : BossEntry
{
    const int Hour = 3600;

    [Child("tex_icon")]  UISprite tex_icon;
    [Child("lab_times")] UILabel lab_times;

    protected override UISprite Icon => tex_icon;
    protected override UILabel Time => lab_times;

    int Left => (int)((long)downTime - ServerTime.Instance.Timestamp);
    public bool IsDue => downTime != 0 && Left <= 0;

    protected override void Show()
    {
        ShowBoss(data.name, (int)data.enter, "StarBossView_800", "StarBossView_Grade");
        downTime = StarBossModel.Instance.GetBossInfo(data.monster)?.rebornTime ?? 0;
        ShowTime();
    }

    /// <summary>Only minutes and seconds are counted: they never rest for an hour.</summary>
    public void ShowTime()
    {
        int seconds = Math.Max(0, Left) % Hour;
        ShowRest(downTime != 0, Left > 0 ? $"{seconds / 60}:{seconds % 60}" : "");
    }

    public void ShowBack() => lab_times.text = "";
}
