namespace Realm.Game.Hud;

public class MianTipsView : BaseView<MianTipsView>;
