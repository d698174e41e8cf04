namespace Realm.Game.Modules.Mail;

[Unbuilt]
public class MailView : BaseView<MailView>;
