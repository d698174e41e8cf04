/*
 * Shows the guild's plunder news and the player's own record. It asks for both when it opens and
 * again from Update every AskSeconds, and redraws the part whose code LootModel reports. The
 * record joins what the player did and what was done to him into one list, split at
 * snatchMaxCount.
 */
namespace Realm.Game.Modules.Arena.Lords;

/// <summary>Who has plundered whom: the latest news of the guild, and what the player did and suffered.</summary>
public sealed class ChallengeTheLordsLogView : BaseView<ChallengeTheLordsLogView>
{
    const float AskSeconds = 5;
    const byte AnySex = 1, Won = 1;

    [Child("lab_other")]               UILabel lab_other;
    [Child("go_person/temp_me")]       SceneObject temp_me;
    [Child("go_person/list/sv_")]      UIScrollView sv_;
    [Child("go_person/list/sv_/tab_")] UITable tab_;
    [Child("none")]                    SceneObject none;

    /// <summary>
    /// True until the first own record has arrived after opening; that one resets the scroll, later
    /// ones do not.
    /// </summary>
    bool isFrist = true;
    List<PChallengeLordSnatchLog> cacheSelf = [];
    /// <summary>So many at the head of the list are the player's own deeds.</summary>
    int snatchMaxCount;
    double timer;

    static LootModel Model => LootModel.Instance;

    public override void Init() => temp_me.Active = false;
    public override void RegisterUpdateHandler() => Listen(Model, DataUpdated);

    public override void HandleAfterOpenView()
    {
        ShowOther();
        ShowSelf(restSV: true);
        AskForNews();
    }

    void AskForNews()
    {
        // The time is taken when asking, not when answered: asked at 100, it asks again at 105
        // even if no answer has come.
        timer = Platform.Clocks.Real;
        LootControl.Instance.GetLootRecordInfo();
        LootControl.Instance.Request_127_13();
    }

    public override void Update()
    {
        base.Update();
        if (Platform.Clocks.Real - timer >= AskSeconds) AskForNews();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == LootModel.UPDATE_LOG_SELF)
        {
            ShowSelf(isFrist);
            isFrist = false;
        }
        else if (code == LootModel.UPDATE_LOG_OHTER) ShowOther();
    }

    void ShowOther()
    {
        lab_other.text = Model.GetOtherInfo();
        ShowNone();
    }

    /// <summary>
    /// Both parts must be empty for the sign to show. Both drawing methods call this, since either
    /// part can change without the other.
    /// </summary>
    void ShowNone() => none.Active = lab_other.text.Length == 0 && cacheSelf.Count == 0;

    void ShowSelf(bool restSV)
    {
        // A missing list counts as empty. With 2 deeds and 3 losses snatchMaxCount is 2, so rows 0
        // and 1 are told as the player's deeds and rows 2 to 4 as things suffered. Deeds must stay
        // in front for this.
        var done = Model.GetSelfInfo(true) ?? [];
        (cacheSelf, snatchMaxCount) = ([.. done, .. Model.GetSelfInfo(false) ?? []], done.Count);
        if (restSV) sv_.ResetPosition();
        // As many rows are requested as there are entries, so the index fits cacheSelf.
        foreach (var (index, row) in VoUtils.GetGameObjList(tab_.Owner, temp_me, cacheSelf.Count).Index())
            row.Get<UILabel>()!.text = Tell(cacheSelf[index], index < snatchMaxCount);
        // Laid out after the texts are set, because their length can change the height of a row.
        tab_.Reposition();
        ShowNone();
    }

    static string Tell(PChallengeLordSnatchLog entry, bool mine)
    {
        string name = UILabel.Literal(ArenaMode.GetChallengerName(AnySex, entry.roleId, entry.roleName));
        bool won = entry.isWin == Won;
        // Who acted and who won choose among four wordings; those for a win carry the score as
        // well.
        if (mine) return won ? Word("ChallengeTheLordsLogView_100", name, entry.score) : Word("ChallengeTheLordsLogView_200", name);
        return won ? Word("ChallengeTheLordsLogView_300", name, entry.score) : Word("ChallengeTheLordsLogView_400", name);
    }

    public override void HandleBeforeCloseView()
    {
        // The next opening must again take its first record from the top.
        isFrist = true;
        base.HandleBeforeCloseView();
    }
}
