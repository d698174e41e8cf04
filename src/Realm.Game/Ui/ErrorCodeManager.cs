namespace Realm.Game.Ui;

public static class ErrorCodeManager;
