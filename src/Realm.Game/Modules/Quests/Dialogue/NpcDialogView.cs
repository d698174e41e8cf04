using System.Collections;

namespace Realm.Game.Modules.Quests.Dialogue;

/// <summary>A conversation at the foot of the screen, line by line. At its end the quest is accepted or handed in.</summary>
public sealed class NpcDialogView : BaseView<NpcDialogView>
{
    const string Ink = "[7e361a]";
    const int DialogClickedStep = 10050, FaceSize = 28;
    /// <summary>This NPC has a window for experience quests.</summary>
    const uint ExpTaskNpc = 100022;
    /// <summary>So that a click too many does not hit the main screen.</summary>
    const float BlockSeconds = 0.6f;

    /// <summary>Where a script wants the camera for a talk; zero and nothing otherwise.</summary>
    Vector3 wantedPlace, wantedView;
    SceneObject? wantedObject;

    public static float npcDisPlay_x { get => Instance.wantedPlace.X; set => Instance.wantedPlace.X = value; }
    public static float npcDisPlay_y { get => Instance.wantedPlace.Y; set => Instance.wantedPlace.Y = value; }
    public static float npcDisPlay_z { get => Instance.wantedPlace.Z; set => Instance.wantedPlace.Z = value; }
    public static Vector3 npcDisPlay { get => Instance.wantedView; set => Instance.wantedView = value; }
    public static SceneObject? npcDisPlayTf { get => Instance.wantedObject; set => Instance.wantedObject = value; }

    public override string url => "UI/NpcDialog/NpcDialogView.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;

    [Child("Buttom/Button")]                          Button button;
    [Child("Buttom/Background/diban_mask/taskGuide")] SceneObject taskGuide;
    [Child("Buttom/Npc")]                             SceneObject npcHead;
    [Child("Buttom/Npc/Name")]                        UILabel npcName;
    [Child("Buttom/Npc/FaceIcon")]                    UISprite npcFace;
    [Child("Buttom/Player")]                          SceneObject playerHead;
    [Child("Buttom/Player/Name")]                     UILabel playerName;
    [Child("Buttom/Player/FaceIcon")]                 HeadSpriteIcon playerFace;
    [Child("Buttom/Content/quest")]                   UILabel questName;
    [Child("Buttom/Content/leftLabel")]               UILabel playerText;
    [Child("Buttom/Content/rightLabel")]              UILabel npcText;
    [Child("Buttom/Content/timeLabel")]               UILabel timeLabel;

    /// <summary>The number in the scene of the server's NPC who was clicked last.</summary>
    public uint ServerNpcId;
    uint _currentNpcId;
    SysNpcVo? _currentSysNpcVo;
    TaskVo? _currentTaskVo;
    List<TalkLine> _wordsList = [];
    int _talkIndex, timerId;
    bool _hasTask;
    TaskHandle? task;

    // ---- opening

    public override void OpenView()
    {
        var model = NpcDialogModel.Instance;
        if (ViewManager.hasOpen && !IsOpened || GuideModel.Instance.IsShowGuide && GuideScriptManager.IsInGuide
            || FunOpenMgr.Instance.IsRunning || MapView.Instance.IsOpened && TaskUtil.Errand != null)
        {
            model.WaitDialogNpc = model.CurrentNpcId;
            return;
        }
        (_currentNpcId, _currentSysNpcVo) = (model.CurrentNpcId, BaseDataMgr.instance.GetNpcVoById(model.CurrentNpcId));
        base.OpenView();
    }

    public override void Init() => button.onClick = OnDialogButtonClick;

    public override void HandleAfterOpenView()
    {
        ViewManager.CloseAllView(false, this);
        if (!ShowRightInfo()) PlaySound();
        AddPrevFullUITask();
        ViewManager.EnableMainCamera(true);
        GuideView.Instance.CloseView();
        StatisLog.NpcDialogShow();
    }

