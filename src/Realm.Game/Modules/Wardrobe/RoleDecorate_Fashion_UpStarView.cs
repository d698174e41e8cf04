/*
 * Lists the owned looks of one part of the body and raises the chosen one by a star. The part and
 * the look are held in curPos and curSeleId, and Owned and Chosen read the current data from
 * ClosetMode through them. Opening, a new part, a tap and ON_UPDATE_INFO all lead to
 * ShowEquipList, which settles the choice, draws the cells and ends in ShowUpInfo for the details.
 * The button sends a request; stars and cost are redrawn when ON_UPDATE_INFO arrives.
 */
namespace Realm.Game.Modules.Wardrobe;

/// <summary>Adds stars to the looks that are owned.</summary>
public sealed class RoleDecorate_Fashion_UpStarView : BaseView<RoleDecorate_Fashion_UpStarView>
{
    const string StarEffect = "10066";
    const float EffectSeconds = 1.5f;

    public override bool IsLazyUI => true;

    [Child("list")]                       SceneObject list;
    [Child("list/sv_equips")]             UIScrollView sv_equips;
    [Child("list/sv_equips/grid_equips")] UIGrid grid_equips;
    [Child("nothing")]                    SceneObject nothing;
    [Child("nothing/go_none")]            EmptyNote go_none;
    [Child("nothing/btn_try")]            Button btn_try;
    [Child("go_upStar")]                  SceneObject go_upStar;
    [Child("go_upStar/name")]             UILabel name;
    [Child("go_upStar/go_equip")]         ItemContainer go_equip;
    [Child("go_upStar/effect")]           EffectSlot effect;
    [Child("go_upStar/grid_star")]        UIGrid grid_star;
    [Child("go_upStar/lab_attr")]         UILabel lab_attr;
    [Child("go_upStar/go_attr")]          AttributeList go_attr;
    [Child("go_upStar/go_costRoot")]      Cost go_costRoot;
    [Child("go_upStar/btn_up")]           Button btn_up;

    byte curPos;
    uint curSeleId;

    static ClosetMode Mode => ClosetMode.Instance;
    List<PWardrobeItem> Owned => Mode.GetSelectPWardrobe(curPos)?.wardrobeList ?? [];
    /// <summary>
    /// Null when curSeleId is 0 or its look is not among the items of this part. ShowEquipList
    /// takes that as the sign to choose anew.
    /// </summary>
    PWardrobeItem? Chosen => Mode.GetSelectPWardrobeItem(curPos, curSeleId);

    /// <param name="param">A part of the body, and the goods of a look, 0 for any.</param>
    public override void OpenView(object? param)
    {
        if (param is List<uint> and [var pos, var goods])
        {
            // The found look's own type wins over the given part. Without a look curSeleId is 0,
            // so the list picks one itself.
            var wanted = ClosetMode.LookOf(goods);
            (curPos, curSeleId) = wanted == null ? ((byte)pos, 0) : ((byte)wanted.type, wanted.id);
        }
        OpenView();
    }

