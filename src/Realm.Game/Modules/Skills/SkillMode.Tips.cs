/*
 * Answers whether the skill button shows its red dot, and opens the window that buys refining
 * points. The answer is kept in showTips until needCheckRedPoint is set, so whatever may change it
 * has to call ChangeCheckState.
 */
namespace Realm.Game.Modules.Skills;

// The red dot of the skill button, and buying refining points.
public partial class SkillMode
{
    const int PointPrice = 500, PointsAStep = 40;

    bool showTips;

    public override bool ShowTips => IsShowTips();

    public bool IsShowTips()
    {
        if (!needCheckRedPoint) return showTips;
        needCheckRedPoint = false;
        return showTips = CheckNormalSkillRedPoint();
    }

    public bool CheckNormalSkillRedPoint() =>
        OpenLevelLimitManager.CheckOpenState(Function.Skills) && RoleSkillModel.Instance.GetRedPointState();

    /// <summary>
    /// A talent without a next row gives null, and the comparison is then false, so a fully raised
    /// pet lights no dot.
    /// </summary>
    public bool CheckPetSkillRedPoint() => PetMode.Instance.AllPets.Exists(static pet =>
        RoleSkillModel.Row(pet.talentSkill) is { } talent && RoleSkillModel.Row(talent.next)?.lvl <= MeVo.instance.Level);

    public bool CheckRefineSkillRedPoint() => false;

    public void BuyRefinePoint(int num) => QuickBuyWindow.Instance.OpenView(
        new QuickBuyVo(Word("SkillMode_100"), PointPrice, num, PointsAStep, QuickBuyVo.NoLimit, StoreShopConst.MoneyType.Gold, ""),
        static bought => SkillControl.Instance.ReqBuyRefinePoint((uint)bought.num));
}
