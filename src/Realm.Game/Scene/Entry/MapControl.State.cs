/*
 * Carries the server's news of HP, gear, buffs and attributes into the records of players,
 * monsters and pets and, where they are shown, into their displays. A Fun_ handler reads its
 * message and looks the actor up by id. Changes of a player run from Fun_4_10 through ValuesOf,
 * which guards the length, into Apply, which picks the step by key. A monster's loss of HP goes to
 * DamageCheck, from Fun_4_11 as from UpdateHp. Three message objects live as long as the control
 * does, so their lists have to be emptied before each read.
 */
namespace Realm.Game.Scene.Entry;

// What changes about actors that are on the map. These messages come all the time, so each is one object that is read anew.
public partial class MapControl
{
    /// <summary>
    /// Fun_4_11 asks BuffMode for the state flag of this buff id and tests a monster's state
    /// against it.
    /// </summary>
    const int ChaseBuff = 1026;
    /// <summary>
    /// Up to this HP, UpdateHp accepts a higher value even when it is not marked as a gain: at 19
    /// it does, at 20 it does not.
    /// </summary>
    const ulong AlmostDead = 19;

    readonly MapRoleUpdateMsg_4_10 mapRoleUpdateMsg = new();
    readonly MapMonUpdateMsg_4_11 msg = new();
    readonly MapAttrUpdateMsg_4_47 mapRoleAttrUpdateMsg = new();

    /// <summary>How many values a change of a player needs, by its key; a change with fewer is passed over.</summary>
    static int ValuesOf(byte key) => key switch
    {
        6 or 9 => 0,
        8 or 13 or 17 or 32 or 42 => 2,
        _ => 1,
    };

    void Fun_4_10(INetData data)
    {
        mapRoleUpdateMsg.changeList.Clear();
        Messages.Read(mapRoleUpdateMsg, data.GetMemoryStream());
        ulong id = mapRoleUpdateMsg.id;
        bool isMe = id == MeVo.instance.Id;
        // A player may be known without being shown. Then display stays null, the record comes
        // from PlayerMgr, and Apply writes the record alone, so that the display made later starts
        // from current values.
        var display = isMe ? AppMap.Instance.me : AppMap.Instance.GetRoleDisplay(id);
        var player = isMe ? MeVo.instance : display?.PlayerVo ?? PlayerMgr.instance.getPlayer(id);
        if (player == null)
        {
            GameUtils.PrintWarning(Word("MapControl_1600") + id);
            return;
        }
        // Apply reads a missing value as 0, so without this check a key 2 with an empty list would
        // set the full HP to 0. A key that Apply does not know passes with one value and then
        // matches no case.
        foreach (var change in mapRoleUpdateMsg.changeList)
            if (change.value.Count >= ValuesOf(change.key)) Apply(change, player, display, isMe);
        if (isMe) MeVo.instance.DataUpdate(MeVo.DataHpMpUpdate);
    }

