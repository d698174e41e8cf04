/*
 * Applies server messages to the pet state: owned pets, line-up, cards, egg, magic skill and
 * lotteries. The usual path is to find the pet by id, write the new values into its record, and
 * call DataUpdate last, so that listeners read finished state. The line-up refers to the same
 * PetVo objects as _allPets, so whoever swaps a PetVo has to swap it in both. A gain in power is
 * measured against the old fightPoint; star, awakening and devouring therefore copy the record
 * first and pass the copy to Present.
 */
namespace Realm.Game.Modules.Pets;

// What the server reports. A reply about a pet that is gone changes nothing.
public sealed partial class PetMode
{
    const int FirstPetGuide = 999;
    /// <summary>A lottery prize of this grade and above is presented.</summary>
    const uint PreciousAbove = 2;
    const uint IdsOfCard = 10;
    /// <summary>No list shows more of a kind, whatever the server says.</summary>
    const uint MostCards = 999;
    /// <summary>
    /// Used twice: an effect lives this long, and the result window waits as long before it opens.
    /// Changing it moves both.
    /// </summary>
    const float ResultTime = 1;
    /// <summary>
    /// Local y of the awakening effect in its window; the star and devouring effects sit at 0.
    /// </summary>
    const float AwakenHeight = -260;
    const ulong StarEffect = 10066, AwakenEffect = 10068, DevourEffect = 10069;

    /// <summary>
    /// The numbers matter: Present hands them to the result window as a byte.
    /// </summary>
    enum Result : byte { Star = 1, Awaken, Devour }

    // ---- the list and the line-up

    public void UpdateAllInfo(PetListMsg_21_1 msg)
    {
        MeVo.instance.AllPetNum = msg.posList.Count;
        // An opType of 0 replaces everything; any other value merges the records into the lists at
        // hand.
        bool whole = msg.opType == 0;
        if (whole)
        {
            _embattlePets.Clear();
            _allPets.Clear();
        }
        else if (_allPets.Count == 0)
        {
            // Reached only when a partial message meets an empty list. It has to be tested before
            // the loop below fills the list.
            DataUpdate(UPDATE_GET_FIRST);
            GuideScriptManager.Instance.BeginScript(FirstPetGuide);
        }
        foreach (var record in msg.pet)
        {
            var pet = PetLogic.CreatePetVo(record);
            int known = _allPets.FindIndex(old => old.Id == record.id);
            if (known >= 0)
            {
                // Whoever stands in the line-up stays there, with the new record.
                int place = _embattlePets.IndexOf(_allPets[known]);
                // Runs before RemoveAt, because both sides still read the old pet through its
                // index. The new object takes over the slot in the line-up as well as the place it
                // stands for.
                if (place >= 0) (_embattlePets[place], pet.petEquiptType) = (pet, _allPets[known].petEquiptType);
                _allPets.RemoveAt(known);
            }
            // A refreshed pet moves to the end of the list, so the order of _allPets is not stable
            // across messages.
            _allPets.Add(pet);
            if (known >= 0) DataUpdate(UPDATE_SPECIAL_REFINE);
        }
        // Places come after the records, since Place skips a pet it cannot find.
        foreach (var place in msg.posList) Place(place);
        _embattlePets.StableSort(ByPlace);
        if (whole) SetRoleSkill();
        NeedReCheckTips = NeedUpdateAwakeTip = true;
        DataUpdate(UPDATE_INFO);
    }

    static int ByPlace(PetVo one, PetVo other) => one.petEquiptType.CompareTo(other.petEquiptType);

    /// <summary>A place holds one pet, and a pet stands in one place.</summary>
    void Place(PKeyValue64 place)
    {
        if (Find(place.val) is not { } pet) return;
        // Clears both the pet's former entry and whoever holds the place. With A in place 1 and B
        // in place 2, sending B to 1 drops both entries and adds B alone.
        _embattlePets.RemoveAll(other => other == pet || other.petEquiptType == (petEquiptType)place.key);
        pet.petEquiptType = (petEquiptType)place.key;
        _embattlePets.Add(pet);
    }

    public void UpdateEmbattle(PetFormationMsg_21_2 msg)
    {
        _embattlePets.Clear();
        skillId = 0;
        // The lowest place has to come first, because the fight state below is read from the first
        // entry.
        msg.posList.StableSort(static (one, other) => one.key.CompareTo(other.key));
        foreach (var place in msg.posList) Place(place);
        if (Find(msg.id) is not { } changed) return;
        // The state is 1 only for the pet in the lowest place; an empty list gives 0. Places 2:8
        // and 1:7 sort to 7 first, so a message about pet 7 yields 1 and one about pet 8 yields 0.
        changed.pPet?.fightState = msg.posList is [var first, ..] && first.val == msg.id ? (byte)1 : (byte)0;
        SetRoleSkill();
        NeedReCheckTips = true;
        FlagAllPets();
        DataUpdate(UPDATE_FORMATION);
    }

