/*
 * Shows a person of the map, dressed from a table row, with a plate over the head and a speech
 * bubble. Create sets the record, looks and bubble; InitNpcHeadInfo must run before InitTaskInfo,
 * SetJiantou and SetTrans, which do nothing without its plate. Update then moves the bubble
 * between idle and showing, refreshes the stage's slider once a second and plays the show-off
 * action. DisposeHudview takes down plate and bubble together, after which both have to be set up
 * anew.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Scene.Display;

/// <summary>A person of the map who stands, speaks and offers something.</summary>
public partial class NpcDisplay : ActionDisplay
{
    /// <summary>
    /// The entries that a row's change needs to dress somebody, in the order job, hair, head,
    /// weapon, mount, wing, hat, glasses, facepiece.
    /// </summary>
    const int RoleParts = 9;
    const int TransferNpc = 1;
    /// <summary>
    /// Where the bubble goes while its speaker is off the screen. It stays active there, so its
    /// time runs on.
    /// </summary>
    const float OutOfSight = -5000;

    enum TalkState { idle, showing }

    struct CommonTalk
    {
        public SceneObject? autoTalkGo;
        public UILabel? lab_talk;
        /// <summary>Lets the bubble grow, and backwards shrink.</summary>
        public Tween? tween;
        /// <summary>Seconds in this state.</summary>
        public float timer;
        public TalkState state;
        /// <summary>It was asked to speak.</summary>
        public bool tempShow;

        public void Reset()
        {
            // Label and tween belong to the bubble and go with it; the default then also brings
            // back idle, timer 0 and no request.
            Destroy(ref autoTalkGo);
            this = default;
        }
    }

    SceneObject? GoTaskInfo, info, minerInfo, transInfo;
    UISlider? sliMagicPower;
    SysNpcVo? npcCfg;
    CommonTalk talk;
    bool needAddHead;
    /// <summary>
    /// The last show-off, on the fixed clock, and the last refresh of the slider, on the game
    /// clock.
    /// </summary>
    double startTime_ShowCity, time;

    public override PlayerVo? PlayerVo => vo as PlayerVo;
    public NpcVo? NpcVo => vo as NpcVo;
    public override bool NeedAddHead => needAddHead;

    /// <summary>An NPC from the map's data is known by its own id, one from the server by the id that came along.</summary>
    protected SysNpcVo? Row => npcCfg ??= BaseDataMgr.instance.GetNpcVoById(ID) ?? (NpcVo is { NpcId: not 0 and var id } ? BaseDataMgr.instance.GetNpcVoById(id) : null);

    /// <summary>
    /// Rows with model_url 2 use the actions of a role: model 12 asks for "12r", and falls back to
    /// "100001" if ActionMgr has no such key.
    /// </summary>
    public override string GetActDataKey() => Row is not { model_url: 2 } ? base.GetActDataKey()
        : vo?.ModelID + "r" is var key && ActionMgr.ContainARole(key) ? key : "100001";

    public override void Create(DisplayVo vo, OnFinish? callback, bool fast, bool isSence)
    {
        vo.job = 0;
        // Set ahead of base.Create because Row looks into the record for an NpcId, and the next
        // line needs Row.
        this.vo = vo;
        // NeedAddHead returns this, so it has to be right before base.Create starts building.
        needAddHead = HaveHead(Row);
        // Added behind the caller's callback, it starts the pause before the first show-off when
        // creation finishes.
        base.Create(vo, callback + ShowTimeHandle_OnFinish, fast, isSence);
        if (vo is BaseRoleVo role) role.CurHp = role.Hp = 1;
        // Takes nine entries or more and ignores the rest; a shorter list leaves the person
        // undressed.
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

    /// <summary>
    /// The second entry, the hair, decides: a full list starting [1, 0] has no head to add, and
    /// neither has a list under nine entries.
    /// </summary>
    public static bool HaveHead(SysNpcVo? row) => row?.change is { Length: >= RoleParts } change && change[1] != 0;

    void ShowTimeHandle_OnFinish(BaseDisplay display) => startTime_ShowCity = Platform.Clocks.Fixed;

    public override void LoadModelCallBack(SceneObject? go, Picture? texture, string? modUrl, string? mappingUrl, bool repTexture)
    {
        base.LoadModelCallBack(go, texture, modUrl, mappingUrl, repTexture);
        // The facing is set again whenever a model arrives: to the right for bodyR, otherwise by
        // the angle in the row.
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
        // A living plate is kept, so calling again is harmless. If none could be made, the parts
        // stay null and the setters pass over them.
        if (GoTaskInfo.Alive()) return;
        GoTaskInfo = AddToPlate("npcHeadInfo", HudView.Type.Npc);
        info = GoTaskInfo?.Find("task");
        minerInfo = GoTaskInfo?.Find("jiantou");
        transInfo = GoTaskInfo?.Find("trans");
    }

    protected SceneObject? HeadInfo(string part) => GoTaskInfo?.Find(part);

    public void InitTaskInfo(SysNpcVo? row)
    {
        if (!GoTaskInfo.Alive() || row == null) return;
        bool offers = row.function_name is { Length: > 0 }, hasIcon = row.function_icon is { Length: > 0 };
        HeadInfo("function")?.Get<UILabel>()?.text = row.function_name ?? "";
        // One over the other: name, what it offers, the sign of that, and the mark of a quest.
        float height = offers ? 48 : 28;
        // Heights add up from below. With an offer and an icon 40 high, the icon sits at 48 and
        // the quest mark at 88; with neither, the mark sits at 28. An icon without its sprite
        // takes no room.
        if (hasIcon && HeadInfo("bg")?.Get<UISprite>() is { } icon)
        {
            icon.SetCommon(row.function_icon);
            icon.Owner.LocalPosition = new(0, height, 0);
            height += icon.height;
        }
        info?.LocalPosition = new(0, height, 0);
        SetTaskInfo(false);
        // The request is used up here: the id goes back to 0, so the next call leaves the mark
        // hidden.
        if (TaskModel.Instance.needShowTaskNpcId == ID)
        {
            SetTaskInfo(true);
            TaskModel.Instance.needShowTaskNpcId = 0;
        }
        SetNameVisible(true);
        GoTaskInfo.Find("name/name")?.Get<UILabel>()?.text = row.name;
    }

    /// <summary>The mark of a quest that ends here.</summary>
    public void SetTaskInfo(bool state) => info?.SetActiveByScale(state);
    public void SetNameVisible(bool visible) => GoTaskInfo?.Find("name")?.SetActiveByScale(visible);

    public void SetJiantou(bool active)
    {
        if (!minerInfo.Alive()) return;
        minerInfo.SetActiveByScale(active);
        // The word depends on whether a finish time is set, and is written only while the arrow
        // shows.
        if (active) minerInfo.Find("name")?.Get<UILabel>()?.text = LanguageManager.GetWord(MiningWarMode.Instance.finishTime != 0 ? "NpcDisplay_300" : "NpcDisplay_200");
    }

    /// <summary>The plate of those who send players to the stages of a job change.</summary>
    public void SetTrans()
    {
        if (!transInfo.Alive() || Row is not { } row) return;
        transInfo.SetActiveByScale(row.npc_type == TransferNpc);
        // For others the slider is not looked up, which also keeps UpdateMagicPower from doing
        // anything for them.
        if (row.npc_type != TransferNpc) return;
        sliMagicPower = transInfo.Find("kill/slider")?.Get<UISlider>();
        uint map = StageMap;
        var stages = ChangeJobTaskModel.Instance.SecondChangeJobTask;
        transInfo.Find("kill/name")?.Get<UILabel>()?.text = $"{row.name} {LanguageManager.GetWord(stages.mapPass.Contains(map) ? "NpcDisplay_400" : "NpcDisplay_500")}";
        if (transInfo.Find("kill/captain")?.Get<UILabel>() is { } captain)
        {
            var leader = stages.passLeader.Find(entry => entry.key == map);
            // Without a leader for this map the line is hidden, so an old name cannot stay on it.
            captain.Owner.SetActive_EX(leader != null);
            if (leader != null) captain.SetLiteral($"{Word("NpcDisplay_600")} {leader.val}");
        }
        // Filled at once, rather than up to a second later by Update.
        UpdateMagicPower();
    }

    /// <summary>
    /// The first number in the row's function names a SysGuideLimitVo, whose jump_id is the map. A
    /// missing number, row or id gives 0.
    /// </summary>
    uint StageMap => StringUtils.GetStringToInt(Row?.function ?? "") is [var function, ..]
        ? (uint)(BaseDataMgr.instance.GetDataById<SysGuideLimitVo>((uint)function)?.jump_id ?? 0) : 0;

    /// <summary>How long the stage's power lasts.</summary>
    public void UpdateMagicPower()
    {
        // SetTrans finds the slider, so for most people the call from Update ends here.
        if (!sliMagicPower.Alive()) return;
        var power = ChangeJobTaskModel.Instance.PowerLeft(StageMap);
        sliMagicPower.Owner.SetActive_EX(power != null);
        // No power left to show: the slider is hidden and keeps its old value and text.
        if (power is not var (left, share)) return;
        sliMagicPower.value = share;
        sliMagicPower.Owner.Find("tips")?.Get<UILabel>()?.text = $"[129f31]{TimeUtil.GetTimeHhmmss2(left)} {Word("NpcDisplay_700")}";
    }

    public override void DisposeHudview()
    {
        base.DisposeHudview();
        Destroy(ref GoTaskInfo);
        // The parts hung under the plate just destroyed; InitNpcHeadInfo finds them again on the
        // next one.
        info = minerInfo = transInfo = null;
        talk.Reset();
    }

    // Speech

    int TalkTime(int index) => Row?.npc_showtime is { } times && index < times.Length ? times[index] : 0;

    public void InitAutoTalkGo()
    {
        // Only somebody in the scene with words in the row gets a bubble; without one,
        // UpdateCommonTalk returns at once.
        if (!isSence || Row?.fixspeak is not { Length: > 0 }) return;
        if (!talk.autoTalkGo.Alive())
        {
            if ((talk.autoTalkGo = AddOverPlate("", HudView.Type.NpcTalk)) is not { } bubble) return;
            talk.lab_talk = bubble.Find("root/lab_")?.Get<UILabel>();
            talk.tween = bubble.Find("root")?.Get<Tween>();
            bubble.Active = false;
        }
        talk.state = TalkState.idle;
    }

    /// <summary>Says its words once.</summary>
    public void ShowNpcCommonTalk()
    {
        // Talk alone would not do: for a person who does not speak unasked, UpdateCommonTalk would
        // stop before the timing and the bubble would stay open.
        talk.tempShow = true;
        Talk();
    }

    void Talk()
    {
        (talk.timer, talk.state) = (0, TalkState.showing);
        if (!talk.autoTalkGo.Alive() || talk.autoTalkGo.Find("root") is not { } root) return;
        talk.lab_talk?.text = Row?.fixspeak ?? "";
        // The ground is fitted to the text, so the words must be in the label first.
        SpeechBubble.Fit(talk.lab_talk, root.Find("ground")?.Get<UISprite>(), 0);
        // Placed before it is switched on, or it would flash up at its last position.
        RaiseTalk();
        talk.autoTalkGo.SetActive_EX(true);
        talk.tween?.Restart();
    }

    /// <summary>
    /// The row counts from the feet. However low it wants the bubble, face, name and marks stay free. Nobody speaks from outside the picture.
    /// </summary>
    void RaiseTalk() => talk.autoTalkGo!.Find("root")?.LocalPosition =
        new(0, IsOnScreen ? MathF.Max(Plate?.Top ?? 0, TalkTime(3) - HeadHeight * 100) : OutOfSight, 0);

    public void UpdateCommonTalk(float delta)
    {
        // npc_showtime holds, by index: 0, whether to speak unasked (1 is yes); 1, the seconds
        // shown; 2, the seconds of pause; 3, the height. Missing entries count as 0. With [1, 5,
        // 10, 250] the bubble is away for 10 seconds and open for 5, over and over.
        if (!talk.autoTalkGo.Alive()) return;
        // In a story people say their lines only.
        if (MapMode.InStory)
        {
            (talk.tempShow, talk.timer, talk.state) = (false, 0, TalkState.idle);
            // The state is idle by now, as HideTalk demands, so the bubble goes at once without
            // shrinking.
            HideTalk();
            return;
        }
        talk.timer += delta;
        if (TalkTime(0) != 1 && !talk.tempShow) return;
        if (talk.state == TalkState.idle)
        {
            if (talk.timer >= TalkTime(2)) Talk();
            return;
        }
        // Repeated while it shows, since the plate may change and the speaker may leave the
        // picture. For a row height of 250 and a head at 1.8 the bubble wants 250 - 180 = 70; a
        // plate reaching to 90 pushes it to 90.
        RaiseTalk();
        if (talk.timer < TalkTime(1)) return;
        (talk.tempShow, talk.timer, talk.state) = (false, 0, TalkState.idle);
        talk.tween?.PlayReverse();
        // Half a second is left for the shrinking. The timer is bound to the bubble's scope and so
        // ends with it.
        Platform.Timers.After(0.5f, HideTalk, talk.autoTalkGo.Scope);
    }

    void HideTalk()
    {
        // If the person has begun to speak again during that half second, the state is showing and
        // the new words stay.
        if (talk.autoTalkGo.Alive() && talk.state == TalkState.idle) talk.autoTalkGo.SetActive_EX(false);
    }

    // Each frame

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        UpdateCommonTalk(deltaTime);
        // The slider shows whole seconds, so once a second is enough.
        if (Platform.Clocks.Game - time >= 1)
        {
            time = Platform.Clocks.Game;
            UpdateMagicPower();
        }
        PlayShowTimeAnimation();
    }

    /// <summary>Now and then it shows off.</summary>
    public void PlayShowTimeAnimation()
    {
        // A show_time below 1 means no show-off. With 20 it comes once more than 20 seconds have
        // passed since creation finished or since the last one.
        if (Row is not { show_time: >= 1 and var pause } || Platform.Clocks.Fixed - startTime_ShowCity <= pause) return;
        startTime_ShowCity = Platform.Clocks.Fixed;
        PlayAction("show_city", true, true);
    }

    // People of the map stand where they are.
    public override void Move(float frameTime) { }
    public override void CheckFootShadow() { }
}
