namespace Realm.Game.Hud;

public class FuncRecommendModel : BaseMode<FuncRecommendModel>
{
    public void OnHeroLoginSucc() { }
}
