/*
 * Takes all its behaviour from BaseView and adds nothing to it.
 */
namespace Realm.Game.Modules.Chat;

[Unbuilt]
public class MailView : BaseView<MailView>;
