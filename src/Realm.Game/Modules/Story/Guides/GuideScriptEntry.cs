/*
 * Reads a script's action elements in order and plays them one after another. Each action gets
 * RunNext as its end callback, so finishing one ends its scope, opens a new one and runs the next,
 * until the list is used up and the manager notes the guide as taught. ParseNode must come before
 * Run, and Stop drops the scope so that late callbacks change nothing.
 */
using System.Collections;
using System.Globalization;
using System.Xml.Linq;

namespace Realm.Game.Modules.Story.Guides;

/// <summary>One guide script: its actions, and how far it has come.</summary>
public sealed class GuideScriptEntry
{
    public readonly List<GuideScriptAction> actions = [];
    public bool isforce;
    /// <summary>Seconds after which a step is done for the player; 0 is never.</summary>
    public float autoTime;
    public int index = -1;

    /// <summary>All that the running action waits for ends with this. None: the script was stopped.</summary>
    public Scope? Step { get; private set; }

    public GuideScriptAction? Running => Step is { Ended: false } && index < actions.Count ? actions[index] : null;

    public void ParseNode(XElement node)
    {
        actions.Clear();
        isforce = (string?)node.Attribute("isforce") == "1";
        if ((string?)node.Attribute("auto") is { Length: > 0 } auto) autoTime = float.Parse(auto, CultureInfo.InvariantCulture);
        foreach (var element in node.Elements("action"))
        {
            string kind = (string?)element.Attribute("type") ?? "";
            // TryParse also takes bare numbers: "3" passes as SAY, while "7" parses but is no
            // defined member and is refused.
            if (!Enum.TryParse(kind, ignoreCase: true, out GuideScriptActionType type) || !Enum.IsDefined(type))
                throw new FormatException($"there is no action \"{kind}\"");
            var action = GuideScriptAction.Create(type, RunNext, this);
            action.ParseNode(element);
            actions.Add(action);
        }
    }

    public void Run()
    {
        (index, Step) = (-1, Step ?? NewStep());
        RunNext();
    }

    public void RunNext()
    {
        if (Step == null) return;
        Step.End();
        Step = NewStep();
        if (++index >= actions.Count)
        {
            GiveBack();
            GuideScriptManager.IsInGuide = false;
            GuideScriptManager.Instance.NoteTaught(this);
            return;
        }
        // Started before the action, since Run may call RunEnd at once, as GuideIsforceAction
        // does; afterwards index and Step would already belong to a later step.
        if (autoTime > 0) Platform.Tasks.Start(AutoRun(index), Step);
        actions[index].Run(index == actions.Count - 1);
    }

    public IEnumerator AutoRun(int inx)
    {
        yield return new WaitSeconds(autoTime);
        if (index == inx) Running?.AutoRun();
    }

    /// <summary>
    /// Sets no taught flag, unlike running past the last action, so TeachAgain can still bring back
    /// a quest lesson that was broken off.
    /// </summary>
    public void Stop()
    {
        Step?.End();
        Step = null;
        GiveBack();
    }

    static Scope NewStep() => new("guide step", Main.Session);

    static void GiveBack()
    {
        GuideScriptManager.Instance.BlocksInput = GuideModel.Instance.IsInButtonGuide = false;
        GuideView.Instance.CloseView();
    }
}
