/*
 * Writes the server's messages into the caches and tells the listeners. Bosses, wedding, bloodline
 * and recharge each end in a Changed method, which first works out anew whether a reward waits and
 * then calls DataUpdate, so a listener that asks for the hint already gets the new one. The wheel
 * and the gifts have no such hint and only notify. A claim that comes before its state finds
 * nothing to mark.
 */
namespace Realm.Game.Modules.Festivals.NewServer;

// What the server says. A state replaces the one before; an accepted claim only marks its reward.
partial class NewServerActivityMode
{
    const byte Claimed = (byte)StatusReward.hadGet;

    public void UpdateMsg_29_127(GiftActBossInfoMsg_29_127 msg)
    {
        bossCacheData = msg;
        BossChanged(UPDATE_BOSS);
    }

    public void UpdateMsg_29_128(uint id)
    {
        if (bossCacheData == null) return;
        // GetBossKV returns the cached reward itself, so setting its state changes the cache. An
        // unknown id marks nothing, but the listeners are still told.
        GetBossKV(id)?.state = Claimed;
        BossChanged(UPDATE_BOSS_AWARD_GET);
    }

    /// <summary>
    /// The code lets listeners tell a claimed reward from a new state; the hint is worked out the
    /// same way for both.
    /// </summary>
    void BossChanged(int code)
    {
        SetHHHDState(Function.FirstVictories, GetBossInfo_CanGet() != null);
        DataUpdate(code);
    }

    public void UpdateMsg_29_129(GiftActMarryInfoMsg_29_129 msg)
    {
        weddingCacheData = msg;
        WeddingChanged();
    }

    public void UpdateMsg_29_130()
    {
        if (weddingCacheData == null) return;
        weddingCacheData.state = Claimed;
        WeddingChanged();
    }

    void WeddingChanged()
    {
        // Only the state Get lights the hint. A claimed reward or missing data puts it out.
        SetHHHDState(Function.CelebrationWedding, GetMarryAwardState() == (int)StatusReward.Get);
        DataUpdate(UPDATE_WEDDING);
    }

    public void UpdateMsg_29_131(GiftActBloodInfoMsg_29_131 msg)
    {
        bloodCacheData = msg;
        BloodChanged();
    }

    public void UpdateMsg_29_132(uint actId)
    {
        GetBloodList()?.Find(reward => reward.id == actId)?.state = Claimed;
        BloodChanged();
    }

    void BloodChanged()
    {
        // Without a list the test gives null, and the comparison with true makes that false.
        SetHHHDState(Function.CelebrationBloodline, GetBloodList()?.Exists(static reward => reward.state == (byte)StatusReward.Get) == true);
        DataUpdate(UPDATE_BLOOD);
    }

    public void UpdateMsg_29_14(GiftPayActivityInfoMsg_29_14 msg)
    {
        // The list is refilled and not replaced. Activities that are no part of the celebration
        // are left out, as GetPayGiftInfo takes the first one without a check.
        payAwardCacheData.Clear();
        payAwardCacheData.AddRange(msg.info.Where(IsCelebration));
        PayChanged();
    }

    public void UpdateMsg_29_15(GiftUpdatePayActivityInfoMsg_29_15 msg)
    {
        foreach (var update in msg.info)
        {
            // An update for an activity that is not stored here is skipped, and the others in the
            // message still count.
            if (payAwardCacheData.Find(activity => activity.id == update.id) is not { } activity) continue;
            activity.value = update.value;
            // Steps are matched by their index and not by their place in the list. If only step 3
            // is named, steps 1 and 2 keep their state.
            foreach (var change in update.state)
                if (activity.data.Find(step => step.index == change.index) is { } step) (step.state, step.times) = (change.state, change.times);
        }
        PayChanged();
    }

    public void UpdateMsg_29_16(uint id, byte index)
    {
        // Ends without notice if the activity is unknown or has no steps.
        if (payAwardCacheData.Find(activity => activity.id == id) is not { data.Count: > 0 } activity) return;
        activity.data.Find(step => step.index == index)?.state = Claimed;
        PayChanged();
    }

    void PayChanged()
    {
        SetHHHDState(Function.CelebrationRecharge, GetPayGiftInfo()?.data.Exists(static step => step.state == (byte)StatusReward.Get) == true);
        DataUpdate(UPDATE_PAYAWARD);
    }

    public void UpdateMsg_29_137(GiftActRouletteInfoMsg_29_137 msg)
    {
        turnTableCacheData = msg;
        DataUpdate(UPDATE_TURNTABLE);
    }

    public void UpdateMsg_29_138(ushort lucky)
    {
        if (turnTableCacheData == null) return;
        // Only the luck changes, and its own code tells listeners that the rest of the wheel is as
        // before.
        turnTableCacheData.lucky = lucky;
        DataUpdate(UPDATE_TURNTABLE_LUCKY);
    }

    public void UpdateMsg_29_139(GiftNewServGiftInfoMsg_29_139 msg)
    {
        giftCacheData = msg;
        DataUpdate(UPDATE_GIFT);
    }

    public void UpdateMsg_29_140(byte type)
    {
        // A type is added once at most, because ShowTips compares the length of this list with the
        // number of gifts. The listeners are told even if nothing was added.
        if (giftCacheData != null && !IsBuyedWithGiftType(type)) giftCacheData.typeList.Add(type);
        DataUpdate(UPDATE_GIFT);
    }
}
