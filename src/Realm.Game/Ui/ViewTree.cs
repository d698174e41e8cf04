namespace Realm.Game.Ui;

public class ViewTree : Component;
