/*
 * Presents the pet of the activity's first entry and the two ways to earn it, by days or by
 * recharging. ShowList draws the fixed part only when the list is to start afresh, and the
 * progress and the button each time. The button either claims the pet through TeilTavernControl or
 * leads to the mall, as TeilTavernModel.IsEarned decides.
 */
namespace Realm.Game.Modules.EventGames.Tavern;

/// <summary>The tavern's guest of honour: a pet that joins whoever comes on enough days, or recharges enough.</summary>
[TextKeys("TeilTavern_PetView_", 100, 300, 100)]
public sealed class TeilTavern_PetView : EventActPage<TeilTavern_PetView>
{
    const byte Open = 1;
    const uint RechargeTab = 4;
    const float PetSize = 1.9f;

    public override string url => "UI/NationalDay/TeilTavern_PetView.assetbundle";

    [Child("go_timer/lab_timer")]               UILabel lab_timer;
    [Child("go_model/spin_")]                   TurningModel spin_;
    [Child("go_model/sp_lv")]                   UISprite sp_lv;
    [Child("go_model/lab_name")]                UILabel lab_name;
    [Child("go_model/lab_fightV")]              UILabel lab_fightV;
    [Child("lab_doc")]                          UILabel lab_doc;
    [Child("lab_ad_day")]                       UILabel lab_ad_day;
    [Child("lab_ad_money")]                     UILabel lab_ad_money;
    [Child("go_condition/lab_condition_day")]   UILabel lab_condition_day;
    [Child("go_condition/lab_condition_money")] UILabel lab_condition_money;
    [Child("btn_")]                             Button btn_;

    protected override uint UsualAct => 100011;
    protected override UILabel TimeLine => lab_timer;

    /// <summary>
    /// Only the first entry counts; null when the activity has none.
    /// </summary>
    PActData? Guest => Entries.FirstOrDefault();

    /// <summary>So many diamonds of so many.</summary>
    static (uint Paid, uint Due) Recharged(PActData guest) => guest.other is [var paid, var due, ..] ? (paid, due) : (0, 0);

    public override void Init() => btn_.onClick = OnClick;

    protected override void ShowList(bool resetSV)
    {
        // Without an entry the button is hidden and the rest of the page is left untouched.
        btn_.Owner.Active = Guest != null;
        if (Guest is not { } guest) return;
        // The model is built here, so a mere change of progress does not build it again.
        if (resetSV) ShowBase(guest);
        ShowUpdate(guest);
    }

    /// <summary>What stays the same for as long as the page is open.</summary>
    void ShowBase(PActData guest)
    {
        lab_ad_day.text = Word("TeilTavern_PetView.Days", guest.maxN);
        // Recharged needs two numbers in other: [30, 100] gives 30 paid of 100 due, and a shorter
        // list gives 0 of 0.
        lab_ad_money.text = Word("TeilTavern_PetView.Diamonds", Recharged(guest).Due);
        var pet = guest.goodsList is [var first, ..] ? BaseDataMgr.instance.GetDataById<SysPetBase>(first.id) : null;
        (lab_name.text, lab_doc.text) = (pet?.name ?? "", pet?.doc ?? "");
        lab_fightV.text = $"{GoodsConst.CalcFightPointByArr(pet?.attribute):N0}";
        // The badge is named after the pet's type, so type 3 takes dj_3; without a pet the name is
        // empty.
        sp_lv.SetCommon(pet == null ? "" : $"dj_{pet.type}");
        sp_lv.MakePixelPerfect();
        spin_.Show(pet == null ? null : DisplayCreater.CreatePet(pet.model), PetSize);
    }

    void ShowUpdate(PActData guest)
    {
        lab_condition_day.text = Word("TeilTavern_PetView_400", guest.curN, guest.maxN);
        lab_condition_money.text = Word("TeilTavern_PetView_500", Recharged(guest).Paid, Recharged(guest).Due);
        btn_.isEnabled = guest.status == Open;
        // The status is asked first, and IsEarned only chooses between the two texts of an open
        // entry. OnClick asks IsEarned too, so text and action must change together.
        btn_.text = Word(guest.status != Open ? "TeilTavern_PetView_800" : TeilTavernModel.IsEarned(guest) ? "TeilTavern_PetView_600" : "TeilTavern_PetView_700");
    }

    void OnClick(SceneObject go)
    {
        // The entries may have changed since the button was drawn, so the guest is looked up
        // again.
        if (Guest is not { } guest) return;
        if (TeilTavernModel.IsEarned(guest)) TeilTavernControl.Instance.Request_175_3(actId, guest.index, 1);
        else MallShopView.Instance.InitOpenView(RechargeTab, 0);
    }

    public override void OnReturn() => btn_.PressByKey();
}
