/*
 * Keeps a pool of plain cells and turns a goods number into pictures, texts and marks on the named
 * children of a cell. Init must have loaded the template before cells or marks can be made;
 * ItemContainer then takes over the parts of a pooled cell and calls InitItem to draw. InitItem
 * runs Reset, lets ShowNoItem deal with locked, empty and add cells, and otherwise passes the
 * record to ShowEquip or ShowGoods, which work through the helpers for single parts. Those helpers
 * distinguish Find, which may make a missing mark, from Made, which looks at existing children, so
 * that hiding a part need not create it.
 */
using System.Collections;

namespace Realm.Game.Modules.Bag;

/// <summary>
/// Places for ShowCornerIcon, which turns them into fixed offsets from the middle of the cell; none
/// leaves the icon where it is.
/// </summary>
public enum IconPos { none, right_top, right_bottom, left_bottom, left_top }

/// <summary>
/// Draws items into cells. All cells are copies of one template; whoever has an object with children of the same names can have an
/// item drawn into it as well. What an item does not use is hidden, so that cells can show one after the other.
/// </summary>
[OutlivesLogout]
public sealed partial class ItemManager : Singleton<ItemManager>
{
    /// <summary>Cells without an item ask for these in the place of goods.</summary>
    public const uint LOCK_ICON = 0, EMPTY_ICON = 1, ADD_ICON = 2, YL_SUO_ICON = 3;

    const string Template = "UI/Icon/ItemContainer.assetbundle";
    /// <summary>
    /// Cells beyond these are cloned from the plain cell when GetItemContainer finds nothing ready.
    /// </summary>
    const int poolNum = 50;
    /// <summary>
    /// Reset recognises a lowered frame by exactly this height, so whoever lowers one must use this
    /// constant or the frame stays low for the next item.
    /// </summary>
    const float RoundFrameY = -5;
    /// <summary>Our icons reach to the edge of their pictures, so they get more room around them than the frame asks for.</summary>
    const int FrameSize = 96, IconSize = 66;

    /// <summary>
    /// Child 0 is the plain cell and the ready cells follow it, which is why GetItemContainer takes
    /// child 1.
    /// </summary>
    SceneObject? poolGO;
    /// <summary>
    /// The complete template. AddMark copies marks from it and reads the order and depth of the
    /// parts from it.
    /// </summary>
    SceneObject? itemContainerPrefab;
    /// <summary>The same without the marks, which cells get when they need them. It stands first in the pool.</summary>
    SceneObject? plainCell;

    /// <summary>Loads what every item cell is made of, for the whole run.</summary>
    public void Init(Action? action)
    {
        AssetManager.Instance.AddUnDestoryList("ItemContainer", true);
        AssetManager.Instance.LoadAsset<SceneObject>(Template, template =>
        {
            // A second call keeps the living pool and the cells in it.
            if (template != null && !poolGO.Alive())
            {
                // Inactive, so that nothing in the pool is drawn, and kept over scene changes
                // together with its cells.
                poolGO = new SceneObject("ItemContainerPool") { Active = false, SurvivesSceneChange = true };
                itemContainerPrefab = template;
                // Has to be the first child of the new pool, and has to exist before InitPool
                // starts cloning it.
                plainCell = template.Clone(poolGO);
                foreach (string mark in ItemContainer.marks) plainCell.Find(mark)?.Destroy();
                Platform.Tasks.Start(InitPool());
            }
            // Runs even if the template did not load or the pool was there already, so the
            // caller's start-up goes on in either case.
            action?.Invoke();
        }, Priority.res);
    }

    /// <summary>Makes cells ahead, one a frame: the first windows then open without a jerk.</summary>
    public IEnumerator InitPool()
    {
        // The pool is checked again after each frame's pause, since it may have been destroyed in
        // between.
        for (int i = 0; i < poolNum && poolGO.Alive(); i++)
        {
            plainCell!.Clone(poolGO).LocalPosition = Vector3.Zero;
            yield return null;
        }
    }

    /// <summary>A cell whose parts the caller takes for itself; it also destroys what remains.</summary>
    public SceneObject? GetItemContainer() => poolGO.Alive() && poolGO.Child(1) is { } made ? made : plainCell?.Clone(poolGO);

