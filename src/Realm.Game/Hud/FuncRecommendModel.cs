namespace Realm.Game.Hud;

public class FuncRecommendModel : BaseMode<FuncRecommendModel>;
