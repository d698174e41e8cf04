/*
 * Draws the challenge hall from one server message, which UpdateRankInfo turns into health bar,
 * lord model, buttons and dates. Opening draws the cached message first and then asks for a fresh
 * one; the answer comes back through DataUpdatedWithParam. Update runs two beats on the game
 * clock: one redraws the three countdowns from the stored dates, the slower one asks the server
 * again. SetDeadInfo and ShowPage together decide which page is open, using the state last drawn
 * and the SubType given at opening. Inspiration takes its own path, from the model's count through
 * ShowInspireInfo.
 */
namespace Realm.Game.Modules.Arena.Lords;

/// <summary>
/// The hall of the lords: today's lord as large as life with its health, the ways into the fight and to plunder, and on five pages who has scored
/// and what places pay. It asks how things stand every five seconds, and stays when all other windows close.
/// </summary>
public sealed class ChallengeTheLordsView : BaseView<ChallengeTheLordsView>
{
    public enum SubType { PersonRank, GuildRank, ScoreAward, PersonAward, GuildAward, Loot }

    /// <summary>The pages, in the order in which the host has them.</summary>
    public enum FuncType { PersonScore, GuildScore, RankAward, PersonAward, GuildAward }

    const float InfoSeconds = 5, ModelScale = 90;
    /// <summary>
    /// Both prices and the rate stand in InspireView as well; a change here must be made there too,
    /// or the two windows will show different numbers.
    /// </summary>
    const int ModelAngle = 135, FirstPrice = 50, NextPrice = 100, RateOfInspiration = 10, DepthAbove = 100;
    static readonly Vector3 modelPlace = new(-8, -144, -255);

    public override string url => "UI/ChallengeTheLords/ChallengeTheLordsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool IsHideMainView => true;
    public override int panelID => Function.ChallengeLords;

    [Child("windows")]                                      PageHost pages;
    [Child("windows/btn_help")]                             Button btn_help;
    [Child("windows/btn_close")]                            Button btn_close;
    [Child("windows/background/lab_title")]                 UILabel lab_title;
    [Child("windows/dead")]                                 UILabel dead;
    [Child("windows/btns_left")]                            UIGrid btns_left;
    [Child("windows/btns_left/solo_rank")]                  UIToggle tog_solo;
    [Child("windows/btns_left/family_rank")]                UIToggle tog_family;
    [Child("windows/btns_left/reward_rank")]                UIToggle tog_reward;
    [Child("windows/btns_left/familyReward_rank")]          UIToggle tog_familyReward;
    [Child("windows/btns_left/personReward_rank")]          UIToggle tog_personReward;
    [Child("windows/Challenge_btn")]                        Button btn_challenge;
    [Child("windows/Challenge_btn/disable")]                SceneObject challengeRests;
    [Child("windows/Challenge_btn/disable/time")]           UILabel lab_enterTime;
    [Child("windows/loot_btn")]                             Button btn_loot;
    [Child("windows/loot_btn/disable/time")]                UILabel lab_lootTime;
    [Child("windows/loot_record")]                          Button btn_record;
    [Child("topright/ChallengeTheLordsLogView")]            SceneObject log;
    [Child("LD")]                                           PageHost talk;
    [Child("topright/down")]                                SceneObject down;
    [Child("topright/down/inspire_btn")]                    Button btn_inspire;
    [Child("topright/down/inspire_btn/background/cost")]    UILabel lab_cost;
    [Child("topright/down/inspire_btn/disable")]            SceneObject soldOut;
    [Child("topright/down/inspire_btn/disable/cost")]       UILabel lab_soldOutCost;
    [Child("topright/down/inspire_tip/inspire_num")]        UILabel inspire_num;
    [Child("topright/down/inspire_tip/damage_add")]         UILabel damage_add;
    [Child("topright/monster_model")]                       UIWidget modelRoot;
    [Child("topright/monster_model/monster_name")]          UILabel monster_name;
    [Child("topright/monster_model/monster_hp_num")]        UILabel monster_hp_num;
    [Child("topright/monster_model/monster_time")]          UILabel monster_time;
    [Child("topright/monster_model/kill")]                  SceneObject kill;
    [Child("topright/monster_model/hp_bg/hp_bar")]          UISlider hp_bar;
    [Child("topright/monster_model/hp_bg/hp")]              UILabel lab_hp;
    [Child("topright/monster_model/hp_bg/score/Label")]     UILabel lab_times;
    [Child("topright/monster_model/hp_bg/lab_desc")]        UILabel lab_phase;

