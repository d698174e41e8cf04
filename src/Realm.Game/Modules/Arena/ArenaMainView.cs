namespace Realm.Game.Modules.Arena;

[Unbuilt]
public class ArenaMainView : BaseView<ArenaMainView>;