    /// <summary>A part of a cell that exists already: asking the cell itself would have it made.</summary>
    internal static SceneObject? Made(SceneObject item, string name)
    {
        // Compares the exact names of direct children and takes the first match; deeper parts are
        // not found.
        foreach (var part in item.Children)
            if (part.Name == name) return part;
        return null;
    }

    /// <summary>Gives a cell one of the marks, in its place among the other parts.</summary>
    internal SceneObject? AddMark(SceneObject item, SceneObject icon, string name, bool grey)
    {
        // Without a loaded template, or for a name the template does not have, there is no mark.
        if (itemContainerPrefab?.Find(name) is not { } original) return null;
        int place = 0;
        foreach (var part in itemContainerPrefab.Children)
        {
            if (part == original) break;
            // The mark goes just above the highest part that precedes it in the template. If two
            // such parts stand at 0 and 3 in the cell, the place is 4; if the cell has none of
            // them, it is 0.
            if (Made(item, part.Name) is { } below) place = Math.Max(place, below.SiblingIndex + 1);
        }
        // The name must match exactly, or Made would not find the mark later.
        var mark = original.Clone(item);
        (mark.Name, mark.SiblingIndex) = (name, place);
        mark.SetLayer(item.Layer);
        // Somebody may have lifted the whole cell, or lost its colours.
        int lifted = (icon.Get<UIWidget>()?.depth ?? 0) - (itemContainerPrefab.Find(ItemContainer.IC_ICON)?.Get<UIWidget>()?.depth ?? 0);
        // The icon serves as the measure: at depth 12 in the cell and 2 in the template, each
        // widget of the mark is raised by 10.
        foreach (var widget in mark.AllBelow<UIWidget>(includeInactive: true)) widget.depth += lifted;
        if (name == ItemContainer.IC_LV_TAG) mark.Get<UISprite>()?.grey = grey;
        return mark;
    }

    /// <summary>
    /// Draws by kind alone: without a piece, colour and light come from the goods record and not
    /// from a suit.
    /// </summary>
    public void InitItem(UIWidgetContainer item, uint goodsId, ItemType type = ItemType.BaseGoods) => InitItem(item.Owner, goodsId, type);

    /// <param name="data">The player's own piece, if it is one: it may have grown beyond its kind.</param>
    /// <param name="isSpecial">For slots with a frame of their own.</param>
    public void InitItem(SceneObject item, uint goodsId, ItemType type = ItemType.BaseGoods, object? data = null, bool isSpecial = false)
    {
        // Comes first, because the drawing below sets just what this item has and relies on the
        // rest being hidden.
        Reset(item, type);
        if (ShowNoItem(item, goodsId, type)) return;
        bool fits = true;
        // The kind is worked out from the number again, and the passed type decides only for
        // Trump. That has no case here, so nothing more is drawn for it.
        switch (type == ItemType.Trump ? type : GoodsConst.getItemType(goodsId))
        {
            // Returns from within the case, so the job check at the end does not apply.
            case ItemType.YuLing when BaseDataMgr.instance.GetDataById<SysEleSoul>(goodsId) is { } soul:
                InitSpriteHelp(item, ItemContainer.IC_LV_TAG, AtlasManager.Common, QualityTag((int)soul.color));
                ShowFrame(item, goodsId, (int)soul.color, null);
                ShowIcon(item, (uint)soul.icon);
                if (soul.grade != 0) ShowGrade(item, "ItemManager_300", soul.grade, belowStars: false);
                return;
            case ItemType.Equip when BaseDataMgr.instance.getEquipVo(goodsId) is { } equip:
                ShowEquip(item, equip, data as PGoods, isSpecial);
                fits = VoUtils.IsJobCanEquip(equip);
                break;
            case ItemType.BaseGoods when BaseDataMgr.instance.getGoodsVo(goodsId) is { } goods:
                ShowGoods(item, goods, isSpecial);
                fits = VoUtils.IsJobCanItem(goods);
                break;
        }
        // Needs no counterpart for fitting items, since Reset has hidden the mark.
        if (!fits) Show(item, ItemContainer.IC_NOJOB, true);
    }

