namespace Realm.Game.Modules.Guild.War;

/// <summary>A strip with the three members of a team and two buttons. Whoever makes one says where it stands and what the buttons do.</summary>
public sealed class GuildFTeam
{
    const string Layout = "UI/Guild/FTeam.assetbundle", Icons = "CommonIcon", Nobody = "[7c7c7c]";
    const int Places = 3;

    List<PTeamMember> teamList = [];
    bool isInit;
    public SceneObject? gameObject { get; private set; }
    public Button? btn_q { get; private set; }
    public Button? btn_c { get; private set; }
    /// <summary>The player was the first member when the strip was last drawn.</summary>
    public bool MeIsLeader { get; private set; }

    public GuildFTeam(SceneObject parentObj) => AssetManager.Instance.LoadAsset<SceneObject>(Layout, layout =>
    {
        if (layout != null && parentObj.Alive()) Init(layout.Clone(parentObj));
    });

    void Init(SceneObject obj)
    {
        gameObject = obj;
        (btn_q, btn_c) = (obj.Find("btn_q")?.GetOrAdd<Button>(), obj.Find("btn_c")?.GetOrAdd<Button>());
        isInit = true;
        Update(teamList);
    }

    /// <summary>Until the layout is there the list waits.</summary>
    public void Update(List<PTeamMember> list)
    {
        teamList = list;
        if (!isInit || !gameObject.Alive()) return;
        for (int place = 0; place < Places; place++) UpdateTeamMember(teamList.ElementAtOrDefault(place), place);
        bool leads = teamList.FirstOrDefault()?.id == MeVo.instance.Id;
        if (leads != MeIsLeader)
        {
            MeIsLeader = leads;
            btn_q?.text = Word(leads ? "GuildFTeam_100" : "GuildFTeam_200");
        }
        btn_c?.Owner.Active = leads;
    }

    void UpdateTeamMember(PTeamMember? pMember, int index)
    {
        if (gameObject?.Find($"{index}") is not { } slot) return;
        var (icon, name, power) = (slot.Find("ico")?.Get<UISprite>(), slot.Find("name")?.Get<UILabel>(), slot.Find("zhanli")?.Get<UILabel>());
        icon?.atlasName = Icons;
        icon?.spriteName = pMember == null ? "" : $"{pMember.job}1";
        name?.text = pMember == null ? Nobody + Word("GuildFTeam_300") : UILabel.Literal(pMember.name);
        power?.Owner.Active = pMember != null;
        power?.text = "";
    }
}
