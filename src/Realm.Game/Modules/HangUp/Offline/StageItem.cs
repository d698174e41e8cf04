/*
 * Draws one row of the list in OffHookView from a stage and a flag for the hero's own. OffHookMode
 * decides whether the stage is reached and claimed, and these two answers choose the colour of the
 * level, the title, the rewards and whether the button shows. A click only sends a request through
 * OffHookControl; the row changes when the view fills the list again.
 */
namespace Realm.Game.Modules.HangUp.Offline;

/// <summary>A stage of the hunt: its reward until that is claimed, then what is found there.</summary>
sealed class StageItem : UIEntry<(SysOffHookVo Stage, bool IsCurrent)>
{
    const int MostCells = 3;
    const string Pictures = "TextureTemp/texture/ui/Common/texture/", Reached = "[00cc2d]", Locked = "[DB0606]";

    [Child("background")]   UITextureLoader background;
    [Child("lab_num")]      UILabel lab_num;
    [Child("lab_select")]   SceneObject lab_select;
    [Child("lab_name")]     UILabel lab_name;
    [Child("lab_exp")]      UILabel lab_exp;
    [Child("lab_needLvl")]  UILabel lab_needLvl;
    [Child("lab_title")]    UILabel lab_title;
    [Child("items")]        RewardRow items;
    [Child("btn_get")]      Button btn_get;
    [Child("btn_get/hhhd")] RedDot hhhd;

    protected override void Show()
    {
        var vo = data.Stage;
        bool claimed = OffHookMode.Instance.IsClaimed(vo), reached = OffHookMode.IsReached(vo);
        background.Load(Pictures + vo.picture);
        (lab_num.text, lab_name.text, lab_select.Active) = (vo.id.ToString(), vo.name, data.IsCurrent);
        lab_exp.text = VoUtils.GetStringValue(vo.exp).Grouped() + Word("OffHookView_500");
        // Opens with a bracket, as the colour tags do, hence the detour through UILabel.Literal
        // below. Stages with reborn 0 leave it empty.
        string jobChange = vo.reborn == 0 ? "" : $"[{vo.reborn}{Word("OffHookView_700")}";
        lab_needLvl.text = Word("OffHookView_600", reached ? Reached : Locked, UILabel.Literal(jobChange), vo.lvl);
        lab_title.text = claimed ? Word("OffHookView_900") : Word("OffHookView_800");
        UpdateTogReward(vo, claimed);
        btn_get.Owner.Active = reached && !claimed;
        hhhd.Show(btn_get.Owner.Active);
        // Set anew at each Show, so a row that is filled again asks for its present stage, which
        // is named by its level.
        btn_get.onClick = _ => OffHookControl.Instance.RequestGetActionGoods((ushort)vo.lvl);
    }

    void UpdateTogReward(SysOffHookVo vo, bool claimed)
    {
        if (claimed) items.Show(vo.display.Take(MostCells));
        else items.Show(DropGoods.Of(vo.first_prize).Take(MostCells));
    }
}
