/*
 * Shows the leading team, a list of stage bosses and the button to the gathering place. The list
 * is filled once in Init, while team and phase are redrawn on Show and on the model's change
 * codes. Tapping a boss covers the page with a mask and puts a live model over its icon.
 * Monster_sprite remembers that icon, and DisposeMode must run before another is chosen or the
 * page is left, or the icon would stay hidden.
 */
using System.Globalization;

namespace Realm.Game.Modules.JobChange.Second;

/// <summary>The four stages: who has won the last one, what waits in each, and the way to the gathering place.</summary>
public sealed class ChangeJobSecSubView2 : SimpleView
{
    const string Appearing = "10485";
    const int Alive = 100000;
    const float AppearingSeconds = 1, MonsterSize = 0.85f;

    public override bool IsLazyUI => true;

    [Child("top/leader")]       UILabel leader;
    [Child("top/member")]       UILabel members;
    /// <summary>
    /// Sits on the same object as the members label and passes the link that was tapped to
    /// OnMember.
    /// </summary>
    [Child("top/member")]       UILink links;
    [Child("top/photo")]        Button btnLeader;
    [Child("top/photo/head")]   HeadSpriteIcon photo;
    [Child("top/photo/noBody")] UILabel tip;
    [Child("scrollView")]       UIScrollView scrollView;
    [Child("scrollView/items")] UIGrid grid;
    [Child("btn_go")]           Button btn;
    [Child("mask")]             SceneObject widget;
    [Child("mask/model")]       TurningModel model;
    [Child("mask/light")]       EffectSlot changeEffect;

    /// <summary>The icon that stands aside for its monster.</summary>
    UISprite? Monster_sprite;

    static ChangeJobTaskModel Model => ChangeJobTaskModel.Instance;

    public override void Init()
    {
        base.Init();
        btn.onClick = _ => MapMode.Instance.changeScene(Model.GetMidMapId());
        btnLeader.onClick = OnViewOtherPlayer;
        links.onClick = OnMember;
        // A tap anywhere on the mask ends the monster's display.
        widget.GetOrAdd<Button>().onClick = _ => DisposeMode();
        grid.Fill<ChangeJobMonsterItem, SysSecondJobRewardShow>(BaseDataMgr.instance.GetDataListByType<SysSecondJobRewardShow>(), OnMonster);
        scrollView.ResetPosition();
    }

    public override void OnRegiest() => Listen(Model, DataUpdated);

    public override void Show()
    {
        base.Show();
        DisposeMode();
        ChangeJobTaskControl.Instance.Request144_6();
        UpdateTeamInfo();
        UpdatePhaseInfo();
    }

    public override void Hide()
    {
        // Hide can come before the lazily built page exists, and then model and mask are not there
        // to be cleared.
        if (isInit) DisposeMode();
        base.Hide();
    }

    void DataUpdated(object sender, int code)
    {
        if (code == ChangeJobTaskModel.TWOTURN_PAHSE_UPDATE) UpdatePhaseInfo();
        if (code == ChangeJobTaskModel.TWOTURN_INFO2_UPDATE) UpdateTeamInfo();
    }

    void UpdateTeamInfo()
    {
        leader.SetLiteral(Model.TeamLeaderName);
        members.text = Model.MembersName;
        photo.Owner.Active = Model.TeamLeader != null;
        tip.Owner.Active = Model.TeamLeader == null;
        // Nobody leads a team here who has not changed once.
        if (Model.TeamLeader is { } who) photo.SetInfo(who.id, who.job, 1, who.customIcon, isRect: true, sex: who.sex);
    }

    void UpdatePhaseInfo()
    {
        // The way is open only in the expelling phase. The waiting phase and the others differ
        // merely in the button's words.
        btn.isEnabled = Model.CurPhase == ChangeJobTaskModel.Expelling;
        btn.text = Word(Model.CurPhase switch
        {
            ChangeJobTaskModel.Expelling => "ChangeJobSecSubView2_100",
            ChangeJobTaskModel.Waiting => "ChangeJobSecSubView2_200",
            _ => "ChangeJobSecSubView2_300",
        });
    }

