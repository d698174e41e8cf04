/*
 * Lists what lies in the guild's storage under two tabs, lets the player exchange or destroy
 * chosen equipment, and opens the panel for giving more. Init wires the buttons, Show builds the
 * cells and asks GuildMode for fresh data, and DataUpdated redraws the parts that a change code
 * concerns. Tabs, filters and item changes meet in UpdateList, which reads the tab and both filter
 * marks and binds the goods to the cells. The selection lives in the cells themselves, so the
 * chosen pieces and their score are read from m_storageItems whenever they are needed.
 */
namespace Realm.Game.Modules.Guild.Storage;

/// <summary>
/// The page of what members have given to the guild. Equipment is chosen and taken out together, materials one by one; both cost the score
/// that one has for what one gave.
/// </summary>
public sealed class GuildStorageView : SimpleView
{
    /// <summary>
    /// Cells is the key that Show hands to Misc.Num to get the number of cells, not that number
    /// itself.
    /// </summary>
    const uint Equipment = 1, Materials = 2, Cells = 1013;
    const float BetweenLines = 5;

    [Child("left/depot_score/num")]             UILabel m_myScore;
    [Child("left/exchange_need/num")]           UILabel m_needScore;
    [Child("left/scrollview")]                  SceneObject m_logParent;
    [Child("left/none")]                        EmptyNote nothingYet;
    [Child("right/scrollview")]                 UIScrollView m_scrollview;
    [Child("right/scrollview/grid")]            UIGrid m_exchangeGrid;
    [Child("right/none")]                       SceneObject nothing;
    [Child("right/toggles/ckb_equip")]          UIToggle m_equipTog;
    [Child("right/toggles/ckb_materials")]      UIToggle m_materialTog;
    [Child("right/btns/btn_canuse")]            Button m_showCanUse;
    /// <summary>
    /// The tick is the filter's only state: Filter flips its Active and UpdateList reads it from
    /// here. The same holds for canBuy.
    /// </summary>
    [Child("right/btns/btn_canuse/yes")]        SceneObject canUse;
    [Child("right/btns/btn_canexc")]            Button m_showCanBuy;
    [Child("right/btns/btn_canexc/yes")]        SceneObject canBuy;
    [Child("right/btns/btn_destroy")]           Button m_btnDestroy;
    [Child("right/btns/btn_exchange")]          Button m_btnExchange;
    [Child("right/btns/btn_donate")]            Button m_btnContribute;

    List<GuildStorageItem> m_storageItems = [];
    uint TogType = Equipment;

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    static GuildMode Mode => GuildMode.Instance;

    public override void Init()
    {
        m_storageItems = [];
        // The first child of the log is the pattern that UpdateLogs clones, so it stays hidden
        // itself. Hiding the two ticks starts the page with both filters off.
        m_logParent.Child(0)!.Active = canUse.Active = canBuy.Active = false;
        m_needScore.text = "0";
        m_equipTog.onChange = on => SwitchTab(on, Equipment);
        m_materialTog.onChange = on => SwitchTab(on, Materials);
        m_showCanUse.onClick = _ => Filter(canUse);
        m_showCanBuy.onClick = _ => Filter(canBuy);
        m_btnContribute.onClick = _ => StorageContributeView.Instance.InitOpenView(TogType);
        (m_btnExchange.onClick, m_btnDestroy.onClick) = (_ => Exchange(), _ => Destroy());
        m_btnDestroy.Owner.Active = Mode.CheckPresident();
    }

    public override void OnRegiest() => Listen(Mode, DataUpdated);

    public override void Show()
    {
        base.Show();
        // The cells are made only while there are none, so later openings bind new goods to the
        // same ones.
        if (m_storageItems.Count == 0) m_storageItems = GuildStorageItem.Fill(m_exchangeGrid, (int)Misc.Num(Cells, 0, 0));
        UpdateLogs();
        Mode.GetDepotInfo();
        // With the equipment tab already on, setting it again would be no change, so the list is
        // drawn directly. Otherwise the toggle's onChange is relied on to reach UpdateList through
        // SwitchTab, and the page comes back on equipment.
        if (m_equipTog.value) UpdateList();
        else m_equipTog.Set(true);
    }

    void DataUpdated(object sender, int code)
    {
        // A hidden page ignores changes, as Show draws list and logs and calls GetDepotInfo
        // anyway.
        if (!IsVisible) return;
        switch (code)
        {
            case GuildMode.UPDATE_DEPOT_ITEM:
                // The list goes first, because UpdateNeedScore sums over the cells that UpdateList
                // has just bound.
                UpdateList();
                UpdateMyScore();
                UpdateLogs();
                UpdateNeedScore();
                break;
            case GuildMode.UPDATE_STORAGE_LOGS: UpdateLogs(); break;
            case GuildMode.UPDATE_STORAGE_SCORE: UpdateMyScore(); break;
            case GuildMode.UPDATE_DELETE_DEPOT_ITEM:
                UpdateList();
                UpdateNeedScore();
                break;
        }
    }

