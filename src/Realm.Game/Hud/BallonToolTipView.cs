/*
 * Decides which reminders stand in the row and keeps their texts, marks and pulses up to date.
 * Init builds a table that gives each button its test and its click; UpdateShowTips runs through
 * the tests and shows or hides the buttons. Balloons without a test are left out of that round:
 * the red packet and the robber's invitation are switched by their own methods through ShowAtOnce.
 * After a change the bottom bar has to line the row up again, which ShowAtOnce does itself and
 * UpdateShowTips does on request.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Hud;

/// <summary>The row of balloons over the bottom bar: each reminds of something that waits, and leads there.</summary>
public sealed partial class BallonToolTipView : SimpleView
{
    const uint RobberActivity = 103;
    const byte Unread = 1;
    /// <summary>
    /// Key of a local setting that is written when finished mining is first clicked. From then on
    /// the mark on the mining balloon stays away.
    /// </summary>
    const string HasDug = "first_digger";
    const float PulseSeconds = 0.5f, PulseSize = 0.8f;

    [Child("grid")]                      SceneObject grid;
    [Child("grid/addFriendTips")]        Button btn_addFriend;
    [Child("grid/redPacketTips")]        Button btn_redPacket;
    [Child("grid/RobberTreasureTips")]   Button btn_RobberTreasureTips;
    [Child("grid/ResourcesBackTips")]    Button btn_ResourcesBackTips;
    [Child("grid/NewMailTips")]          Button btn_NewMailTips;
    [Child("grid/NewMailTips/tips")]     SceneObject go_mailips;
    [Child("grid/NoGouldTips")]          Button btn_NoGouldTips;
    [Child("grid/GouldApplyTips")]       Button btn_GouldApplyTips;
    [Child("grid/VanityInvasionTips")]   Button btn_VanityInvasion;
    [Child("grid/NoPeopleTips")]         Button btn_NoPeopleTips;
    [Child("grid/MinerRewardTips")]      Button btn_GoldMiner;
    [Child("grid/MinerRewardTips/time")] UILabel lab_goldMiner;
    [Child("grid/OffHookTips")]          Button btn_OffHookTips;
    [Child("grid/MeditationTips")]       Button btn_MeditationTips;
    [Child("grid/TeamInvitationTips")]   Button btn_TeamInvitationTips;
    [Child("grid/MiningDig")]            Button btn_digger;
    [Child("grid/MiningDig/time")]       UILabel lab_digTime;
    [Child("grid/MiningDig/tips")]       SceneObject go_digTips;
    [Child("grid/btn_SArea")]            Button btn_SArea;
    [Child("grid/btn_SArea/time")]       UILabel lab_SArea;

    /// <summary>The balloon of new mail was clicked; it stays away until more comes.</summary>
    public bool isOpenNewMailTips;
    /// <summary>These stay away for the rest of the run once they were clicked.</summary>
    public bool isOpenResourcesBackTips, isOpeNoGouldTips;
    /// <summary>
    /// 0 means that no packet has been told of, or that the last one was clicked.
    /// </summary>
    byte redPacketType;

    /// <param name="Refresh">Brings it up to date and says whether it is due. None: somebody else shows it, or nobody does.</param>
    readonly record struct Balloon(Button Button, Func<bool>? Refresh, Action? Click);

    Balloon[] balloons = [];

    /// <summary>The bottom bar lines them up after its doors.</summary>
    public SceneObject Row => grid;

    public override void Init()
    {
        // A new balloon needs its entry here. One with a test is handled by UpdateShowTips; one
        // without stays hidden until other code shows it.
        balloons =
        [
            new(btn_digger, RefreshMining, OnClickMining),
            new(btn_NewMailTips, RefreshMail, OnClickMail),
            new(btn_GoldMiner, RefreshGoldMiner, () => GoldMinerView.Instance.OpenView()),
            new(btn_SArea, RefreshSecretArea, () => GuildSecretAreaView.Instance.OpenView()),
            new(btn_addFriend, () => FriendMode.Instance.askList.Count > 0, () => AddFriendView.Instance.OpenView()),
            new(btn_ResourcesBackTips, () => !isOpenResourcesBackTips && ExperienceMode.Instance.isshowFindBackTips, OnClickFindBack),
            new(btn_NoGouldTips, () => !isOpeNoGouldTips && MeVo.instance.guildId == 0 && IsOpen(Function.Guild), OnClickNoGuild),
            new(btn_NoPeopleTips, () => GuildMode.Instance.NeedSuggestChange, OnClickChangeGuild),
            new(btn_redPacket, null, OnClickRedPacket),
            new(btn_RobberTreasureTips, null, OnClickRobberTreasure),
            new(btn_TeamInvitationTips, () => TeamMode.Instance.InviteList.Count > 0, () => TeamBeInviteView.Instance.OpenView()),
            new(btn_OffHookTips, null, () => OffHookView.Instance.OpenView()),
            new(btn_MeditationTips, RefreshMeditation, () => MeditationView.Instance.OpenView()),
            new(btn_GouldApplyTips, null, null),
            new(btn_VanityInvasion, null, null),
        ];
        foreach (var (button, _, click) in balloons)
        {
            // Nothing shows before the first refresh has found it due.
            button.Owner.Active = false;
            if (click != null) button.onClick = _ => click();
        }
    }

    static bool IsOpen(int function) => OpenLevelLimitManager.CheckOpenState(function);

    public void UpdateShowTips(bool reset)
    {
        if (view == null) return;
        // They would stand before the opponent.
        bool canWait = MapParser.Instance.IsPvpSoloMap;
        // The test comes before the map check on purpose: it also writes texts and pulses, which
        // so stay current while the row is hidden in a solo match.
        foreach (var (button, refresh, _) in balloons)
            if (refresh != null) UpdateButtonActive(button, refresh() && !canWait);
        // Without reset, buttons may come and go while the places in the row stay as they were.
        if (reset) MainBottomView.Instance.LineUp();
    }

    public void UpdateButtonActive(Button btn, bool b) => btn.Owner.SetActive_EX(b);

    /// <summary>A red packet can be handed out. The kind that was told first holds until the balloon is clicked.</summary>
    public void SetRedPacket(byte type, bool state)
    {
        // If kind 1 is told and then kind 2, it stays 1 until the click or a logout sets it to 0.
        if (redPacketType == 0) redPacketType = type;
        ShowAtOnce(btn_redPacket, state);
    }

    /// <summary>An invitation needs no click: its window opens at once.</summary>
    public void OpenRobberTreasureBtn(bool state)
    {
        ShowAtOnce(btn_RobberTreasureTips, state && IsOpen(Function.FeaturedActivity));
        // Looks at the button, not at state: while the function is still locked the button stays
        // hidden, and no window opens. The click then hides the button again, so it does not
        // remain in the row.
        if (view != null && btn_RobberTreasureTips.Owner.Active) OnClickRobberTreasure();
    }

    /// <summary>At logout: the packet was the other character's.</summary>
    public void ClearData()
    {
        (redPacketType, isOpenNewMailTips) = (0, false);
        ShowAtOnce(btn_redPacket, false);
    }

    void ShowAtOnce(Button button, bool shows)
    {
        // Before the view exists there is no button to switch. The callers' own fields are changed
        // all the same.
        if (view == null) return;
        UpdateButtonActive(button, shows);
        MainBottomView.Instance.LineUp();
    }

    /// <summary>Lets a balloon pulse, or rest.</summary>
    public void AddTweenScale(SceneObject g, bool isShow)
    {
        var pulse = g.Get<TweenScale>();
        // A pulse may be stopped at any size between 0.8 and 1, so the full size has to be put
        // back.
        if (!isShow)
        {
            pulse?.Enabled = false;
            if (g.LocalScale != Vector3.One) g.LocalScale = Vector3.One;
        }
        else if (pulse is not { Enabled: true, style: TweenStyle.PingPong } && g.Active)
            TweenUtils.AddTweenScaleComponent(g, new(PulseSize), Vector3.One, PulseSeconds, method: Ease.QuadIn)
                .style = TweenStyle.PingPong;
    }

    // ---- balloons with a text or a mark

    bool RefreshMeditation()
    {
        // The tests call this before their button is shown, and a hidden one starts no pulse. A
        // balloon that has just appeared therefore begins to pulse at the next refresh. One that
        // pulses already is left alone, or each refresh would start it over.
        AddTweenScale(btn_MeditationTips.Owner, MeditationMode.IsFull);
        return MeditationMode.Instance.IsOnMeditation || MeditationMode.Instance.HasGains;
    }

    bool RefreshMining()
    {
        // While the function is locked the end counts as 0, which means no mining: no text, no
        // mark and no balloon.
        long end = IsOpen(Function.MiningEntry) ? MiningWarMode.Instance.finishTime : 0, left = end - ServerTime.Instance.Timestamp;
        // With an end of 5000, 4000 leaves 1000 seconds to show as a clock, and 5000 leaves 0,
        // which is done. The check for 0 is needed because left is negative then as well.
        bool isDone = end != 0 && left <= 0;
        lab_digTime.text = end == 0 ? "" : isDone ? Word("BallonToolTipView_600") : TimeUtil.GetTimeHhmmss((int)left);
        go_digTips.SetActive_EX(isDone && !LocalVarManager.GetBool(HasDug));
        AddTweenScale(btn_digger.Owner, isDone);
        // Elsewhere the text still runs on, but the balloon is hidden.
        return end != 0 && MapParser.Instance.IsWildMap;
    }

    bool RefreshMail()
    {
        // Mark and pulse keep their last state here, which does not matter while the balloon is
        // hidden.
        if (!MailMode.Instance.ShowTips) return false;
        string special = LanguageManager.GetWord("BallonToolTipView_800");
        bool marked = false;
        // One unread mail with the special title is enough. The title is compared with the word in
        // the current language, so it has to match exactly.
        foreach (var mail in MailMode.Instance.MailListInfoVo.MailList) marked |= mail.status == Unread && mail.title == special;
        go_mailips.SetActive_EX(marked);
        AddTweenScale(btn_NewMailTips.Owner, marked);
        // The click only hides the balloon; whether mail is marked is worked out regardless.
        return !isOpenNewMailTips;
    }

    bool RefreshGoldMiner()
    {
        var miner = GoldMinerModel.Instance;
        int left = miner.MyRemainTime - ServerTime.Instance.Timestamp;
        // The first case that fits wins: time left, then rewards to fetch, then miners without
        // either. An empty text also means that the balloon is not due, so a new case needs a text
        // of its own.
        lab_goldMiner.text = !IsOpen(Function.GoldMining) ? ""
            : left > 0 ? TimeUtil.GetTimeHhmmss(left)
            : miner.RewardList.Count > 0 ? Word("BallonToolTipView_900")
            : miner.MinerSum != 0 ? Word("BallonToolTipView_1000") : "";
        AddTweenScale(btn_GoldMiner.Owner, left <= 0 && miner.RewardList.Count > 0);
        return lab_goldMiner.text != "" && MapParser.Instance.IsWildMap;
    }

    bool RefreshSecretArea()
    {
        // A cooldown or the excluded map counts as no time left. SAreaEndTime is used as the
        // seconds that remain, not as a point in time, so the server's clock is not subtracted.
        int left = GuildMode.Instance.SAreaCD() != 0 || MapParser.Instance.Is2_42 ? 0 : GuildMode.Instance.SAreaEndTime();
        // Written only while time is left; the old text stays behind on the hidden balloon.
        if (left > 0) lab_SArea.text = TimeUtil.GetTimeHhmmss(left);
        return left > 0;
    }
}
