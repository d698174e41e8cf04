/*
 * Shows the first clear of a dungeon. OpenView(msg) keeps the server's message, sorts its killers
 * and opens the window; HandleAfterOpenView then fills everything from the kept message, so the
 * message has to be stored before the window opens. With at least one killer the "has" part
 * appears, otherwise the "none" part with the prizes from the dungeon's table row.
 */
namespace Realm.Game.Modules.Teams.Dungeon;

/// <summary>Who cleared a dungeon first, or else what waits for those who will.</summary>
public sealed class TeamCopyFirstKillView : BaseView<TeamCopyFirstKillView>
{
    const int Places = 3, SlotWidth = 198;

    public override string url => "UI/TeamCopy/TeamCopyFirstKillView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ViewType viewType => ViewType.CityView;
    public override bool isDestroy => true;

    [Child("title")]        UILabel labTitle;
    [Child("has")]          SceneObject has;
    [Child("has/killtime")] UILabel labTime;
    [Child("none")]         SceneObject none;

    TeamDungeonFirstKillerMsg_49_11 message = new();

    public void OpenView(TeamDungeonFirstKillerMsg_49_11 msg)
    {
        message = msg;
        // Sorts the message's own list by fight, the strongest first, so that index i is also the
        // place shown in slot i + 1.
        msg.killerList.StableSort(SortKillList);
        OpenView();
    }

    public int SortKillList(PFirstKiller x, PFirstKiller y) => y.fight.CompareTo(x.fight);

    public override void Init() => FindChild("mask")!.GetOrAdd<Button>().onClick = OnClickClose;

    public override void HandleAfterOpenView()
    {
        labTitle.text = TeamMode.MapName(message.mapId);
        has.Active = message.killerList.Count > 0;
        none.Active = !has.Active;
        labTime.text = Word("TeamCopyFirstKillView_100") + TimeUtil.GetTimeYyyymmdd2(message.unixtime);
        int[] prizes =
            StringUtils.GetArrayStringToInt(BaseDataMgr.instance.GetDataById<SysTeamDungeonVo>(message.mapId)?.first_reward ?? "");
        for (int i = 0; i < Places; i++)
        {
            var slot = has.Find($"item{i + 1}")!;
            // Centres the slots in use around 0: three killers stand at -198, 0 and 198, two at
            // -99 and 99, one at 0. Dividing by 2f keeps the half step that two killers need.
            slot.LocalPosition = slot.LocalPosition with { X = (i - (Math.Min(Places, message.killerList.Count) - 1) / 2f) * SlotWidth };
            ShowKiller(slot, message.killerList.ElementAtOrDefault(i));
            var cell = ViewManager.FindIn<ItemContainer>(none, $"item{i + 1}")!;
            // The prizes are a flat list of id and amount in turn. Four numbers fill two cells,
            // from indexes 0 and 1, then 2 and 3; the third cell is hidden, as 2 < 2 fails.
            cell.Owner.Active = i < prizes.Length / 2;
            if (cell.Owner.Active) cell.Show((uint)prizes[2 * i], (ulong)prizes[2 * i + 1]);
        }
    }

    static void ShowKiller(SceneObject slot, PFirstKiller? killer)
    {
        slot.Active = killer != null;
        // An empty place is only hidden; its labels keep their old content.
        if (killer == null) return;
        ViewManager.FindIn<UISprite>(slot, "juese/head")!.SetHeadIcon("", killer.job, killer.sex);
        Label("juese/level").text = VoUtils.GetLevelString(killer.lvl, false)[0];
        Label("name").SetLiteral(killer.name);
        Label("fight").text = Word("TeamCopyFirstKillView_200") + killer.fight.ToString("N0");

        UILabel Label(string path) => ViewManager.FindIn<UILabel>(slot, path)!;
    }
}
