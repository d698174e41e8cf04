namespace Realm.Game.Modules.Guild;

// What the player asks the server for. Orders take what shall happen when they were carried out or refused.
public sealed partial class GuildMode
{
    // ---- the guild itself

    public void CreateGuild(string name, uint icon, string announcement) => Ask(Module_31.write_31_1(name, icon, announcement), waits: true);
    public void DismissGuild() => Ask(Module_31.write_31_2(), waits: true);
    /// <param name="operation">1 gives a post, where 1 hands over the lead and 100 takes the post away; 2 expels, with post 0.</param>
    public void ManageGuild(byte operation, ulong roleId, byte pos) => Ask(Module_31.write_31_3(operation, roleId, pos), waits: true);
    public void LeaveGuild() => Ask(Module_31.write_31_4(), waits: true);

    public void ModifyGuildNotice(string announcement, Action? accepted = null, Action? refused = null) =>
        Ask(Module_31.write_31_5(announcement), accepted, refused);

    public void ChangeGuildName(string newName, Action? accepted = null, Action? refused = null) =>
        Ask(Module_31.write_31_66(newName), accepted, refused);

    public void ModifySetting(byte levelLimit, byte autoAccept) => Ask(Module_31.write_31_17(levelLimit, autoAccept), waits: true);
    public void GuildLevelUp() => Ask(Module_31.write_31_49(), waits: true);
    public void BuyFund() => Ask(Module_31.write_31_60(), waits: true);
    public void GetGuildBaseInfo(ulong guildId) => Send(Module_31.write_31_6(guildId));
    public void GetLogList() => Send(Module_31.write_31_15(1));

    /// <summary>The next page of the members, or the first one if they are asked for anew.</summary>
    public void GetGuildMembersInfo(ulong guildId, bool fromFirst)
    {
        if (fromFirst) guildMembersDic.Remove(guildId);
        Send(Module_31.write_31_7(guildId, (byte)((GetGuildMembersList(guildId)?.page ?? 0) + 1)));
    }

    // ---- finding one, and who wants to join

    public void GetOtherGuildInfo(ushort page, bool mask) => Fetch(Module_31.write_31_8(page, mask));
    public void FindGuildByName(string guildName) => Fetch(Module_31.write_31_9(guildName));
    public void FindGuildByOwner(string ownerName) => Fetch(Module_31.write_31_10(ownerName));
    public void FindGuildByGuildId(ulong guildId) => Fetch(Module_31.write_31_20(guildId));
    public void JoinGuild(ulong guildId) => Ask(Module_31.write_31_11(guildId));
    public void OnekeyApply(List<uint> applyIds) => Ask(Module_31.write_31_44(applyIds), waits: true);
    public void VerifyGuildList() => Send(Module_31.write_31_12());
    public void Verify(ulong roleId, bool result) => Ask(Module_31.write_31_13(roleId, result), waits: true);
    public void ClearVerifyList() => Ask(Module_31.write_31_54(), waits: true);
    public void Hiring() => Ask(Module_31.write_31_21());
    public void GetHiringInfo() => Send(Module_31.write_31_22());
    /// <summary>Worship was replaced by the call for members, and shares its messages.</summary>
    public void Mobai(ulong toRoleId, byte mobaiType) => Hiring();
    public void GetMobaiReward() => GetHiringInfo();

    // ---- merit, skills, prayers and gifts

    public void RequestGuildContribution() => Send(Module_31.write_31_30());
    public void RequestSkillInfo() => Send(Module_31.write_31_36());
    public void LearnSkill(uint skillId) => Ask(Module_31.write_31_37(skillId), waits: true);
    public void GuildDevotionInfo() => Send(Module_31.write_31_38());
    public void RequestPrayInfo() => Send(Module_31.write_31_82());
    public void Pray(byte type) => Ask(Module_31.write_31_83(type), waits: true);
    public void GetGuildGiftInfo() => Send(Module_31.write_31_45());
    /// <summary>The next page of who may get a gift box.</summary>
    public void GetMemberList(byte type) => Fetch(Module_31.write_31_53(type, (byte)((GetGuildMembers(type)?.page ?? 0) + 1)));
    public void PresentBox(ulong roleId) => Ask(Module_31.write_31_50(roleId), waits: true);

    // ---- storage

    public void ContributeItems(List<PKeyValue> kvs) => Ask(Module_31.write_31_52(kvs), waits: true);
    public void DelGuildDepotItem(uint id) => Ask(Module_31.write_31_59(id), waits: true);
    public void GetDepotInfo() => Send(Module_31.write_31_51());
    /// <summary>For a window that has nothing to show before.</summary>
    public void FetchDepotInfo() => Fetch(Module_31.write_31_51());

    /// <summary>For scripts: guilds sell in the auction house.</summary>
    public void DepotAuctionItem(uint id, uint price) { }

    // ---- the guild's beast

    public void GetGuildAnimalInfo()
    {
        if (GameConfig.isFuncOpen(AnimalFunction)) Send(Module_31.write_31_63());
    }

    public void FeedGuildAnimal(byte type)
    {
        (feedType, feedLevel) = (type, GuildAnimalInfo?.lvl ?? 0);
        Ask(Module_31.write_31_64(type), waits: true);
    }

    public void GetDungeonPray()
    {
        if (GameConfig.isFuncOpen(AnimalFunction)) Send(Module_31.write_31_65());
    }
}
