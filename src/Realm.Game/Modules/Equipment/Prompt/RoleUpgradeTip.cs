namespace Realm.Game.Modules.Equipment.Prompt;

/// <summary>Describes functions that a new level has opened, one after the other. Scripts fill its list.</summary>
public sealed class RoleUpgradeTip : BaseView<RoleUpgradeTip>
{
    public override string url => "UI/Equip/RoleUpgradeTip.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override ViewType viewType => ViewType.CityView;
    public override bool isDestroy => true;

    [Child("content")] UILabel label;
    [Child("ok")]      Button know;

    public List<SysFunctionOpen> list = [];

    public void CheckAndOpenTip(int oldlevel, int level)
    {
        if (list.Count > 0 && !IsOpened) OpenView();
    }

    public override void Init() => know.onClick = _ => ShowNext();

    public override void HandleAfterOpenView() => ShowNext();

    void ShowNext()
    {
        if (list.Count == 0)
        {
            CloseView();
            return;
        }
        // Tables write a line break as "/n".
        label.text = list[0].desc.Replace('/', '\\').Replace("\\n", "\n");
        list.RemoveAt(0);
    }
}
