using System.Collections;

namespace Realm.Game.Hud;

// What the main screen does for other features when their data change.
public sealed partial class MainView
{
    const string GuildIcon = "icon_gh_1", GiftIcon = "icon_fl";
    /// <summary>So long somebody who has left a gift where it is remembers it.</summary>
    const double GiftIsKnown = 300;

    SceneObject? go_transEffect;
    bool isLateUpdating;

    void UpdateMap(object sender, int code)
    {
        if (code != MapMode.CHANGE_MAP) return;
        ClearBarrage();
        ClearSkill();
    }

    void UpdateBattleMode(object sender, int code)
    {
        if (sender is BattleMode && code == BattleMode.UpdateGoodsPickup) ShowGoodsAnima();
        else if (sender is CampfireMode && code == CampfireMode.UPDATE_TIME) UpdateCampfire();
        else if (sender is TransPowerMode && code == TransPowerMode.UPDATE_STATE) UpdateTransfer();
    }

    /// <summary>Lets all that was picked up fly to whoever took it.</summary>
    public void ShowGoodsAnima()
    {
        while (BattleMode.Instance.GoodsQueue.TryDequeue(out string? find))
            if (find.Split(',') is [var player, var key, ..]) AppMap.Instance.GetDisplay(key)?.gameObject?.Get<DropGoodsController>()?.FlyToTarget(player);
    }

    void UpdateNewYearMonsterEvent(object sender, int code)
    {
        if (sender is not NewYearActivityMode || !MapParser.Instance.IsYearMonsterMap) return;
        if (code == NewYearActivityMode.UPDATE_Monster_Event) NewYearMonsterEventView.Instance.OpenView();
        else if (code == NewYearActivityMode.UPDATE_Monster_SelectRest) NewYearMonsterEventView.Instance.CloseView();
    }

    // ---- functions that open

    // A VIP level or a new day opens functions as quests and levels do.
    void UpdateNoticeHandle(object sender, int code)
    {
        if (code == (sender is TaskModel ? TaskModel.TASK_FUN_CHANGED : CMessageModel.UPDATE_FUNC_CHECKOPEN)) Main.Session.Start(LateUpdateFunOpenState());
    }

    /// <summary>Has the panels look for new buttons, once the new level has been celebrated.</summary>
    public IEnumerator LateUpdateFunOpenState()
    {
        if (isLateUpdating) yield break;
        isLateUpdating = true;
        yield return new WaitSeconds(FunOpenMgr.t3);
        while (LevelUpEffect.Instance.IsStanding) yield return null;
        CheckButtonsAgain();
        isLateUpdating = false;
    }

    /// <summary>Something has changed that may open a function, and the panels have not been told yet.</summary>
    public bool AwaitsNewButtons => isLateUpdating;

    public static void CheckButtonsAgain()
    {
        MainRightView.Instance.needCheckFunOpen = MainTopRightView.Instance.needCheckFunOpen = MainTopLeftView.Instance.needCheckFunOpen = true;
        MainBottomView.Instance.needCheckFunOpen = MainBottomRightView.Instance.needCheckFunOpen = true;
    }

    // ---- the guild's campfire, whose panel takes the place of the quests

    static bool IsAtCampfire => MapParser.Instance.IsGuildMap && CampfireMode.Instance is not { taskInfo.expire: 0, DiceState: 0 };

    /// <summary>Where it burns: on the ground, before the standing stones.</summary>
    public static readonly Vector3 Campfire = new(15, 2.3f, 0);

    void UpdateCampfire()
    {
        if (!IsAtCampfire || !CampfireBattleView.Instance.IsOpened) ShowCampfire(IsAtCampfire);
        // The dice are thrown when the fire has gone out.
        else if (CampfireMode.Instance.taskInfo.expire == 0) SetFireEffect(false);
    }

    void ShowCampfire(bool burns)
    {
        if (burns)
        {
            CampfireBattleView.Instance.OpenView();
            MainLeftView.Instance.CloseView();
        }
        else
        {
            if (!MainLeftView.Instance.IsOpened) MainLeftView.Instance.OpenView();
            CampfireBattleView.Instance.CloseView();
        }
        SetFireEffect(burns);
    }

    public void SetFireEffect(bool isOpen)
    {
        if (!isOpen || MapParser.Instance.MapId != MapTypeConst.Guild_MAP)
        {
            if (go_transEffect.Alive()) go_transEffect.Destroy();
            go_transEffect = null;
        }
        else if (go_transEffect.Alive()) go_transEffect.Active = true;
        else EffectMgr.Instance.CreateMainEffect("11607", Campfire, needCache: false, createdCallback: TakeFire);
    }

    void TakeFire(SceneObject? fire)
    {
        if (!fire.Alive()) return;
        SetFireEffect(false);
        go_transEffect = fire;
        fire.Get<EffectControler>()?.SetLoop(true);
        fire.Get<EffectControler>()?.SetCanPlay(true);
        // The party may have ended while it was loading.
        if (!IsAtCampfire) SetFireEffect(false);
    }

