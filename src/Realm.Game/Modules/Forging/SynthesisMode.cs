/*
 * Gives fixed answers: the hooks do nothing, the tips are false and the formula is null.
 */
namespace Realm.Game.Modules.Forging;

[Unbuilt]
public class SynthesisMode : BaseMode<SynthesisMode>
{
    public void OnHeroLvChanged(int oldLv, int newLv) { }
    public void OnHeroMoneyChanged() { }
    public void OnGoodsChanged() { }
    public const int UPDATE_COMBINE_TIPS = 4095;
    /// <summary>
    /// Gives 1 however many entries match the id.
    /// </summary>
    public int GetGuaderCount(uint id) => SpriteDeedDModel.Instance.msg.deedList.Exists(worn => worn.deed.goodsId == id) ? 1 : 0;
    public bool PageTips() => false;
    public SysCombineVo? GetTargetCombineFormular(uint targetId) => null;
    public bool PageTips(uint page) => false;
}
