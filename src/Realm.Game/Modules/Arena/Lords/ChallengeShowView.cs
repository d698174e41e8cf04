/*
 * Announces the challenge with the hero, the best spoils and the time line. Opening asks the
 * server for the ranking but draws at once from what the model holds; the answer then redraws just
 * the time line. The button closes this window and opens the personal ranking, and the return key
 * presses that button.
 */
namespace Realm.Game.Modules.Arena.Lords;

/// <summary>Tells of the lords' challenge: the player's hero with a weapon worth fighting for, the best spoils, and when the next lord comes.</summary>
public sealed class ChallengeShowView : BaseView<ChallengeShowView>
{
    const uint Showpieces = 1070, BestPlace = 1;
    const int Sunday = 7;

    public override string url => "UI/ChallengeTheLords/ChallengeShowView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;

    [Child("time")]            UILabel time;
    [Child("btn")]             Button btn;
    [Child("scrollview/Grid")] UIGrid grid;
    [Child("model")]           TurningModel model;

    /// <summary>The weapon for each job.</summary>
    readonly uint[] weapons = BaseDataMgr.instance.GetDataById<SysMiscClient>(Showpieces)?.num.FirstOrDefault() ?? [];

    public override void Init() => btn.onClick = OnGo;
    public override void RegisterUpdateHandler() => Listen(ChallengeTheLordsModel.Instance, DataUpdatedWithParam);

    public override void HandleAfterOpenView()
    {
        ChallengeTheLordsControl.Instance.GetRankInfo(1);
        ShowRole();
        // Takes the first row whose places include 1. If there is none, an empty list leaves the
        // grid without goods.
        GoodsCells.Fill(grid, null, LordRewards.Spoils(Sunday).Find(static row => row.score.Contains(BestPlace)) is { } best ? LordRewards.Goods(best) : []);
        ShowTime();
    }

    void ShowRole()
    {
        // The weapon is put on a clone, so the player's real looks are not changed by the show.
        var looks = MeVo.instance.Clone(false);
        // Jobs count from 1 and the list from 0: job 3 takes weapons[2]. A job outside the list
        // yields 0, and 0 keeps the hero's own weapon.
        if (weapons.ElementAtOrDefault(looks.job - 1) is not 0 and var weapon) looks.WeaponId = weapon;
        model.Show(DisplayCreater.CreatePlayer(looks));
    }

    /// <summary>
    /// Before the first answer endTime is normally 0, which lies in the past, so the next opening
    /// is shown until the server says otherwise.
    /// </summary>
    void ShowTime() => time.text = ServerTime.Instance.Timestamp < ChallengeTheLordsModel.Instance.cacheData.endTime
        ? Word("ChallengeShowView_100") : Word("ChallengeShowView_200") + ChallengeTheLordsModel.Instance.NextOpening;

    void DataUpdatedWithParam(object sender, int code, object? param)
    {
        if (code == ChallengeTheLordsModel.UPDATE_RANK_INFO) ShowTime();
    }

    void OnGo(SceneObject go)
    {
        CloseView();
        ChallengeTheLordsView.Instance.OpenView(ChallengeTheLordsView.SubType.PersonRank);
    }

    public override void OnReturn() => btn.PressByKey();
}
