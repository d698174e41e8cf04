/*
 * Fills one row of the plunder list from a PChallengeLordSnatch and passes the player's clicks on.
 * Init wires the two buttons; Show writes the labels and then calls SetRelation, SetPet and
 * SetLeftTimeValue. SetLeftTimeValue decides both the caption of the loot button and whether it is
 * enabled, and it is repeated while a protection with an end is counted down. A click on the
 * button reads that enabled state again before the request goes out.
 */
namespace Realm.Game.Modules.Arena.Plunder;

/// <summary>Somebody who can be plundered, or cannot for a while.</summary>
public sealed class LootItem : UIEntry<PChallengeLordSnatch>
{
    /// <summary>
    /// protectedCd holds three kinds of value: 0 for no protection, 1 for protection without end,
    /// and anything larger is the server time at which it ends.
    /// </summary>
    const uint Free = 0, Forever = 1;

    [Child("lab_name")]              UILabel lab_name;
    [Child("lab_score")]             UILabel lab_score;
    [Child("lab_relation")]          UILabel lab_relation;
    [Child("lab_guild")]             UILabel lab_guild;
    [Child("sp_title")]              UISprite sp_title;
    [Child("btn_loot")]              Button btn_loot;
    [Child("btn_roleHead")]          Button btn_roleHead;
    [Child("btn_roleHead/lab_lv")]   UILabel lab_lv;
    [Child("btn_roleHead/lab_rank")] UILabel lab_rank;
    [Child("btn_roleHead/head_icon")] UISprite sp_roleHead;
    [Child("temp_pet")]              SceneObject temp_pet;
    [Child("temp_pet/sp_lv")]        UISprite sp_pet_lv;
    [Child("temp_pet/sp_petIcon")]   UISprite sp_petIcon;
    [Child("temp_pet/stars/num")]    UILabel lab_star;
    [Child("temp_pet/stars/0")]      UISprite sp_star;

    protected override void Init()
    {
        btn_loot.onClick = OnLootClick;
        btn_roleHead.onClick = OnRoleHeadBtnClick;
    }

    protected override void Show()
    {
        sp_roleHead.SetHeadIcon("", data.job, data.sex, data.turnLvl);
        (lab_lv.text, lab_rank.text) = ($"{data.lvl}", $"{data.rank}");
        lab_name.text = ChallengeSoloRankView.WithRealm(data.serverId, UILabel.Literal(ArenaMode.GetChallengerName(data.sex, data.roleId, data.roleName)));
        PowerTitle.Show(sp_title, data.fpTitle);
        lab_score.text = Word("LootView_300", data.score);
        lab_guild.text = data.guildId != 0 ? Word("LootView_400", UILabel.Literal(GuildMode.GetGuildNameIcon(data.guildName).name)) : "";
        SetRelation();
        SetPet();
        SetLeftTimeValue();
        // Free and Forever look the same at any time, so just a row with an end time needs the
        // repeat.
        if (data.protectedCd > Forever) Opening.Repeat(1, 1, int.MaxValue, SetLeftTimeValue);
    }

    void SetLeftTimeValue()
    {
        // With protectedCd 1000 at server time 940, left is 60 and the button is off. At 1000 left
        // is 0 and it is still off; at 1001 left is -1 and it comes on. Forever yields left 0 and
        // so counts as protected.
        int left = data.protectedCd <= Forever ? 0 : (int)data.protectedCd - ServerTime.Instance.Timestamp;
        bool isFree = data.protectedCd == Free || left < 0;
        btn_loot.isEnabled = isFree;
        btn_loot.text = data.protectedCd == Free ? Word("LootView_500") : data.protectedCd == Forever ? Word("LootView_600")
            : isFree ? Word("LootView_700") : Word("LootView.Safe", TimeUtil.GetTimeMmss(left));
    }

    void SetRelation() => lab_relation.text = FriendMode.Instance.GetRelationStr(data.roleId);

    void SetPet()
    {
        // A null list and an empty one both fail the pattern and hide the pet; of several pets the
        // first is shown.
        temp_pet.Active = data.pet is [_, ..];
        if (data.pet is not [var pet, ..]) return;
        var row = BaseDataMgr.instance.GetDataById<SysPetBase>(pet.key);
        sp_petIcon.atlas = AtlasManager.Instance.GetAtlas(AtlasManager.MonsterHeadAtlas);
        // Integer division drops the last digit of head_icon: 10235 names the sprite 1023.
        sp_petIcon.spriteName = row == null ? "" : $"{row.head_icon / 10}";
        sp_pet_lv.SetCommon(row == null ? "" : $"dj_{row.type}");
        // The star sprite depends on key and level together, with pet.type compared to the level;
        // pet.val is the number written beside it.
        var mark = BaseDataMgr.instance.GetItem<SysPetAwaken>(one => one.id == pet.key && one.level == pet.type);
        sp_star.SetCommon(mark?.star ?? "");
        lab_star.text = mark == null ? "" : $"x{pet.val}";
    }

    void OnLootClick(SceneObject go)
    {
        if (btn_loot.isEnabled) LootControl.Instance.Request_127_3(data.roleId);
    }

    void OnRoleHeadBtnClick(SceneObject go)
    {
        if (data.roleId != MeVo.instance.Id) ChatMode.Instance.requestChatRoleInfo(data.roleId, ChatMode.ForMenu);
    }
}
