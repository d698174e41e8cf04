/*
 * Turns a click on a link into an action. ContentOnClick, which NewRow attaches to the text of a
 * row, goes to FollowLink, and that hands the payload under the pointer to ChatEvent. There the
 * first field picks the case, and guards parse the numbers that the case needs, so a case runs
 * just when its fields can be read. Longer actions have helpers of their own: AskForCard,
 * ShowEquipment, OpenFunction, JoinTeam and Travel. AskForCard shares clickId and clickName with
 * the rest of the class.
 */
using static Realm.Game.Modules.Chat.ChatConstant;

namespace Realm.Game.Modules.Chat;

// What a click on a link does, wherever the line stands.
public partial class ChatView
{
    const uint RobbersMap = 97100;
    const int PetEquipment = 11;
    /// <summary>
    /// GetUrlEvent cuts from behind this start up to the next "]": "[url=itemId#42]Sword" gives
    /// "itemId#42". With either mark missing it gives null.
    /// </summary>
    const string LinkStart = "[url=";

    public void ContentOnClick(SceneObject go) => FollowLink(go);

    /// <summary>Acts on the link of a label that lies under the pointer; false beside all links.</summary>
    public bool FollowLink(SceneObject go)
    {
        // An object without a label, a point beside the links and an empty payload all end here.
        // True means that a payload was found, not that ChatEvent did something with it.
        if (go.Get<UILabel>()?.GetUrlAt(UIEvents.lastWorldPosition) is not { Length: > 0 } payload) return false;
        ChatEvent(payload);
        return true;
    }

    /// <summary>The payload of the first link of a text.</summary>
    public string? GetUrlEvent(string text) => text.IndexOf(LinkStart, StringComparison.Ordinal) is >= 0 and var start
        && text.IndexOf(']', start) is >= 0 and var end ? text[(start + LinkStart.Length)..end] : null;

    /// <param name="payload">The kind of the link and its fields, parted by "#". One that is short or senseless does nothing.</param>
    public void ChatEvent(string payload)
    {
        // Empty fields drop out and the later ones move up, so "itemId##42" reads like
        // "itemId#42". For "" or "#" no field is left, FirstOrDefault gives null and no case fits.
        string[] fields = payload.Split('#', StringSplitOptions.RemoveEmptyEntries);
        switch (fields.FirstOrDefault())
        {
            // The guard parses and tests at once: "itemId#42" gets here with goodsId 42, while
            // "itemId#x" fails the guard, fits no later case and leaves the switch.
            case LINK_TAG_ITEM or "itemId" when Id(1) is { } goodsId: TipsManager.Instance.ShowDetail(TipsManager.Pictured(goodsId)); break;
            case SHOW_SIMPLE_EQUIPT or "equipId" when Id(1) is { } goodsId: ShowEquipment(goodsId); break;
            case "eflEquipId" when Id(1) is { } goodsId:
                ElfEquipTipsView.Instance.OpenView(TipsManager.Pictured(goodsId), ElfEquipTipsView.ButtonType.None, null);
                break;
            case LINK_TAG_EQUIPT when (Long(1), Id(2)) is ({ } owner, { } id): ChatControl.Instance.ReqShowEquipInfo(owner, id); break;
            case LINK_TAG_ROLE when fields.Length > 1: AskForCard(FromField(fields[1])); break;
            case OTHERINFO when Long(1) is { } role: OtherInfoView.Instance.OpenView(role); break;
            case LINK_TAG_OPENVIEW when fields.Length > 1 && int.TryParse(fields[1], out int function):
                // The second number is optional here. A null goes on to OpenFunction, which
                // decides by function whether it needs one.
                OpenFunction(function, Long(2));
                break;
            // Map and place are fields 2 to 4. Field 1 is not read, but it must be there and not
            // empty, or the others would move up by one.
            case LINK_TAG_FINDPATH when (Id(2), Id(3), Id(4)) is ({ } map, { } x, { } y):
                CloseView();
                AutoRoad.intance.moveTo(new RunPathVo(map, x, y, "", "", 1, false), null, false);
                break;
            case CHANGE_MAP when Id(1) is { } map: Travel(map, 0); break;
            // AskToHelp reads the name from fields[3], hence the test for more than three fields.
            // The fight itself starts from the callback of the alert.
            case FIGHT_NPC_HELP when (Long(1), Id(2)) is ({ } role, { } task) && fields.Length > 3:
                AskToHelp("ChatView_7600", "ChatView_7700", () => MapMode.Instance.FightNpc(role, task, false));
                break;
            case "fight_robber_help" when Id(2) is { } npc && fields.Length > 3:
                AskToHelp("ChatView_7800", "ChatView_7900", () => Travel(RobbersMap, npc));
                break;
            case "invite_team_map" when (Id(1), Id(2)) is ({ } team, { } map): JoinTeam(team, map); break;
            // The check of the guild function stands last because it shows a tip when it fails: a
            // link with an unreadable id stays silent.
            case LINK_TAG_GUILD_HIRING when Long(1) is { } guild && OpenLevelLimitManager.CheckOpenState(Function.Guild, isShowTips: true):
                GuildMode.Instance.JoinGuild(guild);
                break;
            case CONTEST when Long(1) is { } role: ContestControl.Instance.Request172_1(role); break;
            case DARK_HELP when (Long(1), Id(2)) is ({ } role, { } boss): DarkBossControl.Instance.RequestCanAssist(role, boss); break;
            case MINING_HELP when Id(1) is { } replay: MiningWarControl.Instance.Sen_160_14(replay); break;
            // The player's own id goes with the replay here; MINING_HELP_RETURN makes the same
            // call with the role that the link names.
            case MINING_RETURN when Long(1) is { } replay: MiningWarControl.Instance.Sen_160_16(MeVo.instance.Id, replay); break;
            case MINING_HELP_RETURN when (Long(1), Long(2)) is ({ } role, { } replay):
                MiningWarControl.Instance.Sen_160_16(role, replay);
                break;
            case MINING_REPLAY when Long(1) is { } role:
                // Closing comes before opening, so that the role's window is not among those being
                // closed.
                ViewManager.CloseAllView();
                OtherInfoView.Instance.OpenView(role);
                break;
        }

        // A missing field is null to TryParse and gives null, as do "-1" and "4294967296", which
        // lie outside uint. Long does the same in the range of ulong.
        uint? Id(int index) => uint.TryParse(fields.ElementAtOrDefault(index), out uint number) ? number : null;
        ulong? Long(int index) => ulong.TryParse(fields.ElementAtOrDefault(index), out ulong number) ? number : null;

        void AskToHelp(string question, string yes, ClickCallback help) => ConfirmMgr.Instance.ShowSelectOneAlert(
            Word(question, ChatText.Name(FromField(fields[3]))), ConfirmCommands.SELECT_ONE, help, Word(yes));
    }