    /// <returns>Whether the NPC has a quest to talk about.</returns>
    public bool ShowRightInfo()
    {
        timeLabel.text = questName.text = "";
        var quest = TaskModel.Instance.GetDoingTaskList().Find(IsTheirs);
        if (quest == null || quest.type == TaskType.Guild || quest.IsGuideTask || HasOwnWindow(quest))
            quest = TaskModel.Instance.GetCanTakeTaskList().Find(IsTheirs);
        // Who has come for one quest is not handed another.
        if (TaskUtil.m_CurrTask is { } last && TaskModel.Instance.GetTaskVoById(last.TaskId) is { } wanted && IsTheirs(wanted)
            && wanted.type != TaskType.Guild && !wanted.IsGuideTask) quest = wanted;
        _hasTask = taskGuide.Active = quest != null && !HasOwnWindow(quest);
        if (!_hasTask)
        {
            ShowFunctionInfo();
            return false;
        }
        NpcDialogModel.Instance.CurrentTaskVo = quest;
        ShowTaskInfo();
        return true;

        bool IsTheirs(TaskVo vo) => vo.TargetNpcId == _currentNpcId && vo.CanTake;
        bool HasOwnWindow(TaskVo vo) => vo.type == TaskType.Exp && _currentNpcId == ExpTaskNpc;
    }

    // ---- a quest

    public void ShowTaskInfo()
    {
        _hasTask = true;
        AnalysWords();
        questName.text = _currentTaskVo?.SysTaskVo?.name ?? "";
        ShowRoleDialog();
    }

    public void AnalysWords()
    {
        (_talkIndex, _currentTaskVo) = (0, NpcDialogModel.Instance.CurrentTaskVo);
        _wordsList = _currentTaskVo == null ? [] : TaskTalk.Lines(TaskTalk.TextOf(_currentTaskVo));
    }

    public void ShowRoleDialog()
    {
        if (_talkIndex >= _wordsList.Count)
        {
            EndDialog();
            return;
        }
        var (isNpc, words) = _wordsList[_talkIndex++];
        words = StoryConst.ConvertTalkString(words, _currentSysNpcVo?.name);
        UpdateBackGround(isNpc);
        ShowText(words);
        timeLabel.text = Word(_currentTaskVo switch
        {
            _ when _talkIndex < _wordsList.Count => "NpcDialogView.Next",
            { IsOffered: true } => "NpcDialogView.Accept",
            { IsReady: true } => "NpcDialogView.HandIn",
            _ => "NpcDialogView.Leave",
        });
        CancelAutoClick();
        timerId = Opening.After(getCountDownTime(words.Length), AutoClick);
    }

    /// <summary>The face and the name on the edge of the strip are those of who speaks.</summary>
    public void UpdateBackGround(bool isNpc)
    {
        npcHead.Active = npcText.Owner.Active = isNpc;
        playerHead.Active = playerText.Owner.Active = !isNpc;
        npcName.text = _currentSysNpcVo?.name ?? "";
        npcFace.SetNpcIcon(_currentSysNpcVo);
        var me = MeVo.instance;
        playerFace.SetInfo(me.Id, me.job, (byte)me.ChangeJobLevel, me.customIcon, sex: me.sex);
        playerName.SetLiteral(MeVo.instance.Name ?? "");
    }

    public void ShowText(string text) => ChatView.ShowEmotion(npcHead.Active ? npcText : playerText, Ink + text, true, FaceSize, false);

    public int getCountDownTime(int length) => GameUtils.GetSpeakTime(length);

    /// <summary>For scripts: the quest's experience and gold in place of the line.</summary>
    public void ShowTaskStatu()
    {
        if (_currentTaskVo?.SysTaskVo is { } row)
            ShowText(Word("NpcDialogView.TaskReward") + Amount("NpcDialogView.Exp", row.exp) + Amount("NpcDialogView.Gold", row.gold));

        static string Amount(string key, int amount) => amount > 0 ? $" {Word(key)}{ColorConst.GreenText($" {amount} ")}" : "";
    }

