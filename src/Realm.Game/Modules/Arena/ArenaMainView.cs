namespace Realm.Game.Modules.Arena;

public class ArenaMainView : BaseView<ArenaMainView>;
