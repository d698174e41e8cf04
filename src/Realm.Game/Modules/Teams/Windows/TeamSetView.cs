/*
 * Edits a team's target, level range and join rule, holding the changes here until they are saved.
 * HandleAfterOpenView loads the team's present settings; the two lists write back through Offer,
 * and the keypad through UpdateMinLvl and UpdateMaxLvl. The target is kept in mapId and the levels
 * in two clamped properties, while the join rule lives only in the text of autoText. OnClose,
 * behind surebtn, reads these, sends them in two requests and closes the window.
 */
namespace Realm.Game.Modules.Teams.Windows;

/// <summary>The leader's settings: target, levels, and who may join. Nothing is sent before they are saved.</summary>
public sealed class TeamSetView : BaseView<TeamSetView>
{
    const int HighestLevel = 999;
    static readonly Vector3 KeypadPlace = new(0, 150, 0);

    public override string url => "UI/team/TeamSetView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;

    [Child("bg/Mask")]                        Button close_Btn;
    [Child("TeamTarget/Label")]               UILabel target;
    [Child("TeamTarget/Sprite")]              Button targetBtn;
    [Child("TeamLvl/MinLvl")]                 UILabel minLvl;
    [Child("TeamLvl/MinLvl/Sprite")]          Button minBtn;
    [Child("TeamLvl/MaxLvl")]                 UILabel maxLvl;
    [Child("TeamLvl/MaxLvl/Sprite")]          Button maxBtn;
    [Child("Auto/Label")]                     UILabel autoText;
    [Child("Auto/Sprite")]                    Button autoBtn;
    [Child("Btn")]                            Button surebtn;
    [Child("superMapList")]                   SceneObject superMapList;
    [Child("superMapList/close")]             Button mapList_close;
    [Child("superMapList/superMapList/grid")] UIGrid targetGrid;
    [Child("AutoList")]                       SceneObject auto;
    [Child("AutoList/close")]                 Button auto_close;
    [Child("AutoList/Auto/grid")]             UIGrid autoGrid;

    public uint mapId;
    public TeampMap? curMap;
    /// <summary>By the value of <c>autoJoin</c>.</summary>
    readonly string[] autoType = [Word("TeamSetView_100"), Word("TeamSetView_200"), Word("TeamSetView_300")];
    int _minLvlNum, _maxLvlNum;

    /// <summary>
    /// A value above the maximum falls to one below it, and the result is at least 1: with a
    /// maximum of 50, 60 becomes 49 and 0 becomes 1.
    /// </summary>
    public int MinLvlNum
    {
        get => _minLvlNum;
        set => minLvl.text = $"{_minLvlNum = Math.Max(1, value > _maxLvlNum ? _maxLvlNum - 1 : value)}";
    }

    /// <summary>
    /// Capped at HighestLevel, then raised to at least one above the minimum: with a minimum of 10,
    /// 1200 becomes 999 and 5 becomes 11.
    /// </summary>
    public int MaxLvlNum
    {
        get => _maxLvlNum;
        set => maxLvl.text = $"{_maxLvlNum = Math.Max(_minLvlNum + 1, Math.Min(value, HighestLevel))}";
    }

    public override void Init()
    {
        (close_Btn.onClick, surebtn.onClick) = (OnClickClose, OnClose);
        (minBtn.onClick, maxBtn.onClick) = (openKeyBoardByMin, openKeyBoardByMax);
        (targetBtn.onClick, autoBtn.onClick) = (_ => InitMapList(), _ => InitAuto());
        mapList_close.onClick = auto_close.onClick = _ => HideLists();
        superMapList.ClosesOnEscape(HideLists);
        auto.ClosesOnEscape(HideLists);
    }

    public override void HandleAfterOpenView()
    {
        if (TeamMode.Instance.MyTeamInfo is not { } team)
        {
            CloseView();
            return;
        }
        // The maximum goes first because the minimum is checked against it: with a maximum still
        // at 0, a team's minimum of 10 would end as 1. Zeroing the minimum before that keeps a
        // leftover one from pushing up the loaded maximum.
        _minLvlNum = 0;
        MaxLvlNum = team.maxLvl;
        MinLvlNum = team.minLvl;
        (mapId, target.text) = (team.mapId, TeamMode.Instance.GetMapIdTarget(team.mapId));
        autoText.text = autoType.ElementAtOrDefault(team.autoJoin) ?? autoType[^1];
    }

    public override void HandleBeforeCloseView()
    {
        // The keypad is a window of its own, and left open it could still write levels into this
        // one after closing.
        if (KeyBoardView.Instance.IsOpened) KeyBoardView.Instance.CloseView();
        base.HandleBeforeCloseView();
    }

    public override void OnReturn() => surebtn.PressByKey();

    // ---- the two lists

    public void InitMapList() => Offer(superMapList, targetGrid, target, TeamMode.Instance.GetTeampTypeList(),
        chosen => (curMap, mapId) = (chosen, chosen.mapId));

    /// <summary>
    /// No callback is passed: the label that Offer changes is itself the record of the choice, and
    /// OnClose reads it back.
    /// </summary>
    public void InitAuto() => Offer(auto, autoGrid, autoText, autoType.Select(text => new TeampMap { mapName = text }), null);

    void Offer(SceneObject list, UIGrid grid, UILabel shown, IEnumerable<TeampMap> entries, Action<TeampMap>? onChosen)
    {
        list.Active = true;
        TargetRow.Fill(grid, entries, entry => entry.mapName == shown.text, entry =>
        {
            shown.text = entry.mapName;
            onChosen?.Invoke(entry);
            HideLists();
        });
    }

    void HideLists() => superMapList.Active = auto.Active = false;

    // ---- levels

    public void openKeyBoardByMin(SceneObject go) =>
        KeyBoardView.Instance.OpenView($"{MinLvlNum}", minLvl.Owner, KeypadPlace, UpdateMinLvl);
    public void openKeyBoardByMax(SceneObject go) =>
        KeyBoardView.Instance.OpenView($"{MaxLvlNum}", maxLvl.Owner, KeypadPlace, UpdateMaxLvl);
    /// <summary>
    /// Text that is no number counts as 0, which the setter lifts to 1; for the maximum it becomes
    /// one above the minimum.
    /// </summary>
    public void UpdateMinLvl(string num) => MinLvlNum = int.TryParse(num, out int level) ? level : 0;
    public void UpdateMaxLvl(string num) => MaxLvlNum = int.TryParse(num, out int level) ? level : 0;

    /// <summary>Saves.</summary>
    public void OnClose(SceneObject go)
    {
        // The number is worked out from the label's text, and a text that equals neither word is
        // sent as 2.
        TeamControl.Instance.SetAutoJoin(
            (byte)(autoText.text == Word("TeamSetView_400") ? 1 : autoText.text == Word("TeamSetView_500") ? TeamMode.OpenToAll : 2));
        if (mapId == 0) mapId = TeamMode.NoTarget;
        TeamControl.Instance.ChangeMap(mapId, (ushort)MinLvlNum, (ushort)MaxLvlNum);
        CloseView();
    }
}
