namespace Realm.Game.Hud;

public class FuncRecommendTip2View : BaseView<FuncRecommendTip2View>;