    public override void Init()
    {
        btn_up.onClick = OnUpStarBtnClick;
        btn_try.onClick = RoleDecorate_FashionView.Instance.OnDressBtnClick;
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView() => ShowEquipList(fromStart: true);

    public override void DataUpdated(object sender, int code)
    {
        // Success plays just the effect; the new numbers are drawn by the other code.
        if (code == ClosetMode.UPDATE_UPSTAR_SUCC) effect.Play(StarEffect, EffectSeconds);
        else if (code == ClosetMode.ON_UPDATE_INFO) ShowEquipList(fromStart: false);
    }

    /// <summary>Another part of the body is looked at.</summary>
    public void UpdatePos(byte pos)
    {
        // Nothing is drawn while closed. Choosing the same part again still clears the choice and
        // scrolls back.
        if (!IsOpened) return;
        (curPos, curSeleId) = (pos, 0);
        ShowEquipList(fromStart: true);
    }

    /// <summary>One that is not owned, or has run out, gives way to the first that can have a star.</summary>
    void ShowEquipList(bool fromStart)
    {
        if (fromStart) sv_equips.ResetPosition();
        // OfType drops the nulls of items that have no SysWardrobe row.
        var rows = Owned.Select(look => BaseDataMgr.instance.GetDataById<SysWardrobe>(look.id)).OfType<SysWardrobe>().ToList();
        // A choice that is still owned is kept. Of owned looks 11, 12 and 13, of which only 12 can
        // rise, 12 is taken; if none can, 11; with no looks at all, 0.
        if (Chosen == null) curSeleId = (rows.Find(row => Mode.CanUpStar(row.id)) ?? rows.FirstOrDefault())?.id ?? 0;
        grid_equips.Fill<LookCell, Look>([.. rows.Select(row =>
            Look.Of(row) with { IsOwned = true, IsChosen = row.id == curSeleId, IsDue = Mode.CanUpStar(row.id) })], OnEquipItemBtnClick);
        go_none.Show(true);
        (nothing.Active, list.Active, go_upStar.Active) = (rows.Count == 0, rows.Count > 0, rows.Count > 0);
        ShowUpInfo();
    }

    void OnEquipItemBtnClick(Look look)
    {
        curSeleId = look.Id;
        // The whole list is drawn again, so that the mark moves to the new cell and the details
        // follow.
        ShowEquipList(fromStart: false);
    }

    // ---- the chosen look

    void ShowUpInfo()
    {
        // With no owned looks there is nothing to draw; ShowEquipList has hidden go_upStar by
        // then.
        if (Chosen is not { } look || BaseDataMgr.instance.GetDataById<SysWardrobe>(curSeleId) is not { } row) return;
        int most = Mode.GetMaxStar(row.id);
        // Also true for a look that has no stars, as 0 >= 0, so its button is disabled too.
        bool atTop = look.star >= most;
        name.text = row.name;
        go_equip.Show(row.goods);
        // The tips open to the left of the item, reckoned from 50 beside its middle.
        go_equip.onClick = _ => RoleDecorate_Fashion_TipsView.Instance.OpenView(row.id, go_equip.Owner.Position, true, new(50, 0, 0));
        // With 3 of 5 stars this gives three true and two false. A most of 0 leaves the grid
        // empty.
        grid_star.Fill<StarItem, bool>([.. Enumerable.Range(1, most).Select(star => star <= look.star)]);

        // Null when no row follows the present star; the cost is then hidden and go_attr gets no
        // second column of values.
        var next = Mode.StarRow(row.id, look.star + 1);
        // The order matters: a look without stars also has star 0 and is atTop, so its own text
        // must be tested first.
        lab_attr.text = most == 0 ? Word("RoleDecorateView.NoStars") : look.star == 0 ? Word("RoleDecorate_Fashion_UpStarView_100") : atTop ? Word("RoleDecorate_Fashion_UpStarView_200") : "";
        go_attr.Show(Mode.StarRow(row.id, look.star)?.attribute, next?.attribute);
        go_costRoot.Owner.Active = next != null;
        if (next != null) go_costRoot.Show((uint)next.item, (ulong)next.num);
        btn_up.text = Word(atTop ? "RoleDecorate_Fashion_UpStarView_300" : "RoleDecorate_Fashion_UpStarView_400");
        btn_up.isEnabled = !atTop;
    }

    void OnUpStarBtnClick(SceneObject go)
    {
        // The next star is looked up again, since OnReturn leads here by key as well. The cost is
        // checked last, when there is a star to pay for.
        if (Chosen is { } look && Mode.StarRow(look.id, look.star + 1) != null && go_costRoot.Check()) ClosetControl.Instance.Request_72_5(look.id);
    }

    public override void OnReturn() => btn_up.PressByKey();

    /// <summary>
    /// Cleared so that an opening without a pair of numbers starts with no look chosen.
    /// </summary>
    public override void HandleBeforeCloseView()
    {
        (curPos, curSeleId) = (0, 0);
        base.HandleBeforeCloseView();
    }
}

/// <summary>A star that is reached, or not yet.</summary>
public sealed class StarItem : UIEntry<bool>
{
    [Child("go_flag")] SceneObject go_flag;

    protected override void Show() => go_flag.Active = data;
}