    void Reset(SceneObject item, ItemType type)
    {
        // Undoes a tint from SetSpriteColor or a changed scale, so callers have to tint after
        // InitItem.
        if (Sprite(item, ItemContainer.IC_ICON) is { } icon)
        {
            icon.Owner.LocalScale = Vector3.One;
            icon.color = Color32.White;
        }
        SetText(item, ItemContainer.IC_Right_Value, "");
        if (Made(item, ItemContainer.IC_Right_ICon)?.Get<UISprite>() is { } right)
        {
            right.color = Color32.White;
            // This place counts when the icon is later drawn through InitSpriteHelp, which leaves
            // positions alone by default; ShowCornerIcon sets its own.
            right.Owner.LocalPosition = new(30, type == ItemType.BaseGoods ? 28 : -28, 0);
            right.Owner.SetActive_EX(false);
        }
        CloseStarObj(item);
        Show(item, ItemContainer.IC_NOJOB, false);
        HideCornerIcon(item, ItemContainer.IC_DOWN_ICON);
        foreach (string part in (ReadOnlySpan<string>)[ItemContainer.IC_LV_TAG, ItemContainer.IC_EFFECT_BACKGROUND, ItemContainer.IC_COLOR_BORDER])
            InitSpriteHelp(item, part, "", "");
        // A round frame stands a little lower.
        foreach (string part in (ReadOnlySpan<string>)[ItemContainer.IC_EFFECT_BACKGROUND, ItemContainer.IC_COLOR_BORDER])
            if (item.Find(part) is { LocalPosition.Y: RoundFrameY } frame) frame.LocalPosition = Vector3.Zero;
        ClearColorEffect(item);
    }

    /// <summary>A cell without an item. False when there is one.</summary>
    bool ShowNoItem(SceneObject item, uint goodsId, ItemType type)
    {
        // Lock and YL_SUO_ICON hold for every type. For Trump, 1 and 2 are ordinary numbers and
        // give null, meaning there is an item; an empty string means a cell without a picture.
        string? icon = goodsId switch
        {
            LOCK_ICON => "frame_menu_Lock",
            YL_SUO_ICON => "yl_weijiesuo",
            EMPTY_ICON when type != ItemType.Trump => "",
            ADD_ICON when type != ItemType.Trump => "jiahao",
            _ => null,
        };
        if (icon == null) return false;
        InitSpriteHelp(item, ItemContainer.IC_BACKGROUND, AtlasManager.Common, "frame_item");
        InitSpriteHelp(item, ItemContainer.IC_ICON, AtlasManager.Common, icon, setMakePixelPerfect: goodsId == LOCK_ICON);
        // Locked and add cells keep their number and marks; an empty one loses them below.
        // setItemCount comes this way when the count is 0.
        if (goodsId != EMPTY_ICON) return true;
        foreach (string mark in (ReadOnlySpan<string>)[ItemContainer.IC_MALLTIPS, ItemContainer.IC_ELF, ItemContainer.IC_EQUIPNOBIND]) Show(item, mark, false);
        SetText(item, ItemContainer.IC_NUM, "");
        return true;
    }

