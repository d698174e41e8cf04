/*
 * Shows the result of the experience dungeon and handles its two ways out. UpdateSuccess fills the
 * panel from CopyMode; the player then leaves, or pays and sees the reward added in addExpView,
 * after which a short timer leaves the dungeon. A refusal by the server comes back through
 * TakeBackDouble, which restores the panel. The flag isDoubling ties these steps together and must
 * be set before the request and cleared before the timer is cancelled or the window closed.
 */
namespace Realm.Game.Modules.Dungeons;

// The end of the experience dungeon: leave, or pay for the reward once more.
public sealed partial class ExpCopyBattleView
{
    const uint DoublePrice = 4808;
    const int FirstDoubleGuide = 327, AssistantEntry = 1;
    const ushort TownX = 225, TownY = 10;
    const string DoubleEffect = "10493", GradePicture = "UI/ExpCopy/texture/img_";
    const float LastLook = 1;

    [Child("success")]                      SceneObject success;
    [Child("success/bg/diban (2)")]         UITextureLoader resultGround;
    [Child("success/level")]                UITextureLoader resultGrade;
    [Child("success/new")]                  SceneObject newGrade;
    [Child("success/new/label")]            UILabel gradeLine;
    [Child("success/wave/label")]           UILabel resultKills;
    [Child("success/award/label")]          UILabel resultGain;
    [Child("success/doubleGet/label")]      UILabel doubleGain;
    [Child("success/worldExpAdd/label")]    UILabel resultWorldBonus;
    [Child("success/VipExpAdd/label")]      UILabel resultVipBonus;
    [Child("success/btn_double")]           Button btn_double;
    [Child("success/btn_double/priceType")] UISprite priceType;
    [Child("success/btn_double/price")]     UILabel price;
    [Child("success/btn_double/light")]     EffectSlot Effect;
    [Child("success/btn_continue")]         Button btn_continue;

    /// <summary>The names of the grades of a result, the best first.</summary>
    readonly string[] lvls =
    [
        Word("ExpCopyBattleView_600"), Word("ExpCopyBattleView_700"), Word("ExpCopyBattleView_800"), Word("ExpCopyBattleView_900"),
        Word("ExpCopyBattleView_1000"), Word("ExpCopyBattleView_1100"), Word("ExpCopyBattleView_1200"),
    ];
    /// <summary>The second reward was asked for, and is being shown.</summary>
    bool isDoubling;
    int leaveTimer;

    static bool IsFree => MapParser.Instance.MapId == FreeMap;
    static SysPriceVo? Prices => BaseDataMgr.instance.GetSysPriceVos(DoublePrice);
    /// <summary>
    /// Reads the experience entry of the result; a result without one counts as 0.
    /// </summary>
    static ulong Reward => CopyMode.Instance.expSuccessInfo.list.Find(gain => gain.key == GoodsConst.EXP_GOODS_ID)?.val ?? 0;

    /// <summary>The assistant uses several attempts at once, and each has its price.</summary>
    static ulong Price => IsFree ? 0 : (ulong)(Prices?.diam.FirstOrDefault() ?? 0)
        * (HookHelperModel.Instance.IsOpen(Function.ExpDungeon, true) && !HookHelperModel.Instance.IsScreenFunc(AssistantEntry)
            ? CopyMode.Instance.expTimes : 1u);

    public override bool ShowsResult => IsOpened && isInited && success.Active;

    void InitResult()
    {
        (btn_double.onClick, btn_continue.onClick) = (OnClickDouble, OnClickLeave);
        success.ClosesOnEscape(Leave, Leave);
    }