    /// <summary>
    /// What the caller asked for at opening. It outlives the first page, because SetDeadInfo goes
    /// back to it through ShowPage when the lord's state changes.
    /// </summary>
    SubType _subType;
    /// <summary>Dates: when the player may plunder and fight again, and the end of it all.</summary>
    uint m_lootTime, m_bossTime, m_endTime;
    /// <summary>
    /// The state last drawn by SetDeadInfo, which compares the next answer with it. ShowPage and
    /// SetLeftTimeValue read isOver from here, so SetDeadInfo must run before them.
    /// </summary>
    bool isDead, isOver;
    /// <summary>The next answer is drawn whole, also when nothing has changed.</summary>
    bool isFirst = true;
    /// <summary>
    /// Readings of the game clock at the last redraw of the countdowns and at the last repeated
    /// request, not durations.
    /// </summary>
    double time = 1, refreshUITime = InfoSeconds;
    MonsterDisplay? m_monModel;
    /// <summary>
    /// Id of the lord whose model stands in the hall, 0 for none. It keeps the repeated answers
    /// from building the same model again.
    /// </summary>
    uint shownBoss;

    static ChallengeTheLordsModel Model => ChallengeTheLordsModel.Instance;
    static ChallengeTheLordsControl Control => ChallengeTheLordsControl.Instance;
    static int Now => ServerTime.Instance.Timestamp;
    static bool IsCrossDay => WorldServerModel.Instance.IsActOpenDay(ChallengeTheLordsModel.CrossServer, true);

    /// <summary>
    /// An index below zero, with no page open, counts as PersonScore.
    /// </summary>
    public FuncType m_curTag => (FuncType)Math.Max(0, pages.Index);

    // ---- opening

    public void OpenView(SubType subType)
    {
        // While the schedule is that of several realms, the level limit of the cross-server
        // function decides, not that of the ordinary challenge.
        int function = ChallengeTheLordsModel.IsCrossSchedule ? (int)ChallengeTheLordsModel.CrossServer : Function.ChallengeLords;
        if (!OpenLevelLimitManager.CheckOpenState(function, isShowTips: true)) return;
        // Must be set before the window opens, since HandleAfterOpenView reads it to choose the
        // page.
        _subType = subType;
        OpenView();
    }

    public override void Init()
    {
        // The order of these five calls must match FuncType, because Show casts its value to the
        // index of the page. GuildAward is 4, so the guild's rewards are added last, whatever the
        // order of the fields above.
        pages.Add<ChallengeSoloRankView>(tog_solo, place: "solo_rank");
        pages.Add<ChallengeFamilyRankView>(tog_family, place: "family_rank");
        pages.Add<ChallengeRewardRankView>(tog_reward, place: "reward_rank");
        pages.Add<ChallengeTheLeader_PersonRankAwardView>(tog_personReward, place: "personReward_rank");
        pages.Add<ChallengeFamilyRewardRankView>(tog_familyReward, place: "familyReward_rank");
        pages.onChange = OnPageChanged;
        talk.Add<SigleChatSmallView>();
        ChallengeTheLordsLogView.Instance.gameObject = log;
        SetSubViewInfo(ChallengeTheLordsLogView.Instance, UISubViewGroupType.None);
        btn_close.onClick = _ => CloseView();
        btn_help.onClick = _ => Rules_1_View.Instance.OpenView(Function.ChallengeLords);
        btn_challenge.onClick = OnChallenge;
        btn_loot.onClick = _ => LootView.Instance.OpenView();
        btn_inspire.onClick = _ => InspireView.Instance.OpenView();
        btn_record.onClick = _ => LootControl.Instance.GetLootRecordInfo();
        btn_record.Owner.Active = false;
        lab_lootTime.text = "";
    }

