namespace Realm.Game.Modules.Pets.Deeds;

/// <summary>The sprite deeds that the player wears, one for each set of equipment, and how long more are for sale.</summary>
public sealed class SpriteDeedDModel : BaseMode<SpriteDeedDModel>
{
    public const uint SpriteDeepPriceIndex = 4806, activityKeepTime = 7;
    public const int Update_Info = 16;
    /// <summary>The deed that the player has just used is worn now.</summary>
    public const int UPDATE_SPRITE_DRESSED = 4095;

    const int Experience = 1, Day = 86_400;
    const uint ExperienceRates = 1081;

    public DeedInfoMsg_153_1 msg = new();
    public long activityEndTime;
    /// <summary>None until it is asked for.</summary>
    uint? expRate;
    /// <summary>The deed that is being put on, and where on the screen it came from.</summary>
    public uint recordedId;
    public Vector3 recordwPos;

    static long Now => ServerTime.GetMilliSecond() / 1000;

    // ---- questions

    public bool IsRecorded(uint id) => id == recordedId;

    public bool HasDressRecord(out byte set)
    {
        set = 0;
        if (recordedId == 0 || msg.deedList.Find(worn => worn.deed.id == recordedId) is not { } found) return false;
        set = found.set;
        return true;
    }

    public long GetActOutTime() => activityEndTime;
    public long GetSpriteOutTime() => 0;
    public int GetActivityRemainDay() => (int)Math.Max(0, activityEndTime - Now) / Day;

    /// <summary>True while the sale goes on.</summary>
    public bool IsActivityOutTime => activityEndTime >= Now;

    IEnumerable<PGoods> ExperienceDeeds =>
        msg.deedList.Select(worn => worn.deed).Where(deed => VoUtils.GetElfVo(deed)?.type == Experience);

    public bool HasExpDeedSprite() => ExperienceDeeds.Any();

    /// <summary>What the worn experience deed adds, in percent. Of two the later one counts.</summary>
    public uint ExpRate => !HasExpDeedSprite() ? 0 : expRate ??= RateOf(ExperienceDeeds.Last().goodsId);

    /// <summary>Rates stand in the order of the last digit: 1 to 9, and 0 behind them.</summary>
    static uint RateOf(uint deed) => Misc.Num(ExperienceRates, column: (int)((deed + 9) % 10));

    /// <summary>The sprite that the player has; there is no such thing any more.</summary>
    public uint DeedSpriteId => 0;
    public uint DeedSpriteGoodsId => BaseDataMgr.instance.GetDataById<SysWardrobe>(DeedSpriteId)?.goods ?? 0;

    /// <param name="index">The place of the sprite in the shop; the last price goes for all behind it.</param>
    public bool GetDeepPrice(int index, out uint price, out int type)
    {
        var row = BaseDataMgr.instance.GetDataById<SysPriceVo>(SpriteDeepPriceIndex);
        (price, type) = (row?.diam is { Length: > 0 } prices ? prices[Math.Min(index, prices.Length - 1)] : 0, row?.money ?? 0);
        return row != null;
    }

    // ---- changes

    public void Update_13_1(DeedInfoMsg_153_1 msg)
    {
        this.msg = msg;
        activityEndTime = GameConfig.isFuncOpen(Function.SpriteDeed) ? msg.actExpire : 0;
        expRate = null;
        DataUpdate(Update_Info);
        SynthesisMode.Instance.OnGurderOrSpriteChanged();
    }

    /// <summary>The deed itself arrives with the goods.</summary>
    public void Update_153_2(DeedBuyMsg_153_2 msg) { }

    public void UpdateMsg_5_59(uint id)
    {
        if (!IsRecorded(id)) return;
        DataUpdate(UPDATE_SPRITE_DRESSED);
        SynthesisMode.Instance.OnGurderOrSpriteChanged();
    }

    public void RecordDressInfo(uint id, Vector3 wPos) => (recordedId, recordwPos) = (id, wPos);
    public void ResetRecord() => RecordDressInfo(0, Vector3.Zero);
}
