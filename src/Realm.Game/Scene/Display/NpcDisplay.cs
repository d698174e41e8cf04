namespace Realm.Game.Scene.Display;

/// <summary>A person of the map who stands, speaks and offers something.</summary>
public partial class NpcDisplay : ActionDisplay
{
    const int RoleParts = 9;

    enum TalkState { idle, showing }

    SceneObject? GoTaskInfo, info, minerInfo, transInfo, autoTalkGo;
    UILabel? lab_talk;
    Engine.Models.ClipPlayer? tween;
    SysNpcVo? row;
    bool needAddHead, tempShow;
    TalkState talkState;
    float talkTime;
    double startTime_ShowCity;

    public override PlayerVo? PlayerVo => vo as PlayerVo;
    public NpcVo? NpcVo => vo as NpcVo;
    public override bool NeedAddHead => needAddHead;

    /// <summary>An NPC from the map's data is known by its own id, one from the server by the id that came along.</summary>
    protected SysNpcVo? Row => row ??= BaseDataMgr.instance.GetNpcVoById(ID) ?? (NpcVo is { NpcId: not 0 and var id } ? BaseDataMgr.instance.GetNpcVoById(id) : null);

    public override string GetActDataKey() => Row is not { model_url: 2 } ? base.GetActDataKey()
        : vo?.ModelID + "r" is var key && ActionMgr.ContainARole(key) ? key : "100001";

    public override void Create(DisplayVo vo, OnFinish? callback, bool fast, bool isSence)
    {
        vo.job = 0;
        this.vo = vo;
        needAddHead = HaveHead(Row);
        base.Create(vo, callback + ShowTimeHandle_OnFinish, fast, isSence);
        if (vo is BaseRoleVo role) role.CurHp = role.Hp = 1;
        if (Row?.change is [var job, var hair, var head, var weapon, var mount, var wing, var hat, var glasses, var piece, ..]) Dress();
        InitAutoTalkGo();

        void Dress()
        {
            vo.job = (byte)job;
            ChangeHair((uint)hair, GoHair == null);
            ChangeHead((uint)head, GoHead == null);
            ChangeWeapon((uint)weapon, GoWeapon == null, false);
            ChangeMount((uint)mount, 0, GoMount == null);
            UpdateMountScreenState(false);
            ChangeWing((uint)wing, GoWing == null);
            ChangeHat((uint)hat, GoHat == null);
            ChangeGlasses((uint)glasses, GoGlasses == null);
            ChangeFacepiece((uint)piece, GoFacepiece == null);
        }
    }

    public static bool HaveHead(SysNpcVo? row) => row?.change is { Length: >= RoleParts } change && change[1] != 0;

    void ShowTimeHandle_OnFinish(BaseDisplay display) => startTime_ShowCity = Platform.Clocks.Fixed;

    public override void LoadModelCallBack(SceneObject? go, Picture? texture, string? modUrl, string? mappingUrl, bool repTexture)
    {
        base.LoadModelCallBack(go, texture, modUrl, mappingUrl, repTexture);
        if (bodyR) ChangeDirect(Directions.Right);
        else SetDefaultDir();
        Idel();
    }

    public void SetDefaultDir()
    {
        if (Row is { } row) ChangeAngle(row.towards);
    }

    // Head

    public void InitNpcHeadInfo()
    {
        if (GoTaskInfo.Alive()) return;
        GoTaskInfo = HudView.Instance.AddItem("npcHeadInfo", transform, HudView.Type.Npc, 18);
        info = GoTaskInfo?.Find("task");
        minerInfo = GoTaskInfo?.Find("jiantou");
        transInfo = GoTaskInfo?.Find("trans");
    }

    /// <summary>How high the head is over the feet, as the head item counts it.</summary>
    protected float HeadHeight => BoxCollider is { } box && body.Alive() ? box.size.Y * 100 * body.LocalScale.Y - box.center.Y : 0;

    protected SceneObject? HeadInfo(string part) => GoTaskInfo?.Find(part);

