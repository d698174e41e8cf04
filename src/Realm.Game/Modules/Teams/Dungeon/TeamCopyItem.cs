/*
 * Fills and handles one dungeon card. Init collects the cells once; Show runs Set on the entry's
 * record and then marks the card if its id is the one selected in TeamCopyView. Set asks
 * TeamCopyMode.IsOpen and keeps both the answer and the reason, on which CopyItemOnClick depends:
 * an open card is passed to TeamCopyView, a closed one shows its reason.
 */
namespace Realm.Game.Modules.Teams.Dungeon;

/// <summary>The card of one dungeon at one difficulty.</summary>
public sealed class TeamCopyItem : UIEntry<PTeamDungeon>
{
    const int Cells = 3;

    [Child("")]          Button btnCopy;
    [Child("selected")]  SceneObject sprSelect;
    [Child("mapname")]   UILabel labMapName;
    [Child("fight")]     UILabel labFight;
    [Child("time")]      UILabel labTime;
    [Child("condition")] UILabel labCondition;
    [Child("firstkill")] Button btnFirstKill;

    public SysTeamDungeonVo? TeamCopyVo { get; private set; }
    public int NeedFight = 100;
    public bool IsOpen { get; private set; }
    ItemContainer[] rewards = [];
    MonsterContainer[] monsters = [];
    /// <summary>Why it is closed.</summary>
    string tip = "";

    protected override void Init()
    {
        (btnCopy.onClick, btnFirstKill.onClick) = (CopyItemOnClick, FirstKillOnClick);
        // The nodes are numbered from 1 and the arrays from 0. Spreading into an array runs the
        // lookups here once, not again at each loop over the cells.
        rewards = [.. Enumerable.Range(1, Cells).Select(i => ViewManager.FindIn<ItemContainer>(node, $"item{i}")!)];
        monsters = [.. Enumerable.Range(1, Cells).Select(i => node.Find($"monster{i}")!.GetOrAdd<MonsterContainer>().Init(true))];
    }

    protected override void Show()
    {
        Set(data);
        Selected(data.id == TeamCopyView.Instance.selectCopyId);
    }

    public void Set(PTeamDungeon info)
    {
        TeamCopyVo = BaseDataMgr.instance.GetDataById<SysTeamDungeonVo>(info.id);
        // A map without a table entry counts as needing 0.
        NeedFight = BaseDataMgr.instance.GetMapVo(info.id)?.fight_capacity ?? 0;
        // Has to come before the labels: tip fills the condition label, and IsOpen decides which
        // one of the time and condition labels is visible.
        IsOpen = TeamCopyMode.Instance.IsOpen(info.id, out tip);
        (labMapName.text, labFight.text) = (TeamMode.MapName(info.id), Word("TeamCopyItem_100") + NeedFight.ToString("N0"));
        (labTime.text, labCondition.text) = (Word("DungeonTeamView_900") + info.remainTimes, tip);
        (labTime.Owner.Active, labCondition.Owner.Active) = (IsOpen, !IsOpen);
        int[] goods = StringUtils.GetArrayStringToInt(TeamCopyVo?.reward_show ?? ""),
            kinds = StringUtils.GetArrayStringToInt(TeamCopyVo?.mon ?? "");
        for (int i = 0; i < Cells; i++)
        {
            // Past the end of the list the reward cell is given id 0, while a monster cell without
            // an entry is switched off.
            rewards[i].Show((uint)goods.ElementAtOrDefault(i));
            monsters[i].SetActive(i < kinds.Length);
            if (i < kinds.Length) monsters[i].setMonster((uint)kinds[i], ViewLayer.TopUILabyer, true, true);
        }
        // Called with false too, so that a card which was grey and is now open loses its grey.
        ShowSpriteGray(!IsOpen);
    }

    public void ShowSpriteGray(bool value)
    {
        foreach (var cell in rewards) cell.IsGray = value;
        // A monster cell may have no SpriteIcon; the assignment is then skipped.
        foreach (var cell in monsters) cell.SpriteIcon?.grey = value;
    }

    public void Selected(bool value) => sprSelect.Active = value;

    public void FirstKillOnClick(SceneObject go) => TeamCopyMode.Instance.FirstKillerInfo(data.id);

    public void CopyItemOnClick(SceneObject go)
    {
        if (IsOpen) TeamCopyView.Instance.ClickSelectItem(this);
        else MessageManager.ShowError(tip);
    }
}
