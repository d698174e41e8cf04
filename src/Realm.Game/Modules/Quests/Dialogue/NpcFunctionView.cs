/*
 * Lists the open functions of an NPC as a column of buttons and runs the one that is pressed.
 * SetData has to come before ShowView, which fills the column from the stored NPC. A button's node
 * carries its index in the NPC's function list as its name, and onFunctionClick reads that name
 * back to find the function.
 */
namespace Realm.Game.Modules.Quests.Dialogue;

/// <summary>A button for each open function of an NPC, named by its place in the NPC's list.</summary>
public sealed class NpcFunctionView : SimpleView
{
    const int ButtonHeight = 66;

    [Child("bg")]        UISprite _bg;
    [Child("btnList")]   SceneObject _btnListGo;
    [Child("btnList/0")] Button _btnTemplate;
    [Child("autotips")]  UILabel autotips;

    /// <summary>By the robber's number in the scene.</summary>
    readonly Dictionary<uint, Button> guildRobberBtns = [];
    SysNpcVo? _currentSysNpcVo;
    Vector3 foot;

    public override void Init()
    {
        _btnTemplate.Owner.Active = false;
        // Kept because ShowView measures the background's place from this point each time; adding
        // to its present place would pile up.
        foot = _btnListGo.LocalPosition;
    }

    public void SetData(SysNpcVo? currentSysNpcVo) => _currentSysNpcVo = currentSysNpcVo;

    public void ShowView()
    {
        int[] functions = NpcFunctions.Of(_currentSysNpcVo);
        autotips.Owner.Active = false;
        _bg.Owner.Active = functions.Length > 0;
        if (functions.Length == 0) return;
        Show();
        foreach (var old in _btnListGo.Children) old.Active = false;
        List<SceneObject> shown = [];
        foreach (var (index, function) in functions.Index())
        {
            if (BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(function) is not { } row || !GameConfig.isFuncOpen(function)) continue;
            // The height counts only the buttons shown, so a closed function leaves no gap: with
            // index 1 of three closed, node "0" stands at 0 and node "2" at 66.
            var node = _btnListGo.Find(index.ToString()) ?? _btnTemplate.Owner.Clone(_btnListGo);
            (node.Name, node.Active, node.LocalPosition) = (index.ToString(), true, new(0, ButtonHeight * shown.Count, 0));
            var button = node.Get<Button>()!;
            (button.text, button.onClick) = (row.name, onFunctionClick);
            // Has to follow the line that sets the name, since it may replace that text.
            BtnChange(button, row);
            shown.Add(node);
        }
        _bg.height = ButtonHeight * Math.Max(1, shown.Count);
        // Moves by half of the growth: three buttons make 198, which shifts it by 66.
        _bg.Owner.LocalPosition = foot + new Vector3(0, (_bg.height - ButtonHeight) / 2f, 0);
        // While the conversation is open, the last button shown counts as pressed at once.
        if (NpcDialogView.Instance.IsOpened && shown is [.., var last]) onFunctionClick(last);
    }

    public void BtnChange(Button btn, SysGuideLimitVo sysGuideLimitVo)
    {
        if (sysGuideLimitVo.ID == NpcFunctions.Wedding && MeVo.instance.IsMarry) btn.text = Word("NpcDialogView_100");
        if (sysGuideLimitVo.ID != NpcFunctions.GuildRobber) return;
        guildRobberBtns[NpcDialogView.Instance.ServerNpcId] = btn;
        UpdateRobberButtonInfo();
    }

    public void UpdateRobberButtonInfo()
    {
        var dialog = NpcDialogView.Instance;
        if (dialog.gameObject is { ActiveInTree: true })
            guildRobberBtns.GetValueOrDefault(dialog.ServerNpcId)?.text = GuildMode.Instance.GetRobberStr(dialog.ServerNpcId);
    }

    public void onFunctionClick(SceneObject go)
    {
        NpcFunctions.Open(NpcFunctions.Of(_currentSysNpcVo)[int.Parse(go.Name)], (uint)_currentSysNpcVo!.npcId);
        NpcDialogView.Instance.CloseView();
    }
}