    void Apply(PItem change, PlayerVo player, RoleDisplay? display, bool isMe)
    {
        // Only keys 6 and 9 may come here with an empty list, and they use the whole list, not a
        // or b. The id is a narrowed to 32 bits, so keys with wide values such as HP must take a.
        ulong a = change.value.Count > 0 ? change.value[0] : 0, b = change.value.Count > 1 ? change.value[1] : 0;
        uint id = (uint)a;
        switch (change.key)
        {
            case 1: player.CurHp = a; break;
            case 2: player.Hp = a; break;
            case 3: ChangeMp(player, display, id, isMe); break;
            case 4: player.Mp = id; break;
            // Capped before the cast, which could otherwise turn a huge value negative: 3000000000
            // becomes 2147483647.
            case 5: player.Level = (int)Math.Min(a, int.MaxValue); break;
            case 6: ChangeBuffs(change.value, player, display, isMe); break;
            case 8:
                if (player.WeaponId == id && player.WeaponStar == b) break;
                // Stored before ChangeWeapon runs, so the display already finds the new star.
                // Without a display the id goes straight into the record.
                player.WeaponStar = (byte)b;
                if (display != null) display.ChangeWeapon(id, true, false);
                else player.WeaponId = id;
                if (isMe) RoleMode.Instance.DataUpdate(RoleMode.UPDATE_WEAPON);
                break;
            case 9: player.titleList = change.value.ConvertAll(static value => (uint)value); break;
            case 10: player.vip = (byte)a; break;
            case 11: player.fightPoint = a; break;
            case 12:
                // Kept even if the fashion worn is already this one, hence ahead of the check that
                // leaves the case.
                player.OrgFashionId = id;
                if (player.fashionId == id) break;
                if (display != null) display.ChangeBody(null, id, false);
                else player.fashionId = id;
                if (isMe) RoleMode.Instance.DataUpdate(RoleMode.UPDATE_WEAPON);
                break;
            case 13: ChangePetHp(a, b); break;
            case 14:
                // The display is told while the record still holds the old id; keys 31, 36, 37 and
                // 40 keep the same order.
                display?.ChangeWing(id, false);
                player.WingId = id;
                break;
            case 15:
                // Only 0 has an effect here; any other value leaves the shield as it is.
                if (a == 0) CrystalShieldMgr.instance.removeShield(player.Id);
                break;
            case 16:
                player.shieldType = a;
                display?.UpdateShieldType();
                break;
            case 17:
                if (player.MountId == id) break;
                player.OrgMountId = player.MountId = id;
                player.MountSpeed = b;
                display?.ChangeMount(id, 0, true);
                break;
            case 19:
                player.nameColorChange = a != 0;
                LabelColorAutoChangeUtils.Instance.Update(player.Id, player.nameColorChange);
                break;
            case 20: player.Collect = id; break;
            case 21: player.Score = id; break;
            case 28:
                player.fightCamp = (byte)a;
                // A new camp of one's own calls for the names of all roles again, that of another
                // player only for that player's HUD.
                if (isMe) AppMap.Instance.InitAllRoleName();
                else PlayerMgr.InitPlayerHud(display);
                break;
            case 29:
                player.fightTitle = id;
                PlayerMgr.InitPlayerHud(display);
                break;
            case 31:
                display?.ChangeHead(id, false);
                player.HeadId = id;
                break;
            case 32: (player.CurForce, player.Force) = (id, (uint)b); break;
            case 33: display?.ChangeDeedId(a); break;
            case 34:
                player.FightMode = (FightMode)a;
                if (!isMe)
                {
                    DarkBossBattleModel.Instance.UpdateOtherBattleMode(player.Id);
                    PlayerMgr.InitPlayerHud(display);
                }
                else PlayerMgr.UpdateBloodSliderInfo(display);
                break;
            case 35: player.nobility = (byte)a; break;
            case 36:
                display?.ChangeGlasses(id, false);
                player.GlassesId = id;
                break;
            case 37:
                display?.ChangeFacepiece(id, false);
                player.FacepieceId = id;
                break;
            case 40:
                display?.ChangeHair(id, false);
                player.HairId = id;
                break;
            case 41:
                if (display != null) display.ChangeGuarderId(id);
                else player.guarder = id;
                break;
            case 42: ChangeElementShield(player, display, id, (uint)b, isMe); break;
            case 43:
                player.teamId = id;
                CMessageModel.Instance.OnTeamIdChanged(player.Id, id);
                break;
        }
    }

    /// <summary>
    /// Must compare before CurMp is overwritten: going from 100 to 70 reports 30 as spent. A gain
    /// reports nothing, nor does a player without a display or another player who is no robot.
    /// </summary>
    static void ChangeMp(PlayerVo player, RoleDisplay? display, uint mp, bool isMe)
    {
        // What was spent may wake passive skills.
        if (display != null && mp < player.CurMp && (isMe || player.IsRobot)) display.UseMpOver(display, player.CurMp - mp);
        player.CurMp = mp;
    }

    static void ChangeBuffs(List<ulong> ids, PlayerVo player, RoleDisplay? display, bool isMe)
    {
        // For one's own player the list is not applied here; only the tips over the head are
        // refreshed.
        if (!isMe)
        {
            var buffs = ids.ConvertAll(static value => (uint)value);
            if (display != null) BuffMode.Instance.BuffListChange(display, buffs);
            else BuffMode.Instance.BuffListChange(player, buffs);
            DarkBossBattleModel.Instance.UpdateBelongerBuff(player.Id, ids);
        }
        display?.SetHeadTipsByBuff();
    }

    /// <summary>A pet that has died does not come back this way.</summary>
    static void ChangePetHp(ulong petId, ulong hp)
    {
        // The pattern asks for a display, a record and HP other than 0. From 300 to 350 the text
        // is +50; from 300 to 250 the new HP is stored without a text.
        if (AppMap.Instance.GetPet(petId.ToString()) is not { petVo: { CurHp: not 0 and var before } pet } display) return;
        if (hp > before) HeadInfoItemManager.Instance.ShowHeadInfoByTarget(display, HeadInfoItemType.HP, $"+{hp - before}", 1, Directions.Left, 1, 1, 32, false, false, 0, false, -8);
        pet.CurHp = hp;
    }

