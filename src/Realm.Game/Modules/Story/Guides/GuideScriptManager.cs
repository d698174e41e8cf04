using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Realm.Game.Modules.Story.Guides;

/// <summary>Holds the guide scripts, and runs one at a time.</summary>
[OutlivesLogout]
public sealed class GuideScriptManager : Singleton<GuideScriptManager>
{
    /// <summary>The setting by which a server spares a character the tutorial.</summary>
    public const uint NoGuidesSetting = 90001;
    const float AskAgain = 0.1f;
    const string ScriptUrl = "Xml/Guide.assetbundle", FlagKey = "Guide_Flag";

    /// <summary>What "RevertAI" goes back to.</summary>
    public static bool IsHalfAutoBeforeScript { get => Instance.wasHalfAuto; set => Instance.wasHalfAuto = value; }
    bool wasHalfAuto;
    internal int waitId;
    int awaiting;

    public Dictionary<int, GuideScriptEntry> scriptDict = [];
    /// <summary>The guide that was asked for last.</summary>
    public int curGuideType;
    /// <summary>Run once, when the overlay closes.</summary>
    public Action? GuideCloseCallBack;
    public SysGuideVo? CurrentTriggeredGuideVo;
    /// <summary>The button or toggle that a step waits for.</summary>
    public Component? CurrentGuideButton;

    GuideScriptEntry? curGuideEntry, runEntry;
    bool isInGuide, isWaiting, needsPeace, owesRoom;
    Action<bool>? onChang;

    public static bool IsInGuide { get => Instance.isInGuide; set => Instance.isInGuide = value; }
    public bool Isforce { get; set; }

    /// <summary>A step has taken the pointer away for a moment.</summary>
    public bool BlocksInput
    {
        get;
        set
        {
            // Only what was taken is given back: the map and the dialogue use the same switches.
            if (field != value) PkStartCountdownControl.SetGameControl(!(field = value));
        }
    }

    /// <summary>The player may do only what the step asks for: other keys and the quests wait.</summary>
    public bool HoldsPlayer => BlocksInput || isInGuide && Isforce;

    static bool IsSwitchedOff => SystemSettingMode.Instance.GetSystemSetting(NoGuidesSetting) != 0;

    // ---- loading

    public void Init()
    {
        scriptDict = [];
        AssetManager.Instance.LoadAsset<FileData>(ScriptUrl, ScriptLoaded, Priority.res);
    }

    /// <summary>A faulty script ends the reading; those before it stay.</summary>
    public void ScriptLoaded(FileData? textObj)
    {
        if (textObj == null) return;
        XElement? script = null;
        try
        {
            var file = XDocument.Parse(textObj.Text, LoadOptions.SetLineInfo);
            foreach (var node in file.Descendants("guide").FirstOrDefault()?.Elements("script") ?? [])
            {
                var entry = new GuideScriptEntry();
                entry.ParseNode(script = node);
                scriptDict[int.Parse((string?)node.Attribute("name") ?? "", CultureInfo.InvariantCulture)] = entry;
            }
        }
        catch (Exception error) when (error is XmlException or FormatException or OverflowException)
        {
            Log.Error($"{ScriptUrl}, from line {(script as IXmlLineInfo)?.LineNumber ?? 1} on: {error.Message}");
            return;
        }
        BeginScript(curGuideType);
    }

    // ---- starting

    /// <summary>Starts a guide, now or when what is being celebrated is over. Of several that wait, the last one runs; lessons that waited for peace come after it.</summary>
    public void BeginScript(int guideType) => BeginScript(guideType, needsPeace: false, owesRoom: false);

    void BeginScript(int guideType, bool needsPeace, bool owesRoom)
    {
        if (IsSwitchedOff) return;
        if (isWaiting && this.needsPeace && curGuideType != guideType) TeachLater(curGuideType);
        isWaiting = true;
        // Not those of the one whose turn this takes: it would close the very window that it is about.
        (this.needsPeace, this.owesRoom) = (needsPeace, owesRoom);
        if (guideType == GuideType.GuideSkillOpen4) ArenaMode.Instance.OnPlayAreanGuide();
        curGuideType = guideType;
        if (FunOpenMgr.Instance.IsRunning) FunOpenMgr.Instance.AddGuideCallBack(AwaitTurn);
        else if (CommonGetTreasureView.Instance.HasTurn) CommonGetTreasureView.Instance.AddGuideCallBack(AwaitTurn);
        else if (CommonNewItemsAlertView.Instance.HasTurn) CommonNewItemsAlertView.Instance.AddGuideCallBack(AwaitTurn);
        else if (NewPreciousItemsAlertView.Instance.HasTurn) NewPreciousItemsAlertView.Instance.AddGuideCallBack(AwaitTurn);
        else AwaitTurn();
    }

