/*
 * Shows three blocks of rewards from the data tables: one for joining, a line per area for fights
 * and a line per score row. HandleAfterOpenView runs Show at each opening, but the grids are
 * filled only the first time, since inited then stays true until Init clears it. The scroll view
 * goes back to its top whether they were filled or not.
 */
namespace Realm.Game.Modules.Guild.War;

/// <summary>What a member gets for taking part, for each victory and defeat, and for its own score.</summary>
public sealed class FamilyWarPersonAwardView : BaseView<FamilyWarPersonAwardView>
{
    const uint ForJoining = 1084, ForFights = 1085;

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;

    [Child("list/sv_")]                                UIScrollView sv_;
    [Child("list/sv_/tab_/go_join/grid_")]             RewardRow grid;
    [Child("list/sv_/tab_/go_fight/list/grid_fight")]  UIGrid grid_fight;
    [Child("list/sv_/tab_/go_kill/list/grid_fight")]   UIGrid grid_kill;

    bool inited;

    public override void Init() => inited = false;

    public override void HandleAfterOpenView() => Show();

    void Show()
    {
        if (!inited)
        {
            Show0Award();
            ShowFightAward();
            inited = true;
        }
        sv_.ResetPosition();
    }

    void Show0Award() => grid.Show(DropGoods.Of(Misc.Num(ForJoining)));

    void ShowFightAward()
    {
        // Each inner array is one area, and its place in the list also picks the icon. A missing
        // row gives an empty grid.
        grid_fight.Fill<FightItem, uint[]>(BaseDataMgr.instance.GetDataById<SysMiscClient>(ForFights)?.num ?? []);
        // The row with id 0 is left out; the other ids become the number in each line's text.
        grid_kill.Fill<ScoreItem, SysGuildwarRewardPerson>(BaseDataMgr.instance.GetDataListByType<SysGuildwarRewardPerson>().FindAll(static row => row.id != 0));
    }

    /// <summary>An area: what a victory there brings, and what a defeat.</summary>
    sealed class FightItem : UIEntry<uint[]>
    {
        [Child("area")]        UISprite area;
        [Child("list/grid1_")] RewardRow won;
        [Child("list/grid2_")] RewardRow lost;

        protected override void Show()
        {
            area.spriteName = FamilyWarModel.GetDjIcon(index);
            // Element 0 is the drop for a victory, element 1 for a defeat. An array too short for
            // either yields 0 instead of throwing.
            won.Show(DropGoods.Of(data.ElementAtOrDefault(0)));
            lost.Show(DropGoods.Of(data.ElementAtOrDefault(1)));
        }
    }

    sealed class ScoreItem : UIEntry<SysGuildwarRewardPerson>
    {
        [Child("lab_desc")]   UILabel lab_desc;
        [Child("list/grid_")] RewardRow goods;

        protected override void Show()
        {
            lab_desc.text = Word("FamilyWarPersonAwardView_100", data.id);
            goods.Show(DropGoods.Of(data.drop));
        }
    }
}