    static void ChangeElementShield(PlayerVo player, RoleDisplay? display, uint current, uint full, bool isMe)
    {
        // Widened to long so that a loss comes out negative: 40 after 100 gives -60. It has to be
        // worked out before the record takes the new values below.
        long change = (long)current - player.CurElementStren;
        if (isMe && display != null && change != 0)
            HeadInfoItemManager.Instance.ShowElemHeadInfoByTarget(display, PropertyConst.cur_element_strength, change > 0 ? $"+{change}" : change.ToString(), 0.3f, 1.2f, true);
        (player.CurElementStren, player.ElementStren) = (current, full);
    }

    // Monsters

    void Fun_4_11(INetData data)
    {
        msg.changeList.Clear();
        msg.changeList2.Clear();
        Messages.Read(msg, data.GetMemoryStream());
        if (AppMap.Instance.GetMonster(msg.id.ToString()) is not { Monster: { } vo } display) return;
        // Key 2 changes only this copy. The record keeps the old HP until the loop is done, so the
        // loss can be measured against it; without key 2 the loss is 0.
        ulong hp = vo.CurHp;
        foreach (var change in msg.changeList)
        {
            // Stands before the length check because an empty list also counts: it tells BuffMode
            // that no buffs are left. The keys below need a first value.
            if (change.key == 4) BuffMode.Instance.BuffListChange(display, change.value.ConvertAll(static value => (uint)value));
            if (change.value is not [var a, ..]) continue;
            switch (change.key)
            {
                // The value is a set of state bits. The cruise state is on only while none of the
                // bits of the ChaseBuff flag are set.
                case 1: display.ChangeCruiseState((a & BuffMode.Instance.GetBuffStateFlag(ChaseBuff)) == 0); break;
                case 2: hp = a; break;
                case 3: vo.Hp = a; break;
                case 6: vo.CurElementStren = (uint)a; break;
                case 7: vo.ElementStren = (uint)a; break;
            }
        }
        foreach (var change in msg.changeList2)
        {
            if (change.key != 5) continue;
            // Set before SetNickname, so that the name is drawn with the new target already in the
            // record.
            vo.target = change.val;
            display.SetNickname();
        }
        // The fight lowers the HP, and shows it.
        DamageCheck.Instance.OtherReduceHp(vo, display, null, hp < vo.CurHp ? vo.CurHp - hp : 0, vo.CurHp, null, false, false, true);
    }

    void Fun_4_25(INetData data)
    {
        foreach (var news in data.Read<MapUpdateObjHpMsg_4_25>().list)
        {
            // These are players too, but they bypass UpdateHp: the HP is taken as it comes, up or
            // down, and 0 starts the death at once.
            if (news.type == 10)
            {
                if (AppMap.Instance.GetRoleDisplay(news.id) is not { PlayerVo: { } role } player) continue;
                role.CurHp = news.hp;
                if (news.hp == 0) player.DoDeath();
                continue;
            }
            // A pet is found through its owner: id names the player, petId the pet in that
            // player's list. An unknown type gives null and is skipped; the cast on that null also
            // gives the arms their common type.
            var display = news.type switch
            {
                1 => AppMap.Instance.GetMonster(news.id.ToString()),
                2 => news.id == MeVo.instance.Id ? AppMap.Instance.me : AppMap.Instance.GetRoleDisplay(news.id),
                3 => AppMap.Instance.GetRoleDisplay(news.id)?.PetList.Find(pet => pet.ID == news.petId),
                9 => AppMap.Instance.GetDisplay(news.id.ToString(), DisplayType.ELF) as ActionDisplay,
                _ => null as ActionDisplay,
            };
            if (display?.BaseRoleVo is { } vo) UpdateHp(news, vo, display);
        }
    }

    /// <summary>
    /// Without isInc, a report of 500 for an actor at 400 is taken as old and the HP stays 400.
    /// With isInc, or at AlmostDead or less, it is accepted. The full HP is stored in either case.
    /// </summary>
    static void UpdateHp(PMapObjHp news, BaseRoleVo vo, ActionDisplay display)
    {
        // Compared first, since an unsigned subtraction would wrap round to a huge loss if the
        // reported HP were the higher one.
        if (news.type == 1) DamageCheck.Instance.OtherReduceHp(vo, display, null, news.hp < vo.CurHp ? vo.CurHp - news.hp : 0, vo.CurHp, null, false, false, true);
        vo.Hp = news.hpFull;
        // Old news of a hit must not heal whoever has healed since.
        bool isOld = !news.isInc && news.hp >= vo.CurHp && vo.CurHp > AlmostDead;
        if (vo is MonsterVo monster && !isOld) monster.ServerSetMonsterHp(news.hp);
        else if (!isOld) vo.CurHp = news.hp;
        if (vo is MeVo me) me.DataUpdate(MeVo.DataHpMpUpdate);
    }

