namespace Realm.Game.Ui;

public class Button : UIWidgetContainer;
