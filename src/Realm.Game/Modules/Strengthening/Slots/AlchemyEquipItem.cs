/*
 * Draws one row of the slot list from a Slot record. Show rewrites the bound widgets from the
 * record and decides nothing itself: whoever builds the record works out the choice and the dot
 * beforehand.
 */
namespace Realm.Game.Modules.Strengthening.Slots;

/// <summary>A slot in the list of strengthening.</summary>
public sealed class AlchemyEquipItem : UIEntry<AlchemyEquipItem.Slot>
{
    /// <param name="ShowTips">It can be strengthened now.</param>
    public readonly record struct Slot(PEquipPos Info, bool IsChosen, bool ShowTips);

    [Child("go_equipMark")]          SceneObject go_equipMark;
    [Child("icon")]                  UISprite sp_pos;
    [Child("wuqi")]                  UILabel m_equipPart;
    /// <summary>
    /// Takes the bare level number; the label nested in it takes the fixed caption.
    /// </summary>
    [Child("dengji")]                UILabel m_strengthenInfo;
    [Child("dengji/qianghuadengji")] UILabel m_attributeName;
    [Child("hhhd")]                  SceneObject m_redPoint;

    protected override void Show()
    {
        var (info, isChosen, showTips) = data;
        (go_equipMark.Active, m_redPoint.Active) = (isChosen, showTips);
        (sp_pos.spriteName, m_equipPart.text) = ("pos" + info.pos, VoUtils.GetEquipPosName(info.pos));
        (m_attributeName.text, m_strengthenInfo.text) = (Word("StrengthenView_2600"), info.stren.ToString());
    }
}
