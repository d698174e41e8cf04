using System.Xml.Linq;

namespace Realm.Game.Modules.Story.Actions;

/// <summary>As the first action it says how the story begins; anywhere else it does nothing.</summary>
public sealed class GlobalParamAction : BaseAction
{
    /// <summary>The player goes on meanwhile.</summary>
    public bool asyn;
    public bool stopMove;

    public override void ParseNode(XElement node) => (asyn, stopMove) = (Flag(node, "a1"), Flag(node, "a2"));
}

/// <summary>Plays its members side by side, and ends with the last of them. A skip does not reach them.</summary>
public sealed class GroupAction : BaseAction
{
    public List<BaseAction> actionList = [];
    public readonly List<BaseAction> delList = [];

    public override void ParseNode(XElement node) => actionList = StoryMode.Instance.GetActionListByXmlNode(node, "action");

    public override void Run()
    {
        foreach (var action in actionList.ToArray()) action.Run();
    }

    public override void Update()
    {
        for (int i = 0; i < actionList.Count; i++) actionList[i].Update();
    }

    public override bool CanInterrupt
    {
        get
        {
            for (int i = actionList.Count - 1; i >= 0; i--)
            {
                if (actionList[i] is not { CanInterrupt: true } over) continue;
                over.AfterPlayed();
                actionList.RemoveAt(i);
                delList.Add(over);
            }
            return actionList.Count == 0;
        }
    }

    public override void AfterPlayed()
    {
        foreach (var action in actionList) action.AfterPlayed();
    }

    /// <summary>A bubble or a borrowed speed would stay for good.</summary>
    public override void skip()
    {
        base.skip();
        AfterPlayed();
    }

    public override void Clear()
    {
        foreach (var action in actionList.Concat(delList)) action.Clear();
        actionList.Clear();
        delList.Clear();
    }
}

public sealed class SleepAction : BaseAction
{
    public float value;
    double createTime;

    public override bool CanInterrupt => block || Platform.Clocks.Game - createTime >= value;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        value = Number<float>(node, "a1");
    }

    public override void Run() => createTime = Platform.Clocks.Game;
}

/// <summary>Slow motion. Its time is that of the game, which it slows as well.</summary>
public sealed class SlowAction : LastingAction
{
    public float rate, time;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        (rate, time) = (Number<float>(node, "a1"), Number<float>(node, "a2"));
    }

    public override void Run()
    {
        // A time that stands still would never reach the end.
        if (rate > 0) Platform.Clocks.Scale = rate;
        After(time, Finish);
    }

    public override void Finish()
    {
        base.Finish();
        Platform.Clocks.Scale = 1;
    }
}

/// <summary>Tells the server how far the story has come, and where the hero stands.</summary>
public sealed class SynStoryAction : BaseAction
{
    public uint storyId;

    public override void ParseNode(XElement node) => storyId = Number<uint>(node, "a1");

    public override void Run()
    {
        if (AppMap.Instance.me is { } me)
        {
            me.GetTilePos(out ushort tx, out ushort ty);
            MapMode.Instance.SendRolePoint(tx, ty, true);
        }
        StoryControl.Instance.SaveStory(storyId);
    }
}

public sealed class GuideAction : BaseAction
{
    public int guide;

    public override bool CanInterrupt => block || !GuideScriptManager.IsInGuide;

    public override void ParseNode(XElement node)
    {
        base.ParseNode(node);
        guide = Number<int>(Needed(node, "a1"));
    }

    public override void Run() => GuideScriptManager.StoryTriggerGuide(guide);
}
