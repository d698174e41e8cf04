/*
 * Handles the server's messages about players, monsters, pets, things and NPCs that appear on the
 * map, change or go. Each handler reads its message and passes the records to the mode or manager
 * concerned, often followed by an event for the views. Order matters for players, since an entry
 * may be handled before an older leaving: the entered table tells which is newer. Monsters may be
 * held in a waiting list instead of being added at once.
 */
namespace Realm.Game.Scene.Entry;

// Who comes onto the map and who leaves it. Displays are not made here: the records go to those who make them one by one.
public partial class MapControl
{
    // The server takes nobody away from this map.
    const uint MapWithoutLeaving = 40006;
    const float PartnerDelay = 0.05f;

    /// <summary>Players who have entered, with the place of that message among all that arrived.</summary>
    readonly Dictionary<ulong, long> entered = [];

    void Fun_4_4(INetData data)
    {
        var roles = data.Read<MapRoleEnterMsg_4_4>().roles;
        // Recorded before anything is added, so that both the delayed partner and a late leaving
        // message can be checked against it.
        foreach (var role in roles) entered[role.id] = data.Arrival;
        // The partner comes a moment later, so that the player stands first.
        if (roles is [var partner] && partner.loveId == MeVo.instance.Id)
            MapSteps.After(PartnerDelay, () =>
            {
                // If the partner leaves during the delay, Fun_4_5 has removed the id, and adding
                // the player now would leave a figure that nobody takes away.
                if (entered.ContainsKey(partner.id)) MapMode.Instance.AddPlayerInMap(roles);
            });
        else MapMode.Instance.AddPlayerInMap(roles);
        // Both forms of the event go out at once, even while a partner's adding still waits.
        // Listeners cannot count on the display being there.
        MapMode.Instance.DataUpdate(MapMode.ROLE_ENTER);
        MapMode.Instance.DataUpdateWithParam(MapMode.ROLE_ENTER, roles);
    }

    void Fun_4_5(INetData data)
    {
        if (MapParser.Instance.MapId == MapWithoutLeaving) return;
        foreach (ulong id in data.Read<MapRoleLeaveMsg_4_5>().roles)
        {
            // Entering is handled on arrival and may overtake an older leaving that still waited.
            if (entered.TryGetValue(id, out long since) && since > data.Arrival) continue;
            // Reached if the leaving is the newer message or the entry is unknown. An entry with
            // arrival 12 outlives a leaving with arrival 9, but not one with 15.
            entered.Remove(id);
            PlayerMgr.instance.removePlayer(id, true, false);
            MapMode.Instance.DataUpdateWithParam(MapMode.ROLE_LEAVE, id);
        }
    }

    void Fun_4_7(INetData data)
    {
        var mons = data.Read<MapMonEnterMsg_4_7>().mons;
        if (mons.Count > 0) AddMonList(mons);
    }

    /// <summary>Monsters that may not come yet wait, each once.</summary>
    public void AddMonList(List<PMapMon> monList)
    {
        // Without a lesson that runs, nobody would ever let them in.
        bool isGuide = GuideModel.Instance.IsFirstGuideMap(MeVo.instance.mapId) && MainView.Instance.skillView is { guideStage: >= 0 };
        // Added directly only if neither a lesson nor WaitRefreshMonster holds monsters back. A
        // skill view that does not exist counts as no lesson.
        if (!isGuide && !MapMode.WaitRefreshMonster)
        {
            MapMode.Instance.AddMonInMap(monList);
            return;
        }
        // The first record of an id stays; a later one for the same monster is dropped while it
        // waits.
        var waiting = MapMode.Instance.waitMonList;
        foreach (var mon in monList)
            if (!waiting.Exists(known => known.id == mon.id)) waiting.Add(mon);
    }

    void Fun_4_8(INetData data)
    {
        foreach (uint id in data.Read<MapMonLeaveMsg_4_8>().ids) MonsterMgr.Instance.RemoveMonster(id.ToString());
    }

