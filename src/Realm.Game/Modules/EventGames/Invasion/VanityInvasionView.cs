/*
 * Lists the rows of SysMonsterInvasion with the attempts left, and takes the player to an invader
 * or to the team selection. Opening sends a request and draws at once from what VoidInvasionMode
 * holds. The answer comes back through VoidInvasionControl and UpdateCount as UPDATE_COUNTLEFT,
 * which redraws the attempts alone, as the rows come from a static table.
 */
namespace Realm.Game.Modules.EventGames.Invasion;

/// <summary>Where the invaders are, how strong one should be to follow them, and how often one still can.</summary>
public sealed class VanityInvasionView : BaseView<VanityInvasionView>
{
    public override string url => "UI/VoidInvasion/VanityInvasionView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;
    public override int panelID => Function.VoidInvasionEntry;

    [Child("items/Grid")]  UIGrid grid;
    [Child("btn_go")]      Button btn_go;
    [Child("close")]       Button close;
    [Child("attempts")]    UILabel attempts;

    public override void Init()
    {
        close.onClick = OnClickClose;
        btn_go.onClick = _ =>
        {
            CloseView();
            // The first row of the table supplies the copy; an empty table passes 0.
            TeamSelectView.Instance.OpenView(true, VoidInvasionMode.Instance.VoidInvasionList.FirstOrDefault()?.copy ?? 0);
        };
    }

    public override void RegisterUpdateHandler() => Listen(VoidInvasionMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // The answer is not waited for, so until it arrives the label shows the countLeft of the
        // last one, or 0.
        VoidInvasionControl.Instance.SendInitRequest();
        UpdateInfo();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == VoidInvasionMode.UPDATE_COUNTLEFT) ShowAttempts();
    }

    public override void OnEscape() => close.PressByKey();

    public void UpdateInfo()
    {
        grid.Fill<Row, SysMonsterInvasion>(VoidInvasionMode.Instance.VoidInvasionList);
        ShowAttempts();
    }

    void ShowAttempts() => attempts.text = Word("VanityInvasionView.Attempts", VoidInvasionMode.Instance.countLeft);

    /// <summary>The team's power, or the player's own.</summary>
    public static ulong GetTotalFightPoint() =>
        TeamMode.Instance.IsTeamNull() ? (ulong)MeVo.instance.FightPoint : (ulong)TeamMode.Instance.GetTeamFightPoint();

    void GoTo(SysMonsterInvasion invasion)
    {
        CloseView();
        MapMode.Instance.changeScene(invasion.map);
    }

    sealed class Row : UIEntry<SysMonsterInvasion>
    {
        [Child("picture")] UITextureLoader picture;
        [Child("name")]    UILabel name;
        [Child("place")]   UILabel place;
        [Child("power")]   UILabel power;
        [Child("show")]    RewardRow show;
        [Child("btn_go")]  Button btn_go;

        /// <summary>
        /// The handler reads data when it is pressed, so it goes to the invasion the row shows at
        /// that moment.
        /// </summary>
        protected override void Init() => btn_go.onClick = _ => VanityInvasionView.Instance.GoTo(data);

        protected override void Show()
        {
            picture.Load($"UI/VoidInvasion/texture/{data.copy}");
            name.text = data.name;
            place.text = BaseDataMgr.instance.GetMapVo(data.map)?.name ?? "";
            // Equal power is enough: against 50,000 a team of 50,000 is drawn as good, one of
            // 49,999 as bad.
            power.text = $"{(GetTotalFightPoint() < data.power ? "[c=bad]" : "[c=good]")}{data.power:N0}[-]";
            // The table names goods only, so each is shown with a count of 1.
            show.Show(data.show.Select(static goods => (goods, 1ul)));
        }
    }
}
