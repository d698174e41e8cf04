namespace Realm.Game.Ui;

public class ConfirmMgr;
