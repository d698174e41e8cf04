/*
 * Opens or closes the page of matches by the phase of the war, on its own opening and again at
 * each Update_55_1.
 */
namespace Realm.Game.Modules.Guild.War;

/// <summary>The lower part of the war's page. While guilds apply there are no matches to show.</summary>
public sealed class FamilyWarGuildInfoView : BaseView<FamilyWarGuildInfoView>
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;

    [Child("")] PageHost viewList;

    public override void Init() => viewList.Add<FamilyWarGuildFightInfoView>();

    public override void RegisterUpdateHandler() => Listen(FamilyWarModel.Instance, DataUpdated);

    public override void HandleAfterOpenView() => ShowMatches();

    public override void DataUpdated(object sender, int code)
    {
        if (code == FamilyWarModel.Update_55_1) ShowMatches();
    }

    void ShowMatches()
    {
        // Until the first state arrives IsInApplyTime holds, so the matches stay closed. The
        // matches page itself asks for 55_1 when it opens, and the answer leads back here; the
        // IsOpened test keeps that from opening it again.
        if (FamilyWarModel.Instance.IsInApplyTime()) viewList.Close();
        else if (!FamilyWarGuildFightInfoView.Instance.IsOpened) viewList.Open();
    }
}