    public void UpdateFormationPos(PetUnlockPosMsg_21_19 msg)
    {
        NeedReCheckTips = true;
        OpenFormationPos.Add(msg.pos);
        DataUpdate(UPDATE_FROMATION_OPEN);
    }

    // ---- one pet

    public void UpdateLevelUp(PetUpLevelMsg_21_3 msg)
    {
        if (Find(msg.id)?.pPet is not { } pet) return;
        // Has to precede the assignment, as the record must still hold the old power. Going from
        // 500 to 620 tells a gain of 120.
        ShowRise(pet, msg.fightPoint);
        (pet.fightPoint, pet.level) = (msg.fightPoint, msg.level);
        NeedUpdateLvlTip = true;
        DataUpdate(UPDATE_UPLEVEL);
    }

    public void UpdateLearnSkill(PetStudySkillMsg_21_12 msg)
    {
        if (Find(msg.id)?.pPet is not { } pet) return;
        ShowRise(pet, msg.fightPoint);
        pet.fightPoint = msg.fightPoint;
        if (msg.newSkills is [var learned, ..])
        {
            // Skills are matched on val and the key is replaced: holding key 11 with val 3,
            // learning key 12 with val 3 changes 11 to 12 in place. An unmatched val is appended.
            if (pet.skills.Find(skill => skill.val == learned.val) is { } known) known.key = learned.key;
            else pet.skills.Add(learned);
        }
        DataUpdate(UPDATE_LEARN_SKILL);
    }

    public void UpdateAttr(PetAttrUpdateMsg_21_18 msg)
    {
        if (Find(msg.id)?.pPet is not { } pet) return;
        (pet.attr, pet.hp) = (msg.attr, msg.hp);
        ShowRise(pet, msg.fightPoint);
        pet.fightPoint = msg.fightPoint;
        DataUpdate(UPDATE_ATTR);
    }

    public void UpdateInferit(PetInheritMsg_21_9 msg)
    {
        // Swaps the record inside the PetVo and not the PetVo itself, so the list and the line-up
        // stay valid. Ids without a pet are passed over one by one.
        foreach (var record in msg.pet) Find(record.id)?.pPet = record;
        DataUpdate(UPDATE_INHERIT);
    }

    public void UpdateReleased(PetReleaseMsg_21_10 msg)
    {
        _allPets.RemoveAll(pet => pet.Id == msg.id);
        DataUpdate(UPDATE_RELEASED);
    }

    public void UpdateRename(PetRenameMsg_21_11 msg)
    {
        if (Find(msg.id)?.pPet is not { } pet) return;
        pet.name = msg.newName;
        DataUpdate(UPDATE_RENAME);
    }

    public void UpdateGoToFight(PetGotoFightMsg_21_13 msg)
    {
        if (Find(msg.id)?.pPet is not { } pet) return;
        pet.fightState = msg.state;
        DataUpdate(UPDATE_GOTO_FIGHT);
    }

    public void UpdateSkillLock(PetLockSkillMsg_21_14 msg)
    {
        if (Find(msg.id)?.pPet is not { } pet) return;
        // Looks the skill up by key, unlike learning, which goes by val. If none matches, nothing
        // is set but the update is still sent.
        pet.skills.Find(skill => skill.key == msg.skillId)?.type = msg.lockType;
        DataUpdate(UPDATE_LOCK_SKILL);
    }

    public void UdpatePetLock(PetLockMsg_21_28 msg)
    {
        if (Find(msg.id)?.pPet is not { } pet) return;
        // Stays silent while the record holds LockNeverSet, so the first state to arrive shows no
        // text. The test needs the old value and must stay above the assignment.
        if (pet.isLock != LockNeverSet) MessageManager.Show(Word(msg.isLock != Unlocked ? "PetMode_200" : "PetMode_100"));
        pet.isLock = msg.isLock;
        DataUpdate(UPDATE_LOCK);
    }

    /// <summary>A rise in power is told at once; a fall is not.</summary>
    static void ShowRise(PPet pet, ulong power)
    {
        // Equal power is silent too. The record is not touched here; the caller stores the new
        // power afterwards.
        if (power > pet.fightPoint) PetFightVUpView.Instance.OpenView((uint)power.Less(pet.fightPoint));
    }

    // ---- star, awakening, devouring: an effect, then what the pet was and is, then its rise in power

