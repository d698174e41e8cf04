using System.Collections;
using System.Globalization;

namespace Realm.Game.Combat;

// How long a map still lasts: at the top all the time, and large in the middle when it comes to an end.
public sealed partial class BattleView
{
    const uint NoLimit = 999999;

    [Child("countDownTime/labCountDown")] UILabel lab_countTime;
    [Child("MiddleTop/countDownView")] SceneObject coutDownObj;
    [Child("MiddleTop/countDownView/countDown")] UILabel lab_CountDown;

    int _leftSecond, leftTimer, middleTimer;
    double fubentime;
    bool countsHundredths;
    /// <summary>The refresh a second after opening, when the server has told the time of this map.</summary>
    TaskHandle? secondLook;

    static int Left => MapMode.EndTimestamp - ServerTime.Instance.Timestamp;
    public int GetLeftTime() => _leftSecond;
    public int GetDugeonTime() => (int)MapMode.expire;

    public static IEnumerator TimerFunc(float delay, Action callback)
    {
        yield return new WaitSeconds(delay);
        callback();
    }

    void HideCountdowns()
    {
        if (lab_countTime == null) return;
        lab_countTime.Owner.Active = false;
        coutDownObj.Active = false;
    }

    public void UpdateLeftTimeHandler(object sender, int code)
    {
        if (sender is MapMode && code == MapMode.EVENT_CODE_STOP_LEFTTIME) StopLeftTime();
        else if (code == (sender is MapMode ? MapMode.EVENT_CODE_UPDATE_LEFTTIME : FamilyWarModel.Update_55_1)) UpdateLeftTime();
    }

    public void StopLeftTime()
    {
        Platform.Timers.Cancel(leftTimer);
        Platform.Timers.Cancel(middleTimer);
        countsHundredths = false;
    }

    /// <summary>The panel keeps no time of a convoy; a script that does ends it here.</summary>
    public void endTimeR() { }

    public void StartLeftTime()
    {
        StopLeftTime();
        leftTimer = EverySecond(UpdateBattleViewLeftTime);
    }

    /// <summary>Without time there is nothing to count.</summary>
    int EverySecond(Action refresh) => Left > 0 ? Opening.Repeat(1, 1, Left, refresh) : 0;

    public void UpdateLeftTime()
    {
        if (!IsOpened || timeBarView is not { } bar) return;
        StopLeftTime();
        SetMiddleTopCoutDown();
        middleTimer = EverySecond(SetMiddleTopCoutDown);
        var map = MapParser.Instance;
        if (map.IsCrystal || map.MapId is 60008 or 60009 or 60020) bar.SetActive(false);
        else if (map.MapVo?.type == MapTypeConst.SPECIAL_MAP && !map.Is3_10 || map.IsPUBGMap || map.IsZazeDoorBoss || map.isHangUpOnline
            || map.IsCrossBoss || map.IsCrossCity || map.IsAdamTempleMap || map.IsCrossTeamDuel) bar.setEnble(false);
        else ShowLeftTime(bar, map);
    }

    void ShowLeftTime(BattleTimeBarView bar, MapParser map)
    {
        // These count on without the bar: some have the panel of rewards for it.
        bar.setEnble(!(map.isSecondChangeJobFightMap || map.IsGuildWar && !FamilyWarModel.Instance.IsInFightTime() || map.Is3_10
            || map.IsMySteriousPlacesMap || map.IsTwoTurnCopy || map.IsHeroExpedition || map.IsConvoyMap
            || map.Is2_42 && GuildSecretAreaNewMode.Instance.ShowChallengeAdventure));
        bool timeless = map.IsStarCraftMap || map.IsDungeonTeamMap || map.IsVoidInvasion || map.isMaterialCopy || map.IsBossMap
            || map.IsWildBossMap || map.isRobberTreasure || map.IsHangUp || map.IsWildLeaderMap || MapMode.expire == NoLimit;
        bar.SetActive(map.isLoveCopy || !timeless);
        if (map.isLoveCopy || timeless) return;
        SetLeftTimeValue();
        countsHundredths = map.isClimbTower || map.isLimitTimeChallenge;
        if (countsHundredths || map.MapVo is { type: 4, subtype: 4 } || map.IsCampWarMap) bar.SetActive(false);
        fubentime = Left + Platform.Clocks.Game;
        leftTimer = EverySecond(UpdateBattleViewLeftTime);
    }

    void UpdateBattleViewLeftTime() => SetLeftTimeValue();

    void SetLeftTimeValue()
    {
        _leftSecond = Left;
        timeBarView!.update(_leftSecond);
        updateTimeLabal(_leftSecond);
    }

    void SetMiddleTopCoutDown()
    {
        _leftSecond = Left;
        var map = MapControl.Instance;
        // After a victory the way out opens by itself; a window with the result says so, too.
        bool last = (!map.isSceneFightOver || map.isSceneWon && MaySayFarewell)
            && MapParser.Instance.MapVo?.countdown_show is [1, > 0 and var from, ..] && _leftSecond >= 1 && _leftSecond <= from;
        if (coutDownObj.Active != last) coutDownObj.Active = last;
        if (last) lab_CountDown.text = Word(map.isSceneFightOver ? "BattleView.Farewell" : "BattleView_3700") + TimeUtil.GetTimeMmss(_leftSecond);
    }

    /// <summary>What the victory has brought is told in the same place, and a story dungeon leads on sooner.</summary>
    static bool MaySayFarewell => !(Unasked.ResultStands || LevelUpEffect.Instance.IsStanding || FightVUpView.Instance.IsStanding || PassConditionView.Instance.LeadsOn);

    public override void Update()
    {
        if (countsHundredths) UpdateCountDownTime();
        if (MapControl.Instance.isSceneWon && coutDownObj.Active && !MaySayFarewell) coutDownObj.Active = false;
    }

    void UpdateCountDownTime()
    {
        double left = fubentime - Platform.Clocks.Game;
        if (lab_countTime.Owner.Active != left > 0) lab_countTime.Owner.Active = left > 0;
        if (left <= 0) countsHundredths = false;
        else
        {
            string text = left.ToString("F2", CultureInfo.InvariantCulture).Replace('.', ':');
            lab_countTime.text = left > 10 ? ColorConst.Color2Text(text) : ColorConst.Red1Text(text);
        }
    }
}