    void ShowEquip(SceneObject item, SysEquipVo equip, PGoods? piece, bool isSpecial)
    {
        var kind = (GoodsConst.EquipType)equip.type;
        // A piece with a suit takes the first colour of the suit's color_last; without a suit or
        // an entry there, the colour of its kind holds.
        int color = Suit(piece)?.color_last is [var grown, ..] ? (int)grown : equip.color;
        // The listed kinds form one pattern, so a transfer of 99 rules out stars for all four of
        // them, and the piece gets a quality tag instead.
        bool stars = equip.transfer != 99 && kind is GoodsConst.EquipType.Common or GoodsConst.EquipType.ChuanSEquip or GoodsConst.EquipType.BloodEquip or GoodsConst.EquipType.ElfEquip;
        if (stars)
        {
            Show(item, ItemContainer.IC_STAR, true);
            Made(item, ItemContainer.IC_LV_TAG)?.SetActive_EX(true);
            // Blood equipment uses the whole array, one value for each place; the other kinds read
            // the first entry as a count, and an empty array gives 0.
            if (kind == GoodsConst.EquipType.BloodEquip) SetEquipStar(item, Array.ConvertAll(equip.star, star => (uint)star));
            else SetEquipStar(item, equip.star is [var count, ..] ? (int)count : 0);
        }
        else InitSpriteHelp(item, ItemContainer.IC_LV_TAG, AtlasManager.Common, QualityTag(color), equip.type);
        // A special slot gets no light, and only a badge gets a frame there; for other kinds the
        // frame stays as empty as Reset left it.
        if (!isSpecial) ShowFrame(item, (uint)equip.id, color, piece);
        else if (kind == GoodsConst.EquipType.Badge)
        {
            // The scale works on top of the fitted size: 96 times 1.21 is about 116.
            InitSpriteHelp(item, ItemContainer.IC_EFFECT_BACKGROUND, AtlasManager.Common, UIUtils.getItemRoundFrameBg(color), scale: 1.21f);
            InitSpriteHelp(item, ItemContainer.IC_COLOR_BORDER, AtlasManager.Common, "frame_item_k", setMakePixelPerfect: true, scale: 1.1f);
        }
        ShowIcon(item, (uint)equip.icon);
        Show(item, "color", false);
        // Having a star kind is not enough: with [3] the grade moves to the foot, with [0] it
        // stays at the top.
        bool belowStars = stars && Array.Exists(equip.star, star => star > 0);
        if (kind == GoodsConst.EquipType.Common)
        {
            // Common equipment shows its transfer in place of a grade, and 0 and 99 show nothing.
            if (equip.transfer is not (0 or 99)) ShowGrade(item, "ItemManager_100", equip.transfer, belowStars);
        }
        else if (equip.grade != 0) ShowGrade(item, kind == GoodsConst.EquipType.ElfStone ? "FightElf.Level" : "ItemManager_200", equip.grade, belowStars);
    }

    void ShowGoods(SceneObject item, SysItemVo goods, bool isSpecial)
    {
        ShowIcon(item, (uint)goods.icon);
        Show(item, "color", false);
        // The tag slot carries big_icon here, where equipment would have its quality.
        if (IsSprite(goods.big_icon)) InitSpriteHelp1(item, ItemContainer.IC_LV_TAG, AtlasManager.Instance.GetCommonAtlas(goods.big_icon), goods.big_icon);
        Show(item, ItemContainer.IC_EQUIPNOBIND, false);
        if (!isSpecial) ShowFrame(item, (uint)goods.id, goods.color, null);
        else if (goods is { type: 25, subtype: 1 } or { type: 52, subtype: 2 })
        {
            // Border and ground are lowered together so that they stay aligned; other special
            // goods get no frame.
            InitSpriteHelp(item, ItemContainer.IC_COLOR_BORDER, AtlasManager.Common, "frame_item_k1", setMakePixelPerfect: true, scale: 1.1f, y: RoundFrameY);
            InitSpriteHelp(item, ItemContainer.IC_EFFECT_BACKGROUND, AtlasManager.Common, UIUtils.getItemFrameBg(goods.color), y: RoundFrameY);
        }
        if (IsSprite(goods.down_icon)) ShowCornerIcon(item, ItemContainer.IC_DOWN_ICON, goods.down_icon, IconPos.left_bottom);
        if (IsSprite(goods.right_icon))
        {
            // From an icon atlas the picture stays where Reset put it; otherwise ShowCornerIcon
            // moves it to the upper right.
            if (AtlasManager.Instance.FindCommonIconAtlasName(goods.right_icon) is { } atlas)
                InitSpriteHelp(item, ItemContainer.IC_Right_ICon, atlas, goods.right_icon);
            else ShowCornerIcon(item, ItemContainer.IC_Right_ICon, goods.right_icon, IconPos.right_top);
        }
        // The text in other is the number of a pet, and the first value of its first star entry is
        // the count. Text that is no number, or an unknown pet, gives no stars.
        if (goods is { type: 5, subtype: 2 } && item.Find(ItemContainer.IC_STAR) is { } grid
            && uint.TryParse(goods.other, out uint pet) && BaseDataMgr.instance.GetDataById<SysPetBase>(pet) is { star: [[var count, ..], ..] })
        {
            grid.Active = true;
            SetItemStar(item, grid, (int)count);
        }
    }

    /// <summary>Qualities have no tag of their own unless the atlas brings one.</summary>
    static string QualityTag(int color) =>
        "jb_" + GoodsConst.GetColorName(color) is var tag && AtlasManager.Instance.GetAtlas(AtlasManager.Common)?.TryGet(tag, out _) == true ? tag : "";

