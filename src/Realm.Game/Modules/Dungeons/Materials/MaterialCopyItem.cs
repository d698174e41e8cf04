namespace Realm.Game.Modules.Dungeons.Materials;

/// <summary>A level in the row of <see cref="MaterialCopyView"/>.</summary>
public sealed class MaterialCopyItem
{
    public delegate void ClickHandler(MaterialCopyItem item);

    [Child("")]        public UIToggle m_tog;
    /// <summary>A veil: over a level that is locked, and over one that was chosen before.</summary>
    [Child("active")]  public SceneObject m_state;
    [Child("label")]   UILabel m_lvl;
    [Child("name")]    UILabel name;
    [Child("head")]    UISprite head;
    [Child("lock")]    SceneObject padlock;
    [Child("sp_icon")] UISprite sp_icon;
    [Child("lab_num")] UILabel lab_num;

    public readonly SceneObject m_thisObj;
    public uint m_mapId;
    public SysDungeonMaterial? materilVo;
    readonly ClickHandler handlList = MaterialCopyView.Instance.UpdateMapInfo;

    public MaterialCopyItem(SceneObject obj)
    {
        Binder.Bind(this, m_thisObj = obj, nameof(MaterialCopyItem));
        m_tog!.onChange = OnMaterialItemStateChange;
    }

    /// <param name="cur">The hardest level that is open to the player.</param>
    /// <param name="next">The one after it, which says how much more it gives.</param>
    public void SetData(uint id, uint cur, uint next)
    {
        var tables = BaseDataMgr.instance;
        (m_mapId, materilVo) = (id, tables.GetDataById<SysDungeonMaterial>(id));
        m_tog.Set(false, notify: false);
        m_state.Active = padlock.Active = MeVo.instance.Level < materilVo?.lvl;
        m_tog.Enabled = !padlock.Active;
        m_lvl.text = Word("MaterialCopyView.Level", materilVo?.lvl);
        var place = tables.GetSysDungeonTree(id);
        (name.text, head.spriteName) = (place?.name ?? "", tables.getSysMonsterVo(TableNumbers.Id(place?.icon))?.icon.ToString() ?? "");

        uint goods = MaterialCopyModel.Instance.CopyRewardGoodsId();
        (sp_icon.spriteName, lab_num.text) = ("", "");
        if (id != next || cur == 0 || tables.getGoodsVo(goods) is not { } item) return;
        // The wings' levels pay other goods.
        long more = CountIn(next) - CountIn(cur);
        if (more <= 0) return;
        sp_icon.SetItemIcon(item.icon);
        lab_num.text = $"+{more}";

        long CountIn(uint map) => (long)(tables.GetDropItems(tables.GetDataById<SysDungeonMaterial>(map)?.show_reward ?? 0, true)
            ?.LastOrDefault(row => row is [var kind, _, ..] && kind == goods)?[1] ?? 0);
    }

    public void OnMaterialItemStateChange(bool state)
    {
        m_state.Active = !state || padlock.Active;
        if (state) handlList(this);
    }

    public void UpdateReward() => handlList(this);
}
