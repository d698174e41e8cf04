/*
 * Maps function ids to the views of both changes, and lets the player's change level and the phase
 * of the second change decide whether a way is open.
 */
namespace Realm.Game.Modules.JobChange;

/// <summary>The ways into the changes of job.</summary>
public sealed class JobChangeJumps : Jumps
{
    /// <summary>The server answers with the page of the phase.</summary>
    const byte OpenPage = 1;

    static ChangeJobTaskModel Model => ChangeJobTaskModel.Instance;

    [Jump(Function.JobChange)]
    void First() => ChangeJobTaskView.Instance.OpenView();

    [Jump(Function.SecondJobChange)]
    void Second()
    {
        if (MeVo.instance.ChangeJobLevel == 0) Tell("UIGuideConst_1900");
        else ChangeJobTaskControl.Instance.RequestTwoTurnInfo(OpenPage);
    }

    [Jump(Function.SecondJobChangePage1)]
    void Purification()
    {
        // Open in phases 1 to 3; otherwise the jump does nothing and says nothing.
        if (Model.IsGradeSeal) ChangeJobSecondView.Instance.OpenSubTypeView(UISubViewGroupType.One);
    }

    [Jump(Function.SecondJobChangePage2)]
    void Stages()
    {
        // Phases 2 and 3 pass both tests; 0, 1 and 4 get the message.
        if (Model.IsGradeSeal && Model.CurPhase >= ChangeJobTaskModel.Waiting) ChangeJobSecondView.Instance.OpenSubTypeView(UISubViewGroupType.Two);
        else Tell("UIGuideConst_600");
    }
}
