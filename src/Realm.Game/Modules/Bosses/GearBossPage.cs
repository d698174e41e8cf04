namespace Realm.Game.Modules.Bosses;

/// <summary>What a page of such bosses asks its Mode.</summary>
public interface IGearBosses : IMode
{
    const int UPDATE_INFO = 0, UPDATE_BELONGER = 1;

    /// <summary>While an answer is told of that may have brought more attempts.</summary>
    bool isNumAdd { get; }
    ushort GetRemainTimes();
    int GetBuyTimes();
    /// <summary>What gives another attempt; 0 for nothing.</summary>
    uint GetCostGoodsId();
    List<SysBossFight> GetCurList();
    PBossSimple? GetBossInfo(uint bossId);
    /// <summary>Whether the player may fight it now.</summary>
    bool IsCan(uint bossId);
}

/// <summary>
/// A page of bosses that ask for strong enough gear of one kind, and take attempts of which tickets and diamonds give more: the fallen stars,
/// and the blood bosses.
/// </summary>
public abstract class GearBossPage<T, E> : BossPage<T> where T : class, new() where E : GearBossItem, new()
{
    const int InView = 4;
    protected const string Short = "[ff0000]";

    [Child("go_copy/sv_")]                    UIScrollView sv_copy;
    [Child("go_copy/sv_/grid_")]              UIGrid grid_copy;
    [Child("go_info")]                        SceneObject go_info;
    [Child("go_info/btn_challenge")]          Button btn_challenge;
    [Child("go_info/go_title/lab_title")]     UILabel lab_title;
    [Child("go_info/lab_resetDesc")]          protected UILabel lab_resetDesc;
    [Child("go_tickets/btn_add")]             protected Button btn_add;
    [Child("go_tickets/btn_add/hhhd")]        SceneObject hhhd;
    [Child("go_tickets/buyTips")]             UILabel buyTips;
    [Child("go_tickets/lab_num")]             UILabel lab_num;
    [Child("go_setting")]                     protected Button go_setting;

    readonly SecondBeat timer = new(byRealTime: true);
    readonly List<E> items = [];
    /// <summary>The monster's number of the chosen one; 0 for none.</summary>
    protected uint curSelectIndex;

    protected abstract IGearBosses Bosses { get; }
    /// <summary>The client setting that holds the prices of more attempts.</summary>
    protected abstract uint Prices { get; }
    /// <summary>The key of the line that counts attempts.</summary>
    protected abstract string AttemptsWord { get; }
    /// <summary>The keys of what says that a ticket, or diamonds, give another attempt.</summary>
    protected abstract (string Ticket, string Purchase) MoreWords { get; }
    protected abstract BossRemindMode.BossType Reminder { get; }

    protected abstract void RequestInfo();
    /// <summary>Shows what the boss asks for.</summary>
    protected abstract void ShowNeeds(SysBossFight boss);
    /// <summary>Why it cannot be challenged, when there are attempts and it is there.</summary>
    protected abstract string Refusal(SysBossFight boss);

    uint Tickets => Bosses.GetCostGoodsId() is not 0 and var ticket ? GoodsMode.Instance.getGoodsCountInBag(ticket) : 0;
    int PurchasesLeft => (int)Misc.Num(Prices, column: 1) - Bosses.GetBuyTimes();

    // ---- opening

