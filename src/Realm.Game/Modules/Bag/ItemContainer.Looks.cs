/*
 * Dresses a goods cell with marks, a light, a shade and colours, and opens its tips. Marks go
 * through ShowMark, which makes one only when it is switched on. The lights for equipment and gems
 * meet in setEffect, which loads in the background and compares strenEffectId to see whether the
 * result is still wanted. Tips run from TryOpenTips to ShowGoodsTipsNow, at once or after a hold,
 * and SetTipsClose cancels a hold that has not finished.
 */
namespace Realm.Game.Modules.Bag;

// Marks, lights and colours of a cell.
public sealed partial class ItemContainer
{
    /// <summary>
    /// The light asked for, set before it has loaded; empty means none. The object below stays null
    /// until loading ends.
    /// </summary>
    [OwnState] string strenEffectId = "";
    [OwnState] SceneObject? effect;

    // ---- marks

    public void SetBind(byte isbind)
    {
        // The value is kept for readers of isBind, though the call below shows no mark.
        isBind = isbind;
        SetBind(isbind == 1);
    }

    /// <summary>Nearly everything is bound: the mark would say nothing and stays hidden.</summary>
    public void SetBind(bool isbind) => ShowMark(IC_BIND, false);

    /// <summary>Marks a piece that wearing would bind, if it is good enough to matter.</summary>
    public void SetEquipNoBind(SysEquipVo? vo) =>
        ShowMark(IC_EQUIPNOBIND, vo != null && Id != 0 && _goodsInfo is { } goods && GoodsConst.BindTipsShow(goods));

    public void SetOtherEquipTips(SysEquipVo? vo)
    {
        bool shown = vo is { type: (int)GoodsConst.EquipType.ElfEquip };
        // Job 2 gives the sprite zl_sx_2. ElfTips creates the mark when read, so it is read only
        // if the mark will be shown.
        if (shown) ElfTips?.SetCommon("zl_sx_" + vo!.job);
        ShowMark(IC_ELF, shown);
    }

    /// <summary>
    /// The parameter hides the field of the same name: null removes the mark even if the cell holds
    /// goods.
    /// </summary>
    public void SetMallTips(PGoods? _goodsInfo) => ShowMark(IC_MALLTIPS, _goodsInfo is { canAuction: not 0 });

    /// <summary>Shades a part of the cell, 0 to 1.</summary>
    public void SetCD(float v)
    {
        if (spr_CD == null)
        {
            // A cell that never had a shade needs none made for 0.
            if (v == 0) return;
            spr_CD = new SceneObject(IC_CD, Owner).Add<UISprite>();
            spr_CD.atlas = AtlasManager.Instance.GetAtlas(AtlasManager.Common);
            spr_CD.spriteName = "CD_shade";
            (spr_CD.width, spr_CD.height) = (97, 97);
            (spr_CD.type, spr_CD.fillDirection) = (SpriteType.Filled, FillDirection.Radial360);
        }
        spr_CD.fillAmount = v;
    }

    // ---- lights

    /// <summary>The light of worn equipment by the grade of its slot.</summary>
    public void setEquipEffect(PEquipPos? equipPos) => setEffect(equipPos?.grade switch
    {
        null or < 4 => "",
        >= 14 => "30050",
        { } grade => (30045 + (grade - 4) / 2).ToString(),
    });

    public void setGemEffect(uint goodsId)
    {
        // Goods that are not gems leave the present light as it is.
        if (BaseDataMgr.instance.getGoodsVo(goodsId) is not { type: (int)GoodsType.Gem } gem) return;
        // Price 0 gives no light, 2 to 4 have their own, and others such as 1 or 5 share 30045.
        setEffect(gem.goods_price switch { < 1 => "", 2 => "30046", 3 => "30047", 4 => "30048", _ => "30045" });
    }

    public void setGemEffect(PGoods? goods)
    {
        if (goods == null) clearStrenEffect();
        else setGemEffect(goods.goodsId);
    }

    /// <summary>
    /// Takes an id such as 30046, which setEquipEffect works out for grade 7 as 30045 + (7 - 4) /
    /// 2. An empty id just removes the light.
    /// </summary>
    public void setEffect(string effectId)
    {
        // Also true while that light is still loading, so repeated calls start no second load.
        if (effectId == strenEffectId) return;
        clearStrenEffect();
        if (string.IsNullOrEmpty(effectId)) return;
        strenEffectId = effectId;
        string url = UrlUtils.GetUIEffectUrl(effectId);
        // If A, B and A again are asked for quickly, both loads of A match the id; the check for a
        // living effect keeps the second from adding another copy.
        AssetManager.Instance.LoadAsset<SceneObject>(url, made =>
        {
            // The cell may show something else by now.
            if (strenEffectId != effectId || effect.Alive()) return;
            if (!Owner.Alive() || GoodsId == 0 || made == null)
            {
                // Forgetting the id lets a later call ask for the same light again instead of
                // returning at the first check.
                strenEffectId = "";
                return;
            }
            effect = made.Clone(Owner);
            effect.Name = "effect";
            effect.LocalPosition = Vector3.Zero;
            effect.LocalAngles = Vector3.Zero;
            CommonEffectControler.DoGameObject(effect, url);
            effect.SetLayer(Owner.Layer);
            effect.Active = true;
            UIDrawBinding.Bind(effect, spriteIcon);
        });
    }