    /// <summary>
    /// A "0" in the data stands for no picture, just like null or empty text.
    /// </summary>
    static bool IsSprite(string? name) => name is not (null or "" or "0");

    static SysEquipSuit? Suit(PGoods? piece) => piece is { trans: not 0 } ? BaseDataMgr.instance.GetDataById<SysEquipSuit>(piece.trans) : null;

    void ShowFrame(SceneObject item, uint goodsId, int color, PGoods? piece)
    {
        // Clears the light, too, when the goods have none, so it can run for any item.
        SetColorEffect(item, goodsId, color, piece);
        InitSpriteHelp(item, ItemContainer.IC_EFFECT_BACKGROUND, AtlasManager.Common, UIUtils.getItemFrameBg(color));
        InitSpriteHelp(item, ItemContainer.IC_COLOR_BORDER, AtlasManager.Common, UIUtils.getItemFrameBorder(color));
    }

    void ShowIcon(SceneObject item, uint icon)
    {
        string name = icon.ToString(System.Globalization.CultureInfo.InvariantCulture);
        var atlas = GetAtlasFromeIconId(icon);
        // An icon that no atlas holds is replaced by picture 100000, so the cell does not keep the
        // icon of the item before.
        if (atlas == null || !atlas.TryGet(name, out _)) (atlas, name) = (AtlasManager.Instance.GetAtlas(AtlasManager.CommonIcon1), "100000");
        InitSpriteHelp1(item, ItemContainer.IC_ICON, atlas, name);
    }

    // ---- single parts

    static UISprite? Sprite(SceneObject item, string path) => item.Find(path)?.Get<UISprite>();
    /// <summary>
    /// Switching on may make the mark; switching off looks only at what exists, so hiding a mark
    /// the cell never had costs nothing.
    /// </summary>
    static void Show(SceneObject item, string path, bool on) => (on ? item.Find(path) : Made(item, path))?.SetActive_EX(on);
    static void SetText(SceneObject item, string path, string text) => (text.Length > 0 ? item.Find(path) : Made(item, path))?.Get<UILabel>()?.text = text;

    /// <summary>The tier or the grade. Stars take its corner: then it goes to the foot, where other goods have their count.</summary>
    static void ShowGrade(SceneObject item, string key, long grade, bool belowStars)
    {
        const float AtTop = 33, AtFoot = -33;
        if (item.Find(ItemContainer.IC_Right_Value) is not { } corner || corner.Get<UILabel>() is not { } label) return;
        label.text = Word(key, grade);
        // Only the height changes; the sideways place is the template's.
        corner.LocalPosition = corner.LocalPosition with { Y = belowStars ? AtFoot : AtTop };
    }

    /// <summary>The plain ground is given once; a window may have put another one there.</summary>
    static bool Keeps(UISprite sprite, string path) => path == ItemContainer.IC_BACKGROUND && sprite.spriteName.Length > 0;

    /// <summary>
    /// An empty spriteName takes the picture away and does not make a missing part. An EquipType
    /// other than 1 hides the part, while 1 switches on just the tag and the right icon. The
    /// default y of 1 means "leave the place alone", so a part cannot be put at height 1 this way.
    /// </summary>
    public void InitSpriteHelp(SceneObject item, string path, string atlas, string spriteName, int EquipType = 1, bool setMakePixelPerfect = false,
        float scale = 1, float y = 1)
    {
        if ((spriteName.Length > 0 ? item.Find(path) : Made(item, path))?.Get<UISprite>() is not { } sprite || Keeps(sprite, path)) return;
        sprite.atlas = spriteName.Length == 0 ? null : AtlasManager.Instance.GetAtlas(atlas);
        sprite.spriteName = spriteName;
        if (EquipType != 1) sprite.Owner.SetActive_EX(false);
        else if (path is ItemContainer.IC_LV_TAG or ItemContainer.IC_Right_ICon) sprite.Owner.SetActive_EX(true);
        Fit(sprite, path, setMakePixelPerfect);
        sprite.Owner.LocalScale = new(scale);
        // Also sets the sideways offset back to 0.
        if (y != 1) sprite.Owner.LocalPosition = new(0, y, 0);
    }

