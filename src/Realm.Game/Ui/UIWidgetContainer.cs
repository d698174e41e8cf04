namespace Realm.Game.Ui;

public class UIWidgetContainer : Component;
