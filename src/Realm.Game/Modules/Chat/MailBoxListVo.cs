/*
 * Carries a mail list that starts empty and may be replaced whole.
 */
namespace Realm.Game.Modules.Chat;

[Unbuilt]
public class MailBoxListVo
{
    public List<PMailBasicInfo> MailList = [];
}
