namespace Realm.Game.Modules.JobChange;

/// <summary>The ways into the changes of job.</summary>
public sealed class JobChangeJumps : Jumps
{
    [Jump(Function.JobChange), Unbuilt]
    void First() => NotYet();

    [Jump(Function.SecondJobChange), Unbuilt]
    void Second()
    {
        if (MeVo.instance.ChangeJobLevel == 0) Tell("UIGuideConst_1900");
        else NotYet();
    }

    [Jump(Function.SecondJobChangePage1, Function.SecondJobChangePage2), Unbuilt]
    void SecondPage() => NotYet();
}