    public void InitTaskInfo(SysNpcVo? row)
    {
        if (!GoTaskInfo.Alive() || row == null) return;
        float head = HeadHeight;
        bool offers = row.function_name is { Length: > 0 };
        if (GoTaskInfo.Find("bg")?.Get<UISprite>() is { } icon)
        {
            icon.SetCommon(row.function_icon ?? "");
            Place(icon.Owner, 0, head + 25, offers);
        }
        if (GoTaskInfo.Find("Label")?.Get<UILabel>() is { } offer)
        {
            offer.text = row.function_name ?? "";
            Place(offer.Owner, 0, head - 10, offers);
        }
        SetTaskInfo(false);
        Place(info, -10, offers ? head + 10 : head - 30, true);
        if (TaskModel.Instance.needShowTaskNpcId == ID)
        {
            SetTaskInfo(true);
            TaskModel.Instance.needShowTaskNpcId = 0;
        }
        SetNameVisible(true);
        GoTaskInfo.Find("name/name")?.Get<UILabel>()?.text = row.name;

        static void Place(SceneObject? part, float x, float y, bool moved)
        {
            if (moved && part.Alive()) part.LocalPosition = new(x, y, 0);
        }
    }

    /// <summary>The mark of a quest that ends here.</summary>
    public void SetTaskInfo(bool state) => info?.SetActiveByScale(state);
    public void SetNameVisible(bool visible) => GoTaskInfo?.Find("name")?.SetActiveByScale(visible);

    public void SetJiantou(bool active)
    {
        if (!minerInfo.Alive()) return;
        minerInfo.SetActiveByScale(active);
        if (active) minerInfo.Find("name")?.Get<UILabel>()?.text = LanguageManager.GetWord(MiningWarMode.Instance.finishTime != 0 ? "NpcDisplay_300" : "NpcDisplay_200");
    }

    /// <summary>The plate of those who send players to the stages of a job change.</summary>
    public void SetTrans() => transInfo?.SetActiveByScale(false);
    public void UpdateMagicPower() { }

    public override void DisposeHudview()
    {
        base.DisposeHudview();
        if (GoTaskInfo.Alive()) GoTaskInfo.Destroy();
        GoTaskInfo = info = minerInfo = transInfo = null;
        if (autoTalkGo.Alive()) autoTalkGo.Destroy();
        autoTalkGo = null;
        lab_talk = null;
        tween = null;
        (talkState, talkTime, tempShow) = (TalkState.idle, 0, false);
    }

    // Speech

    int TalkTime(int index) => Row?.npc_showtime is { } times && index < times.Length ? times[index] : 0;

    void InitAutoTalkGo()
    {
        if (!isSence || Row?.fixspeak is not { Length: > 0 }) return;
        if (!autoTalkGo.Alive())
        {
            autoTalkGo = HudView.Instance.AddItem("", transform, HudView.Type.NpcTalk, 18);
            if (autoTalkGo == null) return;
            lab_talk = autoTalkGo.Find("root/lab_")?.Get<UILabel>();
            tween = autoTalkGo.Find("root")?.Get<Engine.Models.ClipPlayer>();
            autoTalkGo.Active = false;
        }
        autoTalkGo.Find("root")?.LocalPosition = new(0, TalkTime(3), 0);
        talkState = TalkState.idle;
    }

    /// <summary>Says its words once.</summary>
    public void ShowNpcCommonTalk()
    {
        tempShow = true;
        Talk();
    }

    void Talk()
    {
        talkTime = 0;
        talkState = TalkState.showing;
        if (!autoTalkGo.Alive()) return;
        lab_talk?.text = Row?.fixspeak ?? "";
        autoTalkGo.SetActive_EX(true);
        tween?.Play("npcTalk_show");
    }

    void UpdateCommonTalk(float delta)
    {
        if (!autoTalkGo.Alive()) return;
        talkTime += delta;
        if (TalkTime(0) != 1 && !tempShow) return;
        if (talkState == TalkState.idle)
        {
            if (talkTime >= TalkTime(2)) Talk();
            return;
        }
        if (talkTime < TalkTime(1)) return;
        (tempShow, talkTime, talkState) = (false, 0, TalkState.idle);
        tween?.Play("npcTalk_hide");
        Platform.Timers.After(0.5f, HideTalk, autoTalkGo.Scope);
    }

    void HideTalk()
    {
        if (autoTalkGo.Alive() && talkState == TalkState.idle) autoTalkGo.SetActive_EX(false);
    }

    // Each frame

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        UpdateCommonTalk(deltaTime);
        if (Row is not { show_time: >= 1 and var pause } || Platform.Clocks.Fixed - startTime_ShowCity <= pause) return;
        startTime_ShowCity = Platform.Clocks.Fixed;
        PlayAction("show_city", true, true);
    }

    // People of the map stand where they are.
    public override void Move(float frameTime) { }
    public override void CheckFootShadow() { }
}
