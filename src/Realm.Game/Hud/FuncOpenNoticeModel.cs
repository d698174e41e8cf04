namespace Realm.Game.Hud;

public class FuncOpenNoticeModel : BaseMode<FuncOpenNoticeModel>
{
    public void OnHeroLvChanged(int oldLv, int newLv) { }
}