    // ---- what is there

    void SwitchTab(bool on, uint type)
    {
        // The callback also carries false for a toggle that goes off; acting on that would set the
        // type of the tab being left.
        if (!on) return;
        TogType = type;
        // A tap on materials asks how many.
        m_btnExchange.isEnabled = m_btnDestroy.isEnabled = type == Equipment;
        m_showCanUse.text = Word(type == Equipment ? "GuildStorageView_400" : "GuildStorageView_600");
        m_btnContribute.text = Word(type == Equipment ? "GuildStorageView_500" : "GuildStorageView_700");
        UpdateList();
    }

    void Filter(SceneObject mark)
    {
        mark.Active = !mark.Active;
        UpdateList();
    }

    void UpdateList()
    {
        var goods = Mode.GetPGoodsByType(TogType, canUse.Active, canBuy.Active);
        // The type is kept as it was at drawing, so a cell answers a tap by the tab it was filled
        // for.
        uint type = TogType;
        GuildStorageItem.Show(m_storageItems, goods, (cell, one) => OnClickCell(cell, one, type));
        nothing.Active = goods.Count == 0;
        m_scrollview.ResetPosition();
        MarkExchange();
    }

    void OnClickCell(GuildStorageItem cell, PGoods goods, uint type)
    {
        if (type != Equipment)
        {
            GuildDonateView.Instance.InitOpenView(GuildDonateView.EXCHANGE_TYPE, goods);
            return;
        }
        cell.ChangeSelectState();
        UpdateNeedScore();
    }

    void UpdateMyScore() => m_myScore.text = $"{Mode.StorageScore:#,0}";

    /// <summary>
    /// Summed afresh at each read: two chosen pieces worth 300 and 450 give 750. With a
    /// StorageScore of 700 MarkExchange greys the button, with exactly 750 it does not.
    /// </summary>
    long ChosenScore => m_storageItems.Where(static cell => cell.IsSelect).Sum(static cell => Mode.GetStorageScoreById(cell.m_itemContainer.GoodsId));

    void UpdateNeedScore()
    {
        // Written without group separators because Exchange reads the number back from this text:
        // "1500" parses, "1,500" would not and would count as 0.
        m_needScore.text = $"{ChosenScore}";
        MarkExchange();
    }

    /// <summary>A tap on the grey button says what is missing.</summary>
    void MarkExchange() =>
        m_btnExchange.background?.grey = TogType != Equipment || !m_storageItems.Exists(static cell => cell.IsSelect) || ChosenScore > Mode.StorageScore;

    /// <summary>Lines of an earlier, longer log stay.</summary>
    void UpdateLogs()
    {
        var logs = Mode.StorageLogs ?? [];
        var line = m_logParent.Child(0)!;
        var first = line.LocalPosition;
        float y = 0;
        for (int i = 0; i < logs.Count; i++)
        {
            string name = $"{i + 1}";
            // Lines are found again by their number as name, so a clone is made only when the log
            // has grown beyond the lines made so far.
            if (m_logParent.Find(name) is not { } shown) (shown = line.Clone(m_logParent)).Name = name;
            shown.Active = true;
            var label = shown.Get<UILabel>()!;
            label.text = Mode.GetStorageLogContent(logs[i]);
            shown.LocalPosition = first + new Vector3(0, y, 0);
            // The height is read after the text is set, so it is that of the new text. Labels 20
            // and 40 high put the first three lines at 0, -25 and -70 from the pattern's place.
            y -= label.height + BetweenLines;
        }
        nothingYet.Show(logs.Count == 0);
    }

    // ---- what the player does

    void Exchange()
    {
        if (TogType != Equipment) return;
        // A need equal to the score passes, and text that does not parse counts as 0. Only then is
        // the selection collected, and an empty one gets its own message.
        if (Mode.StorageScore < (uint.TryParse(m_needScore.text, out uint need) ? need : 0)) ErrorCodeManager.ShowError(Word("GuildStorageView_100"));
        else if (GuildMode.GetSelectItemKV(m_storageItems) is { Count: > 0 } chosen) GuildControl.Instance.GuildStorageExchange(chosen);
        else ErrorCodeManager.ShowError(Word("GuildStorageView_200"));
    }

    void Destroy()
    {
        if (TogType != Equipment) return;
        // Nothing is destroyed here; the chosen pieces are only handed on to GuildDestroyView.
        if (GuildMode.GetSelectItemKV(m_storageItems) is { Count: > 0 } chosen) GuildDestroyView.Instance.InitOpenView(chosen);
        else ErrorCodeManager.ShowError(Word("GuildStorageView_300"));
    }
}
