/*
 * Shows the level and quality frame of one slot and reports clicks to the handler given at
 * construction. SetData must run before a press can tell anything, since OnPress looks up the row
 * from the stored slot and set. The attribute panel is shared, so each press moves it to the slot
 * held.
 */
namespace Realm.Game.Modules.Strengthening.Slots;

/// <summary>A slot on the wheel of refining. While it is held, it tells what its level gives.</summary>
public sealed class RefineItem
{
    const string Unrefined = "frame_item_W1";
    const int LevelsOfFrame = 10;

    static readonly string[] Frames =
        ["frame_item_G1", "frame_item_B1", "frame_item_P1", "frame_item_O1", "frame_item_R1", "frame_item_Y1"];

    [Child("")]      SceneObject m_thisObj;
    [Child("frame")] UISprite m_qualityIcon;
    [Child("Label")] UILabel m_partName;
    [Child("lvl")]   UILabel m_level;

    /// <summary>One for all slots: it goes to the one that is held.</summary>
    readonly SceneObject m_attributePanel;

    public PEquipPos m_dataInfo = new();
    public byte set;

    public RefineItem(SceneObject node, SceneObject attributePanel, Action<RefineItem> handlList)
    {
        Binder.Bind(this, node);
        m_attributePanel = attributePanel;
        var button = node.GetOrAdd<Button>();
        (button.onClick, button.onPress) = (_ => handlList(this), OnPress);
    }

    public SceneObject node => m_thisObj;

    public void SetData(PEquipPos data, byte set)
    {
        (m_dataInfo, this.set) = (data, set);
        // Level 0 is split off because 0 / 10 would otherwise pick the first frame of the refined
        // levels.
        if (data.refine == 0) m_qualityIcon.spriteName = Unrefined;
        else SetQualityIcon(data.refine);
        m_level.text = "+" + data.refine;
    }

    /// <summary>
    /// One frame for ten levels: 9 gives index 0, 10 gives index 1, and from 50 on it stays at
    /// index 5, the last.
    /// </summary>
    public void SetQualityIcon(uint star) => m_qualityIcon.spriteName = Frames[Math.Min(star / LevelsOfFrame, Frames.Length - 1)];

    void OnPress(SceneObject go, bool state)
    {
        // A release, an unrefined slot and a missing row all end in null, which hides the panel.
        var row = state && m_dataInfo.refine != 0 ? RefineMode.GetSysRefine(m_dataInfo.pos, m_dataInfo.refine, set) : null;
        m_attributePanel.Active = row != null;
        if (row == null) return;
        m_attributePanel.SetParent(m_thisObj, keepWorldPlace: false);
        m_attributePanel.Find("list")!.Get<AttributeList>()!.Show(row.attribute);
    }

    public string GetName() => m_partName.text;
}
