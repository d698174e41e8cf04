namespace Realm.Game.Hud;

[Unbuilt]
public class FuncOpenNoticeModel : BaseMode<FuncOpenNoticeModel>
{
    public void OnHeroLvChanged(int oldLv, int newLv) { }
}
