namespace Realm.Game.Ui;

public class RedPointModel : BaseMode<RedPointModel>;
