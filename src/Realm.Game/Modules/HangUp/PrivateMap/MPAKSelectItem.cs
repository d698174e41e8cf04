/*
 * Fills one row of the invitation list with a friend's data and a switch. The choice itself is
 * kept in MPAutomaticKillView, not in the row: the switch is set from IsChosen when the row is
 * shown, and again after the view has dealt with a change.
 */
namespace Realm.Game.Modules.HangUp.PrivateMap;

/// <summary>A friend who may be invited.</summary>
public sealed class MPAKSelectItem : UIEntry<PRelationInfo>
{
    [Child("")]                    UIToggle taggle;
    [Child("juese/touxiang")]      Button headButton;
    [Child("juese/touxiang/icon")] UISprite headIcon;
    [Child("juese/name")]          UILabel labName;
    [Child("juese/zhanli")]        UILabel labFight;
    [Child("juese/vip")]           UILabel labVip;

    public bool IsSelect => node.ActiveInTree && taggle.value;

    protected override void Show() => SetItemInfo(data);

    public void SetItemInfo(PRelationInfo info)
    {
        (labName.text, labFight.text) = (UILabel.Literal(info.name), info.fightpoint.ToString("N0"));
        labVip.text = info.vip == 0 ? "" : Word("MPAKSelectItem.Vip", info.vip);
        // A sex of 0 is raised to 1, so the icon is never asked for with 0; higher values pass
        // unchanged.
        headIcon.SetHeadIcon("", info.job, Math.Max(info.sex, (byte)1));
        headButton.onClick = HeadOnClick;
        taggle.Offer(MPAutomaticKillView.Instance.IsChosen(info), OnChange);
    }

    // One friend too many is not taken, and its switch springs back.
    void OnChange(bool state)
    {
        MPAutomaticKillView.Instance.OnItemSelect(data, state);
        // Without notify: false, setting the switch here would count as another change.
        taggle.Set(MPAutomaticKillView.Instance.IsChosen(data), notify: false);
    }

    public void HeadOnClick(SceneObject go) => OtherInfoView.Instance.OpenView(data.roleId);
}
