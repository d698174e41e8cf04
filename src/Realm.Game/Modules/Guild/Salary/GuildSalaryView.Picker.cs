/*
 * Lets the player choose a guild member for the post in curPos out of memberList. OpenPicker, a
 * header click, a search and news of the members meet in UpdateMember, which fills the grid and
 * shows the panel; Candidates decides who may appear. A click on an entry sends the change through
 * GuildMode, and the list is filled again when the update code arrives. InitPicker must run first,
 * since it makes the heads that opening and closing use.
 */
namespace Realm.Game.Modules.Guild.Salary;

// Choosing who gets the post.
public sealed partial class GuildSalaryView
{
    public enum SortType { Fight, Activity }

    [Child("member")]                               SceneObject go_member;
    [Child("member/mask")]                          Button btn_memberMask;
    [Child("member/btn_close")]                     Button btn_memberClose;
    [Child("member/post")]                          UILabel lab_post;
    [Child("member/scrollview/scrollview")]         UIScrollView sc_member;
    [Child("member/scrollview/scrollview/grid")]    UIGrid gri_member;
    [Child("member/scrollview/none")]               EmptyNote noMember;
    [Child("member/inp_sellect")]                   UIInput ipt_sellect;
    [Child("member/inp_sellect/btnFind")]           Button btn_find;
    [Child("member/sort")]                          SceneObject sort;

    SortHeads heads = null!;
    SortType curSort;
    /// <summary>
    /// True puts the highest value first, false the lowest.
    /// </summary>
    bool isUp = true;

    void InitPicker()
    {
        heads = new(sort, SortOnClick);
        btn_memberMask.onClick = btn_memberClose.onClick = _ => ClosePicker();
        btn_find.onClick = _ => UpdateMember(true, null);
        ipt_sellect.onSubmit = _ => UpdateMember(true, null);
        go_member.ClosesOnEscape(ClosePicker);
    }

    /// <summary>The strongest come first.</summary>
    void OpenPicker()
    {
        UpdateMember(true, null);
        // SortOnClick flips the direction for the same header and starts at true for another. With
        // false set here both ways end at true, so the highest fight points lead whatever was
        // sorted last.
        isUp = false;
        SortOnClick(sort.Find($"{(int)SortType.Fight}")!);
    }

    void ClosePicker()
    {
        go_member.Active = false;
        // Candidates filters by this text, and an empty one matches every name, so the next
        // opening is not narrowed by this search.
        ipt_sellect.value = "";
        heads.Point((int)curSort, isUp);
    }

    public void SortOnClick(SceneObject header)
    {
        // Header nodes are named by the number of their SortType, 0 or 1; a name that is no number
        // throws.
        var type = (SortType)int.Parse(header.Name);
        (curSort, isUp) = (type, type != curSort || !isUp);
        heads.Point((int)curSort, isUp);
        List<PGuildMember> sorted = [.. Candidates().OrderByDescending(member => type == SortType.Fight ? member.fightPoint : member.liveness)];
        if (!isUp) sorted.Reverse();
        UpdateMember(true, sorted);
    }

    /// <summary>Who has no post or one beside it, but not the leader.</summary>
    List<PGuildMember> Candidates() => memberList.FindAll(member =>
        (member.position == Plain || member.position / 10 == curPos / 10 && member.position != (byte)GuildPosition.President)
        && member.name.Contains(ipt_sellect.value, StringComparison.OrdinalIgnoreCase)
        && (curPos != Saintess || member.sex == Woman));

    /// <param name="list">In place of the candidates in their own order.</param>
    public void UpdateMember(bool resetScroll, List<PGuildMember>? list)
    {
        CloseInfo();
        go_member.Active = true;
        lab_post.text = GuildMode.GetJobName(curPos);
        // For post 12 this takes members with Plain and holders of 10 to 19, since those divide to
        // 1 as well.
        list ??= Candidates();
        if (list.Find(member => member.position == curPos) is { } holder)
        {
            // The present holder goes to the top whatever the sorting. The list is a new one from
            // Candidates or the sorted copy, so memberList keeps its order.
            list.Remove(holder);
            list.Insert(0, holder);
        }
        noMember.Show(list.Count == 0);
        gri_member.Fill<Candidate, Choice>(list.ConvertAll(member => new Choice(member, curPos)));
        if (resetScroll) sc_member.ResetPosition();
    }

    sealed record Choice(PGuildMember Member, byte Post);

    sealed class Candidate : UIEntry<Choice>
    {
        [Child("icon")]         HeadSpriteIcon icon;
        [Child("name")]         UILabel name;
        [Child("job")]          UILabel job;
        [Child("activity")]     UILabel activity;
        [Child("title")]        UISprite title;
        [Child("touxian")]      UILabel touxian;
        [Child("fight")]        UILabel fight;
        [Child("btn")]          Button btn;

        bool HoldsIt => data.Member.position == data.Post;

        /// <summary>
        /// One button gives and takes: the holder is set back to Plain, another member gets Post.
        /// The data is read at the click, not when the button is wired.
        /// </summary>
        protected override void Init() => btn.onClick = _ => Mode.ManageGuild(GivePost, data.Member.id, HoldsIt ? Plain : data.Post);

        protected override void Show()
        {
            var member = data.Member;
            GuildMemberItem.ShowWho(member, icon, name);
            job.text = GuildMode.GetJobName(member.position);
            activity.text = $"{member.liveness}";
            GuildMemberItem.ShowTitle(member.fightPointTitle, touxian, title);
            fight.text = $"{member.fightPoint:N0}";
            btn.text = Word(HoldsIt ? "GuildSalaryView_2000" : "GuildSalaryView_2100");
        }
    }
}
