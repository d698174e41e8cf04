/*
 * Rows for the lists of players, invitations and teams, each showing one entry as data. A row's
 * Init sets its buttons and Show writes the current entry into its labels. TeamPlayerRow brings
 * the name, the level and OnClick; CandidateRow and ListedTeamRow add what applicants and
 * invitees, or the two kinds of team, have in common. The sealed classes give only their own
 * children, texts and actions.
 */
namespace Realm.Game.Modules.Teams.Windows;

/// <summary>A player in one of the team's lists: the block "playerrow".</summary>
public abstract class TeamPlayerRow<T> : UIEntry<T>
{
    [Child("name")] UILabel name;
    [Child("lvl")]  UILabel lvl;

    protected void ShowPlayer(string player, string level) => (name.text, lvl.text) = (ChatText.Name(player), level);

    /// <summary>
    /// data is read at the click and passed to the action, so the handler set in Init still fits
    /// when the row gets another entry, and the actions can be static. The button must exist under
    /// node.
    /// </summary>
    protected void OnClick(string button, Action<T> action) => ViewManager.FindIn<Button>(node, button)!.onClick = _ => action(data);
}

/// <summary>Somebody who asks to join, or who could be asked.</summary>
public abstract class CandidateRow : TeamPlayerRow<PTeamApply>
{
    [Child("item/head")] UISprite head;
    [Child("power")]     UILabel power;

    /// <summary>
    /// The job's sprite is passed in because the two blocks name that child differently, "jobIcon"
    /// and "job".
    /// </summary>
    protected void ShowCandidate(UISprite job, string afterLevel, string beforePower)
    {
        ShowPlayer(data.name, Word("TeamBeInviteView.Level", data.lvl) + afterLevel);
        head.SetHeadIcon(data.customIcon, data.job, data.sex, data.turnLvl);
        job.spriteName = VoUtils.GetJobSpName(data.job);
        power.text = beforePower + CommonPart.Amount(data.fightPoint);
    }
}

public sealed class ApplicantRow : CandidateRow
{
    [Child("jobIcon")] UISprite jobIcon;

    protected override void Init()
    {
        OnClick("btn_agree", static applicant => TeamControl.Instance.AnswerApply(applicant.id, true));
        OnClick("btn_refuse", static applicant => TeamControl.Instance.AnswerApply(applicant.id, false));
    }

    protected override void Show() => ShowCandidate(jobIcon, Word("TeamAppliedListView_100"), Word("TeamAppliedListView_200"));
}

public sealed class InviteeRow : CandidateRow
{
    [Child("job")] UISprite job;

    protected override void Init() => OnClick("btn_inv", static player =>
    {
        // For a full team the player gets a message and no invitation is sent.
        if (TeamMode.Instance.IsTeamFull()) MessageManager.Show(Word("TeamInviteView_500"));
        else TeamControl.Instance.Invite(TeamControl.ToOne, player.id, false);
    });

    protected override void Show() => ShowCandidate(job, Word("TeamInviteView_400"), Word("TeamInviteView_300"));
}

public sealed class InvitationRow : TeamPlayerRow<TeamInviteMsg_50_4>
{
    [Child("photo")]  HeadSpriteIcon photo;
    [Child("job")]    UILabel job;
    [Child("target")] UILabel target;

    protected override void Init()
    {
        OnClick("btn_agree", static invitation => TeamBeInviteView.Instance.Answer(invitation, agree: true));
        OnClick("btn_refuse", static invitation => TeamBeInviteView.Instance.Answer(invitation, agree: false));
    }

    protected override void Show()
    {
        ShowPlayer(data.name, Word("TeamBeInviteView.Level", data.lvl));
        photo.SetInfo(data.roleId, data.job, data.turnLvl, data.customIcon, true, false, data.sex, true);
        job.text = PlayerConst.GetJobName(data.job, data.turnLvl);
        // Map 0 is not looked up as a map and gets a fixed text instead of a name.
        target.text = data.mapId == 0 ? Word("TeamInfoView_100") : TeamMode.MapName(data.mapId);
    }
}

/// <summary>A team in a finder, by its leader, with a strip of its four places.</summary>
public abstract class ListedTeamRow : TeamPlayerRow<PTeamSnapshot>
{
    [Child("map")] protected UILabel map;
    [Child("num")] protected SceneObject num;

    protected override void Init() => OnClick("btn_join", static team =>
    {
        TeamControl.Instance.ApplyTeam(team.id);
        TeamMode.Instance.isJoin = true;
    });

    protected void ShowLeader(UISprite head, string afterLevel)
    {
        ShowPlayer(data.name, Word("TeamBeInviteView.Level", data.lvl) + afterLevel);
        head.SetHeadIcon(data.customIcon, data.job, data.sex, data.turnLvl);
    }
}

/// <summary>Its strip says which places are taken.</summary>
public sealed class DungeonTeamRow : ListedTeamRow
{
    [Child("item")] UISprite head;

    protected override void Show()
    {
        ShowLeader(head, Word("TeamView_400"));
        map.text = TeamMode.MapName(data.mapId);
        for (int i = 0; i < num.ChildCount; i++)
        {
            // With memberSum 4 and memberNum 2 four places show and the first two are marked as
            // taken; with memberSum 3 the fourth is hidden.
            num.Children[i].Active = i < data.memberSum;
            num.Children[i].Get<UISprite>()!.spriteName = TeamInfoView.PlaceMark(i < data.memberNum);
        }
    }
}

/// <summary>Its strip says who has taken them.</summary>
public sealed class FinderTeamRow : ListedTeamRow
{
    /// <summary>A member is told as level × this + job.</summary>
    const uint Jobs = 10;

    [Child("headbg/head")] UISprite head;

    protected override void Show()
    {
        ShowLeader(head, Word("TeamSelectView_400"));
        map.text = TeamMode.Instance.GetMapIdTarget(data.mapId);
        // The leader is coded like the others and put in front: level 45 and job 3 give 453, from
        // which 453 / 10 = 45 and 453 % 10 = 3 come back below. The remainder keeps the job to one
        // digit, so it cannot spill into the level.
        uint[] members = [data.lvl * Jobs + data.job % Jobs, .. data.memberLvlJob];
        for (int i = 0; i < num.ChildCount; i++)
        {
            // Both outcomes write picture and text, so nothing of a larger team stays on a row
            // that is filled again.
            bool taken = i < members.Length;
            num.Children[i].Get<UISprite>()!.spriteName = taken ? VoUtils.GetJobSpName((byte)(members[i] % Jobs)) : "degnji_di1";
            ViewManager.FindIn<UILabel>(num.Children[i], "lvl")!.text = taken ? $"{members[i] / Jobs}" : "";
        }
    }
}
