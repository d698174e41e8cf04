namespace Realm.Game.Modules.Chat;

public class MailMode : BaseMode<MailMode>
{
    public void StartTips() { }
}