    void Fun_4_12(INetData data)
    {
        var reply = data.Read<MapMonDeadMsg_4_12>();
        // Other kinds of death, and replies with an error code, remove nothing here.
        if (reply is { code: 0, dieType: MapMode.DIE_TYPE_RUN_END }) MonsterMgr.Instance.RemoveMonster(reply.id.ToString());
    }

    void Fun_4_70(INetData data)
    {
        var reply = data.Read<MapMonBombMsg_4_70>();
        // A monster on display gets the skill first and then goes off with it. One without a
        // display has nothing to show and is just removed.
        if (AppMap.Instance.GetMonster(reply.id.ToString()) is { Monster: { } vo } monster)
        {
            vo.callType.bombSkill = reply.skillId;
            monster.SelfBomb();
        }
        else MonsterMgr.Instance.RemoveMonster(reply.id.ToString());
    }

    /// <summary>A monster's skill calls others; its row says how they come and go.</summary>
    void Fun_13_38(INetData data)
    {
        var reply = data.Read<SkillMonCallMonsterMsg_13_38>();
        // The first two values are not used here, and a row with fewer than four is ignored. For a
        // self-bombing kind, a fifth value of 501 becomes the bomb skill and a sixth of 3000 the
        // bomb time; both are 0 if absent.
        if (BaseDataMgr.instance.GetSysSkillBaseVo(reply.skillId)?.callMonster is not [_, _, var kind, var bornSkill, .. var rest]) return;
        var type = (MonsterCallType)kind;
        bool bombs = type == MonsterCallType.selfBomb;
        uint bombSkill = bombs && rest.Length > 0 ? (uint)rest[0] : 0;
        int bombTime = bombs && rest.Length > 1 ? rest[1] : 0;
        foreach (var mon in reply.monsterList)
        {
            // A monster already known gets the call settings too, but only a new one that was made
            // successfully is added to the map.
            var vo = MapMode.Instance.CreateMonsterVo(mon, out bool isNew, out bool succ);
            vo.SetCallMonster(type, (uint)bornSkill, bombSkill, bombTime, false);
            if (isNew && succ) MonsterMgr.Instance.addMonster(MapParser.Instance.MapId.ToString(), vo);
        }
    }

    // Pets

    void Fun_4_22(INetData data) => AppMap.Instance.GetPet(data.Read<MapPetDieMsg_4_22>().roleId.ToString())?.DoDeath();

    /// <summary>The pets that a player has out now; the first one leads.</summary>
    void Fun_4_24(INetData data)
    {
        var reply = data.Read<MapPetActiveUpdateMsg_4_24>();
        // The displayed player's record comes first. The player's own record stands in when there
        // is no display yet; for anyone else without one the message is dropped.
        var owner = AppMap.Instance.GetPlayer(reply.rid.ToString()) is { } display ? display.PlayerVo
            : reply.rid == MeVo.instance.Id ? MeVo.instance : null;
        if (owner == null) return;
        // An empty list means that no pet is out, so the owner's list is cleared.
        if (reply.list is not [var main, ..])
        {
            owner.SetPetList(null, true);
            return;
        }
        var lineUp = PetMode.Instance.EmbattlePets;
        // Raised only for the player's own pets, and only if the leader is the one equipped as
        // wind in the line-up.
        if (owner is MeVo && lineUp.Find(pet => pet is { _petEquiptType: petEquiptType.wind })?.Id == main.id) PetMode.Instance.DataUpdate(PetMode.UPDATE_MAIN_RELIVE);
        // Only the leader's attributes are taken over, not those of the others.
        SetFightAttr(main.id, main.attr);

        bool isChanged = MapParser.Instance.MapVo is not { with_trump: true } && MeVo.instance.PetList.Count >= 2;
        List<PetVo> pets = [];
        foreach (var pet in reply.list)
        {
            // A pet that already stands here passes its record on to CreatePetVo. One without a
            // display marks the list as changed, so that SetPetList is called below.
            var standing = AppMap.Instance.GetPet(pet.id.ToString());
            var shown = standing?.petVo;
            var vo = PetLogic.CreatePetVo(pet, owner, shown);
            // It may have a new name.
            if (shown != null) standing!.UpdateNickname();
            else isChanged = true;
            // Collected even if nothing seems new, because the count shows who is missing: two
            // pets in the message against three in the owner's list bring an update, though both
            // still stand.
            pets.Add(vo);
        }
        // Whoever comes back joins those who are still there.
        if (isChanged || pets.Count != owner.PetList.Count) owner.SetPetList(pets, false);
    }