    public override void Init()
    {
        (btn_challenge.onClick, btn_add.onClick) = (OnChallengeBtnClick, OnTicketsAddBtnClick);
        go_setting.onClick = _ => BossResurgenceRemindSettingView.Instance.OpenView(Reminder);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Bosses, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
        Listen(ActivityMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        timer.Restart();
        ShowRemainTimes();
        ShowCopyList(Bosses.GetCurList());
        ShowDefaultCopy();
        RequestInfo();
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
        if (sender == Bosses && code == IGearBosses.UPDATE_INFO)
        {
            if (!Bosses.isNumAdd) ShowRemainTimes();
            ShowCopyList(Bosses.GetCurList());
            ShowInfo(curSelectIndex);
        }
        else if (sender is GoodsMode)
        {
            ShowRemainTimes();
            if (code == GoodsMode.UPDATE_GOODS) ShowInfo(curSelectIndex);
        }
        else if (sender is ActivityMode && code == ActivityMode.UPDATE_TICKESTS_BUYSUCC) ShowRemainTimes();
        UpdateAddHHHD();
    }

    // ---- attempts

    public void ShowRemainTimes()
    {
        lab_num.text = Word(AttemptsWord, Bosses.GetRemainTimes());
        ShowBuyTips();
    }

    public void ShowBuyTips()
    {
        bool isOut = Bosses.GetRemainTimes() == 0, hasTicket = isOut && Tickets > 0;
        buyTips.text = Word(hasTicket ? MoreWords.Ticket : MoreWords.Purchase);
        buyTips.Owner.Active = hasTicket || isOut && PurchasesLeft > 0;
    }

    public void UpdateAddHHHD() => hhhd.SetActive_EX(Bosses.GetRemainTimes() == 0 && Tickets > 0);

    public void OnTicketsAddBtnClick(SceneObject go)
    {
        if (Tickets > 0) GoodsControl.Instance.UseGoodsMany(GoodsMode.Instance.GetIdByGoodsId(Bosses.GetCostGoodsId()), 1);
        else Buy();
    }

    protected virtual void Buy() => ConfirmView3.Instance.InitOpenView(Bosses.GetBuyTimes(), Prices, 0, panelId: (uint)panelID);

    // ---- the list

    public void ShowCopyList(List<SysBossFight> list)
    {
        list.StableSort(static (a, b) => a.monster.CompareTo(b.monster));
        items.Clear();
        grid_copy.Fill<E, SysBossFight>(list);
        foreach (var row in grid_copy.Owner.Children)
        {
            if (!row.Active || row.Entry<E, SysBossFight>() is not { } item) continue;
            item.chosen = OnCopyItemBtnClick;
            items.Add(item);
        }
        timer.Restart();
    }

    /// <summary>The last that the player can challenge now, or else the first.</summary>
    public void ShowDefaultCopy()
    {
        var best = Bosses.GetCurList().FindLast(boss => Bosses.IsCan(boss.monster));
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
        lab_title.text = boss.name;
        btn_challenge.onlyRefuses = !Bosses.IsCan(boss.monster);
        ShowNeeds(boss);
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
                RequestInfo();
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
        if (Bosses.IsCan(boss.monster)) MapMode.Instance.changeScene(boss.map);
        else if (Bosses.GetRemainTimes() == 0) MessageManager.ShowError(Word("BloolBossView_Challenge_NotTimes_Desc"));
        else MessageManager.ShowError(Refusal(boss));
    }
}

/// <summary>A boss in the list of such a page.</summary>
public abstract class GearBossItem : BossEntry
{
    const int Hour = 3600;

    [Child("tex_icon")]  UISprite tex_icon;
    [Child("lab_times")] UILabel lab_times;

    protected override UISprite Icon => tex_icon;
    protected override UILabel Time => lab_times;

    protected abstract IGearBosses Bosses { get; }
    /// <summary>The keys of what follows its level, and the grade of what it leaves.</summary>
    protected abstract (string Level, string Grade) Words { get; }

    int Left => (int)((long)downTime - ServerTime.Instance.Timestamp);
    public bool IsDue => downTime != 0 && Left <= 0;

    protected override void Show()
    {
        ShowBoss(data.name, (int)data.enter, Words.Level, Words.Grade);
        downTime = Bosses.GetBossInfo(data.monster)?.rebornTime ?? 0;
        ShowTime();
    }

    /// <summary>Only minutes and seconds are counted: they never rest for an hour.</summary>
    public void ShowTime()
    {
        int seconds = Math.Max(0, Left) % Hour;
        ShowRest(downTime != 0, Left > 0 ? $"{seconds / 60}:{seconds % 60:00}" : "");
    }

    public void ShowBack() => lab_times.text = "";
}
