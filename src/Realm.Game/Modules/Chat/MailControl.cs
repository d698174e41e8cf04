/*
 * Takes all its behaviour from BaseControl and adds nothing to it.
 */
namespace Realm.Game.Modules.Chat;

[Unbuilt]
public class MailControl : BaseControl<MailControl>;