    void UpdateSuccess()
    {
        // The other windows are closed first, so that none covers the result.
        ViewManager.CloseAllView();
        success.Active = true;
        Effect.Show(DoubleEffect, true);
        resultGround.Execute();
        priceType.SetItemIcon(VoUtils.GetMoneyIcon((uint)(Prices?.money ?? 0)));
        // On the free map this shows 0. With a first price of 50 and three attempts used by the
        // assistant, it shows 150.
        price.text = $"{Price:#,0}";
        if (IsFree) GuideScriptManager.Instance.BeginScript(FirstDoubleGuide);

        // One text serves both lines, since doubling pays the same sum again. The VIP bonus is
        // taken from the label that UpdateInfo filled, so that must have run before.
        string reward = VoUtils.GetStringValue(Reward).Grouped();
        (doubleGain.text, resultGain.text) = (Word("ExpCopyBattleView_1300") + reward, Word("ExpCopyBattleView_1400") + reward);
        (resultVipBonus.text, resultWorldBonus.text) = (vipBonus.text, WorldBonus);
        resultKills.text = $"{CopyMode.Instance.expBattleInfo.killMon:#,0}";
        btn_continue.text = Word("ExpCopyBattleView_1500");
        ShowResultGrade(CopyMode.Instance.expSuccessInfo);
    }

    // The server counts grades from the best one, the pictures from the worst.
    void ShowResultGrade(DungeonExpDungeonResultMsg_8_72 result)
    {
        // With seven thresholds, grade 1 takes the first name and picture 7, and grade 7 takes the
        // last name and picture 1. Grade 0 or one beyond the count becomes place 0, with picture 0
        // and a line without a grade. Taking the smaller length keeps the index inside lvls.
        int grades = Math.Min(Thresholds.Length, lvls.Length), place = result.grade <= grades ? (int)result.grade : 0;
        string map = MapParser.Instance.MapVo?.name ?? "";
        resultGrade.Load(GradePicture + (place == 0 ? 0 : grades - place + 1));
        gradeLine.text = place == 0 ? Word("ExpCopyBattleView_1600") + map + Word("ExpCopyBattleView_1700")
            : Word("ExpCopyBattleView_1800") + map + lvls[place - 1];
        if (newGrade.Active = result.isNewGrade == 1) Stamp(newGrade);
    }

    void OnClickDouble(SceneObject go)
    {
        var me = MeVo.instance;
        // Price is above 0 only when the price row exists, so being short of diamonds implies that
        // Prices is not null below. On the free map the price is 0 and this branch is never taken.
        if (me.diamond < Price)
        {
            ConfirmMgr.Instance.ShowCommonAlert(VoUtils.GetMoneyName((uint)Prices!.money) + Word("ExpCopyBattleView_300"), "OK_CANCEL",
                static () => MallMainView.Instance.OpenView(MallMainView.OpenType.Pay), Word("ExpCopyBattleView_400"), null,
                Word("ExpCopyBattleView_500"));
            return;
        }
        (isDoubling, success.Active) = (true, false);
        // Experience and level are read before the request goes out, so the window starts from the
        // state before the second reward. It gets LeaveSoon as its callback.
        addExpView.Instance.OpenView(Reward, me.exp, me.Level, LeaveSoon, true);
        CopyControl.Instance.Request_8_73();
    }

    void LeaveSoon()
    {
        // TakeBackDouble clears the flag before it closes addExpView, so a callback arriving after
        // a refusal starts no timer.
        if (isDoubling) leaveTimer = Opening.After(LastLook, Leave);
    }

    /// <summary>
    /// Also called when the view closes. Otherwise a pending timer could still call Leave after the
    /// player has gone.
    /// </summary>
    void StopLeaving()
    {
        isDoubling = false;
        Platform.Timers.Cancel(leaveTimer);
    }

    void TakeBackDouble()
    {
        // Without a doubling under way a refusal is ignored, so it cannot bring up the result
        // panel during the fight.
        if (!isDoubling) return;
        StopLeaving();
        addExpView.Instance.CloseView();
        success.Active = true;
    }

    void OnClickLeave(SceneObject go) => Leave();
    static void Leave() => CopyMode.Instance.ApplyQuitCopy(fixedPos: true, MapTypeConst.FirstCityMap, TownX, TownY);
}
