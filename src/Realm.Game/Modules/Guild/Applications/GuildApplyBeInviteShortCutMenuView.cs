/*
 * Puts the name from memberInfo on a short countdown prompt. Cancelling sends a refusal through
 * GuildMode.Verify if CheckPermission allows it, and a message otherwise; running out of time just
 * empties the slider.
 */
namespace Realm.Game.Modules.Guild.Applications;

/// <summary>For scripts: the same prompt for somebody whom a member has brought along. It only refuses.</summary>
public sealed class GuildApplyBeInviteShortCutMenuView : WaitingPrompt<GuildApplyBeInviteShortCutMenuView>
{
    public override string url => "UI/Guild/GuildApplyBeInviteShortCutMenuView.assetbundle";
    public override ViewLayer layerType => ViewLayer.BaseLayer;

    /// <summary>
    /// Set it before the view opens, because the name is read once at that point. Null gives an
    /// empty name and makes cancelling do nothing.
    /// </summary>
    public PGuildApplyMember? memberInfo;

    protected override float Lifetime => 5;

    public override void HandleAfterOpenView()
    {
        StartTime();
        lab_name.SetLiteral(memberInfo?.name ?? "");
    }

    protected override void TimedOut() => slider_.value = 0;

    public override void OnCancelBtnClick(SceneObject go)
    {
        if (memberInfo == null) return;
        if (GuildMode.Instance.CheckPermission()) GuildMode.Instance.Verify(memberInfo.id, false);
        else MessageManager.Show(Word("GuildApplyItem_100"));
    }

    public override void OnOKBntClick(SceneObject go) { }
}
