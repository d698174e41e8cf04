/*
 * Lets the player enter a friend's code, pass on the own one and claim rewards for targets. Init
 * sets the clicks and chooses between copying and sharing; OnRegiest listens to ActivityMode and
 * draws what is known. Later events draw the code part, the targets or both. Clicks only send
 * requests, so the page changes when ActivityMode tells of an update.
 */
namespace Realm.Game.Modules.Welfare.Invites;

/// <summary>The hero's own code for friends, the place for a friend's, and what both bring.</summary>
public sealed class ActivityInvitationCodeView : SimpleView
{
    const int ShownTargets = 2, OnceLevelled = 1;

    [Child("unfinished")]  SceneObject unfinished;
    [Child("complete")]    SceneObject complete;
    [Child("input")]       UIInput input;
    [Child("input/btnOk")] Button btnOk;
    [Child("name")]        SceneObject labNameParent;
    [Child("name/name")]   UILabel labName;
    [Child("code")]        UILabel code;
    [Child("btnCopy")]     Button btnCopy;
    [Child("facebook")]    Button facebook;
    [Child("line")]        Button line;
    [Child("labfx")]       SceneObject labfx;
    [Child("labs/l4")]     SceneObject shareTip;
    [Child("items")]       RewardRow items;

    static ActivityMode Mode => ActivityMode.Instance;

    public override bool IsLazyUI => true;

    public override void Init()
    {
        btnOk.onClick = OnInputOk;
        // Submitting the text does the same as the button; there is no clicked object then, hence
        // the null.
        input.onSubmit = _ => OnInputOk(null);
        btnCopy.onClick = OnCopy;
        facebook.onClick = ActivityView.fbshareOnClick;
        line.onClick = ActivityView.lineShareOnClick;
        // The copy button and the sharing controls exclude each other, so exactly one of the two
        // sets is active.
        bool shares = GameConst.IsZentraTw();
        btnCopy.Owner.Active = !shares;
        facebook.Owner.Active = line.Owner.Active = labfx.Active = shareTip.Active = shares;
    }

    public override void OnRegiest()
    {
        // Drawing writes to the bound controls, so nothing is listened to or drawn until the page
        // is built.
        if (!isInit) return;
        Listen(Mode, OnDataUpdated);
        initCodeData();
        initTargetsData();
    }

    void OnDataUpdated(object sender, int code)
    {
        if (code == ActivityMode.UPDATE_INVITATIONCODE) initCodeData();
        // A claimed target tells of itself by the code's event.
        if (code is ActivityMode.UPDATE_INVITATIONCODE or ActivityMode.UPDATE_CODETARGETS) initTargetsData();
    }

    // ---- drawing

    public void initCodeData()
    {
        if (Mode.ICode is not { } own) return;
        // A friendId of 0 means that no friend's code was accepted yet: the input shows, and the
        // friend's name and the mark of completion stay hidden. Any other id turns all four round
        // and marks the goods as taken.
        unfinished.Active = input.Owner.Active = own.friendId == 0;
        complete.Active = labNameParent.Active = own.friendId != 0;
        labName.SetLiteral(own.friendName);
        code.SetLiteral(own.myCode);
        items.Show(own.reward.Select(static goods => (goods.id, goods.count)), taken: own.friendId != 0);
    }

    public void initTargetsData()
    {
        // At most two targets are drawn, and one without a row in the tables is passed over. A
        // missing list draws nothing.
        foreach (var target in Mode.CodeTargets?.Take(ShownTargets) ?? [])
            if (BaseDataMgr.instance.GetDataById<SysInviteCodeReward>(target.targetId) is { } reward) ShowTarget(target, reward);
    }

    void ShowTarget(PInviteCodeTarget target, SysInviteCodeReward reward)
    {
        // The row's type, not the target's place in the list, picks the objects: type 1 uses
        // "complete1" and "tg1". A claimed target shows the first and hides the second.
        bool claimed = target.state == (byte)StatusReward.hadGet;
        FindChild($"complete{reward.type}")?.Active = claimed;
        if (FindChild($"tg{reward.type}") is not { } place) return;
        place.Active = !claimed;
        new TargetPlace(place).Show(target, reward, OnGet);
    }

    // ---- clicks

    public void OnInputOk(SceneObject? go)
    {
        // Only an empty text is stopped here; anything else goes to ActivityMode as typed.
        if (input.value.Length > 0) Mode.SetInviteCode(input.value);
        else MessageManager.Show(Word("ActivityInvitationCodeView.Empty"));
    }

    public void OnCopy(SceneObject go)
    {
        MessageManager.Show(Word("ActivityInvitationCodeView_100"));
        AppNet.main.CopyToClickboard(Mode.ICode?.myCode ?? "");
    }

    public void OnGet(uint targetId) => Mode.GetInviteCodeReward(targetId);

    /// <summary>Where a target shows: how far it is, what it brings, and the button that claims it.</summary>
    sealed class TargetPlace
    {
        [Child("count/count")] UILabel count;
        [Child("count/l2")]    UILabel goal;
        [Child("items")]       RewardRow items;
        [Child("btnGet")]      Button btnGet;

        public TargetPlace(SceneObject place) => Binder.Bind(this, place);

        public void Show(PInviteCodeTarget target, SysInviteCodeReward reward, Action<uint> claim)
        {
            bool canGet = target.state == (byte)StatusReward.Get;
            // Two zeros are added so that need[0] and need[1] exist whatever the table holds: [30]
            // becomes [30, 0, 0], and no condition at all becomes [0, 0].
            uint[] need = [.. reward.condition ?? [], 0, 0];
            goal.text = reward.type == OnceLevelled
                ? Word("ActivityInvitationCodeView_200", need[0], need[1]) : Word("ActivityInvitationCodeView_300", need[0]);
            count.text = $"({target.n}/{target.sum})";
            count.color = canGet ? ColorConst.GREEN_COLOR : ColorConst.RED_COLOR;
            items.Show(reward.reward);
            btnGet.isEnabled = canGet;
            // Set anew at each drawing, so that a click claims the target drawn last in this
            // place.
            btnGet.onClick = _ => claim(target.targetId);
        }
    }
}
