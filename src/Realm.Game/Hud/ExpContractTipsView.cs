/*
 * Builds a cell for each contract but the lowest, with its name, its bonus and a button. SetCell
 * writes them all anew on opening and after an update from GoodsMode, whatever its code. The
 * button leads to Pursue, which opens the bag or the recipes and then closes the view.
 */
namespace Realm.Game.Hud;

/// <summary>The higher experience contracts: what each gives, and the next step towards it.</summary>
public sealed class ExpContractTipsView : BaseView<ExpContractTipsView>
{
    const int ContractRecipes = 6;

    public override string url => "UI/Main/ExpContractTipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;

    [Child("mask")]            Button mask;
    [Child("cell")]            SceneObject itemcell;
    [Child("scrollview/grid")] UIGrid grid;

    /// <summary>The contracts, the lowest first.</summary>
    public readonly List<int> pigIdList = [120001, 120002, 120004, 120005];
    public readonly List<uint> pigDescList = [1144, 1145, 1146];

    public override void Init() => mask.onClick = OnClickClose;

    public override void RegisterUpdateHandler() => Listen(GoodsMode.Instance, UpdateHandler);

    public override void HandleAfterOpenView() => SetCell();

    public void UpdateHandler(object sender, int code) => SetCell();

    // The lowest contract has no cell: each one shows the contract above that of its slot.
    public void SetCell()
    {
        var bonuses = BaseDataMgr.instance.GetDataById<SysMiscClient>(ExpContracts.Bonuses)?.num ?? [];
        uint worn = ExpContracts.Worn(Word("ExpContractTipsView_200"));
        foreach (var (slot, cell) in VoUtils.GetGameObjList(grid.Owner, itemcell, pigIdList.Count - 1).Index())
        {
            uint contract = (uint)pigIdList[slot + 1];
            // A higher contract counts for those beneath it, so the ids must rise with rank. With
            // 120004 worn, 120002 and 120004 are grey and 120005 is not; with none worn, worn is 0
            // and no cell is grey.
            bool isWorn = worn >= contract;
            cell.Find("item")!.Get<ItemContainer>()!.Show(contract);
            Write("name", BaseDataMgr.instance.getGoodsVo(contract)?.name ?? "");
            // The row is found by slot, not by contract id; a missing row, or one with fewer than
            // two numbers, leaves the text empty.
            Write("desc", bonuses.ElementAtOrDefault(slot) is [_, var percent, ..] ? Word("ExpContractTipsView_100", percent) : "");
            Write("btn/Label", Word(
                isWorn ? "ExpContractTipsView_300" : ExpContracts.LieInBag ? "ExpContractTipsView_400" : "ExpContractTipsView_500"));
            cell.Find("btn/background")!.Get<UISprite>()!.grey = isWorn;
            cell.Find("btn")!.Get<Button>()!.onClick = isWorn ? null : _ => Pursue(slot);

            void Write(string path, string text) => cell.Find(path)!.Get<UILabel>()!.text = text;
        }
        grid.Reposition();
    }

    void Pursue(int slot)
    {
        // Read again at the click, and true for any listed contract. Otherwise slot 1, whose cell
        // shows 120004, passes on 120002, the one beneath it.
        if (ExpContracts.LieInBag) GoodsView.Instance.OpenView();
        else GoodsView.Instance.SkipCompound(ContractRecipes, (uint)pigIdList[slot]);
        CloseView();
    }
}
