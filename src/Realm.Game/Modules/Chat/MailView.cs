namespace Realm.Game.Modules.Chat;

public class MailView : BaseView<MailView>;
