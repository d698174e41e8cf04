/*
 * Turns hits, heals, gains and marks into strings of picture names and hands them to pooled labels
 * that rise over the target. The Show methods find a starting point, pick a colour prefix and
 * queue a HeadInfoItemVO, while critical hits go straight to the pool. Update has to run
 * regularly: it releases one queued text at a time, and Release joins gold to the gold number
 * still on show. Everything goes through the one Instance, so all actors share the same queue and
 * pace.
 */
namespace Realm.Game.Scene.Display;

/// <summary>Numbers that rise over actors: composed here, shown at a pace that the eye can follow. Critical hits do not wait.</summary>
public sealed class HeadInfoItemManager
{
    /// <summary>
    /// The values index ColorPrefix, so both lists must keep the same order and length: Color_Red
    /// is 2 and gives "3_".
    /// </summary>
    public enum NumColor { Color_gray, Color_Green, Color_Red, Color_purple, Color_blue, Color_yellow, Color_pet_crit, Color_pet }

    const int frameShowNum = 1;
    const int LongestQueue = 6;
    const int LongestQueueForImmune = 3;
    const float nextTime = 0.1f;
    const uint ExtraDamageBuff = 70501;
    const uint ChallengeMap = 12001, ChallengeMap2 = 12010;

    static readonly string[] ColorPrefix = ["1_", "2_", "3_", "4_", "5_", "6_", "7_", "8_"];

    public static HeadInfoItemManager Instance { get; } = new();

    readonly Queue<HeadInfoItemVO> itemQueue = new();
    /// <summary>
    /// The label that last took a gold text. The pool may since have freed it or given it to
    /// another kind of number, so its Type is checked before use.
    /// </summary>
    HeadInfoItem? goldItem;
    /// <summary>
    /// Game clock at the last release from the queue; critical hits leave it alone.
    /// </summary>
    double time;

    public int Waiting => itemQueue.Count;

    public void ShowHeadInfoByTarget(ActionDisplay target, HeadInfoItemType type, string val, int signBit, int dir, float totalShowTime,
        float yRatio, int labelSize, bool isMe, bool split, long cutHp, bool isCrit, int spacingX)
    {
        // With three texts waiting this one still gets in as the fourth; with four waiting it is
        // dropped.
        if (type == HeadInfoItemType.MY && itemQueue.Count > LongestQueueForImmune) return;
        // Heals of other players' pets would only hide what matters.
        if (signBit == 1 && target is PetDisplay { MasterDisplay: { } master } && master.ID != MeVo.instance.Id) return;
        if (target is MonsterDisplay && MapParser.Instance.IsDoubleEggRobber) return;
        ShowHeadInfoByTarget_(target, type, val, signBit, dir, totalShowTime, yRatio, labelSize, isMe, split, cutHp, isCrit, spacingX);
    }

    public void ShowHeadInfoByTarget_(ActionDisplay target, HeadInfoItemType type, string val, int signBit, int dir, float totalShowTime,
        float yRatio, int labelSize, bool isMe, bool split, long cutHp, bool isCrit, int spacingX)
    {
        if (StartOf(target, yRatio) is not { } start) return;
        if (cutHp > 0 && target is MonsterDisplay && MeVo.instance.mapId is ChallengeMap or ChallengeMap2)
            ChallengeLordsBattleView.Instance.UpdateScore(cutHp);
        string text = ConvertToColorStr(val, GetColorPrefix(target, type, signBit, isMe));
        // MY discards the converted value and shows only its mark, while the pet kinds put their
        // mark in front of the digits.
        text = type switch
        {
            HeadInfoItemType.MY => "my",
            HeadInfoItemType.PetCrit => "p_2" + text,
            HeadInfoItemType.Pet => "p_1" + text,
            _ => text,
        };
        Show(new(text, start, dir, type, totalShowTime, labelSize, isCrit, null, null, null, spacingX)
        {
            IsQuiet = !isMe && signBit < 0 && target is MonsterDisplay && type is HeadInfoItemType.HP or HeadInfoItemType.Crit,
        });
        if (type == HeadInfoItemType.HP && isMe) ShowExtraDamage(val, start, dir, totalShowTime, labelSize, isCrit, spacingX);
    }

