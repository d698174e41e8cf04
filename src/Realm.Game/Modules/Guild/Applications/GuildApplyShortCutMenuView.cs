namespace Realm.Game.Modules.Guild.Applications;

/// <summary>Somebody wants to join the guild and waits for one of its leaders to answer. Whoever gets no answer is refused.</summary>
public sealed class GuildApplyShortCutMenuView : WaitingPrompt<GuildApplyShortCutMenuView>
{
    const uint Seconds = 1141;

    /// <summary>Hears what the player decided.</summary>
    public Action<VerifyOperActionType>? OperActionToDo;
    public VerifyOperActionType Actiontype;

    PGuildApplyMember? memberInfo;
    float duration;

    static GuildMode Mode => GuildMode.Instance;

    protected override float Lifetime => duration;

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);
    public override void HandleAfterOpenView() => ShowFirstInvite();

    public override void DataUpdated(object sender, int code)
    {
        if (code != GuildMode.UPDATE_VERIFY_LIST) return;
        if (Mode.VerifyList is not [var first, ..]) CloseView();
        // Another leader may have answered.
        else if (first.id != memberInfo?.id) ShowFirstInvite();
    }

    public void ShowFirstInvite()
    {
        if (Mode.VerifyList is not [var first, ..])
        {
            CloseView();
            return;
        }
        (memberInfo, duration) = (first, Misc.Num(Seconds));
        StartTime();
        lab_name.text = Word("TeamBeInviteShortCutMenuView.Inviter", UILabel.Literal(first.name), first.lvl);
    }

    protected override void TimedOut() => Refuse(VerifyOperActionType.NoDoOper);
    public override void OnCancelBtnClick(SceneObject go) => Refuse(VerifyOperActionType.DisAccept);

    void Refuse(VerifyOperActionType action)
    {
        Decide(action, "GuildApplyItem_100");
        if (Mode.VerifyList is { Count: > 0 } waiting) waiting.RemoveAt(0);
        ShowFirstInvite();
    }

    /// <summary>The applicant stays in the list until the server has let them in; the main screen then shows who is next.</summary>
    public override void OnOKBntClick(SceneObject go)
    {
        Decide(VerifyOperActionType.Accept, "GuildApplyItem_200");
        CloseView();
    }

    void Decide(VerifyOperActionType action, string mayNot)
    {
        Actiontype = action;
        OperActionToDo?.Invoke(action);
        if (memberInfo == null) return;
        if (Mode.CheckPermissionNoneElder()) Mode.Verify(memberInfo.id, action == VerifyOperActionType.Accept);
        else MessageManager.Show(LanguageManager.GetWord(mayNot));
    }
}
