namespace Realm.Game.Ui;

public class ViewMode : BaseMode<ViewMode>;