    /// <summary>A buff of the player's adds to each hit; what it adds is shown beside it.</summary>
    void ShowExtraDamage(string val, Vector3 start, int dir, float totalShowTime, int labelSize, bool isCrit, int spacingX)
    {
        // Without the buff, a first value row of at least three entries, or a value that is a
        // plain number after its sign, nothing extra is shown.
        if (MeVo.instance.GetBuffForBuffId(ExtraDamageBuff) is not { } buff) return;
        if (BaseDataMgr.instance.GetSysBuffVo(buff.id, buff.level) is not { valueArray: [[_, _, var rate, ..], ..] }) return;
        if (!ulong.TryParse(val.AsSpan().TrimStart("+-"), out ulong hit)) return;
        // The rate counts in ten-thousandths and the fraction is cut off: a hit of 500 at a rate
        // of 2000 adds 100, while a hit of 3 adds 0.6, which becomes 0 and is not shown.
        ulong extra = (ulong)(hit * (double)rate / 10000);
        if (extra > 0) Show(new("pz_hg" + ConvertToColorStr(extra.ToString(), "pz_"), start, dir, HeadInfoItemType.HP, totalShowTime, labelSize, isCrit, null, null, null, spacingX));
    }

    void Show(HeadInfoItemVO text)
    {
        // A critical text is lost if the pool has no template yet; others stay queued until Update
        // releases them.
        if (text.isCrit) HeadInfoItemPool.Instance.GetInfoItem()?.SetValue(text);
        else itemQueue.Enqueue(text);
    }

    /// <summary>A text whose every letter comes from one set of pictures.</summary>
    public void ShowHeadInfoByTarget2(ActionDisplay target, HeadInfoItemType type, int dir, int labelSize, string prefix, string value,
        float totalShowTime, float yRatio, int spacingX)
    {
        // On this map every kind of target is refused here, while ShowHeadInfoByTarget refuses
        // only monsters.
        if (MapParser.Instance.IsDoubleEggRobber || StartOf(target, yRatio) is not { } start) return;
        itemQueue.Enqueue(new(ConvertToColorStr(value, prefix), start, dir, type, totalShowTime, labelSize, false, null, null, null, spacingX));
    }

    public void ShowElemHeadInfoByTarget(ActionDisplay target, PropertyConst elemType, string val, float totalShowTime, float yRatio, bool isMe)
    {
        var (type, prefix) = elemType switch
        {
            PropertyConst.wing_att => (HeadInfoItemType.ElemIce, "feng_a"),
            PropertyConst.fire_att => (HeadInfoItemType.ElemFire, "huo_a"),
            PropertyConst.thunder_att => (HeadInfoItemType.ElemThunder, "lei_a"),
            PropertyConst.cur_element_strength => (HeadInfoItemType.ElemShield, "hdz_hdz"),
            _ => (HeadInfoItemType.None, ""),
        };
        // None marks a property without a picture set of its own, and nothing is queued for it.
        if (type != HeadInfoItemType.None) ShowTextByTarget(target, type, prefix, val, totalShowTime, yRatio, isMe);
    }

    /// <summary>A mark and a number after it.</summary>
    public HeadInfoItemVO? ShowTextByTarget(ActionDisplay? target, HeadInfoItemType type, string prefix, string val, float totalShowTime,
        float yRatio, bool isMe)
    {
        if (target == null || StartOf(target, yRatio) is not { } start) return null;
        string color = GetColorPrefix(target, type, -1, isMe);
        // Mark, number and colour are also kept apart, because AddGold needs them to rebuild the
        // text with a new sum. The caller gets the queued object itself, so changes made before
        // its release will show.
        var text = new HeadInfoItemVO(prefix + ConvertToColorStr(val, color), start, Directions.LeftRihgtNone, type, totalShowTime, 32, false, prefix, val, color, -8);
        itemQueue.Enqueue(text);
        return text;
    }

    /// <summary>
    /// Of the 0.75 seconds, the label's phases for these kinds use 0.1 + 0.3 + 0.1 + 0.4 = 0.9, so
    /// a number stays for about 0.68 seconds.
    /// </summary>
    public void ShowDropTextByTarget(ActionDisplay target, HeadInfoItemType type, string val, bool isMe) =>
        ShowTextByTarget(target, type, type switch { HeadInfoItemType.Exp => "t_2", HeadInfoItemType.Gold => "t_1", _ => "" }, val, 0.75f, 1, isMe);

    public void ShowHeadInfo(string value, Color32 color, Vector3 startPosition, int dir, HeadInfoItemType type, float totalShowTime, int labelSize) { }

    /// <summary>Just above the name, and higher for kinds that come along with a hit; none while there is no body, nor in a scene, where wounds go on healing.</summary>
    static Vector3? StartOf(ActionDisplay target, float yRatio) =>
        target.BoxCollider != null && !StoryMode.ClearsStage ? target.Position + new Vector3(0, target.HeadHeight + yRatio - 0.2f, 0) : null;