    /// <summary>
    /// For callers that already hold the atlas. Unlike InitSpriteHelp it switches any part on, and
    /// it may make a missing one even for an empty name.
    /// </summary>
    public void InitSpriteHelp1(SceneObject item, string path, AtlasData? atlas, string spriteName, int scale = 1)
    {
        if (Sprite(item, path) is not { } sprite) return;
        // Before the check, so that a ground whose picture is kept still becomes visible.
        sprite.Owner.SetActive_EX(true);
        if (Keeps(sprite, path)) return;
        sprite.atlas = spriteName.Length == 0 ? null : atlas;
        sprite.spriteName = spriteName;
        Fit(sprite, path, false);
        sprite.Owner.LocalScale = new(scale);
    }

    static void Fit(UISprite sprite, string path, bool ownSize)
    {
        // Zero stands for the picture's own size: for tags and corner icons, and for any part when
        // ownSize is set.
        int size = ownSize ? 0 : path switch
        {
            ItemContainer.IC_EFFECT_BACKGROUND or ItemContainer.IC_COLOR_BORDER or ItemContainer.IC_BACKGROUND => FrameSize,
            ItemContainer.IC_ICON => IconSize,
            _ => 0,
        };
        if (size == 0) sprite.MakePixelPerfect();
        else (sprite.width, sprite.height) = (size, size);
    }

    public void SetSpriteColor(SceneObject item, string path, Color32 color) => Sprite(item, path)?.color = color;

    // ---- the light around the best

    public void SetColorEffect(SceneObject item, uint goodsId, int color, PGoods? goods = null)
    {
        if (Sprite(item, ItemContainer.IC_COLOR_EFFECT) is not { } sprite) return;
        // A piece with a suit takes its light from the suit alone: if the suit names none, the
        // light of its kind is not used instead.
        string? name = !GoodsConst.IsEquip(goodsId) ? BaseDataMgr.instance.getGoodsVo(goodsId)?.frame_eff
            : goods is { trans: not 0 } ? Suit(goods)?.frame_eff : BaseDataMgr.instance.getEquipVo(goodsId)?.frame_eff;
        if (IsSprite(name)) sprite.SetItemColorEffect(name!);
        else ClearColorEffect(item);
    }

    public void ClearColorEffect(SceneObject item)
    {
        if (Sprite(item, ItemContainer.IC_COLOR_EFFECT) is not { } sprite) return;
        sprite.Owner.LocalPosition = new(-1, 0, 0);
        sprite.atlas = null;
        sprite.spriteName = "";
        sprite.Owner.Get<UISpriteAnimation>()?.Enabled = false;
    }

    // ---- corners

    public void ShowCornerIcon(SceneObject item, string path, string spriteName, IconPos pos = IconPos.none)
    {
        // Makes the child if it is missing, so this works on objects that are not copies of the
        // template.
        var corner = item.Find(path) ?? new SceneObject(path, item);
        var sprite = corner.GetOrAdd<UISprite>();
        // Icon atlases are tried first; a name they do not hold is looked for in the common atlas.
        if (AtlasManager.Instance.FindCommonIconAtlasName(spriteName) != null) sprite.SetItemIcon(spriteName);
        else sprite.SetCommon(spriteName);
        sprite.MakePixelPerfect();
        corner.Active = true;
        if (pos != IconPos.none)
            corner.LocalPosition = pos switch
            {
                IconPos.right_top => new(30, 21, 0),
                IconPos.right_bottom => new(30, -28, 0),
                IconPos.left_bottom => new(-25, -28, 0),
                _ => new(-25, 28, 0),
            };
    }

    public void HideCornerIcon(SceneObject item, string path) => Show(item, path, false);

    // ---- which atlas holds an icon

    public string GetAtlasFromeIconId(string iconId, bool containMonster = false) => AtlasManager.Instance.GetCommonIconAtlasName(iconId, containMonster);

    /// <summary>
    /// Looks among the monster icons as well, which the text version leaves out by default.
    /// </summary>
    public AtlasData? GetAtlasFromeIconId(uint iconId) =>
        AtlasManager.Instance.GetAtlas(GetAtlasFromeIconId(iconId.ToString(System.Globalization.CultureInfo.InvariantCulture), true));
}
