using System.Xml.Linq;

namespace Realm.Game.Modules.Story.Actions;

public sealed class BornMonsterAction : BaseAction
{
    public bool MonsterCreated = true;

    public override bool CanInterrupt => block || MonsterCreated;
    public override void Run() => CopyMode.Instance.StartCopyMonsterBorn();
}

public sealed class ChangeTileAction : BaseAction
{
    public int tx, ty;
    public byte val;

    public override void ParseNode(XElement node) =>
        (tx, ty, val) = (Number<int>(node, "a1"), Number<int>(node, "a2"), Number<byte>(node, "a3"));
    public override void Run() => MapParser.Instance.ChangeTileVal(tx, ty, val);
}

/// <summary>Makes the tiles of a rectangle a wall, or nothing at all. Only "changeTile" makes ground of them again.</summary>
public sealed class ChangeBlockAction : BaseAction
{
    const byte Wall = 16;

    public int[]? range;
    public bool val;

    public override void ParseNode(XElement node) => (range, val) = (GameUtils.ParseRange(Text(node, "a1")), Flag(node, "a2"));

    public override void Run()
    {
        if (range is not [var left, var right, var low, var high]) return;
        for (int x = left; x <= right; x++)
            for (int y = low; y <= high; y++) MapParser.Instance.ChangeTileVal(x, y, val ? Wall : (byte)0);
    }
}

public sealed class MapChangeAction : BaseAction
{
    public uint mapId;
    public float targetX, targetY;
    public bool isBornPlace;

    public override void ParseNode(XElement node)
    {
        (mapId, isBornPlace) = (Number<uint>(node, "a1"), Text(node, "a2") == null);
        (targetX, targetY) = Pair<float>(Text(node, "a2"));
    }

    public override void Run()
    {
        if (!MapControl.IsMirrorCopy(mapId)) StartLoadingView.Instance.OpenView();
        StoryMode.StoryCanOperate = true;
        // A story that names the map on which it plays wants it anew: the server may have another phase of it by now.
        bool again = mapId == MapParser.Instance.MapId;
        if (MapMode.Instance.changeScene(mapId, isBornPlace, targetX, targetY, forceRefresh: again))
            TaskModel.Instance.ChangeMapAndAutoTask = true;
        else StartLoadingView.Instance.CloseImediately();
        StoryMode.Instance.DataUpdate(StoryMode.FORCE_STOP_STORY);
    }
}

public sealed class LeaveDungeonAction : BaseAction
{
    public override void ParseNode(XElement node) { }

    public override void Run()
    {
        // Where nobody can leave, no new map would take the loading view away.
        if (!MapParser.Instance.IsWildMap && !TransPowerMode.Instance.IsHook) StartLoadingView.Instance.OpenView();
        StoryMode.Instance.DataUpdate(StoryMode.FORCE_STOP_STORY);
        CopyMode.Instance.ApplyQuitCopy();
    }
}

/// <summary>Hands in a quest.</summary>
public sealed class TaskAction : BaseAction
{
    public uint taskId;
    public string? operate;

    public override void ParseNode(XElement node) => (taskId, operate) = (Number<uint>(node, "id"), Text(node, "operate"));

    public override void Run()
    {
        // It may have handed itself in.
        if (operate == "commit" && TaskModel.Instance.CheckHaveTask(taskId)) TaskModel.Instance.CommitTask(taskId, 0, 0);
    }
}

/// <summary>Has the hero learn a skill and lays it on a button; it asks again until the skill is there.</summary>
public sealed class LearnSkillAction : BaseAction
{
    const float AskAgain = 3;
    const byte UsualButton = 2;
    /// <summary>From here on the last digit of a learned skill is its rank.</summary>
    const uint Ranked = 100000;

    public uint skillId;
    public byte pos;
    double time;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        (skillId, pos) = (ForMyJob(Needed(node, "a1")), Number<byte>(node, "a2"));
    }

    bool IsLearned
    {
        get
        {
            // It may have been raised since, or taken off its button.
            if (RoleSkillModel.Row(skillId) is { } row && RoleSkillModel.Instance.CheckGroupIsOwn(row)) return true;
            if (AppMap.Instance.me?.LearnedSkills is not { } skills) return false;
            foreach (uint skill in skills)
                if ((skill < Ranked ? skill : skill / 10) == skillId) return true;
            return false;
        }
    }

    public override void Run()
    {
        // The server would refuse it, in the middle of the story.
        if (IsLearned) return;
        RoleSkillViewControl.Instance.LearnSkill(skillId, 0);
        RoleSkillViewControl.Instance.MoveSkillPos(skillId, pos == 0 ? UsualButton : pos);
        time = Platform.Clocks.Real + AskAgain;
    }

    public override bool CanInterrupt
    {
        get
        {
            if (IsLearned) return true;
            if (Platform.Clocks.Real > time) Run();
            return block;
        }
    }
}

