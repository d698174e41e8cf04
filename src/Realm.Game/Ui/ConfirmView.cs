namespace Realm.Game.Ui;

public class ConfirmView;