    /// <summary>
    /// The sign matters only for Attr and HP. A sign of zero gives Attr no prefix, but HP treats it
    /// like damage: gray on monsters and on the player, red on other roles.
    /// </summary>
    public string GetColorPrefix(ActionDisplay target, HeadInfoItemType type, int signBit, bool isMe)
    {
        bool role = target is RoleDisplay;
        return type switch
        {
            HeadInfoItemType.Attr => signBit switch
            {
                >= 1 => GetColor(role ? NumColor.Color_Green : NumColor.Color_purple),
                < 0 => GetColor(role ? NumColor.Color_Red : NumColor.Color_gray),
                _ => "",
            },
            HeadInfoItemType.HP => GetColor(signBit >= 1 ? NumColor.Color_Green : role && !isMe ? NumColor.Color_Red : NumColor.Color_gray),
            HeadInfoItemType.Crit => GetColor(isMe ? NumColor.Color_yellow : role ? NumColor.Color_Red : NumColor.Color_gray),
            HeadInfoItemType.ElemFire => "huo_",
            HeadInfoItemType.ElemIce => "feng_",
            HeadInfoItemType.ElemThunder => "lei_",
            HeadInfoItemType.ElemShield => "hdz_",
            HeadInfoItemType.Shield => GetColor(role ? NumColor.Color_Green : NumColor.Color_purple),
            HeadInfoItemType.Miss => GetColor(NumColor.Color_gray),
            HeadInfoItemType.MP => GetColor(NumColor.Color_blue),
            HeadInfoItemType.Exp => GetColor(NumColor.Color_Green),
            HeadInfoItemType.Gold => GetColor(NumColor.Color_yellow),
            HeadInfoItemType.Pet => GetColor(NumColor.Color_pet),
            HeadInfoItemType.PetCrit => GetColor(NumColor.Color_pet_crit),
            _ => "",
        };
    }

    public string GetColor(NumColor color) => ColorPrefix[(int)color];

    public string ConvertToColorStr(string val, string colorPrefix) => VoUtils.ConvertToColorStr(val, colorPrefix);

    /// <summary>Lets one text go at a time; when too many wait, the oldest are dropped.</summary>
    public void Update()
    {
        // The wait must be longer than nextTime, so at most about ten queued texts appear in a
        // second of game time.
        if (itemQueue.Count == 0 || Platform.Clocks.Game - time <= nextTime) return;
        time = Platform.Clocks.Game;
        if (MapMode.Instance.IsChangingScene)
        {
            // Texts still waiting hold positions in the scene being left, so they are dropped, not
            // shown late.
            Clear();
            return;
        }
        while (itemQueue.Count > LongestQueue) itemQueue.Dequeue();
        // Trimming has left at most six, so after a rush of nine the three oldest are gone, one is
        // released here and five remain.
        for (int i = 0; i < frameShowNum && itemQueue.TryDequeue(out var text); i++) Release(text);
    }

    void Release(HeadInfoItemVO text)
    {
        // This comes before a label is taken, because AddGold frees the old one and the pool may
        // then hand that same label out again.
        if (text.type == HeadInfoItemType.Gold && goldItem is { Type: HeadInfoItemType.Gold } shown && shown.Alive()) AddGold(text, shown);
        if (HeadInfoItemPool.Instance.GetInfoItem() is not { } item) return;
        item.SetValue(text);
        // If SetValue found the place off the screen, the label is already back to None, and the
        // next gold text starts a number of its own.
        if (text.type == HeadInfoItemType.Gold) goldItem = item;
    }

    /// <summary>Gold picked up piece by piece makes one growing number.</summary>
    void AddGold(HeadInfoItemVO text, HeadInfoItem shown)
    {
        // If either value is missing or not a plain number, both texts stay as they are and are
        // shown separately.
        if (!ulong.TryParse(text.baseVal.AsSpan().TrimStart('+'), out ulong more) || !ulong.TryParse(shown.baseVal.AsSpan().TrimStart('+'), out ulong before)) return;
        // "+120" on show and "+30" arriving give "+150". SetValue copies the sum to the new label,
        // so a third piece adds to 150.
        text.baseVal = $"+{before + more}";
        text.value = text.prefix + ConvertToColorStr(text.baseVal, text.colorPrefix!);
        shown.Dispose();
    }

    /// <summary>
    /// Empties only the queue; numbers already rising finish by themselves. With time at zero, the
    /// next text need not wait for the pause after the last one.
    /// </summary>
    public void Clear()
    {
        itemQueue.Clear();
        time = 0;
    }
}
