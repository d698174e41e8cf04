namespace Realm.Game.Modules.Festivals;

public class NewYearMonsterEventView : BaseView<NewYearMonsterEventView>;
