/*
 * Carries out the game command that a script step gives in its "name" attribute. Run hands
 * CallFunction to the base class's Start, which ties it to the current step; the routine closes
 * the overlay, waits, picks the command and then calls RunEnd to bring on the next step. An
 * exception in the routine is logged and cancels the guide.
 */
using System.Collections;
using System.Xml.Linq;

namespace Realm.Game.Modules.Story.Guides;

/// <summary>Has the game do something. A name that it does not know does nothing.</summary>
public sealed class GuideScriptAction_Function : GuideScriptAction
{
    /// <summary>The only jump that is handed the step's "param".</summary>
    const int JumpWithParam = 431;

    string name = "", id = "", param = "", point = "";
    float delay;

    public override void ParseNode(XElement node) =>
        (name, id, param, point, delay) = (Text(node, "name"), Text(node, "id"), Text(node, "param"), Text(node, "point"), Delay(node));

    public override void Run(bool isLastOne) => Start(CallFunction());

    public IEnumerator CallFunction()
    {
        GuideView.Instance.CloseView();
        if (delay > 0) yield return new WaitSeconds(delay);
        // Read after the wait, so it is the hero of that moment; with none, the hero's commands do
        // nothing and the step still ends.
        var me = AppMap.Instance.me;
        switch (name)
        {
            case "ShowMainIcons": ShowMainIcons(); break;
            case "HideMainIcons": HideMainIcons(); break;
            case "UIGuide": UIGuide(param); break;
            case "StopAI":
                me?.StopMove();
                me?.SetHalfAi(false);
                break;
            case "RevertAI": me?.SetHalfAi(GuideScriptManager.IsHalfAutoBeforeScript); break;
            case "StartAI": me?.SetHalfAi(true); break;
            case "FindTask":
                TaskNavigator.Instance.ResetTaskKey();
                TaskNavigator.Instance.AutoDoMainTask(true);
                break;
            case "LeaveTeam": TeamControl.Instance.QuitTeam(); break;
            case "OpenFirstSkill": SkillOpenView.Instance.OpenTheView(SkillOpenView.Skill.Skill1, true, true, 0, null); break;
            case "Jump":
                // Exactly two parts are needed: "12,34" gives column 12 and row 34, while "12" or
                // an empty point throws and so ends the guide.
                if (point.Split(',') is not [var column, var row]) throw new FormatException($"\"{point}\" is no tile");
                var (x, y) = (Number(column), Number(row));
                me?.JumpPoit(TileConstant.ToPiexls(x), TileConstant.ToPiexls(y), false);
                break;
        }
        RunEnd();
    }

    public void UIGuide(string param)
    {
        int jump = Number(id);
        // The session owns the delayed jump because RunEnd follows at once and ends the step's
        // scope, which would stop a routine started there before its wait is over.
        if (jump == JumpWithParam && param != "") Platform.Tasks.Start(DelayGuide(jump, param), Main.Session);
        else UIGuideConst.openByUIGuideID2(jump);
    }

    public IEnumerator DelayGuide(int id, string param)
    {
        yield return null;
        UIGuideConst.openByUIGuideID2(id, param);
    }

    public void ShowMainIcons() => SetMainIcons(true);
    public void HideMainIcons() => SetMainIcons(false);

    static void SetMainIcons(bool visible)
    {
        GuideModel.Instance.IsInGuideMainIcon = true;
        ViewManager.CloseAllView();
        if (!MainView.Instance.IsOpened) MainView.Instance.OpenView();
        MainBottomRightView.Instance.QuickSetIconsVisible(visible);
    }
}
