/*
 * Connects the pet pages with the server: the requset methods pack and send messages, and
 * NetListener routes each answer to the Fun_ method of the same number. A handler reads its
 * message, checks the reply code where it has one, and hands the result to PetMode, to whose
 * events the views listen. Some then bring the pets on the map up to date, in that order, because
 * RefreshSkills copies from PetMode. Star-up, awakening and devouring share RoleMode.DelayShows,
 * which is set with the request and cleared here only on refusal.
 */
namespace Realm.Game.Modules.Pets;

/// <summary>Server traffic of the pets and of their lotteries.</summary>
public sealed class PetControl : BaseControl<PetControl>
{
    /// <summary>There is no room for the pet yet; the egg is opened all the same.</summary>
    const ushort HatchedWithoutRoom = 2102;

    /// <summary>
    /// Commands 21/15, 21/18, 21/20, 21/23 and 21/26 have a handler but no request in this class,
    /// so those handlers can't count on a call made just before. The answer to a new request must
    /// be registered here too, or no handler gets it.
    /// </summary>
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_21_1, Fun_21_1);
        AppNet.main.addCMD(CMD.CMD_21_2, Fun_21_2);
        AppNet.main.addCMD(CMD.CMD_21_3, Fun_21_3);
        AppNet.main.addCMD(CMD.CMD_21_4, Fun_21_4);
        AppNet.main.addCMD(CMD.CMD_21_10, Fun_21_10);
        AppNet.main.addCMD(CMD.CMD_21_11, Fun_21_11);
        AppNet.main.addCMD(CMD.CMD_21_12, Fun_21_12);
        AppNet.main.addCMD(CMD.CMD_21_13, Fun_21_13);
        AppNet.main.addCMD(CMD.CMD_21_14, Fun_21_14);
        AppNet.main.addCMD(CMD.CMD_21_15, Fun_21_15);
        AppNet.main.addCMD(CMD.CMD_21_16, Fun_21_16);
        AppNet.main.addCMD(CMD.CMD_21_17, Fun_21_17);
        AppNet.main.addCMD(CMD.CMD_21_18, Fun_21_18);
        AppNet.main.addCMD(CMD.CMD_21_19, Fun_21_19);
        AppNet.main.addCMD(CMD.CMD_21_20, Fun_21_20);
        AppNet.main.addCMD(CMD.CMD_21_21, Fun_21_21);
        AppNet.main.addCMD(CMD.CMD_21_22, Fun_21_22);
        AppNet.main.addCMD(CMD.CMD_21_23, Fun_21_23);
        AppNet.main.addCMD(CMD.CMD_21_24, Fun_21_24);
        AppNet.main.addCMD(CMD.CMD_21_25, Fun_21_25);
        AppNet.main.addCMD(CMD.CMD_21_26, Fun_21_26);
        AppNet.main.addCMD(CMD.CMD_21_27, Fun_21_27);
        AppNet.main.addCMD(CMD.CMD_21_28, Fun_21_28);
        AppNet.main.addCMD(CMD.CMD_166_1, Fun_166_1);
        AppNet.main.addCMD(CMD.CMD_166_2, Fun_166_2);
        AppNet.main.addCMD(CMD.CMD_166_3, Fun_166_3);
        AppNet.main.addCMD(CMD.CMD_166_4, Fun_166_4);
    }

    // ---- requests

    public void requset1() => Send(Module_21.write_21_1());

    /// <param name="pos">The place in the line-up, or 0 to leave it.</param>
    public void requset2(ulong id, byte pos) => Send(Module_21.write_21_2(id, pos));
    /// <summary>
    /// The request leaves PetMode as it is; UpdateLevelUp runs only when Fun_21_3 finds the reply
    /// accepted.
    /// </summary>
    public void requset3(ulong id) => Send(Module_21.write_21_3(id));

    public void requset4(ulong id, List<ulong> materialId, bool state)
    {
        // Set before the message leaves, so that PetPage.IsBusy already holds while the answer is
        // awaited. Fun_21_4 takes it back on refusal.
        RoleMode.DelayShows = RoleMode.DelayShowsType.petSynthesisTips;
        Send(Module_21.write_21_4(id, materialId, state));
    }

    public void requset10(ulong id) => Send(Module_21.write_21_10(id));
    /// <summary>
    /// PetChangeNameView strips blanks and line breaks and turns down empty or filtered names
    /// before it calls this; the name is sent here as it comes.
    /// </summary>
    public void requset11(ulong id, string newName) => Send(Module_21.write_21_11(id, newName));
    /// <summary>Teaches the skill of a book.</summary>
    public void requset12(ulong id, uint goodsId) => Send(Module_21.write_21_12(id, goodsId));
    public void requset13(ulong id, byte state) => Send(Module_21.write_21_13(id, state));
    public void requset14(ulong id, uint skillId, byte lockType) => Send(Module_21.write_21_14(id, skillId, lockType));
    /// <summary>Takes the pet out of its egg.</summary>
    public void requset16(uint id) => Send(Module_21.write_21_16(id));
    public void requset17(byte id) => Send(Module_21.write_21_17(id));
    public void requset19(byte id) => Send(Module_21.write_21_19(id));
    /// <summary>Feeds the magic skill.</summary>
    public void requset21() => Send(Module_21.write_21_21());

    public void requset22(ulong id)
    {
        // Awakening sets the same mark as star-up and devouring, so a page that tests IsBusy is
        // held back by any of the three.
        RoleMode.DelayShows = RoleMode.DelayShowsType.petSynthesisTips;
        Send(Module_21.write_21_22(id));
    }

    public void requset24() => Send(Module_21.write_21_24());
    public void requset25(uint cardId, List<ulong> materialList) => Send(Module_21.write_21_25(cardId, materialList));

    public void requset27(ulong id, List<ulong> materialId)
    {
        // Fun_21_27 takes this back on refusal; after a success this class leaves it set.
        RoleMode.DelayShows = RoleMode.DelayShowsType.petSynthesisTips;
        Send(Module_21.write_21_27(id, materialId));
    }

    public void requset28(ulong id, byte isLock) => Send(Module_21.write_21_28(id, isLock));

    public void requset166_1(byte type) => Send(Module_166.write_166_1(type));
    /// <summary>
    /// PetLottoView passes 2 as type, and 1 or 10 as opType for one pet or ten.
    /// </summary>
    public void requset166_2(byte type, byte opType) => Ask(Module_166.write_166_2(type, opType));
    public void requset166_3(uint petId) => Ask(Module_166.write_166_3(petId));
    public void requset166_4(byte opType) => Ask(Module_166.write_166_4(opType));

    // ---- answers

    void Fun_21_1(INetData data) => PetMode.Instance.UpdateAllInfo(data.Read<PetListMsg_21_1>());

    void Fun_21_2(INetData data)
    {
        var reply = data.Read<PetFormationMsg_21_2>();
        // On refusal the line-up, the map and the pet list all stay as they are.
        if (!Accepted(reply.code)) return;
        PetMode.Instance.UpdateEmbattle(reply);
        // PetMode has the new line-up by now. Where all pets fight, the player's pet list and the
        // pets on the map are reset; elsewhere only the companion's skills are set again.
        if (AllFight)
        {
            MeVo.instance.SetPetList(null, true);
            AppMap.Instance.me?.ResetPet(true);
        }
        else AppMap.Instance.me?.petDisplay?.petVo?.SetSkill();
        // Asks for the whole list once more; the answer reaches UpdateAllInfo through Fun_21_1.
        requset1();
    }

    /// <summary>The whole line-up is on the map, and not only a companion.</summary>
    static bool AllFight => MapParser.Instance.MapVo is { with_trump: true };

    void Fun_21_3(INetData data)
    {
        var reply = data.Read<PetUpLevelMsg_21_3>();
        if (Accepted(reply.code)) PetMode.Instance.UpdateLevelUp(reply);
    }

    void Fun_21_4(INetData data)
    {
        var reply = data.Read<PetUpStarMsg_21_4>();
        if (!Accepted(reply.code))
        {
            // No result will be shown, so the mark must go here, or IsBusy would go on holding the
            // pet pages back.
            RoleMode.DelayShows = RoleMode.DelayShowsType.none;
            PetCombineView.Instance.SetErrorMsg(true);
            return;
        }
        // The model comes first: RefreshSkills reads the new star from PetMode.
        PetMode.Instance.UpdateStar(reply);
        RefreshSkills(AppMap.Instance.GetPet(reply.id.ToString()), reply.id);
    }

    /// <summary>The pet on the map has a record of its own, which catches up.</summary>
    static void RefreshSkills(PetDisplay? display, ulong id)
    {
        // Without a display, or without a record on it, there is nothing to bring up to date.
        if (display?.petVo is not { pPet: { } shown } vo) return;
        // The display may belong to another pet, as Fun_21_22 can pass the companion whichever pet
        // was awakened; so the levels are copied only between equal ids. With star 3 on the map
        // and 4 in PetMode, the map's record becomes 4. Just these three values are carried over.
        if (PetMode.Instance.Find(id)?.pPet is { } now && now.id == shown.id)
            (shown.star, shown.awakeLevel, shown.devourLevel) = (now.star, now.awakeLevel, now.devourLevel);
        // Follows the copy, so that the skills are set with the new levels in place; it also runs
        // when the ids differ.
        vo.SetSkill();
    }

    void Fun_21_10(INetData data)
    {
        var reply = data.Read<PetReleaseMsg_21_10>();
        if (Accepted(reply.code)) PetMode.Instance.UpdateReleased(reply);
    }

    void Fun_21_11(INetData data)
    {
        var reply = data.Read<PetRenameMsg_21_11>();
        if (Accepted(reply.code)) PetMode.Instance.UpdateRename(reply);
    }

    void Fun_21_12(INetData data)
    {
        var reply = data.Read<PetStudySkillMsg_21_12>();
        if (Accepted(reply.code)) PetMode.Instance.UpdateLearnSkill(reply);
    }

    void Fun_21_13(INetData data)
    {
        var reply = data.Read<PetGotoFightMsg_21_13>();
        if (Accepted(reply.code)) PetMode.Instance.UpdateGoToFight(reply);
    }

    void Fun_21_14(INetData data)
    {
        var reply = data.Read<PetLockSkillMsg_21_14>();
        if (Accepted(reply.code)) PetMode.Instance.UpdateSkillLock(reply);
    }

    void Fun_21_15(INetData data) => PetMode.Instance.UpdatePetHatch(data.Read<PetHatchInfoMsg_21_15>());

    void Fun_21_16(INetData data)
    {
        var reply = data.Read<PetGetHatchMsg_21_16>();
        // Accepted is called first even for HatchedWithoutRoom, so whatever it does with a refused
        // code happens then too. The reply carries nothing into PetMode; only the event is raised.
        if (Accepted(reply.code) || reply.code == HatchedWithoutRoom) PetMode.Instance.DataUpdate(PetMode.UPDATE_GET_HATCH);
    }

    // The egg itself comes with 21/15.
    void Fun_21_17(INetData data) => Accepted(data.Read<PetStartHatchMsg_21_17>().code);

    /// <summary>
    /// This message has no reply code to check, and goes to PetMode as it is.
    /// </summary>
    void Fun_21_18(INetData data) => PetMode.Instance.UpdateAttr(data.Read<PetAttrUpdateMsg_21_18>());

    void Fun_21_19(INetData data)
    {
        var reply = data.Read<PetUnlockPosMsg_21_19>();
        if (Accepted(reply.code)) PetMode.Instance.UpdateFormationPos(reply);
    }

    void Fun_21_20(INetData data)
    {
        var reply = data.Read<PetInheritMsg_21_9>();
        if (Accepted(reply.code)) PetMode.Instance.UpdateInferit(reply);
    }

    void Fun_21_21(INetData data)
    {
        var reply = data.Read<PetMagicSkillMsg_21_21>();
        // PetEmbattleView redraws from MagicSkillInfo on UPDATE_MAGIC, so the new level and
        // experience must be stored before that event is raised.
        if (Accepted(reply.code)) PetMode.Instance.UpdateMagicSkill(reply);
    }

    void Fun_21_22(INetData data)
    {
        var reply = data.Read<PetAwakeMsg_21_22>();
        if (!Accepted(reply.code))
        {
            // Clears the mark that requset22 set, as no awakening will be shown.
            RoleMode.DelayShows = RoleMode.DelayShowsType.none;
            return;
        }
        PetMode.Instance.UpdateAwaken(reply);
        // Where all pets fight, the awakened one is looked up by its id; elsewhere the companion's
        // display is taken, and RefreshSkills compares the ids.
        RefreshSkills(AllFight ? AppMap.Instance.GetPet(reply.id.ToString()) : AppMap.Instance.me?.petDisplay, reply.id);
    }

    void Fun_21_23(INetData data)
    {
        // A pet that PetMode does not know, or one without a pPet, is passed over.
        if (PetMode.Instance.Find(data.Read<PetReviveMsg_21_23>().id) is not { pPet: { } record } pet) return;
        // Health goes back to the hp value among the pet's fight attributes: an entry of 5000 sets
        // CurHp to 5000.
        if (record.fightAttr.Find(static pair => pair.key == (uint)PropertyConst.hp) is { } full) pet.CurHp = full.val;
        record.reviveTime = 0;
        // The record is already up to date at this point, whatever the map; only the revival on
        // the map needs the whole line-up and a player to be there.
        if (!AllFight || AppMap.Instance.me is not { } me) return;
        me.RevivePet(pet);
        // Raised after RevivePet, so listeners find the leader already revived, and not raised for
        // the other pets.
        if (PetMode.Instance.Leader == pet) PetMode.Instance.DataUpdate(PetMode.UPDATE_MAIN_RELIVE);
    }

    void Fun_21_24(INetData data) => PetMode.Instance.UpdateCardInfo(data.Read<PetCardMsg_21_24>());

    void Fun_21_25(INetData data)
    {
        var reply = data.Read<PetCardDevourMsg_21_25>();
        if (Accepted(reply.code)) PetMode.Instance.UpdateCombineCard(reply);
        // Nothing was fed, but the page has already filled its bar.
        else PetMode.Instance.DataUpdate(PetMode.UPDATE_CARD_COMBINE);
    }

    /// <summary>
    /// Has no reply code either, so the card update is taken over unchecked by Accepted.
    /// </summary>
    void Fun_21_26(INetData data) => PetMode.Instance.UpdateChangeCard(data.Read<PetCardUpdateMsg_21_26>());

    void Fun_21_27(INetData data)
    {
        var reply = data.Read<PetDevourMsg_21_27>();
        if (!Accepted(reply.code))
        {
            RoleMode.DelayShows = RoleMode.DelayShowsType.none;
            return;
        }
        PetMode.Instance.UpdateDevour(reply);
        // As with star-up, PetMode must hold the new devourLevel first. If there is no display for
        // the pet, RefreshSkills does nothing.
        RefreshSkills(AppMap.Instance.GetPet(reply.id.ToString()), reply.id);
    }

    void Fun_21_28(INetData data)
    {
        var reply = data.Read<PetLockMsg_21_28>();
        if (Accepted(reply.code)) PetMode.Instance.UdpatePetLock(reply);
    }

    void Fun_166_1(INetData data) => PetMode.Instance.UpdateLottoInfo(data.Read<LottoInfoMsg_166_1>());

    /// <summary>
    /// Answers a draw whose effect has already run, as PetLottoView sends its request only after
    /// DrawSeconds.
    /// </summary>
    void Fun_166_2(INetData data)
    {
        var reply = data.Read<LottoDoMsg_166_2>();
        if (Accepted(reply.code)) PetMode.Instance.UpdateLotto(reply);
    }

    void Fun_166_3(INetData data)
    {
        var reply = data.Read<LottoExchangeMsg_166_3>();
        if (Accepted(reply.code)) PetMode.Instance.UdpateExchange(reply);
    }

    void Fun_166_4(INetData data)
    {
        // The reply is read just for its code; UpdateBuyItem is given nothing from it.
        if (Accepted(data.Read<LottoBuyKeyMsg_166_4>().code)) PetMode.Instance.UpdateBuyItem();
    }
}