    public void UpdateStar(PetUpStarMsg_21_4 msg)
    {
        if (Find(msg.id) is not { pPet: { } pet } vo) return;
        // The live record is changed in place below, so only a deep copy can still show what the
        // pet was.
        var old = pet.DeepCopy();
        pet.star = msg.star;
        Present(Result.Star, old, vo, msg.fightPoint, StarEffect, PetCombineView.Instance, 0);
        (pet.fightPoint, pet.attr) = (msg.fightPoint, msg.attr);
        Remove(msg.materialId);
        // The skill that it lends to the player has grown, too.
        if (vo == Leader) SetRoleSkill();
        NeedUpdateStarTip = true;
        DataUpdate(UPDATE_UPSTAR);
        DataUpdateWithParam(UPDATE_UPSTAR, msg.id);
    }

    public void UpdateAwaken(PetAwakeMsg_21_22 msg)
    {
        if (Find(msg.id) is not { pPet: { } pet } vo) return;
        var old = pet.DeepCopy();
        (pet.fightPoint, pet.attr, pet.awakeLevel) = (msg.fightPoint, msg.attr, (ushort)msg.awakeLevel);
        Present(Result.Awaken, old, vo, msg.fightPoint, AwakenEffect, PetAwakenView.Instance, AwakenHeight);
        NeedUpdateAwakeTip = true;
        DataUpdate(UPDATE_AWAKEN);
    }

    public void UpdateDevour(PetDevourMsg_21_27 msg)
    {
        // Stands before the lookup, so the materials go even if the devouring pet is not found.
        Remove(msg.materialId);
        if (Find(msg.id) is not { pPet: { } pet } vo) return;
        var old = pet.DeepCopy();
        (pet.fightPoint, pet.attr, pet.devourExp, pet.devourLevel) = (msg.fightPoint, msg.attr, msg.devourExp, msg.devourLevel);
        Present(Result.Devour, old, vo, msg.fightPoint, DevourEffect, PetDevourView.Instance, 0);
        NeedUpdateDevourTip = true;
        DataUpdate(UPDATE_DEVOUR);
    }

    void Remove(List<ulong> ids) => _allPets.RemoveAll(pet => ids.Contains(pet.Id));

    void Present(Result result, PPet old, PetVo now, ulong power, ulong effect, IView view, float y)
    {
        // Compares with the copy, so it does not matter whether the caller has already stored the
        // new power: UpdateStar does so afterwards, the other two before.
        uint rise = (uint)power.Less(old.fightPoint);
        // With petSynthesisTips set, the gain waits until the result window closes; with none, it
        // shows now; under any other value it is not shown here.
        if (RoleMode.DelayShows == RoleMode.DelayShowsType.petSynthesisTips)
            petSynthesisTips.Instance.closedCallback += () =>
            {
                // Reset even when there is no rise, so that later gains are shown directly again.
                RoleMode.DelayShows = RoleMode.DelayShowsType.none;
                if (rise > 0) PetFightVUpView.Instance.OpenView(rise);
            };
        else if (RoleMode.DelayShows == RoleMode.DelayShowsType.none && rise > 0) PetFightVUpView.Instance.OpenView(rise);
        CreateEffect(effect, view, y);
        // The old record gets a PetVo of its own, while now is the live pet, so the window sees
        // the values it has when the timer fires.
        Platform.Timers.After(ResultTime, () => petSynthesisTips.Instance.OpenView((byte)result, PetLogic.CreatePetVo(old), now), Main.Session);
    }

    /// <summary>Shows an effect over an open window for a second.</summary>
    public void CreateEffect(ulong effectId, IView view, float y)
    {
        if (effectId == 0) return;
        string url = UrlUtils.GetUIEffectUrl(effectId.ToString());
        AssetManager.Instance.LoadAsset<SceneObject>(url, asset =>
        {
            // The asset may arrive after the window was closed or destroyed, so the window is
            // checked here and not before loading.
            if (asset == null || !view.IsOpened || view.gameObject is not { } window || !window.Alive()) return;
            var effect = asset.Clone(window);
            CommonEffectControler.DoEffectObject(effect, url);
            effect.SetLayer(Layers.TopUI);
            effect.LocalPosition = new(0, y, 0);
            Platform.Timers.After(ResultTime, effect.Destroy, effect.Scope);
        });
    }

    // ---- the egg and the magic skill

    public void UpdatePetHatch(PetHatchInfoMsg_21_15 msg)
    {
        // Only the first egg is kept. An empty list leaves the former egg in place and sends no
        // update.
        if (msg.list is not [var egg, ..]) return;
        petHatch = egg;
        DataUpdate(UPDATE_HATCH_INFO);
    }