    public override void RegisterUpdateHandler()
    {
        // What a fight has earned lies over this.
        if (ChallengeBossOnceRewardView.Instance.m_panel is { } reward && reward.Alive() && gameObject!.Get<UIPanel>() is { } own && reward.depth <= own.depth)
            reward.depth = own.depth + DepthAbove;
        // Two handlers on one model: the first takes the rank message along with its event, the
        // second needs only the code and reads the inspiration count from the model.
        Listen(Model, DataUpdatedWithParam);
        Listen(Model, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        lab_title.text = IsCrossDay ? Word("ChallengeTheLordsView_100") : Word("ChallengeTheLordsView_200");
        MoneyView.Instance.CloseView();
        // Makes SetDeadInfo draw the cached state even if it equals the one left from the previous
        // opening, so that tabs and buttons are set anew.
        isFirst = true;
        ShowInspireInfo();
        UpdateRankInfo(Model.cacheData);
        // SetDeadInfo has just cleared the flag. If the cache held no lord yet, it is raised
        // again, so that the first real answer is drawn whole as well.
        isFirst = !IsTold;
        Control.GetRankInfo(1);
        ChallengeTheLordsLogView.Instance.OpenView();
        talk.Open<SigleChatSmallView>(static chat => chat.OpenView(ChatType.Guild));
        // The tab for personal awards exists only on a cross-server day. A request for that page
        // on another day is turned into ScoreAward, as it would otherwise open a page without a
        // visible tab.
        tog_personReward.Owner.Active = IsCrossDay;
        if (!IsCrossDay && _subType == SubType.PersonAward) _subType = SubType.ScoreAward;
        btns_left.Reposition();
        // Comes after UpdateRankInfo on purpose: SetDeadInfo may have opened an award page for a
        // dead lord, and the page the caller asked for takes its place.
        ShowPage();
    }

    /// <summary>The server has said how things stand.</summary>
    static bool IsTold => Model.cacheData.bossId != 0;

    /// <summary>When all is over, nobody asks for the scores any more.</summary>
    void ShowPage()
    {
        // IsTold is needed because an endTime of 0 also counts as over. Without it, a cache not
        // yet filled would send a request for the scores to the award page.
        if (isOver && IsTold && _subType is (SubType.PersonRank or SubType.GuildRank or SubType.Loot))
        {
            Show(FuncType.RankAward);
            return;
        }
        switch (_subType)
        {
            case SubType.PersonRank: Show(FuncType.PersonScore); break;
            case SubType.GuildRank: Show(FuncType.GuildScore); break;
            case SubType.ScoreAward: Show(FuncType.RankAward); break;
            case SubType.PersonAward: Show(FuncType.PersonAward); break;
            case SubType.GuildAward: Show(FuncType.GuildAward); break;
            case SubType.Loot:
                Show(FuncType.PersonScore);
                // Plundering opens over the score page, and only once the lord is dead; while it
                // lives the player just sees the scores.
                if (!Model.BossIsAlive()) LootView.Instance.OpenView();
                break;
        }
    }

    void Show(FuncType page) => pages.Open((int)page);

    void OnPageChanged()
    {
        // Only the two score pages need fresh numbers when they are turned to; the award pages ask
        // for nothing here.
        if (m_curTag is FuncType.PersonScore or FuncType.GuildScore) Control.GetRankInfo(1);
    }

    public override void HandleBeforeCloseView()
    {
        Rules_1_View.Instance.CloseView();
        InspireView.Instance.CloseView();
        // The model is released and shownBoss set to 0 together. If the id stayed, InitBoss would
        // return early at the next opening and the hall would have no lord.
        m_monModel?.Dispose();
        (m_monModel, shownBoss) = (null, 0);
        base.HandleBeforeCloseView();
    }

    // ---- what happens

    void OnChallenge(SceneObject go)
    {
        Control.EnterChallengeScene();
        CloseView();
    }

    public override void OnReturn()
    {
        // The key does what a click would, but only while the button is shown and the waiting
        // time, as last drawn by SetEnterTimeValue, has run out.
        if (btn_challenge.Owner.Active && !challengeRests.Active) btn_challenge.PressByKey();
    }

    /// <summary>For scripts: a blow at the lord, with its striker.</summary>
    public void HurtBoss(ChallengeLordRoleHurtMsg_127_12 msg) { }

    void DataUpdatedWithParam(object sender, int code, object? param)
    {
        if (code == ChallengeTheLordsModel.UPDATE_RANK_INFO && param is ChallengeLordInfoMsg_127_1 msg) UpdateRankInfo(msg);
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == ChallengeTheLordsModel.UPDATE_INSPIRENUM) ShowInspireInfo();
    }

    public override void Update()
    {
        base.Update();
        double now = Platform.Clocks.Game;
        if (now - time > 1)
        {
            time = now;
            ShowTimes();
        }
        // Runs beside the requests made at opening and on a change of page, which do not move this
        // beat.
        if (now - refreshUITime <= InfoSeconds) return;
        refreshUITime = now;
        Control.GetRankInfo(1);
    }

    // ---- the lord

    public void UpdateRankInfo(ChallengeLordInfoMsg_127_1 msg)
    {
        (m_lootTime, m_bossTime, m_endTime) = (msg.snatchCd, msg.enterCd, msg.endTime);
        // bossHp is a percentage, and the slider and GetPhase take a share: 35 becomes 0.35, while
        // the labels show the 35 as it came.
        float health = msg.bossHp * 0.01f;
        uint times = Model.GetPhase(health);
        hp_bar.value = health;
        lab_phase.text = msg.bossHp != 0 ? Word("ChallengeTheLordsView_300", VoUtils.GetChineseNum((int)times)) : Word("ChallengeTheLordsView_400");
        (lab_times.text, monster_hp_num.text, lab_hp.text) = ($"x{times}", $"{msg.bossHp}", $"{msg.bossHp}%");
        InitBoss(msg.bossId);
        // Must come before ShowTimes, which hides or shows the remaining time by the isOver set
        // here.
        SetDeadInfo(msg.bossHp == 0, Now >= msg.endTime);
        kill.Active = msg.bossHp == 0;
        btn_challenge.Owner.Active = msg.bossHp != 0;
        // Draws the new dates at once instead of leaving the old countdowns until the next beat.
        ShowTimes();
    }

