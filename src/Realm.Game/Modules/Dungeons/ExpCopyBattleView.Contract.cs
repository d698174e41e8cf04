/*
 * Runs the contract button, which is shown only in the experience dungeon while contracts are
 * offered. UpdateBtnPigState sets icon, caption, bonus and click handler together, and is called
 * on opening and after changes of the player's level or goods; either click also ends the light
 * effect.
 */
namespace Realm.Game.Modules.Dungeons;

// The button that tells of experience contracts.
public sealed partial class ExpCopyBattleView
{
    const string ContractEffect = "30060";

    [Child("btn_pig")]            Button btn_pig;
    [Child("btn_pig/background")] UISprite pigIcon;
    [Child("btn_pig/lab_add")]    UILabel pigBonus;
    [Child("btn_pig/light")]      EffectSlot pigEffectGo;

    void UpdateBtnPigState()
    {
        btn_pig.Owner.Active = MapParser.Instance.IsExpCopy && ExpContracts.AreOffered;
        if (!btn_pig.Owner.Active) return;
        pigIcon.SetItemIcon(ExpContracts.Icon);
        pigIcon.grey = !ExpContracts.HasBest;
        uint worn = ExpContracts.Worn(Word("ExpCopyBattleView_2300"));
        // A contract in the bag matters only while none is worn. Then the click leads to the bag;
        // otherwise it leads to the contract tips.
        bool waits = worn == 0 && ExpContracts.LieInBag;
        btn_pig.text = Word(worn != 0 ? "ExpCopyBattleView_2600" : waits ? "ExpCopyBattleView_2500" : "ExpCopyBattleView_2400");
        pigBonus.text = ExpContracts.BonusOf(worn);
        btn_pig.onClick = waits ? OnClickUnusedContract : OnClickContract;
    }

    public void ShowPigEffect(bool state) => pigEffectGo.Show(ContractEffect, state);

    void OnClickContract(SceneObject go)
    {
        ExpContractTipsView.Instance.OpenView();
        ShowPigEffect(false);
    }

    void OnClickUnusedContract(SceneObject go)
    {
        GoodsView.Instance.OpenView();
        ShowPigEffect(false);
    }
}
