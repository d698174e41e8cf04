namespace Realm.Game.Modules.Forging;

public class SynthesisMode : BaseMode<SynthesisMode>
{
    public void OnHeroLvChanged(int oldLv, int newLv) { }
    public void OnHeroMoneyChanged() { }
    public void OnGoodsChanged() { }
}
