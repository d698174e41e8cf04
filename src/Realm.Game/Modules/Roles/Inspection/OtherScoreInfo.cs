/*
 * Shows a small card for the PRoleAttr it is given. InitOpenView must be the way in, because it
 * stores the role that HandleAfterOpenView draws from once the window is open.
 */
namespace Realm.Game.Modules.Roles.Inspection;

/// <summary>A card with another player's name, number and power.</summary>
public sealed class OtherScoreInfo : BaseView<OtherScoreInfo>
{
    public override string url => "UI/Role/OtherScoreInfo.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;
    public override bool CanCloseByMask => true;

    [Child("top/head")]       HeadSpriteIcon head;
    [Child("top/name")]       UILabel m_name;
    [Child("top/ID")]         UILabel m_id;
    [Child("top/fightPoint")] UILabel m_fightPoint;

    PRoleAttr? m_roleInfo;

    public void InitOpenView(PRoleAttr otherAttr)
    {
        m_roleInfo = otherAttr;
        OpenView();
    }

    public override void HandleAfterOpenView()
    {
        // Opened by another way before a role was stored, the card keeps the contents of its
        // bundle.
        if (m_roleInfo is not { } role) return;
        head.SetInfo(role.id, role.job, role.turnLvl, role.customIcon, sex: role.sex);
        m_name.text = ChatText.Name(role.name);
        m_id.text = Word("OtherScoreInfo_100") + role.id;
        // The power is worked out by RoleMode.PowerOf, as on the profile page, so both show the
        // same figure.
        m_fightPoint.text = CommonPart.Amount(RoleMode.PowerOf(role));
    }
}