    /// <summary>
    /// The pet is looked up in both lists, and a miss in either is skipped. The line-up may have
    /// empty places, hence the extra null check.
    /// </summary>
    static void SetFightAttr(ulong id, List<PKeyValue> attr)
    {
        PetMode.Instance.AllPets.Find(pet => pet.Id == id)?.pPet?.fightAttr = attr;
        PetMode.Instance.EmbattlePets.Find(pet => pet?.Id == id)?.pPet?.fightAttr = attr;
    }

    // Things

    void Fun_4_26(INetData data) => AddElemList(data.Read<MapElemEnterMsg_4_26>().elems);

    /// <summary>
    /// Public, so things can be added without a message. Positions are converted with ToPiexls, as
    /// for the NPCs below.
    /// </summary>
    public void AddElemList(List<PMapElem> elemList)
    {
        foreach (var elem in elemList)
            MapElemsMgr.Instance.AddTrap(new TrapVo
            {
                Id = elem.id, TrapId = elem.elemId, X = TileConstant.ToPiexls(elem.x), Y = TileConstant.ToPiexls(elem.y), tag = elem.tag,
            });
    }

    void Fun_4_27(INetData data)
    {
        foreach (uint id in data.Read<MapElemLeaveMsg_4_27>().ids) MapElemsMgr.Instance.RemoveTrap(id);
    }

    /// <summary>It stays until the server gives it.</summary>
    public void PickElemBuff(ulong id) => Send(Module_4.write_4_28((uint)id));

    void Fun_4_28(INetData data)
    {
        var reply = data.Read<MapElemRemoveMsg_4_28>();
        if (reply.code != 0)
        {
            ErrorCodeManager.ShowError(reply.code);
            return;
        }
        // Played before the removal, because the effect is asked for by the thing's id and needs
        // it still to be there.
        MapElemsMgr.Instance.PlayEffect(reply.id);
        MapElemsMgr.Instance.RemoveTrap(reply.id);
    }

    void Fun_4_35(INetData data)
    {
        // CreateMonument is given no list, so pMonument has to be set first.
        MapMode.Instance.pMonument = data.Read<MapMonumentInfoMsg_4_35>().list;
        MapMode.Instance.CreateMonument();
    }

    // NPCs

    void Fun_4_36(INetData data)
    {
        // NPCs are filed under the id of the player's current map, as text.
        string map = MeVo.instance.mapId.ToString();
        foreach (var npc in data.Read<MapNpcEnterMsg_4_36>().npcs)
            NpcMgr.Instance.addServerNpc(map, npc.id, npc.npcId, TileConstant.ToPiexls(npc.x), TileConstant.ToPiexls(npc.y), npc.enterNum, npc.state);
    }

    void Fun_4_37(INetData data)
    {
        foreach (uint id in data.Read<MapNpcLeaveMsg_4_37>().ids) NpcMgr.Instance.RemoveNpc(id.ToString());
    }

    void Fun_4_38(INetData data)
    {
        var reply = data.Read<MapUpdateNpcEnterNumMsg_4_38>();
        // For an NPC that is not on display neither the count nor the event goes out.
        if (AppMap.Instance.GetServerNpc(reply.id.ToString()) is not { NpcVo: { } vo }) return;
        vo.currEnterNum = reply.enterNum;
        // Listeners get an array with the NPC's id first and the new count second.
        MapMode.Instance.DataUpdateWithParam(MapMode.UPDATE_NPCFB_ENTERNUM, new[] { reply.id, reply.enterNum });
    }

    void Fun_4_43(INetData data) { }
    void Fun_4_44(INetData data) { }

    public void RefreshMonsterByTrigger(ushort wave) => Send(Module_3.write_3_75(wave));
}
