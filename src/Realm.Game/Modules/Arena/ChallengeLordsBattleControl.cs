namespace Realm.Game.Modules.Arena;

public class ChallengeLordsBattleControl : BaseControl<ChallengeLordsBattleControl>;