    /// <summary>Also without runs left: the server decides.</summary>
    public static void JoinTeam(uint team, uint map)
    {
        // The message does not end the method: the invitation is accepted in either case.
        if (TeamCopyMode.Instance.remainTime == 0) MessageManager.Show(Word("ChatView_8400"));
        TeamControl.Instance.AgreeInvite(team, map);
    }

    static void Travel(uint map, uint npc) => MapMode.Instance.changeScene(map, npcId: npc);

    void AskForCard(string name)
    {
        // The link carries a name, but the request needs an id. A name that ChatMode has not
        // mapped to one does nothing.
        if (!ChatMode.Instance.nameToIdDic.TryGetValue(name, out ulong roleId)) return;
        // A card that shows someone else goes away before the new request; one of the same role
        // stays.
        if (roleId != clickId) HideCard();
        clickName = name;
        ChatMode.Instance.requestChatRoleInfo(roleId, ChatMode.ForCard);
    }

    static void ShowEquipment(uint goodsId)
    {
        if (BaseDataMgr.instance.getEquipVo(goodsId) is not { } equip) return;
        if (equip.type == PetEquipment)
            PetEquiptTipsView.Instance.OpenView(equip, Vector3.Zero, 0, null, (petEquiptType)1, petEquiptLocation.none);
        else EquiptTipsView.Instance.OpenViewById(goodsId, EquiptTipsState.NoBtns, PopupRule.A_AutoRule, 0, 0, null, false);
    }

    static void OpenFunction(int function, ulong? argument)
    {
        // The level check covers all functions below, and shows its own tip on refusal.
        if (!OpenLevelLimitManager.CheckOpenState(function, isShowTips: true)) return;
        switch (function)
        {
            case Function.FlowerLog:
                if (argument is { } role) FlowerView.Instance.OpenView(role);
                break;
            case Function.GuildAssistCall:
                // The call id is a uint while the link was read as ulong. Null and values above
                // 4294967295 fail the pattern, so the cast cannot cut off digits.
                if (argument is <= uint.MaxValue and { } call) GuildAssistView.Instance.OpenView((uint)call);
                break;
            case Function.HundredGift:
                if (!ActivityMode.Instance.isGetHundred) HundredGiftView.Instance.OpenView();
                break;
            default: UIGuideConst.openByUIGuideID2(function, 0); break;
        }
    }
}
