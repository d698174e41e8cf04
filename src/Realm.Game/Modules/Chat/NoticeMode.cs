namespace Realm.Game.Modules.Chat;

public class NoticeMode : BaseMode<NoticeMode>;
