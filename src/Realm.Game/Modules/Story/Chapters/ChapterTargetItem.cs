/*
 * Draws one row of the target list and answers its button. Show works out from the player's level,
 * the number of finished targets and the target's record which of the level notice, the waiting
 * text, the button and the done mark appear. A click claims a reached target through
 * ChapterControl; otherwise GoTo leads to an activity or to the goods that are needed.
 */
namespace Realm.Game.Modules.Story.Chapters;

/// <summary>One target: how far it is, what it gives, and what can be done about it.</summary>
public sealed class ChapterTargetItem : UIEntry<SysChapterTargetVo>
{
    /// <summary>The first number of "gotype" when the second is an activity; otherwise that is goods.</summary>
    const uint ToActivity = 1;
    /// <summary>Kinds of targets that cannot be worked on without goods, and the goods that the player is sent for.</summary>
    const uint Strengthen = 3, Forge = 18, GrowWings = 24, AdvanceMount = 26;
    const uint ForgeGoods = 110001, StrengthenGoods = 100001, WingGoods = 100300, MountGoods = 100401;

    [Child("effect")]      SceneObject effect;
    [Child("target")]      UILabel target;
    [Child("icon")]        UISprite icon;
    [Child("icon/reward")] UILabel reward;
    [Child("none")]        UILabel none;
    [Child("btn")]         Button btn;
    [Child("btn/hhhd")]    SceneObject hhhd;
    [Child("lvl")]         UILabel lvl;
    [Child("over")]        SceneObject over;

    PMainChapter Record => ChapterMode.Instance.RecordOf(data);

    protected override void Init() => btn.onClick = OnClick;

    protected override void Show()
    {
        var record = Record;
        // Too low a level outranks being held back. Only the length of task_limit counts, not its
        // entries: with three entries and two targets done, the row is held back.
        bool tooYoung = MeVo.instance.Level < data.lvl, heldBack = !tooYoung && ChapterMode.Instance.overNum < data.task_limit.Length;
        bool open = !tooYoung && !heldBack, claims = record.state == ChapterMode.Reached;
        target.text = $"[FFD551]{data.desc} [7bd78f]({record.rate}/{record.max})";
        // Only the first row glows, which after the sorting in ChapterView is the most pressing
        // target.
        effect.Active = index == 0;
        ShowReward(!heldBack);
        none.text = heldBack ? data.vip_show : "";
        (lvl.Owner.Active, lvl.text) = (tooYoung, Word("ChapterView.Level", data.lvl));
        over.Active = open && record.state == ChapterMode.Claimed;
        btn.Owner.Active = open && !over.Active;
        hhhd.Active = claims;
        btn.text = Word(claims ? "ChapterView_1600" : "ChapterView_1700");
        btn.background?.spriteName = claims ? "anniu_VIP_2" : "anniu_VIP_1";
    }

    void ShowReward(bool shown)
    {
        icon.Owner.Active = false;
        // Only the first pair of goods is shown. An empty list, a pair that is too short or
        // unknown goods leave the icon hidden.
        if (!shown || data.goods is not [[var id, var count, ..], ..] || BaseDataMgr.instance.getGoodsVo(id) is not { } goods) return;
        icon.Owner.Active = true;
        icon.SetItemIcon(goods.icon);
        reward.text = Word("ChapterView.Reward", goods.name, VoUtils.GetStringValue(count).Grouped());
    }

    void OnClick(SceneObject go)
    {
        if (Record.state == ChapterMode.Reached) ChapterControl.Instance.Request_150_2((ushort)data.id);
        else GoTo(data);
    }

    static void GoTo(SysChapterTargetVo target)
    {
        ViewManager.CheckOpenStateTaskImmediately();
        // With fewer than two numbers there is nowhere to go, and the chapter view stays open.
        if (target.gotype is not [var way, var id, ..]) return;
        // This comes before the chapter view is closed, so that it stays open when goods are
        // missing. With gotype [1, 7] and type 18, a forge without tips leads to goods 110001 and
        // activity 7 is not opened.
        if (way == ToActivity && Missing(target.type) is { } goods)
        {
            GoodsGuideToGetView.Instance.OpenTheView(goods);
            return;
        }
        ChapterView.Instance.CloseView();
        if (way == ToActivity) ExperienceMode.Instance.OpenExperieItem((int)id);
        else GoodsGuideToGetView.Instance.OpenTheView(id);
        // The story may wait for this very chapter. Then the places that bring experience lead on.
        if (ChapterView.Instance.IsOpened) GoodsGuideToGetView.Instance.OpenTheView(GoodsConst.EXP_GOODS_ID);
    }

    /// <summary>
    /// Null means that nothing stands in the way. Wings lack goods when there is no growth row, or
    /// when the bag holds fewer than the row asks for.
    /// </summary>
    static uint? Missing(uint kind) => kind switch
    {
        Forge when !ForgeMode.Instance.ShowTips => ForgeGoods,
        Strengthen when !AlchemyMode.Instance.CheckStrengthShowTip(false) => StrengthenGoods,
        GrowWings when WingMode.Instance.CurSysGrow?.goods is not [var id, var count, ..]
            || GoodsMode.Instance.getGoodsCountInBag((uint)id) < count => WingGoods,
        AdvanceMount when !MountMode.Instance.checkAdvancedQiPqoTips() => MountGoods,
        _ => null,
    };
}