    public void clearStrenEffect()
    {
        // Emptying the id also disowns a load still under way, whose callback will then no longer
        // match.
        strenEffectId = "";
        if (effect.Alive()) effect.Destroy();
        effect = null;
    }

    /// <summary>The item bursts, and what is left of it flies to the target.</summary>
    public void ShowDestoryItemEffect(SceneObject target, float time = 0.5f)
    {
        if (Restart("go_effect") is { } burst) Platform.Timers.After(time, () => burst.Active = false, burst.Scope);
        if (Restart("go_effect_2") is not { } flight) return;
        flight.SetParent(target);
        // At the end it comes back and hides.
        flight.GetOrAdd<MoveTo>().Set(Owner, Vector3.Zero, time);

        SceneObject? Restart(string name)
        {
            // Switching off and on starts the effect anew even if it was still active; a cell
            // without this node gives null and that part is skipped.
            var node = Owner.Find(name);
            node?.Active = false;
            node?.Active = true;
            return node;
        }
    }

    public void SetNumStroke(LabelEffect effectStyle, Color32 effectColor)
    {
        (_numEffectStyle, _effectColor) = (effectStyle, effectColor);
        labelNumber?.effectColor = effectColor;
    }

    // ---- ground and colour

    public void HideBg() => Hide(spriteBackground, spriteEffectBackground);
    public void HideBgAndColorEffect() => Hide(spriteBackground, spriteEffectBackground, spriteColorEffect, spriteColorBorder);
    public void SetActivityBackground() => HideBgAndColorEffect();

    static void Hide(params ReadOnlySpan<UISprite?> parts)
    {
        foreach (var part in parts) part?.Owner.SetActive_EX(false);
    }

    public void SetBgVisible(bool visible)
    {
        spriteBackground?.Owner.SetActive_EX(visible);
        spriteEffectBackground?.Owner.SetActive_EX(visible);
        // Without its ground the cell has no highlight to show either, so the reference is dropped
        // until the ground returns.
        highLight = visible ? spriteHightlight : null;
    }

    public void setMaskColor(Color32 color)
    {
        spriteIcon?.color = color;
        // Made returns only a mark that exists, whereas spriteRIcon would create one just to
        // colour it.
        ItemManager.Made(Owner, IC_Right_ICon)?.Get<UISprite>()?.color = color;
    }

    /// <summary>
    /// A mark made later still comes out right, because Reveal hands this value to AddMark. Turning
    /// grey off does not bring the colour effect back; the caller has to.
    /// </summary>
    public bool IsGray
    {
        get;
        set
        {
            field = value;
            foreach (var part in (ReadOnlySpan<UISprite?>)[spriteBackground, spriteEffectBackground, spriteColorBorder, spriteIcon, spriteHightlight])
                part?.grey = value;
            ItemManager.Made(Owner, IC_LV_TAG)?.Get<UISprite>()?.grey = value;
            if (value) go_color_effect?.SetActive_EX(false);
        }
    }

    // ---- what a tap does

    public void setTipsActive(bool value = true) => _tipsActive = value;
    public void SetTipsStyle(int v) => i_TipsStyle = v;

    public void SetClickEventViable(bool state)
    {
        // Without a click of its own it must not swallow that of the row on which it lies.
        Owner.Get<UICollider>()?.Enabled = state;
        // BindTips puts the tap handler back that the other branch removes.
        if (state) BindTips();
        else onClick = null;
    }

    [OwnState] public bool isShowTipNow;

    public void TryOpenTips()
    {
        if (!isCanShowTips) return;
        // The delay turns a tap into a hold: released through SetTipsClose before 0.35 seconds,
        // nothing opens.
        if (isShowTipsForLongPress) Platform.Timers.After(0.35f, ShowGoodsTipsNow, Owner.Scope);
        else ShowGoodsTipsNow();
    }

    public void ShowGoodsTipsNow()
    {
        // Set only when the tips are really requested, so SetTipsClose can tell a finished hold
        // from a short tap.
        isShowTipNow = true;
        TipsManager.Instance.ShowGoodsTips(GoodsId, this, _popupRule, _goodsInfo, i_TipsStyle, false, showAccess);
    }

    /// <summary>True when the tips had been opened.</summary>
    public bool SetTipsClose()
    {
        // The timer is found by its method, so TryOpenTips must pass ShowGoodsTipsNow itself and
        // not a lambda around it.
        Platform.Timers.Cancel(ShowGoodsTipsNow);
        bool shown = isShowTipNow;
        isShowTipNow = false;
        return shown;
    }
}
