/*
 * Routes a panel number to the window that offers some goods, and holds small helpers for window
 * tweens, minimum values and the object tree. OpenPanel works in two stages: numbers answered by a
 * popup return early and leave the open windows alone, while the rest close all views before their
 * panel opens. Most of the routing is by number, but a few source entries are picked by their own
 * id first.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Ui.Helpers;

/// <summary>Ways that several windows take: to the panel that gives an item, and into view.</summary>
public class CommonMode : BaseMode<CommonMode>
{
    // Places where goods are to be had, and who holds them there.
    const int QuickBuy = 42, GuildPanel = 47, DailyTasks = 138, WhereToGet = 140, CreditShop = 329, DailyTasksClosed = 423, LimitedShop = 446, ExperienceTask = 532;
    const int ExperienceTaskType = 6, QuestTypes = 100;

    /// <summary>Leads to the panel where goods are to be had.</summary>
    public void OpenPanel(int panelId, uint goodsId = 0, GuideSourceItemVO? vo = null)
    {
        // Without a source entry the page is 0, which makes QuickBuy do nothing and lets
        // LimitedShop look the page up.
        int page = vo?.parm1 ?? 0;
        switch (panelId)
        {
            case QuickBuy:
                if (page >= 1) OffHookQuickBuyView.Instance.InitOpenView(goodsId);
                return;
            case WhereToGet:
                GoodsGuideToGetView.Instance.OpenTheView(GoodsConst.GOLD_GOODS_ID);
                return;
            // Only a player without a guild stops here; a member goes on to the second stage.
            case GuildPanel when MeVo.instance.guildId == 0:
                ConfirmMgr.Instance.ShowOkCancelAlert(Word("GoodsGuideToGetView_500"), ConfirmCommands.OK_CANCEL, null);
                return;
        }
        ViewManager.CloseAllView();
        // These sources pass the goods id on; the default case below passes the source's targetId
        // in an array instead, or 0 without a source.
        if (vo is { id: 456 or 457 or 182 })
        {
            UIGuideConst.openByUIGuideID(panelId, (ulong)goodsId);
            return;
        }
        if (MainView.Instance is { IsOpened: true, gameObject: { } main }) main.Active = true;
        switch (panelId)
        {
            case DailyTasks: ExperienceView.Instance.OpenSubView(ExperienceView.SubViewType.DailyTask, DailyTasks); break;
            case CreditShop: MallShopView.Instance.OpenView(MallShopView.OpenType.Credit); break;
            case DailyTasksClosed: ExperienceView.Instance.OpenSubView(ExperienceView.SubViewType.DailyTask, 7); break;
            case LimitedShop: OpenLimitedShop(page, goodsId); break;
            case ExperienceTask:
                if (TaskModel.Instance.GetTaskVoByType(ExperienceTaskType) is { } task) TaskUtil.DoTask(task);
                break;
            // Both bounds are excluded, so with QuestTypes at 100 this takes TypeFunctions + 1 to
            // TypeFunctions + 99.
            case > TaskModel.TypeFunctions and < TaskModel.TypeFunctions + QuestTypes: ExperienceMode.Instance.OpenExperieItem(panelId); break;
            default: UIGuideConst.openByUIGuideID(panelId, new[] { vo?.targetId ?? 0 }); break;
        }
    }

    static void OpenLimitedShop(int page, uint goodsId)
    {
        bool sold = MallMode.Instance.GetLimitGoodsFromAll(goodsId, false) != null;
        // A page from the source wins: 2 opens OpenType 2, while 0 asks MallMode for the page of
        // these goods. Goods that MallMode does not find open no shop, only a message that depends
        // on whether a page was given.
        if (sold) MallShopView.Instance.OpenView((MallShopView.OpenType)(page >= 1 ? page : MallMode.Instance.GetLimitGoddsPage(goodsId)), goodsId);
        else MessageManager.Show(LanguageManager.GetWord(page >= 1 ? "CommonMode_200" : "CommonMode_300"));
    }

    /// <summary>The open tween of a window that has none of its own: it fades in.</summary>
    public TweenPlay GetOpenViewAlphaTween(SceneObject gameObject)
    {
        // A TweenAlpha that is already there keeps its own settings. A new one is added disabled,
        // and before the TweenPlay, which gathers the object's tweens and starts them when the
        // caller plays it.
        if (gameObject.Get<TweenAlpha>() == null)
            gameObject.Add(new TweenAlpha { Enabled = false, duration = 0.5f, from = 0, to = 1, method = Ease.QuadOut });
        return gameObject.GetOrAdd<TweenPlay>();
    }

    /// <summary>
    /// Raises anything below 1 to 1: 0.4 gives 1, 2.5 stays.
    /// </summary>
    public float GetfloatMinValue(float value) => Math.Max(value, 1);

    /// <summary>Whether an object stands somewhere below another; it is not below itself.</summary>
    public static bool IsChild(SceneObject parent, SceneObject child)
    {
        // Starts at the child's parent, which is why an object does not count as its own child,
        // and ends at the root.
        for (var above = child.Parent; above != null; above = above.Parent)
            if (above == parent) return true;
        return false;
    }
}
