/*
 * Shows a board of guild posts and keeps it in step with the member list. Init makes a Slot for
 * each numbered node; Show and the codes from GuildMode lead to TakeMembers or UpdatePos, which
 * redraw the slots. A click on a slot goes through ChoosePost, which sets curPos and curMember for
 * the info panel and the picker. The picker also reads memberList, which is replaced as a whole
 * when new members arrive. Update refreshes the countdown while the info panel is open.
 */
using Realm.Engine.Ui.Layout;

namespace Realm.Game.Modules.Guild.Salary;

/// <summary>The page of the guild's posts: who holds them, what they earn, and who may fill them.</summary>
public sealed partial class GuildSalaryView : SimpleView
{
    const double Tick = 1;
    const byte Saintess = (byte)GuildPosition.GUILD_POSITION_SAINTESS, Plain = (byte)GuildPosition.GUILD_POSITION_NORMAL;
    const byte GivePost = 1, Woman = 2;
    /// <summary>Above it stand the posts of the groups. Each group belongs to the single post of its first digit.</summary>
    const int LastSinglePost = 10, Groups = 4;
    /// <summary>The level of the guild that opens the first to the fourth post of each group.</summary>
    static readonly int[] openLvl = [0, 3, 6, 9];

    [Child("list/sv_/grid")] SceneObject go_salary;

    readonly List<Slot> slots = [];
    List<PGuildMember> memberList = [];
    byte curPos;
    PGuildMember? curMember;
    double time;

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    static GuildMode Mode => GuildMode.Instance;
    static GuildControl Control => GuildControl.Instance;

    public override void Init()
    {
        slots.Clear();
        // A node named "12" becomes the slot of post 12. Names that are no number from 0 to 255
        // are passed over, so the grid may hold other nodes too.
        foreach (var node in go_salary.Children)
            if (byte.TryParse(node.Name, out byte post)) slots.Add(new(node, post, ChoosePost));
        InitInfo();
        InitPicker();
    }

    public override void OnRegiest() => Listen(Mode, UpdateMemberHandle);

    public override void Show()
    {
        base.Show();
        TakeMembers();
    }

    public override void Hide()
    {
        // With both panels switched off here, the page comes back with the board alone.
        if (isInit) go_info.Active = go_member.Active = false;
        base.Hide();
    }

    void UpdateMemberHandle(object sender, int code)
    {
        if (code == GuildMode.UPDATE_GUILD_MEMBERS) TakeMembers();
        else if (code is GuildMode.UPDATE_MEMBER_MANAGER or GuildMode.UPDATE_STATE or GuildMode.UPDATE_GUILD_INFO or GuildMode.UPDATE_GUILD_ID_CHANGED) UpdatePos();
        // A closed picker must be left out, because UpdateMember would open it. The scroll returns
        // to the top after a change of post but keeps its place when just the list is new.
        if (go_member.Active && code is GuildMode.UPDATE_GUILD_MEMBERS or GuildMode.UPDATE_MEMBER_MANAGER) UpdateMember(code == GuildMode.UPDATE_MEMBER_MANAGER, null);
    }

    void TakeMembers()
    {
        // Without a list the former members and the drawn board stay as they are.
        if (Mode.GetGuildMembersList(MeVo.instance.guildId) is not { } members) return;
        memberList = members.list;
        UpdatePos();
    }

    public override void Update()
    {
        if (view is not { ActiveInTree: true } || Platform.Clocks.Game - time < Tick) return;
        time = Platform.Clocks.Game;
        if (!go_info.Active) return;
        lab_time.text = TimeLeft("GuildSalaryView_300", "GuildSalaryView_200");
        UpdateButton();
    }

    // ---- the board

    public void UpdatePos()
    {
        foreach (var slot in slots) slot.Show(HolderOf(slot.Post));
        if (!go_info.Active || IsClosing) return;
        // The post may have changed hands while its panel is open, so the holder is looked up
        // again; null means vacant.
        curMember = HolderOf(curPos);
        ShowInfo();
    }

    PGuildMember? HolderOf(byte post) => memberList.Find(member => member.position == post);

    void ChoosePost(byte post)
    {
        (curPos, curMember) = (post, HolderOf(post));
        UpdateInfo();
    }

    /// <summary>Each group has so many posts, more with the guild's level.</summary>
    static bool IsLocked(byte post) => post > LastSinglePost && (Mode.MyGuildInfo is { } guild ? GuildMode.LevelRow(guild.info.lvl)?.max_kinght ?? 0 : 0) / Groups < post % 10;

    /// <summary>
    /// Post 13 ends in 3 and gives openLvl[2], which is 6. The clamp keeps the index inside the
    /// table: a last digit of 0 counts as 1, one above 4 as 4.
    /// </summary>
    static int OpensAt(byte post) => openLvl[Math.Clamp(post % 10, 1, openLvl.Length) - 1];

    /// <summary>A post on the board, with the head and name of who holds it.</summary>
    sealed class Slot
    {
        [Child("icon")]         Button icon;
        [Child("icon/head")]    HeadSpriteIcon head;
        [Child("icon/vacant")]  UISprite vacant;
        [Child("name")]         UILabel name;
        [Child("hhhd")]         SceneObject hhhd;

        public byte Post { get; }

        public Slot(SceneObject node, byte post, Action<byte> chosen)
        {
            Post = post;
            Binder.Bind(this, node, nameof(GuildSalaryView));
            icon!.onClick = _ => chosen(post);
        }

        public void Show(PGuildMember? holder)
        {
            // A held post is not shown as locked, whatever the guild's level. IsLocked divides
            // max_kinght among the four groups: 8 gives 2 posts to each, so 12 is open and 13
            // locked. Without a guild or a level row the number is 0.
            bool locked = holder == null && IsLocked(Post);
            (head.Owner.Active, vacant.Owner.Active) = (holder != null, holder == null);
            vacant.spriteName = locked ? "icon_lock" : "icon_user";
            name.color = Layouts.Color(holder != null ? "white" : "quiet");
            if (holder != null)
            {
                GuildMemberItem.ShowWho(holder, head, name);
                hhhd.Active = Mode.CheckCanGetSalary(Post);
                return;
            }
            // The level named here comes from openLvl, the lock itself from max_kinght in the
            // level row, so a change to one needs the other.
            name.text = locked ? Word("GuildSalaryView_1700") + OpensAt(Post) + Word("GuildSalaryView_1800") : Word("GuildSalaryView_1900");
            hhhd.Active = !locked && Mode.CheckCanManager(Post) && Mode.CheckSalaryHhhd();
        }
    }
}
