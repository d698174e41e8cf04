namespace Realm.Game.Modules.Forging;

[Unbuilt]
public class SynthesisMode : BaseMode<SynthesisMode>
{
    public void OnHeroLvChanged(int oldLv, int newLv) { }
    public void OnHeroMoneyChanged() { }
    public void OnGoodsChanged() { }
}