    void OnViewOtherPlayer(SceneObject go)
    {
        if (Model.TeamLeader is { } who) OtherInfoView.Instance.OpenView(who.id);
    }

    static void OnMember(string link)
    {
        // Only a link of exactly two parts with a number as the second is accepted, so "x#123"
        // opens role 123, while "x", "x#y" and "x#1#2" do nothing.
        if (link.Split('#') is [_, var id] && ulong.TryParse(id, CultureInfo.InvariantCulture, out ulong role)) OtherInfoView.Instance.OpenView(role);
    }

    // ---- a monster to look at

    void OnMonster(SysSecondJobRewardShow row)
    {
        // Has to come first, as it turns the previous icon back on while Monster_sprite still
        // refers to it.
        DisposeMode();
        // The cell is found by the row's place in the table, which works because Init filled the
        // grid from the same list in the same order.
        int index = BaseDataMgr.instance.GetDataListByType<SysSecondJobRewardShow>().IndexOf(row);
        Monster_sprite = grid.Owner.Children.ElementAtOrDefault(index)?.Find("monster/sp_icon")?.Get<UISprite>();
        if (Monster_sprite == null) return;
        widget.Active = true;
        // World positions are used because icon and model hang under different parents, and the
        // icon moves with the scroll view.
        model.Owner.Position = Monster_sprite.Owner.Position;
        changeEffect.Owner.Position = Monster_sprite.Owner.Position;
        Monster_sprite.Enabled = false;
        if (BaseDataMgr.instance.GetDataById<SysMonsterVo>(row.monster) == null) return;
        // A monster made only for display, so its health is a fixed number rather than a value
        // from a fight.
        var vo = new MonsterVo { monsterId = (uint)row.monster, Type = DisplayType.MONSTER, Name = "monster", CurHp = Alive };
        model.Show(DisplayCreater.CreateMonster(vo), MonsterSize);
        changeEffect.Play(Appearing, AppearingSeconds);
    }

    void DisposeMode()
    {
        // May be called with nothing on display: without a remembered icon the line that enables
        // it does nothing.
        model.Clear();
        widget.Active = false;
        Monster_sprite?.Enabled = true;
        Monster_sprite = null;
    }
}

/// <summary>The boss of a stage, with what it leaves, and what its first victors get.</summary>
public sealed class ChangeJobMonsterItem : UIEntry<SysSecondJobRewardShow>
{
    /// <summary>The last boss falls only once.</summary>
    const int LastStage = 4;

    [Child("monster/lab")]     UILabel lab;
    [Child("monster/sp_icon")] UISprite sp;
    [Child("item1")]           SceneObject first;
    [Child("item1/item")]      ItemContainer item1;
    [Child("item2")]           SceneObject second;
    [Child("item2/item")]      ItemContainer item2;

    /// <summary>
    /// The second item's place as laid out, recorded before Show can move it, so that a cell filled
    /// again with another stage can put it back.
    /// </summary>
    Vector3 ownPlace;

    protected override void Init() => ownPlace = second.LocalPosition;

    protected override void Show()
    {
        var monster = BaseDataMgr.instance.GetDataById<SysMonsterVo>(data.monster);
        lab.text = monster?.name ?? "";
        sp.SetMonsterIcon(monster?.icon ?? 0, true);
        // An empty reward list yields 0 here and in the line below.
        item1.Show((uint)data.kill_reward.FirstOrDefault());
        item2.Show((uint)data.first_blood_reward.FirstOrDefault());
        first.Active = data.id != LastStage;
        // When the first item is hidden the second moves into its place, which leaves no gap.
        second.LocalPosition = first.Active ? ownPlace : first.LocalPosition;
    }
}
