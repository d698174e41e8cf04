using System.Collections;
using System.Globalization;
using System.Xml.Linq;

namespace Realm.Game.Modules.Story.Guides;

public enum GuideScriptActionType { BTN, FUNCTION, WAIT, SAY, ISFORCE, STORY }

/// <summary>One step of a guide script.</summary>
public abstract class GuideScriptAction
{
    const float Millisecond = 0.001f;

    Action? runEnd;
    protected GuideScriptEntry entry = null!;

    protected static GuideScriptManager Manager => GuideScriptManager.Instance;

    public static GuideScriptAction Create(GuideScriptActionType type, Action? runEnd, GuideScriptEntry entry)
    {
        GuideScriptAction action = type switch
        {
            GuideScriptActionType.BTN => new GuideScriptAction_Button(),
            GuideScriptActionType.FUNCTION => new GuideScriptAction_Function(),
            GuideScriptActionType.WAIT => new GuideScriptAction_Wait(),
            GuideScriptActionType.SAY => new GuideScriptAction_Say(),
            GuideScriptActionType.ISFORCE => new GuideIsforceAction(),
            _ => new GuideScriptAction_Story(),
        };
        (action.runEnd, action.entry) = (runEnd, entry);
        return action;
    }

    public abstract void ParseNode(XElement node);

    /// <summary>The player has taken too long.</summary>
    public virtual void AutoRun() { }

    public abstract void Run(bool isLastOne);

    /// <summary>Only the action whose turn it is moves its script on.</summary>
    public virtual void RunEnd()
    {
        if (entry.Running == this) runEnd?.Invoke();
    }

    /// <summary>The routine ends with its step. When it fails, the guide is over and the player has the game back.</summary>
    protected void Start(IEnumerator routine)
    {
        Platform.Tasks.Start(Guarded(), entry.Step);

        IEnumerator Guarded()
        {
            while (Advance(routine)) yield return routine.Current;
        }
    }

    static bool Advance(IEnumerator routine)
    {
        try { return routine.MoveNext(); }
        catch (Exception error)
        {
            Log.Exception(error, $"guide {Manager.curGuideType}");
            Manager.CacelGuideState();
            return false;
        }
    }

    // ---- attributes

    protected static string Text(XElement node, string name) => (string?)node.Attribute(name) ?? "";

    protected static int Number(XElement node, string name) => (string?)node.Attribute(name) is { } text ? Number(text) : 0;

    protected static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    protected static bool Flag(XElement node, string name) => (string?)node.Attribute(name) is { } text && bool.Parse(text);

    protected static float Delay(XElement node, bool mayBeEmpty = true) =>
        mayBeEmpty && Text(node, "delay") == "" ? 0 : Number(node, "delay") * Millisecond;
}

/// <summary>From here on the script is forced, or is not.</summary>
public sealed class GuideIsforceAction : GuideScriptAction
{
    string tvalue = "";

    public override void ParseNode(XElement node) => tvalue = Text(node, "value");

    public override void Run(bool isLastOne)
    {
        Manager.Isforce = tvalue == "1";
        RunEnd();
    }
}

/// <summary>Starts a story, and does not wait for its end.</summary>
public sealed class GuideScriptAction_Story : GuideScriptAction
{
    string name = "";
    float delay;

    public override void ParseNode(XElement node) => (name, delay) = (Text(node, "name"), Delay(node));

    public override void Run(bool isLastOne) => Start(Play());

    IEnumerator Play()
    {
        GuideView.Instance.CloseView();
        if (delay > 0) yield return new WaitSeconds(delay);
        StoryControl.Instance.PlayStory(name);
        RunEnd();
    }
}

/// <summary>Holds the player for a time, and before that until a window reports that it is ready.</summary>
public sealed class GuideScriptAction_Wait : GuideScriptAction
{
    const float LongestHook = 5;
    /// <summary>After so many seconds whoever has read it goes on with any key or click.</summary>
    const float ShortestRead = 5;

    /// <summary>The hook that is awaited; below 0, one that came before anybody waited. All scripts share it.</summary>
    public static int waitId { get => GuideScriptManager.Instance.waitId; set => GuideScriptManager.Instance.waitId = value; }

    float delay;
    int hook;

    public static void WaitHook(int id)
    {
        if (waitId == id) waitId = 0;
        else if (waitId == 0) waitId = -id;
    }

    public override void ParseNode(XElement node)
    {
        (delay, hook) = (Delay(node, mayBeEmpty: false), Number(node, "waitId"));
        waitId = waitId == -hook ? 0 : hook;
    }

    public override void Run(bool isLastOne) => Start(Wait());

    IEnumerator Wait()
    {
        Manager.BlocksInput = true;
        var patience = new WaitSeconds(LongestHook);
        while (hook > 0 && waitId == hook && !patience.Done) yield return null;
        yield return new WaitSeconds(Math.Min(delay, ShortestRead));
        var rest = new WaitSeconds(Math.Max(0, delay - ShortestRead));
        while (!rest.Done && !IsPressed) yield return null;
        Manager.BlocksInput = false;
        RunEnd();
    }

    static bool IsPressed => Platform.Input.Frame.Buttons.Exists(static press => press.Down) || Platform.Input.Frame.Keys.Exists(static press => press.Down);

    public override void RunEnd()
    {
        waitId = 0;
        base.RunEnd();
    }
}
