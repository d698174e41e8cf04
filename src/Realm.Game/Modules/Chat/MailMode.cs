namespace Realm.Game.Modules.Chat;

[Unbuilt]
public class MailMode : BaseMode<MailMode>
{
    public void StartTips() { }

    public void GetGongGaoInfo() => Send(Module_10.write_10_54());

    public const int UPDATE_NEWMAIL = 7;
    /// <summary>There is an announcement to read, and it has not been shown since the login.</summary>
    public bool IsOpenFirstGongGao, IsFirst = true;
    public MailBoxListVo MailListInfoVo { get; } = new();
}
