namespace Realm.Game.Modules.Bloodline;

public class UseInspireItemView : BaseView<UseInspireItemView>;
