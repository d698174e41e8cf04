/*
 * Lists the recharge rewards of one activity, those waiting to be claimed first. ShowList sorts
 * the Entries and gives each to a GiftItem together with the activity's id, which the row needs
 * for its claim. A row shows progress and goods by the entry's status; its button leads to
 * recharging or sends the claim.
 */
namespace Realm.Game.Modules.Festivals.Carnival;

/// <summary>Pearls, and more, for what was recharged during the carnival.</summary>
[TextKeys("CarnivalView_PearlGift_", 100, 300, 100)]
public sealed class CarnivalView_PearlGift : EventActPage<CarnivalView_PearlGift>
{
    const byte NotYet = 0, Waits = 1, Taken = 2;

    public override string url => "UI/Carnival/CarnivalView_PearlGift.assetbundle";

    [Child("lab_timer")]      UILabel lab_timer;
    [Child("list/sv_")]       UIScrollView sv_;
    [Child("list/sv_/grid_")] UIGrid grid_;

    protected override uint UsualAct => 100017;
    protected override UILabel TimeLine => lab_timer;

    protected override void ShowList(bool resetSV)
    {
        // Sorted by group, then by index: a taken entry 1, an unfinished 2 and a waiting 4 come
        // out as 4, 2, 1.
        grid_.Fill<GiftItem, (uint, PActData)>(
            [.. Entries.StableOrder(static (a, b) => (Order(a), a.index).CompareTo((Order(b), b.index))).Select(entry => (actId, entry))]);
        if (resetSV) sv_.ResetPosition();
    }

    /// <summary>
    /// Any status besides Waits and NotYet sorts last, with the taken ones.
    /// </summary>
    static int Order(PActData entry) => entry.status switch { Waits => 0, NotYet => 1, _ => 2 };

    sealed class GiftItem : UIEntry<(uint Act, PActData Entry)>
    {
        const string Shine = "100180";

        [Child("lab_num")]       UILabel lab_num;
        [Child("lab_cur")]       UILabel lab_cur;
        [Child("grid_")]         RewardRow grid_;
        [Child("go_geted")]      SceneObject go_geted;
        [Child("btn_get")]       Button btn_get;
        [Child("btn_get/shine")] EffectSlot shine;

        protected override void Init() => btn_get.onClick = OnClick;

        protected override void Show()
        {
            var entry = data.Entry;
            // A taken entry loses its progress text and its button and gets the marker go_geted
            // instead.
            bool taken = entry.status == Taken;
            lab_num.text = Word("CarnivalView_PearlGift.Recharge", entry.desc1);
            lab_cur.text = taken ? "" : Word("CarnivalView.Progress", entry.curN, entry.maxN);
            grid_.Show(entry.goodsList.Select(static goods => (goods.id, goods.count)), taken);
            go_geted.Active = taken;
            btn_get.SetActive(!taken);
            btn_get.text = Word(entry.status switch { Waits => "CarnivalView_PearlGift_400", NotYet => "CarnivalView_PearlGift_500", _ => "CarnivalView_PearlGift_600" });
            shine.Show(Shine, entry.status == Waits);
        }

        void OnClick(SceneObject go)
        {
            // Decided by the progress and not by the status: 50 of 100 opens the recharge
            // function, 100 of 100 asks the server for the reward.
            if (data.Entry.curN < data.Entry.maxN) UIGuideConst.openByUIGuideID2(Function.Recharge);
            else TeilTavernControl.Instance.Request_175_3(data.Act, data.Entry.index, 1);
        }
    }
}
