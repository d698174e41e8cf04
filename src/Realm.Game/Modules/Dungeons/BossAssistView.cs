namespace Realm.Game.Modules.Dungeons;

public class BossAssistView : BaseView<BossAssistView>;
