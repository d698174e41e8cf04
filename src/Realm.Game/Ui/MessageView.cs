namespace Realm.Game.Ui;

public class MessageView : Component;