    public void UpdateMagicSkill(PetMagicSkillMsg_21_21 msg)
    {
        MagicSkillInfo = msg;
        DataUpdate(UPDATE_MAGIC);
    }

    // ---- cards

    public void UpdateCardInfo(PetCardMsg_21_24 msg)
    {
        cardDic.Clear();
        cardInfo = msg;
        foreach (var held in msg.cardList)
        {
            if (!cardDic.TryGetValue(held.key, out var cards)) cardDic[held.key] = cards = [];
            AddCards(cards, held);
        }
        DataUpdate(UPDATE_CARD_INFO);
    }

    public void UpdateChangeCard(PetCardUpdateMsg_21_26 msg)
    {
        foreach (var held in msg.cardList)
        {
            // Only the kinds named in the message are rebuilt, and val is the full count, not a
            // change. A val of 0 leaves an empty list under the key.
            if (cardDic.TryGetValue(held.key, out var cards)) cards.Clear();
            else cardDic[held.key] = cards = [];
            AddCards(cards, held);
        }
        DataUpdate(UPDATE_CARD_CHANGE);
    }

    static void AddCards(List<PetVo> cards, PKeyValue held)
    {
        // Takes the first number of the first row of the star table, or 0 if the kind is unknown
        // or the table is empty.
        uint star = BaseDataMgr.instance.GetSysPet(held.key)?.star is [[var first, ..], ..] ? first : 0;
        for (uint i = 0, count = Math.Min(held.val, MostCards); i < count; i++)
        {
            // The id is made up here from kind and index: three cards of kind 123 become 1230,
            // 1231 and 1232.
            uint id = held.key * IdsOfCard + i;
            cards.Add(new PetVo { Id = id, PetId = held.key, pPet = new PPet { id = id, petId = held.key, star = (ushort)star } });
        }
    }

    public void UpdateCombineCard(PetCardDevourMsg_21_25 msg)
    {
        // Progress is overwritten, not added up.
        if (cardInfo.devourList.Find(card => card.key == msg.cardId) is { } known) known.val = msg.progress;
        else cardInfo.devourList.Add(GetPk(msg.cardId, msg.progress));
        Remove(msg.delList);
        DataUpdate(UPDATE_CARD_COMBINE);
    }

    // ---- lotteries

    public void UpdateLottoInfo(LottoInfoMsg_166_1 msg)
    {
        if (msg.type == EquipLotto)
        {
            // The message object itself is kept as state, and later draws write into it. It must
            // be stored before TellFreeDraw reads it.
            equipInfo = msg;
            TellFreeDraw();
        }
        else lottoInfo = msg;
        DataUpdate(UPDATE_LOTTO_INFO);
    }

    public void UpdateLotto(LottoDoMsg_166_2 msg)
    {
        // Refers to the stored object, so the assignment below updates the state in place.
        var info = msg.type == PetLotto ? lottoInfo : equipInfo;
        if (msg.type == PetLotto) ShowPrizes(msg.list);
        (info.freeTime, info.remainTimes, info.score) = (msg.freeTime, msg.remainTimes, msg.score);
        if (msg.type != PetLotto) TellFreeDraw();
        DataUpdate(UPDATE_LOTTO);
    }

    /// <summary>
    /// Strictly less: with a freeTime of 1000 the draw is free from 1001 on, not at 1000.
    /// </summary>
    void TellFreeDraw() => PetEquiptMode.Instance.UpdateTreasureEquip(equipInfo.freeTime < ServerTime.Instance.Timestamp);

    static void ShowPrizes(List<PKeyValue> prizes)
    {
        var window = CommonNewItemsAlertView.Instance;
        foreach (var prize in prizes) window.addOneGoods(prize.key, prize.val, 0, IsPrecious(prize.key), false);
        // Assigned, not added, so it replaces any callback set earlier.
        window.CallBack = PetLottoView.Instance.ResetEffect;
        window.addComplete(prizes.Count > 1, ShowOtherBg: true);
    }

    /// <summary>
    /// The item's other field must hold a pet id as a number; an unknown item, other text or an
    /// unknown pet counts as not precious. The type has to exceed the limit: 3 is precious, 2 is
    /// not.
    /// </summary>
    static bool IsPrecious(uint item) =>
        uint.TryParse(BaseDataMgr.instance.getGoodsVo(item)?.other, out uint pet) && BaseDataMgr.instance.GetSysPet(pet)?.type > PreciousAbove;

    public void UdpateExchange(LottoExchangeMsg_166_3 msg)
    {
        lottoInfo.score = msg.score;
        DataUpdate(UPDATE_SCORE);
    }

    public void UpdateBuyItem() => DataUpdate(UPDATE_LOTTO);
}
