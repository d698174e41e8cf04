namespace Realm.Game.Modules.Arena;

public class ArenaFightView : BaseView<ArenaFightView>;