    // ---- offers

    /// <summary>Windows that greet the player after signing in.</summary>
    public void AutoPopPanelView()
    {
        if (!IsArrival) return;
        bool young = LoginMode.Instance is { serverOpenedDay: <= 15, LogInNum: <= 4 } && MeVo.instance.Level >= 80;
        // One that has been seen often enough today would never close, and the welcome would wait for it.
        if (SevenDayActivityMode.Instance.CanGetReward && AutoPopPanelMode.Instance.MayPop(SevenDayActivityView.Instance.panelID))
        {
            if (young) SevenDayActivityView.Instance.AfterCloseGuideDelegate = static () => NewServerView.Instance.OpenView();
            AutoPopPanelControl.Instance.Add(SevenDayActivityView.Instance, SevenDayActivityView.Instance.panelID, 0, null);
        }
        else if (young) AutoPopPanelControl.Instance.Add(NewServerView.Instance, NewServerView.Instance.panelID, 0, null);
    }

    void UpdateFuncRecommend(object obj, int code)
    {
        if (code == FuncRecommendModel.UPDATE_GUILD_OPEN) ShowGuildOpenRecommend();
    }

    public void CheckFuncRecommend() => ShowGuildOpenRecommend();

    public void ShowGuildOpenRecommend()
    {
        if (!FuncRecommendModel.Instance.GuildOpenState) return;
        Recommend("Guild", GuildIcon, static () => GuildMode.Instance.OnekeyApply([]));
        FuncRecommendModel.Instance.SetGuildRecommendShow();
    }

    void UpdateUpGrade(object sender, int type)
    {
        if (type == RoleMode.UpdatePKMode) skillView.UpdateBtnChangeMode();
        if (type != RoleMode.PLAYER_UPGRADE_INFO || GameConfig.FuncMode == GameConfig.FUNCTION_MODE.TW_CHECK) return;
        var gifts = RoleMode.Instance.giftList;
        if (!gifts.Exists(static gift => gift.type == RoleMode.Instance.newLevel)) return;
        // In the first hour one level follows the other: they need not be told each time who leave their gifts for later.
        bool hasLeftOne = ActivityMode.Instance.LevelGiftList is { Count: var taken } && taken < gifts.Count(static gift => gift.type <= RoleMode.Instance.oldLevel);
        if (hasLeftOne && FuncRecommendTipView.Instance.SecondsSinceRead(GiftIcon) < GiftIsKnown) return;
        Recommend("LevelGift", GiftIcon, static () => ActivityView.Instance.OpenView(ActivityView.ActivityType.LEVEL));
    }

    /// <summary>All are taken: there is nothing to be told any more.</summary>
    void UpdateLevelGifts(object sender, int code)
    {
        if (code == ActivityMode.LEVEL_GIFT_AWAR && !ActivityMode.Instance.LevelTips && FuncRecommendTipView.Instance.funcIcon == GiftIcon)
            FuncRecommendTipView.Instance.CloseView();
    }

    static void Recommend(string what, string icon, Action taken)
    {
        FuncRecommendTipView.Instance.OpenView(Word("Title"), Word("Context"), Word("BtnLab"), icon, taken);

        string Word(string part) => LanguageManager.GetWord($"FuncRecommendTipView_{what}_{part}");
    }

    // ---- menus that stand while somebody waits for an answer

    void DataUpdatedWithParam(object sender, int code, object? param)
    {
        if (code == TeamMode.UPDATE_BE_INVITE) UpdateTeamInvite();
    }

    public void UpdateTeamInvite() => ShowMenu(TeamBeInviteShortCutMenuView.Instance, TeamMode.Instance.InviteList.Count > 0);

    void UpdateMyGuildVerifyListHandle(object sender, int code)
    {
        // Who has found a guild in another way needs no offer.
        if (code == GuildMode.UPDATE_GUILD_ID_CHANGED && MeVo.instance.guildId != 0 && FuncRecommendTipView.Instance.funcIcon == GuildIcon)
            FuncRecommendTipView.Instance.CloseView();
        // Nobody wants to be asked across the score of a war: the question comes when it is over.
        if (code == GuildMode.UPDATE_VERIFY_LIST && !GuildApplyView.Instance.IsOpened && !GuildJoinView.Instance.IsOpened
            && !MapParser.Instance.IsGuildWar) UpdateMyGuildVerifyList();
    }

    public void UpdateMyGuildVerifyList()
    {
        if (MeVo.instance.guildId != 0 && GuildMode.Instance.CheckPermissionNoneElder() && GuildMode.Instance.VerifyList is { } applicants)
            ShowMenu(GuildApplyShortCutMenuView.Instance, applicants.Count > 0);
    }

    static void ShowMenu<T>(BaseView<T> menu, bool wanted) where T : class, new()
    {
        if (wanted == menu.IsOpened) return;
        if (wanted) menu.OpenView();
        else menu.CloseView();
    }
}
