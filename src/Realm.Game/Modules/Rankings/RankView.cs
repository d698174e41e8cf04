/*
 * Keeps two choices apart: curRankType and curSelectJob are what the tabs ask for, curType and
 * curJob what the list shows. A tab changes the first pair and calls RequestRankData, which draws
 * at once what the model holds and otherwise asks the server; UPDATE_INFO then leads to Show,
 * which sets the second pair. While the view opens, frist silences the tabs so that a single
 * request goes out at the end.
 */
namespace Realm.Game.Modules.Rankings;

/// <summary>The rankings: six of them, each for all jobs or one, with the figure of whoever is chosen.</summary>
public sealed partial class RankView : BaseView<RankView>
{
    /// <summary>
    /// The values count from 1 and are used in sums: they form the number of a ranking and, less 1,
    /// the index in Categories.
    /// </summary>
    public enum RankType { FightV = 1, Lv, Wing, Mount, Pet, Guild }

    const int FirstType = 30000, TypeStep = 100;

    public override string url => "UI/TopList/RankView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override int panelID => Function.Rankings;
    public override bool isDestroy => true;
    public override bool IsHideMainView => true;
    public override bool IsShowMoney => true;

    [Child("go_rankBtns/btn_rank_fightV")] UIToggle btn_rank_fightV;
    [Child("go_rankBtns/btn_rank_lv")]     UIToggle btn_rank_lv;
    [Child("go_rankBtns/btn_rank_wing")]   UIToggle btn_rank_wing;
    [Child("go_rankBtns/btn_rank_mount")]  UIToggle btn_rank_mount;
    [Child("go_rankBtns/btn_rank_pet")]    UIToggle btn_rank_pet;
    [Child("go_rankBtns/btn_rank_guild")]  UIToggle btn_rank_guild;
    [Child("go_jobBtns/btn_job_0")]        UIToggle btn_job_0;
    [Child("go_jobBtns/btn_job_1")]        UIToggle btn_job_1;
    [Child("go_jobBtns/btn_job_2")]        UIToggle btn_job_2;
    [Child("go_jobBtns/btn_job_3")]        UIToggle btn_job_3;
    [Child("btn_help")]                    Button btn_help;
    [Child("go_rankInfo/lab_self_rank")]   UILabel lab_self_rank;
    [Child("go_rankInfo/sv_")]             UIScrollView sv_;
    [Child("go_rankInfo/sv_/grid")]        UIGrid grid;
    [Child("go_roleInfo/btn")]             LockButton btn;
    [Child("go_roleInfo/lab_rank_num")]    PowerLabel lab_rank_num;
    [Child("go_roleInfo/lab_guildLeader")] UILabel lab_guildLeader;
    [Child("go_roleInfo/go_modelPos")]     TurningModel go_modelPos;
    [Child("go_roleInfo/effect")]          EffectSlot changeEffect;

    /// <summary>What is chosen; the list on the screen may still be another.</summary>
    RankType curRankType = RankType.Lv;
    byte curSelectJob;

    /// <summary>
    /// Only Show writes these two, so they change when there is data to draw.
    /// </summary>
    RankType curType;
    byte curJob;
    int curSelectIndex = -1;
    /// <summary>The opening chooses its tabs before anything is asked for.</summary>
    bool frist = true;

    static RankModel Model => RankModel.Instance;

    /// <summary>
    /// Wing (3) for job 2 gives 30000 + 100 * 3 + 2 = 30302; job 0 gives 30300, the list of all
    /// jobs.
    /// </summary>
    ushort GetTypeId => (ushort)(FirstType + TypeStep * (int)curRankType + curSelectJob);
    ushort ShownTypeId => (ushort)(FirstType + TypeStep * (int)curType + curJob);

    /// <summary>
    /// Must keep the order of RankType, since the opening picks a tab by its value less 1.
    /// </summary>
    UIToggle[] Categories => [btn_rank_fightV, btn_rank_lv, btn_rank_wing, btn_rank_mount, btn_rank_pet, btn_rank_guild];
    /// <summary>
    /// The index of a tab is its job number, and 0 stands for all jobs.
    /// </summary>
    UIToggle[] Jobs => [btn_job_0, btn_job_1, btn_job_2, btn_job_3];

    public void OpenView(RankType type)
    {
        // Set before the opening, which reads it to choose the tab.
        curRankType = type;
        OpenView();
    }

    public override void Init()
    {
        btn_rank_fightV.onChange = OnFightVRankBtnClick;
        btn_rank_lv.onChange = OnLvRankBtnClick;
        btn_rank_wing.onChange = OnWingRankBtnClick;
        btn_rank_mount.onChange = OnMountRankBtnClick;
        btn_rank_pet.onChange = OnPetRankBtnClick;
        btn_rank_guild.onChange = OnGuildRankBtnClick;
        foreach (var (job, tab) in Jobs.Index()) tab.onChange = on => OnJobTypeBtnClick((byte)job, on);
        btn.onClick = OnWorkShip;
        btn_help.onClick = _ => RulesView.instance.ShowWindow(panelID);
    }