    void Fun_4_40(INetData data)
    {
        var reply = data.Read<MapLoveUpdateMsg_4_40>();
        var player = reply.id == MeVo.instance.Id ? MeVo.instance : PlayerMgr.instance.getPlayer(reply.id);
        // An empty loveInfo is news as well: it takes away the partner who was following.
        player?.FollowLove = reply.loveInfo is [var partner, ..] ? partner : null;
    }

    /// <summary>
    /// NetListener registers this one and the next, so both must exist although they do nothing.
    /// </summary>
    void Fun_4_41(INetData data) { }
    void Fun_4_51(INetData data) { }

    void Fun_4_47(INetData data)
    {
        mapRoleAttrUpdateMsg.list.Clear();
        Messages.Read(mapRoleAttrUpdateMsg, data.GetMemoryStream());
        var news = mapRoleAttrUpdateMsg;
        var player = news.roleId == MeVo.instance.Id ? MeVo.instance : PlayerMgr.instance.getPlayer(news.roleId);
        if (player == null) return;
        if (news.fightPoint != player.fightPoint)
        {
            ulong before = player.fightPoint;
            player.fightPoint = news.fightPoint;
            // Only one's own gain is shown. From 0 to 5000 shows nothing, from 5000 to 5200 shows
            // 200, and a drop only refreshes equipment and attributes.
            if (player is MeVo)
            {
                GoodsMode.Instance.UpdateAllEquipFight(false);
                RoleMode.Instance.UpdateAttr();
                // The first word about it is no gain.
                if (before != 0 && before < news.fightPoint) ShowPowerGain((long)(news.fightPoint - before));
            }
        }
        // Runs even if the fight points are unchanged, and for other players too.
        foreach (var piece in news.list) player.SetAttrById((int)piece.type, piece.val);
    }

    /// <summary>At once, or when the window has closed that shows where the gain came from.</summary>
    static void ShowPowerGain(long gain)
    {
        // With one of the two tip windows pending, the gain is captured and shown by its
        // closedCallback. A state without a case shows nothing.
        switch (RoleMode.DelayShows)
        {
            case RoleMode.DelayShowsType.none: FightVUpView.Instance.OpenView(gain); break;
            case RoleMode.DelayShowsType.SynthesisTips: SynthesisTips.Instance.closedCallback += Afterwards; break;
            case RoleMode.DelayShowsType.elfCombineTips: FightElfCombineTipsView.Instance.closedCallback += Afterwards; break;
        }

        void Afterwards()
        {
            FightVUpView.Instance.OpenView(gain);
            // Back to none, so that the next gain is shown at once.
            RoleMode.DelayShows = RoleMode.DelayShowsType.none;
        }
    }

    // Pets

    void Fun_4_68(INetData data)
    {
        var reply = data.Read<MapPetAttrUpdateMsg_4_68>();
        // Comes before the search for the display, so it also runs for a pet that is not on the
        // map.
        SetFightAttr(reply.id, reply.list);
        if (AppMap.Instance.GetPet(reply.id.ToString())?.petVo is not { } pet) return;
        // InitPetAttr comes after this, so that it works from the new list.
        pet.pPet?.fightAttr = reply.list;
        PetLogic.InitPetAttr(pet);
    }

    void Fun_4_69(INetData data)
    {
        foreach (var news in data.Read<MapPetBuffListMsg_4_69>().list)
        {
            if (AppMap.Instance.GetPet(news.id.ToString()) is not { petVo: { } pet } display) continue;
            if (!display.IsMyPet)
            {
                // Pets of others need only the buff ids; one's own pet gets full BuffData below.
                BuffMode.Instance.BuffListChange(display, news.buffs.ConvertAll(static buff => buff.id));
                continue;
            }
            // Must be done before the BuffData are built from these entries: a value of 3 becomes
            // 3000 for types 2 and 5 and stays 3 for the rest.
            foreach (var buff in news.buffs)
                if (buff.type is 2 or 5) buff.val *= 1000;
            pet.Buffer = news.buffs.ConvertAll(static buff => new BuffData(buff));
        }
    }
}
