/*
 * Keeps the contract button in step with ExpContracts: UpdateBtnPigState picks icon, wording and
 * bonus, and remembers in leadsToBag where a click has to lead.
 */
namespace Realm.Game.Modules.HangUp.Online;

// The button that reminds strong players of the experience contracts.
public sealed partial class HangUpBattleView
{
    [Child("right/btn_pig")]         Button btn_pig;
    [Child("right/btn_pig/icon")]    UISprite pigIcon;
    [Child("right/btn_pig/lab_add")] UILabel pig_add;
    [Child("right/btn_pig/effect")]  EffectSlot pigEffectGo;

    /// <summary>None is worn, but one lies in the bag.</summary>
    bool leadsToBag;

    public void ShowPigEffect(bool state) => pigEffectGo.Show(Beckons, state);

    public void UpdateBtnPigState()
    {
        btn_pig.Owner.Active = MapParser.Instance.IsHangUp && ExpContracts.AreOffered;
        // A hidden button keeps its old texts and leadsToBag; the next update that shows it sets
        // them all.
        if (!btn_pig.Owner.Active) return;
        pigIcon.SetItemIcon(ExpContracts.Icon);
        btn_pig.background!.grey = !ExpContracts.HasBest;
        uint worn = ExpContracts.Worn(Word("HangUpBattleView_900"));
        leadsToBag = worn == 0 && ExpContracts.LieInBag;
        // A worn contract goes before one in the bag, and that before having neither.
        btn_pig.text = Word(worn != 0 ? "HangUpBattleView_1200" : leadsToBag ? "HangUpBattleView_1100" : "HangUpBattleView_1000");
        pig_add.text = ExpContracts.BonusOf(worn);
    }

    void OnClickContract(SceneObject go)
    {
        if (leadsToBag) GoodsView.Instance.OpenView();
        else ExpContractTipsView.Instance.OpenView();
        // The effect has done its work once clicked; HandleAfterOpenView starts it again.
        ShowPigEffect(false);
    }
}