/// <summary>Calls a function of the game by its name. Its values are read only then.</summary>
public sealed class FunAction : BaseAction
{
    const int StableX = 830, StableY = 104;
    const float MountsAfter = 0.2f;

    public string? funId, storyName;
    XElement node = new("d");
    int level;
    int[]? area;

    /// <summary>What follows writes into the story window: that must have come first.</summary>
    public override bool CanInterrupt => funId != "ShowStoryHideMain" || !StoryView.Instance.IsOpened || StoryView.Standing != null;

    public override void ParseNode(XElement node) => (this.node, funId) = (node, Text(node, "a1"));

    public override void Run()
    {
        switch (funId)
        {
            case "ShowMainHideStory":
                StoryView.Instance.CloseView();
                MainView.Instance.ShowView();
                break;
            case "ShowStoryHideMain":
                StoryView.Instance.OpenView();
                MainView.Instance.HideView();
                break;
            case "pick": AppMap.Instance.PickupAllItems(); break;
            case "ShowMainUI": ShowMainUI(); break;
            case "StoryCanOperateMe": StoryMode.StoryCanOperate = Flag(node, "a2"); break;
            case "playStory": PlayStory(); break;
            case "ShowGetMount": ShowGetMount(); break;
            case "DoTask":
                if (TaskUtil.GetRunningMainTask() is { } quest) TaskUtil.DoTask(quest);
                break;
            case "hang": AppMap.Instance.me?.SetHalfAi(Flag(node, "a2")); break;
            case "AddMonsterHPTrigger":
                StoryMode.Instance.AddMonsterHPTrigger(Number<uint>(node, "a2"), Number<uint>(node, "a3"), Number<float>(node, "a4"),
                    Text(node, "a5"));
                break;
            case "ShowBattleHideMain": MainView.Instance.ShowBattleHideMain(); break;
            case "ShowMain": MainView.Instance.ShowMain(); break;
            case "CountDown": PVPStartDownTime.Instance.StartCountDown(); break;
            case "RefreshMonster": MapControl.Instance.RefreshMonsterByTrigger(Number<ushort>(node, "a2")); break;
        }
    }

    public void ShowMainUI()
    {
        if (StoryActionMgr.Instance.HidesWindows = !Flag(node, "a2")) ViewManager.HidePrevFullUI(null, false);
        else ViewManager.ShowPrevFullUI();
    }

    static void ShowGetMount()
    {
        CommonGetTreasureView.Instance.ShowGetMount();
        CommonGetTreasureView.Instance.AddGuideCallBack(static () =>
            AppMap.Instance.me?.MoveByPoint(new(Centre(StableX), Centre(StableY), 0), 0, null));
        After(MountsAfter, static () => MountMode.Instance.MountRide(false));
    }

    /// <summary>Plays another story once this one is over, the hero has its level and stands in its area. False while it waits.</summary>
    public bool PlayStory()
    {
        var mode = StoryMode.Instance;
        // Read once: one that waits is asked every frame.
        if (storyName == null)
            (storyName, level, area) = (Text(node, "a2") ?? "", Number<int>(node, "a3"), GameUtils.ParseRange(Text(node, "a4")));
        if (MapMode.InStory || mode.IsLoadingStory || StoryActionMgr.Instance.CurAction != null || mode.IsShowingIntroduce)
        {
            StoryActionMgr.Instance.AddPlayStoryAction(this);
            return false;
        }
        if (level != 0 && level != MeVo.instance.Level) return MeVo.instance.Level > level;
        if (area is [var left, var right, var low, var high])
        {
            if (AppMap.Instance.me is not { } me) return false;
            me.GetTilePos(out ushort tx, out ushort ty);
            if (tx < left || tx > right || ty < low || ty > high) return false;
        }
        StoryControl.Instance.PlayStory(storyName);
        return true;
    }
}
