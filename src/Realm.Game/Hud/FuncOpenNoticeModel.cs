namespace Realm.Game.Hud;

public class FuncOpenNoticeModel : BaseMode<FuncOpenNoticeModel>;
