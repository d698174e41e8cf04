namespace Realm.Journeys.Quests;

/// <summary>Steps that the journeys through quests share.</summary>
public abstract class QuestJourney : Journey
{
    protected const double LongWay = 150;

    protected static TaskModel Quests => TaskModel.Instance;
    protected static UIHand Tracker => Screen["left/task/panel/task"];

    /// <summary>A heroine of this level who stands before a main quest.</summary>
    protected void BeginAt(uint quest, int level, uint map, Job? job = null)
    {
        Begin(job, level, map);
        Order($"quest {quest}");
        Expect(Quests.GetMainTaskId, quest);
    }

    /// <summary>A heroine past the story, to whom everything else is offered.</summary>
    protected void BeginFree(int level, uint map)
    {
        Begin(level: level, map: map);
        Order("quest end");
    }

    protected void ClickQuest(TaskType type = TaskType.Main)
    {
        // A hunt is listed only once it is taken, and its last blow may fall before a click is.
        bool isGone = false;
        Until(() => (isGone = type == TaskType.Monster && Quests.GetTaskVoByType(type) is not { IsOffered: false }) || IsListed(type),
            $"the tracker lists the quest of type {type}");
        if (isGone) return;
        PutAwayPresents();
        Tracker.Tap($"ScrollView/Grid/{(int)type}/btn_renwu");
    }

    static bool IsListed(TaskType type) =>
        TakesClicks && !CommonNewItemsAlertView.Instance.HasTurn && Tracker.Shows($"ScrollView/Grid/{(int)type}");

    /// <summary>Neither a talk that has just ended nor anything that is being shown keeps clicks from the main screen.</summary>
    protected static bool TakesClicks => Stands() && MainView.Instance.IsOpened && Camera.Of(Layers.UI)!.EventMask != 0 && !MapMode.InStory
        && !NpcDialogView.Instance.IsOpened && !FunOpenMgr.Instance.IsRunning && !MainView.Instance.AwaitsNewButtons
        && !WaitingView.Instance.IsOpened && !TopMaskView.Instance.IsOpened;

    /// <summary>Waits for the hero to reach somebody, and clicks through all that is said.</summary>
    protected void Talk(string name, string? picture = null)
    {
        Until(() => NpcDialogView.Instance.IsOpened,
            () => $"the hero comes to {name}; it is at {Hero.Position} with {Me.CurHp} HP, and the tracker says {Tracker.Reading()}",
                LongWay);
        var dialogue = Opened<NpcDialogView>();
        Require(BaseDataMgr.instance.GetNpcVoById(NpcDialogModel.Instance.CurrentNpcId)?.name == name, $"it is not {name} who talks");
        if (picture != null) Picture(picture);
        var quest = NpcDialogModel.Instance.CurrentTaskVo!;
        for (int lines = TaskTalk.Lines(TaskTalk.TextOf(quest)).Count; lines > 0; lines--)
        {
            Until(() => Camera.Of(Layers.UI)!.EventMask != 0, "clicks are taken");
            dialogue.Tap("Buttom/Button");
        }
    }

    protected void Reaches(uint quest) => Until(() => Quests.GetMainTaskId() == quest, $"the story comes to quest {quest}", LongWay);
}
