namespace Realm.Game.Modules.Wars;

public class MiningPillageView : BaseView<MiningPillageView>;
