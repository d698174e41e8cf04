namespace Realm.Game.Modules.Chat;

public class MailControl : BaseControl<MailControl>;
