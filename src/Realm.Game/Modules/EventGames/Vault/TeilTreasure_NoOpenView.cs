/*
 * Presents the shut vault: the goods of its boxes, the title for whoever opens it, and a button
 * whose meaning depends on the VIP level. The goods are gathered once in Init, and the rest is
 * drawn after each opening. Later state messages refresh the button alone. A request to open
 * changes nothing here; the parent view reacts when the new state arrives.
 */
using System.Globalization;

namespace Realm.Game.Modules.EventGames.Vault;

/// <summary>What is in the vault, what whoever opens it is called from then on, and the button that does.</summary>
public sealed class TeilTreasure_NoOpenView : BaseView<TeilTreasure_NoOpenView>
{
    const string PowerEffect = "10457";
    /// <summary>How a title is drawn.</summary>
    const uint Text = 1, Picture = 2, Effect = 3;

    public override bool IsLazyUI => true;

    [Child("bg/tex_role")]             TurningModel tex_role;
    [Child("go_title")]                SceneObject go_title;
    [Child("go_title/lab")]            UILabel lab;
    [Child("go_title/sp")]             UISprite sp;
    [Child("go_title/effect")]         EffectSlot titleGo;
    [Child("go_title/go_fight")]       EffectSlot fightEffect;
    [Child("go_title/lab_fight")]      UILabel lab_fight;
    [Child("btn_open")]                Button btn_open;
    [Child("btn_open/hhhd")]           SceneObject hhhd;
    [Child("go_award/lab_award")]      UILabel lab_award;
    [Child("go_award/list")]           RewardRow list;

    Dictionary<uint, ulong> dic = [];

    static TeilTreasureModel Model => TeilTreasureModel.Instance;
    /// <summary>
    /// Null when the setting or its title row is missing, so each use has to allow for that.
    /// </summary>
    static SysTitleVo? Title => BaseDataMgr.instance.GetDataById<SysTitleVo>(Model.Title);

    public override void Init()
    {
        btn_open.onClick = OnOpenBtnClick;
        // Must come before ShowInfo, which reads dic; the rows are not read again on later
        // openings.
        dic = GetDropList();
    }

    public override void DisposeLangText()
    {
        lab_award.text = Word("TeilTreasure_NoOpenView_100");
        lab_fight.text = Word("TeilTreasure_NoOpenView.Power", Title?.capacity ?? 0);
    }

    public override void RegisterUpdateHandler() => Listen(Model, DataUpdated);

    public override void HandleAfterOpenView()
    {
        ShowInfo();
        ShowTitle();
        ShowEffect();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == TeilTreasureModel.UPDATE_INFO) ShowBtn();
    }

    public void ShowInfo()
    {
        tex_role.ShowMe();
        ShowBtn();
        list.Show(dic.Select(static goods => (goods.Key, goods.Value)));
    }

    /// <summary>Of the last box first.</summary>
    public Dictionary<uint, ulong> GetDropList()
    {
        // Boxes with goods A, B and C in table order are passed on as C, B, A.
        uint[] boxes = [.. BaseDataMgr.instance.GetDataListByType<SysTeilTreasureReward>().Select(static box => box.goods).Reverse()];
        return BaseDataMgr.instance.GetDropItemDic(boxes);
    }

    void ShowTitle()
    {
        // The power text and both effect slots lie under go_title, so a missing title hides them
        // too.
        go_title.Active = Title != null;
        if (Title is not { } title) return;
        // Label, sprite and effect are all set on each pass, so nothing of another res_type stays
        // visible: a Picture title blanks the label and passes false to the effect slot.
        lab.text = title.res_type == Text ? title.name : "";
        sp.Owner.Active = title.res_type == Picture;
        if (title.res_type == Picture) sp.SetTitleIcon(title.res_id);
        titleGo.Show(title.res_id.ToString(CultureInfo.InvariantCulture), title.res_type == Effect);
    }

    public void ShowEffect() => fightEffect.Show(PowerEffect, true);

    public void ShowBtn()
    {
        // With a limit of 5, VIP 4 sees the text that names 5 and no dot, while VIP 5 sees the
        // opening text and the dot.
        bool may = MeVo.instance.vip >= Model.VipLimit;
        btn_open.text = may ? Word("TeilTreasure_NoOpenView_300") : Word("TeilTreasure_NoOpenView_200", Model.VipLimit);
        hhhd.Active = may;
    }

    /// <summary>The story's chapters raise the VIP level.</summary>
    void OnOpenBtnClick(SceneObject go)
    {
        // Tests the same limit as ShowBtn, so the tap does what the button's text announces.
        if (MeVo.instance.vip < Model.VipLimit) ChapterView.Instance.OpenView();
        else TeilTreasureControl.Instance.Request_165_2();
    }
}
