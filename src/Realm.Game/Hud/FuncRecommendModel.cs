namespace Realm.Game.Hud;

public class FuncRecommendModel : BaseMode<FuncRecommendModel>
{
    public void UpdateHeroLv() { }
    public void OnHeroLoginSucc() { }
}