    /// <summary>Another has taken the turn of this lesson while it waited for peace.</summary>
    void TeachLater(int guideType) => Main.Session.After(AskAgain, () =>
    {
        if (isWaiting || isInGuide || !IsPeace) TeachLater(guideType);
        else BeginAlone(guideType, needsPeace: true);
    });

    /// <summary>What the player has gained is told first.</summary>
    void AwaitTurn()
    {
        Platform.Timers.Cancel(awaiting);
        if (IsHeldUp || (Unasked.Now & Busy.Another) != 0 || Unasked.ComesBefore(Kind.Power)) awaiting = Main.Session.After(AskAgain, AwaitTurn);
        else
        {
            if (owesRoom) PutWindowsAway();
            owesRoom = false;
            RunScript();
        }
    }

    /// <summary>
    /// What a level or a new function brings to be taught has time until nobody strikes the hero, it is on its feet and no scene plays, on the next map if
    /// need be. Nor does it take away what the player reads, or is asked.
    /// </summary>
    bool IsHeldUp => needsPeace && !IsPeace;
    static bool IsPeace => !MapMode.Instance.IsChangingScene && !StoryMode.IsWatched && !Unasked.IsFighting && !ReviveView.Instance.IsOpened
        && (Unasked.NowBesidesLessons & (Busy.Talk | Busy.Result | Busy.Window | Busy.Question)) == 0;

    /// <summary>A script is about to begin: neither quests nor other hands may take away what it wants to show.</summary>
    public bool IsDue => Platform.Timers.IsPending(awaiting) && !IsHeldUp;

    public void RunScript()
    {
        isWaiting = false;
        if (!scriptDict.TryGetValue(curGuideType, out var entry)) return;
        runEntry?.Stop();
        runEntry = curGuideEntry = entry;
        (Isforce, isInGuide) = (entry.isforce, true);
        entry.Run();
    }

    /// <summary>False when no script is there to go on.</summary>
    public bool RunNext()
    {
        var entry = curGuideEntry;
        entry?.RunNext();
        return entry != null;
    }

    /// <summary>Starts the guide of the last row that listens to this event. False when there is none.</summary>
    public bool TriggerGuide(uint value, TriggerType triggerType)
    {
        if (IsSwitchedOff) return false;
        var row = BaseDataMgr.instance.GetGuideVoList().FindLast(row => row.trigger_type == (int)triggerType && Names(row, value));
        if (row == null) return false;
        CurrentTriggeredGuideVo = row;
        if (CommonGetTreasureView.Instance.HasTurn)
        {
            // The window calls back while it still counts as open.
            CommonGetTreasureView.Instance.AddGuideCallBack(
                () => Platform.Timers.After(0, () => TriggerGuide(value, triggerType), Main.Session));
            return true;
        }
        // A quest's own lesson is a step of it: the quest would go on without.
        bool isStep = triggerType is TriggerType.AcceptTask or TriggerType.FinishTask;
        if (isStep && NpcDialogView.Instance.IsOpened) NpcDialogView.Instance.CloseView();
        BeginAlone(row.guideID, needsPeace: !isStep);
        return true;
    }

    static bool Names(SysGuideVo row, uint value)
    {
        bool named = false;
        foreach (string part in row.condition.Split([',', '[', ']'], StringSplitOptions.RemoveEmptyEntries))
        {
            if (!int.TryParse(part, CultureInfo.InvariantCulture, out int number))
            {
                Log.Error($"SysGuideVo: the condition \"{row.condition}\" of guide {row.guideID} is no list of numbers");
                return false;
            }
            named |= number == value;
        }
        return named;
    }

    /// <summary>At once, unless somebody is being talked to.</summary>
    public static void TriggerGuideForTest(int guideType)
    {
        if (!NpcDialogView.Instance.IsOpened) StoryTriggerGuide(guideType);
    }

    public static void StoryTriggerGuide(int guideType)
    {
        if (IsSwitchedOff) return;
        if (ChatView.Instance.IsOpened) ChatView.Instance.CloseView();
        Instance.BeginAlone(guideType);
    }

