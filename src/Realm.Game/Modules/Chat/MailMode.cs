namespace Realm.Game.Modules.Chat;

public class MailMode : BaseMode<MailMode>
{
    public void StartTips() { }

    public void GetGongGaoInfo() => AppNet.gameNet.send(Module_10.write_10_54());

    public const int UPDATE_NEWMAIL = 7;
}