    /// <summary>A page that the player has chosen stays: it changes only with the lord's state, and at each opening.</summary>
    public void SetDeadInfo(bool dead, bool over)
    {
        // Answers arrive every few seconds, mostly with nothing new for the pages. Going on
        // regardless would pull the player back from a chosen tab each time.
        if (!isFirst && dead == isDead && over == isOver) return;
        (isDead, isOver, isFirst) = (dead, over, false);
        // Once the end has passed, plundering and both score tabs go; the award tabs remain.
        btn_loot.Owner.Active = tog_solo.Owner.Active = tog_family.Owner.Active = !over;
        (this.dead.Owner.Active, down.Active) = (dead, !dead);
        // A dead lord brings up the awards. For a living one before the end, an open score page is
        // kept, while an award page gives way to the one asked for at opening.
        if (dead)
        {
            Show(IsCrossDay ? FuncType.PersonAward : FuncType.RankAward);
            this.dead.text = Word("ChallengeTheLordsView_600") + Model.NextOpening;
        }
        else if (!over && m_curTag is not (FuncType.PersonScore or FuncType.GuildScore)) ShowPage();
        // Closes the gaps left by tabs that were just hidden, or makes room for those shown again.
        btns_left.Reposition();
    }

    void ShowTimes()
    {
        SetLeftTimeValue();
        SetEnterTimeValue();
        SetLootTimeValue();
    }

    /// <summary>
    /// Seconds until a date, never below 0: a date of 100 at time 130 gives -30 and so 0. The
    /// subtraction is done in long, so a past date cannot wrap round to a huge number.
    /// </summary>
    static int Left(uint date) => (int)Math.Max(0, (long)date - Now);

    void SetLeftTimeValue()
    {
        monster_time.Owner.Active = !isOver;
        monster_time.text = Word("ChallengeTheLordsView_700", TimeUtil.GetTimeMmss(Left(m_endTime)));
    }

    void SetEnterTimeValue()
    {
        // The second of the date itself still counts as waiting: with m_bossTime equal to Now the
        // button stays locked and shows zero time left. A date of 0 leaves it free.
        challengeRests.Active = m_bossTime >= Now;
        btn_challenge.isEnabled = !challengeRests.Active;
        lab_enterTime.text = TimeUtil.GetTimeMmss(Left(m_bossTime));
    }

    void SetLootTimeValue()
    {
        btn_loot.isEnabled = m_lootTime < Now;
        // Three cases: the time left while plundering rests, one text if there has been no date at
        // all (0), and another once a date has passed.
        btn_loot.text = !btn_loot.isEnabled ? Word("ChallengeTheLordsView.PlunderRests", TimeUtil.GetTimeMmss(Left(m_lootTime))) : m_lootTime == 0 ? Word("ChallengeTheLordsView_500") : Word("ChallengeTheLordsView_800");
    }

    public void InitBoss(uint bossId)
    {
        // Also covers an id of 0 while nothing is shown, as before the first answer.
        if (bossId == shownBoss) return;
        var boss = new MonsterVo { Type = DisplayType.MONSTER, monsterId = bossId };
        // An id the tables do not know leaves the present model and shownBoss as they are, so the
        // next answer tries again.
        if (boss.SysMonsterVO is not { } row) return;
        m_monModel?.Dispose();
        (monster_name.text, shownBoss) = (row.name, bossId);
        m_monModel = DisplayCreater.CreateMonster(boss);
        m_monModel?.AddToUINode(modelRoot.Owner, modelPlace, ModelScale, ModelAngle, widget: modelRoot);
    }

    // ---- inspiration

    public void ShowInspireInfo()
    {
        uint count = Model.inspireNum;
        inspire_num.text = $"{count}/{Model.inspireMaxNum}";
        // Ten percent for each purchase: a count of 3 shows 30%.
        damage_add.text = $"{count * RateOfInspiration}%";
        soldOut.Active = count == Model.inspireMaxNum;
        // The first purchase costs 50, each later one 100. Both labels get the same text, because
        // one of them belongs to the sold-out cover that lies over the button.
        lab_cost.text = lab_soldOutCost.text = $"{(count == 0 ? FirstPrice : NextPrice)}";
    }
}