    void BeginAlone(int guideType, bool needsPeace = false)
    {
        // Whoever fights keeps what is open until then.
        bool owesRoom = needsPeace && !IsPeace;
        if (!owesRoom) PutWindowsAway();
        BeginScript(guideType, needsPeace, owesRoom);
    }

    static void PutWindowsAway()
    {
        GuideView.Instance.CloseView();
        ViewManager.CloseAllView();
    }

    // ---- ending

    public void CacelGuideState()
    {
        if (!needsPeace) Platform.Timers.Cancel(awaiting);
        (isInGuide, isWaiting) = (false, isWaiting && needsPeace);
        curGuideEntry?.Stop();
        curGuideEntry = null;
    }

    /// <summary>The player logs out. The scripts stay.</summary>
    public void Forget()
    {
        (curGuideType, GuideCloseCallBack, CurrentTriggeredGuideVo, wasHalfAuto, waitId, needsPeace) = (0, null, null, false, 0, false);
        CacelGuideState();
        GuideView.Instance.CloseView();
    }

    /// <summary>For features whose guide runs once for each character.</summary>
    public bool GetGuideFlag(int guideType) => LocalVarManager.GetBool(FlagKey + guideType);
    public void SetGuideFlag(int guideType, bool value) => LocalVarManager.SetBool(FlagKey + guideType, value);

    internal void NoteTaught(GuideScriptEntry script)
    {
        foreach (var (id, known) in scriptDict)
            if (known == script) SetGuideFlag(id, true);
    }

    /// <summary>After a sign-in: whoever left in the middle of the lesson that came with the quest gets it again.</summary>
    public void TeachAgain()
    {
        if (isInGuide || MapMode.InStory || TaskModel.Instance.CurrentMainTaskVo is not { IsOffered: false, TaskId: var quest }) return;
        var lesson = BaseDataMgr.instance.GetGuideVoList().FindLast(row => row.trigger_type == (int)TriggerType.AcceptTask && Names(row, quest));
        if (lesson != null && !GetGuideFlag(lesson.guideID)) TriggerGuide(quest, TriggerType.AcceptTask);
    }

    // ---- the guided widget

    public void SetCurrentGuideButton(UIWidgetContainer currentGuideButton, Action? beforeClickGuideButtonDelegate,
        Action? afterClickGuideButtonDelegate)
    {
        var button = currentGuideButton;
        (GuideView.Instance.bForce, CurrentGuideButton) = (Isforce, button);
        button.guideBeforeClickDelegate = beforeClickGuideButtonDelegate == null ? null : () =>
        {
            // Closing takes both hooks away, and this click is still owed the second.
            var after = button.guideAfterClickDelegate;
            GuideView.Instance.CloseView();
            button.guideAfterClickDelegate = after;
            if (IsGuided(button)) beforeClickGuideButtonDelegate();
        };
        button.guideAfterClickDelegate = afterClickGuideButtonDelegate == null ? null : () =>
        {
            if (IsGuided(button)) afterClickGuideButtonDelegate();
        };
    }

    public void SetCurrentGuideToggle(UIToggle currentGuideToggle, Action clickCallback)
    {
        var toggle = currentGuideToggle;
        (GuideView.Instance.bForce, CurrentGuideButton) = (Isforce, toggle);
        onChang = on =>
        {
            if (!on || !IsGuided(toggle)) return;
            Clear();
            GuideView.Instance.CloseView();
            SwitchOthersOff(toggle);
            clickCallback();
        };
        // First, so that the window's own handlers find the toggle back in its place.
        toggle.onChange = onChang + toggle.onChange;
    }

    /// <summary>It was switched on in the overlay, where its group could not see that.</summary>
    static void SwitchOthersOff(UIToggle toggle)
    {
        var handlers = toggle.onChange;
        toggle.onChange = null;
        toggle.ForceOn();
        toggle.onChange = handlers;
    }

    bool IsGuided(Component widget) => widget.Alive() && widget == CurrentGuideButton;

    /// <summary>Takes the guide's hooks off the guided widget. The manager itself lasts as long as the program.</summary>
    public override void Clear()
    {
        if (CurrentGuideButton is UIWidgetContainer button) button.guideBeforeClickDelegate = button.guideAfterClickDelegate = null;
        else if (CurrentGuideButton is UIToggle toggle) toggle.onChange -= onChang;
        onChang = null;
    }
}
