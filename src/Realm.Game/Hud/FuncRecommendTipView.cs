namespace Realm.Game.Hud;

public class FuncRecommendTipView : BaseView<FuncRecommendTipView>;
