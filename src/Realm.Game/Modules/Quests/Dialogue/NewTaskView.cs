/*
 * Shows a card for a quest or for an NPC, and carries out the quest's step when the card is left.
 * The opener sets type and vo or _currentSysNpcVo, then opens the view; HandleAfterOpenView picks
 * the parent and calls taskview or Npcfunction. A quest card counts down from ten, and the
 * countdown, the buttons, the mask and the keys all lead to BtnTaskOnClick. That hands the quest
 * to TaskTalk.Conclude and closes the card and the conversation.
 */
namespace Realm.Game.Modules.Quests.Dialogue;

/// <summary>
/// Starts at 1, so a type that was not set draws neither card.
/// </summary>
public enum NewTaskType { NPCTask = 1, NPCFUNCTION }

/// <summary>A card beside the conversation: a quest with its reward, or what an NPC offers. Its opener sets what it shows.</summary>
public sealed class NewTaskView : BaseView<NewTaskView>
{
    const uint LastGuidedTask = 100033;
    const int Seconds = 10;
    /// <summary>Each level adds this share to the experience and gold of quests beside the story.</summary>
    const float LevelsPerDoubling = 1000;

    public override string url => "UI/NewNpcTask/NewTaskView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool IsCloseCantrol => false;

    [Child("mask")]                     SceneObject mask;
    [Child("anchor/Label")]             UILabel taskornpctitle;
    [Child("anchor/bg/title_bg/title")] UILabel TaskOrNpcname;
    [Child("anchor/bg/face")]           UISprite face;
    [Child("anchor/desc")]              UILabel taskdesc;
    [Child("anchor/task")]              SceneObject task;
    [Child("anchor/task/rewardtitle")]  SceneObject rewardtitle;
    [Child("anchor/task/reward")]       RewardRow reward;
    [Child("anchor/task/btn_task")]     Button btn_task;
    [Child("anchor/task/autotips")]     UILabel autotips;
    [Child("anchor/npc")]               SceneObject npc;
    [Child("anchor/guide")]             SceneObject taskGuide;
    [Child("anchor/btn_close")]         Button btn_close;

    public NewTaskType type;
    public TaskVo? vo;
    public SysNpcVo? _currentSysNpcVo;
    NpcFunctionView npcFunctionView = new();
    int autoStepHandler, secondsLeft;

    public override void Init()
    {
        mask.GetOrAdd<Button>().onClick = btn_close.onClick = btn_task.onClick = BtnTaskOnClick;
        npcFunctionView = new();
        npcFunctionView.buildView(npc);
    }

    public override void HandleAfterOpenView()
    {
        var dialog = NpcDialogView.Instance.gameObject;
        // Hangs under the conversation while that is visible, otherwise under the tree of its own
        // view type.
        gameObject!.SetParent(dialog is { ActiveInTree: true } ? dialog : ViewTree.Of(viewType), keepWorldPlace: false);
        npcFunctionView.Hide();
        task.Active = type == NewTaskType.NPCTask;
        // Only story quests up to LastGuidedTask show the guide; with vo null the pattern fails
        // and it stays hidden.
        taskGuide.Active = task.Active && vo is { IsMain: true, TaskId: <= LastGuidedTask };
        if (task.Active) taskview();
        else if (type == NewTaskType.NPCFUNCTION) Npcfunction();
    }

    // ---- drawing

    public void Npcfunction()
    {
        taskornpctitle.text = Word("NewTaskView_300");
        (TaskOrNpcname.text, taskdesc.text) = (_currentSysNpcVo?.name ?? "", _currentSysNpcVo?.fixspeak ?? "");
        face.SetNpcIcon(_currentSysNpcVo);
        npcFunctionView.SetData(_currentSysNpcVo);
        npcFunctionView.ShowView();
    }

    public void taskview()
    {
        // Without a row nothing is drawn and no new countdown starts.
        if (vo?.SysTaskVo is not { } row) return;
        // While such a quest is under way the card lists no reward, since reward.Show gets an
        // empty list.
        bool visits = vo is { IsUnderWay: true, SubType: TaskSubType.npc };
        (taskornpctitle.text, TaskOrNpcname.text) = (Word("NewTaskView_200"), row.name);
        var speaker = BaseDataMgr.instance.GetNpcVoById(vo.TargetNpcId);
        face.SetNpcIcon(speaker);
        taskdesc.text = TaskTalk.Told(TaskTalk.TextOf(vo), speaker?.name);
        btn_task.text = Word(vo.IsOffered ? "NewTaskView_700" : vo.IsReady ? "NewTaskView_400" : "NewTaskView_500");

        // At level 500 this is 500 / 1000 + 1 = 1.5, so 2000 experience become 3000; the casts
        // below cut off fractions. Story quests keep their plain figures.
        float factor = vo.IsMain ? 1 : MeVo.instance.Level / LevelsPerDoubling + 1;
        reward.Show(visits ? [] : TaskRewards.Of(vo, (uint)(factor * row.exp), (uint)(factor * row.gold)));
        reward.Owner.Active = rewardtitle.Active = reward.Count > 0;

        // taskview is public and may run again during a countdown; two timers would both lower
        // secondsLeft.
        Platform.Timers.Cancel(autoStepHandler);
        autotips.text = Word("NewTaskView_100", secondsLeft = Seconds);
        // It takes ten calls of CountDown to bring secondsLeft to 0, so the same constant is used
        // for both.
        autoStepHandler = Opening.Repeat(1, 1, Seconds, CountDown);
    }

    public float GetStarMultip(uint i) => TaskRewards.GetStarMultip(i);

    void CountDown()
    {
        autotips.text = Word("NewTaskView_100", --secondsLeft);
        // Acts only at exactly 0 and only while the card is visible, so a hidden card doesn't
        // conclude a quest by itself.
        if (secondsLeft == 0 && gameObject is { ActiveInTree: true }) BtnTaskOnClick(null);
    }

    // ---- every way out does what the button says

    public override void OnEscape() => btn_close.PressByKey();
    public override void OnReturn() => BtnTaskOnClick(null);

    public void BtnTaskOnClick(SceneObject? obj)
    {
        // An NPC card, or a quest card without vo, has nothing to conclude and only closes. obj is
        // not read, which is why the countdown and the return key can pass null.
        if (type == NewTaskType.NPCTask && vo != null)
            TaskTalk.Conclude(vo, reportsTalk: vo.SubType is TaskSubType.npc or TaskSubType.convoy);
        CloseView();
        if (NpcDialogView.Instance.IsOpened) NpcDialogView.Instance.CloseView();
    }
}
