namespace Realm.Game.Ui;

public class MessageItemPool;