    // For scripts: a line is always shown whole.
    public void SetDialogTypeWriter(int charsPerSecond) { }
    public void ResetIsTypeStatu() { }
    public void onAcceptedTask(TaskVo taskVo) { }

    // ---- no quest

    public void ShowFunctionInfo()
    {
        // A function that has opened no window leaves nothing to read here.
        if (!_hasTask && OpenFunWindow())
        {
            CloseView();
            return;
        }
        _hasTask = false;
        UpdateBackGround(isNpc: true);
        ShowText(_currentSysNpcVo?.fixspeak ?? "");
        if (AppMap.Instance.GetNpcDisplay(_currentNpcId) is not { } npc) return;
        npc.ShowNpcCommonTalk();
        CloseView();
    }

    public bool OpenFunWindow() => NpcFunctions.Of(_currentSysNpcVo) is [var first, ..] && NpcFunctions.OpenFirst(first, _currentNpcId);

    /// <summary>One of the NPC's voices: [sound, weight].</summary>
    public void PlaySound()
    {
        var voices = Array.FindAll(_currentSysNpcVo?.npc_voice ?? [], voice => voice.Length >= 2);
        long drawn = voices.Length > 1 ? Platform.Random.Next((int)voices.Sum(voice => voice[1])) : -1;
        if (Array.Find(voices, voice => (drawn -= voice[1]) < 0) is [var sound, ..])
            SoundMgr.Instance.PlaySpeechAudio(sound.ToString(), npcId: voices.Length > 1 ? _currentNpcId : 0);
    }

    // ---- going on

    public override void OnReturn() => button.PressByKey();

    /// <summary>A newcomer who leaves the talk is shown again where it goes on.</summary>
    public override void OnEscape()
    {
        bool leftMainQuest = _hasTask && _currentTaskVo is { IsMain: true };
        base.OnEscape();
        if (leftMainQuest && MeVo.instance.Level <= TaskModel.showMainViewGuideTaskLv) TaskNavigator.Instance.ShowGuide(true);
    }

    public void AutoClick() => OnDialogButtonClick(null);

    public void CancelAutoClick()
    {
        Platform.Timers.Cancel(timerId);
        timerId = 0;
    }

    public void OnDialogButtonClick(SceneObject? button)
    {
        StatisLog.SendNewbieStep(DialogClickedStep);
        if (_hasTask) HandleTask();
        else HandleFunction();
    }

    public void HandleTask() => ShowRoleDialog();
    public void HandleFunction() => CloseView();

    public void EndDialog()
    {
        if (_currentTaskVo is { } quest) TaskTalk.Conclude(quest, reportsTalk: quest.SubType == TaskSubType.npc);
        // Whoever else has switched the pointer off switches it on again.
        if (Camera.Of(Layers.UI) is { EventMask: not 0 and var _eventReceiverMask } camera)
        {
            camera.EventMask = 0;
            Platform.Timers.After(BlockSeconds, [OutlivesWindow] () => camera.EventMask = _eventReceiverMask);
        }
        CloseView();
    }

    // ---- closing

    public override void OnReConnect()
    {
        CloseView();
        MainView.Instance.OpenView();
    }

    public override void HandleBeforeCloseView()
    {
        _hasTask = false;
        CancelAutoClick();
        AddPrevFullUITask();
        base.HandleBeforeCloseView();
    }

    /// <summary>The main screen is away while the talk lasts. A frame later it is known whether one began at all.</summary>
    public void AddPrevFullUITask()
    {
        task?.Stop();
        task = Main.Session.Start(HideOrShowOthers());
    }

    IEnumerator HideOrShowOthers()
    {
        yield return null;
        if (IsOpened) ViewManager.HidePrevFullUI(this, true);
        else ViewManager.ShowPrevFullUI();
    }
}