    public override void DisposeLangText()
    {
        // Tab 0 belongs to no job, so its label comes from the texts and not from the job names.
        btn_job_0.Owner.Find("label")!.Get<UILabel>()!.text = Word("RankView_100");
        foreach (var (job, tab) in Jobs.Index())
            if (job > 0) VoUtils.setJobName(tab.Owner.Find("label")!.Get<UILabel>()!, (byte)job, 0, "", "");
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Model, DataUpdated);
        Listen(CMessageModel.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        // It may be open already.
        frist = true;
        // Wing (3) picks index 2. A type outside the list yields null, and no tab is forced.
        Categories.ElementAtOrDefault((int)curRankType - 1)?.ForceOn();
        btn_job_0.ForceOn();
        frist = false;
        // The one request of the opening, made when both the type and the job are settled.
        RequestRankData(GetTypeId);
    }

    public override void DataUpdated(object sender, int code)
    {
        switch (sender, code)
        {
            case (RankModel, RankModel.UPDATE_WORKSHIP_INFO): UpdateWorkShipBtn(); break;
            // An answer for a tab that was left meanwhile also arrives here. What is drawn is the
            // ranking chosen now, provided its data is there.
            case (RankModel, RankModel.UPDATE_INFO) when Model.HasData(GetTypeId): Show(curRankType, curSelectJob, restSV: true); break;
            // Another player's figure has the stage to itself.
            case (CMessageModel, CMessageModel.UPDATE_MODELINUI): go_modelPos.Clear(); break;
            // The stage is free again, and the figure is rebuilt from cacheData.
            case (CMessageModel, CMessageModel.UPDATE_MODELOUTUI): ShowModelInfo(); break;
        }
    }

    public override void HandleBeforeCloseView()
    {
        (curRankType, curSelectJob, curSelectIndex, cacheData, frist) = (RankType.Lv, 0, -1, null, true);
        // With nothing stored, HasData is false at the next opening and the lists are asked for
        // afresh.
        Model.ClearRankDic();
        base.HandleBeforeCloseView();
    }

    // ---- tabs

    void OnFightVRankBtnClick(bool on) => OnCategory(RankType.FightV, on);
    void OnLvRankBtnClick(bool on) => OnCategory(RankType.Lv, on);
    void OnWingRankBtnClick(bool on) => OnCategory(RankType.Wing, on);
    void OnMountRankBtnClick(bool on) => OnCategory(RankType.Mount, on);
    void OnPetRankBtnClick(bool on) => OnCategory(RankType.Pet, on);
    void OnGuildRankBtnClick(bool on) => OnCategory(RankType.Guild, on);

    void OnCategory(RankType type, bool on)
    {
        // The tab that goes off changes nothing; the one that goes on carries the choice.
        if (!on) return;
        curRankType = type;
        bool isGuild = type == RankType.Guild;
        // Guilds have no job.
        if (isGuild && curSelectJob != 0)
        {
            // Without this, going from job 2 to the guilds would ask for 30602 instead of 30600.
            // The tab follows without notice, so that only the request below is made.
            curSelectJob = 0;
            btn_job_0.Set(true, notify: false);
        }
        // The tab for all jobs stays, as it is the one that guilds use.
        foreach (var tab in Jobs.Skip(1)) tab.Owner.Active = !isGuild;
        if (!frist) RequestRankData(GetTypeId);
    }

    void OnJobTypeBtnClick(byte job, bool on)
    {
        // The same job is let through only during the opening, where it causes no request.
        if (!on || job == curSelectJob && !frist) return;
        curSelectJob = job;
        if (!frist) RequestRankData(GetTypeId);
    }

    /// <summary>
    /// The figure goes at once, and a delayed one is dropped with it, while the old rows stay until
    /// Show replaces them.
    /// </summary>
    void RequestRankData(ushort id)
    {
        cacheData = null;
        ShowModelInfo();
        if (Model.HasData(id)) Show(curRankType, curSelectJob, restSV: true);
        else RankControl.Instance.Request_20_1(id);
    }

    // ---- the strongest

    void UpdateWorkShipBtn()
    {
        // Only the first row of the power ranking over all jobs can be honoured.
        btn.SetActive((curType, curJob, curSelectIndex) == (RankType.FightV, 0, 0));
        // The lock is given a text only when today's honour is spent.
        btn.Lock(Model.ShowTips ? null : Word("RankView.Honoured"));
    }

    void OnWorkShip(SceneObject go) => RankControl.Instance.DoRankWorkShip();
}
