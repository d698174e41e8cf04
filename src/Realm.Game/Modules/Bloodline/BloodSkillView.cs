/*
 * Puts a BloodSkillDetail into a window. The skill is handed over in OpenView and shown by the
 * detail once the window is open; after that, news of learned skills goes to the detail's Follow.
 */
namespace Realm.Game.Modules.Bloodline;

/// <summary>A skill of an artifact in a window of its own.</summary>
public sealed class BloodSkillView : BaseView<BloodSkillView>
{
    public override string url => "UI/Role/BloodSkillView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;

    [Child("mask")]  Button mask;
    [Child("panel")] SceneObject panel;

    BloodSkillDetail detail = new();
    BloodSkillVo? data;

    public void OpenView(BloodSkillVo vo)
    {
        // Kept before opening, since HandleAfterOpenView reads it.
        data = vo;
        OpenView();
    }

    public override void Init()
    {
        mask.onClick = OnClickClose;
        detail = new() { onClose = CloseView };
        detail.buildView(panel);
    }

    public override void RegisterUpdateHandler() => Listen(RoleSkillModel.Instance, SkillsUpdated);

    public override void HandleAfterOpenView()
    {
        if (data != null) detail.ShowSkill(data);
    }

    void SkillsUpdated(object sender, int code, object? param)
    {
        // With false the skill is looked up as the godhead has changed it.
        if (code == RoleSkillModel.UpdateLearnSkillInfo) detail.Follow(noGodhead: false);
    }

    public override void OnReturn() => detail.PressByKey();
}
